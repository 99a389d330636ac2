using System.Runtime.CompilerServices;

namespace OrvoFootball;

/// <summary>The areas of a mask, each of which takes a color.</summary>
enum MaskArea { Clear, Red, Green, Blue, White }

/// <summary>
/// Works on pictures: colors the masks of logos, end zones and uniforms, and pastes, turns, mirrors and scales
/// pictures. A picture never changes its size, so scaling returns a new one.
/// </summary>
public static class TextureUtility {
    /// <summary>The lowest value at which a channel of a mask counts as its color.</summary>
    const int LeastChannel = 151;

    /// <summary>The area of a mask to which a pixel belongs.</summary>
    internal static MaskArea AreaOf(Pixel mask) {
        if (mask.A == 0) return MaskArea.Clear;
        if (mask is { R: >= LeastChannel, G: >= LeastChannel, B: >= LeastChannel }) return MaskArea.White;
        if (mask.R >= LeastChannel) return MaskArea.Red;
        return mask.G >= LeastChannel ? MaskArea.Green : MaskArea.Blue;
    }

    /// <summary>Paints a mask into the target, with a color for each of its areas.</summary>
    public static void ColorTexture(Picture targetTexture, Pixel[] sourceLogoMap, Color red, Color green, Color blue,
        Color white) {
        ReadOnlySpan<Pixel> paints = [default, ToPixel(red), ToPixel(green), ToPixel(blue), ToPixel(white)];
        var pixels = targetTexture.Pixels;
        for (int i = 0; i < pixels.Length; i++) pixels[i] = paints[(int)AreaOf(sourceLogoMap[i])];
        targetTexture.Changed();
    }

    /// <summary>A mask in these colors, as a new picture that is painted when it is first read.</summary>
    public static Picture Colored(Picture mask, Color red, Color green, Color blue, Color white) {
        return new(mask.Width, mask.Height, Paint) { Name = mask.Name };

        Pixel[] Paint() {
            var colored = Blank(mask.Width, mask.Height);
            ColorTexture(colored, mask.Pixels, red, green, blue, white);
            return colored.Pixels;
        }
    }

    /// <summary>
    /// A small mask with soft edges in these colors. One of its pixels may belong partly to several areas.
    /// </summary>
    public static Picture ColoredSoftly(Picture mask, Color red, Color green, Color blue, Color white) =>
        new(mask.Width, mask.Height, () => ColorSoftly(mask.Pixels, red, green, blue, white)) { Name = mask.Name };

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Pixel[] ColorSoftly(Pixel[] mask, Color red, Color green, Color blue, Color white) {
        const float fullChannel = 255;
        Vector4 r = Share(red);
        Vector4 g = Share(green);
        Vector4 b = Share(blue);
        Vector4 w = Share(white);
        Pixel paint = default;
        uint last = 0;
        var painted = new Pixel[mask.Length];
        for (int i = 0; i < painted.Length; i++) {
            // Most pixels are like the one before, which saves mixing their color.
            uint key = Unsafe.BitCast<Pixel, uint>(mask[i]);
            if (key != last) {
                last = key;
                var pixel = mask[i];
                // A white area adds to all three channels, a colored one only to its own.
                float whites = MathF.Max(0, (pixel.R + pixel.G + pixel.B - fullChannel) / 2);
                var sum = r * (pixel.R - whites) + g * (pixel.G - whites) + b * (pixel.B - whites) + w * whites;
                sum = Vector4.Clamp(sum, default, new(fullChannel)) + new Vector4(0.5f);
                paint = new((byte)sum.X, (byte)sum.Y, (byte)sum.Z, pixel.A);
            }
            painted[i] = paint;
        }
        return painted;

        static Vector4 Share(Color color) {
            var pixel = ToPixel(color);
            return new Vector4(pixel.R, pixel.G, pixel.B, 0) / fullChannel;
        }
    }

    public static Pixel ToPixel(Color color) {
        static byte Byte(float channel) => (byte)Math.Clamp(MathF.Round(channel * 255), 0, 255);
        return new(Byte(color.R), Byte(color.G), Byte(color.B), Byte(color.A));
    }

    public static Picture Blank(int width, int height) {
        var pixels = new Pixel[width * height];
        return new(width, height, () => pixels);
    }

    /// <summary>Pastes a picture centered on a point of another. What reaches past the edge is cut off.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void WriteTextureOnTopOfTexture(Picture baseTexture, Picture textureToWrite, int xLocation,
        int yLocation) {
        int left = xLocation - textureToWrite.Width / 2;
        int bottom = yLocation - textureToWrite.Height / 2;
        int firstColumn = Math.Max(0, -left);
        int columns = Math.Min(textureToWrite.Width, baseTexture.Width - left) - firstColumn;
        int firstRow = Math.Max(0, -bottom);
        int endRow = Math.Min(textureToWrite.Height, baseTexture.Height - bottom);
        for (int y = firstRow; y < endRow && columns > 0; y++) {
            var under = baseTexture.Pixels.AsSpan((bottom + y) * baseTexture.Width + left + firstColumn, columns);
            var written = textureToWrite.Pixels.AsSpan(y * textureToWrite.Width + firstColumn, columns);
            for (int x = 0; x < under.Length; x++) {
                var over = written[x];
                if (over.A == 255) under[x] = over;
                else if (over.A > 0) under[x] = Mix(under[x], over);
            }
        }
        baseTexture.Changed();
    }

    static Pixel Mix(Pixel under, Pixel over) =>
        new(Mix(under.R, over.R, over.A), Mix(under.G, over.G, over.A), Mix(under.B, over.B, over.A));
    static byte Mix(byte under, byte over, byte alpha) => (byte)((under * (255 - alpha) + over * alpha + 127) / 255);

    /// <summary>Turns a picture by 90, 180 or 270 degrees. With any other angle it stays as it is.</summary>
    public static Picture RotateTexture(Picture texture, int rotation) {
        int wide = texture.Width;
        int high = texture.Height;
        return rotation switch {
            90 => MovePixels(texture, high, wide, (x, y) => (high - 1 - y, x)),
            180 => MovePixels(texture, wide, high, (x, y) => (wide - 1 - x, high - 1 - y)),
            270 => MovePixels(texture, high, wide, (x, y) => (y, wide - 1 - x)),
            _ => texture,
        };
    }

    public static Picture FlipTextureVertically(Picture texture) =>
        MovePixels(texture, texture.Width, texture.Height, (x, y) => (x, texture.Height - 1 - y));
    public static Picture FlipTextureHorizontally(Picture texture) =>
        MovePixels(texture, texture.Width, texture.Height, (x, y) => (texture.Width - 1 - x, y));

    static Picture MovePixels(Picture texture, int width, int height, Func<int, int, (int X, int Y)> to) {
        var moved = Blank(width, height);
        for (int y = 0; y < texture.Height; y++) {
            for (int x = 0; x < texture.Width; x++) {
                var (newX, newY) = to(x, y);
                moved.Pixels[newY * width + newX] = texture.Pixels[y * texture.Width + x];
            }
        }
        return moved;
    }

    /// <summary>
    /// Turns a picture about its center, in its old size, and mirrors it along its diagonal, as helmet logos need it.
    /// </summary>
    public static Picture RotateTextureAnyAngle(Picture tex, float angle) {
        var turned = Blank(tex.Width, tex.Height);
        float radians = angle / 180 * MathF.PI;
        float cos = MathF.Cos(radians);
        float sin = MathF.Sin(radians);
        float w = tex.Width;
        float h = tex.Height;
        float x0 = Rotate_X(angle, -w / 2, -h / 2) + w / 2;
        float y0 = Rotate_Y(angle, -w / 2, -h / 2) + h / 2;
        for (int i = 0; i < tex.Width; i++, x0 -= sin, y0 += cos) {
            var (x, y) = (x0, y0);
            for (int j = 0; j < tex.Height; j++) {
                x += cos;
                y += sin;
                turned.Pixels[j * tex.Width + i] = GetPixel(tex, x, y);
            }
        }
        return turned;
    }

    public static float Rotate_X(float angle, float x, float y) =>
        x * MathF.Cos(angle / 180 * MathF.PI) - y * MathF.Sin(angle / 180 * MathF.PI);
    public static float Rotate_Y(float angle, float x, float y) =>
        x * MathF.Sin(angle / 180 * MathF.PI) + y * MathF.Cos(angle / 180 * MathF.PI);

    /// <summary>The pixel at that place, or a clear one outside the picture.</summary>
    public static Pixel GetPixel(Picture tex, float x, float y) {
        int column = (int)MathF.Floor(x);
        int row = (int)MathF.Floor(y);
        return (uint)column < (uint)tex.Width && (uint)row < (uint)tex.Height
            ? tex.Pixels[row * tex.Width + column]
            : default;
    }

    /// <summary>The picture in another size. If that size is not above 0, the picture stays as it is.</summary>
    public static Picture ResizeTexture(Picture texture, int width, int height) =>
        width > 0 && height > 0 ? ScaleTexture(texture, width, height) : texture;
    public static Picture ScaleTexture(Picture tex, float percentage) =>
        ResizeTexture(tex, (int)(tex.Width * percentage), (int)(tex.Height * percentage));

    /// <summary>
    /// Each new pixel is the mean of the old ones that it covers, weighted by their alpha: so smaller pictures have
    /// soft edges without a fringe. In larger ones, each pixel is blended from the old ones next to it.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Picture ScaleTexture(Picture tex, int width, int height) {
        if ((width, height) == (tex.Width, tex.Height)) return tex;
        var scaled = Blank(width, height);
        var columns = FindShares(tex.Width, width);
        var rows = FindShares(tex.Height, height);
        for (int y = 0; y < height; y++) {
            for (int x = 0; x < width; x++) {
                float r = 0, g = 0, b = 0, a = 0;
                var covered = columns[x];
                foreach (var (row, high) in rows[y]) {
                    var pixels = tex.Pixels.AsSpan(row * tex.Width, tex.Width);
                    for (int i = 0; i < covered.Length; i++) {
                        var pixel = pixels[covered[i].At];
                        if (pixel.A == 0) continue;
                        float share = high * covered[i].Share * pixel.A;
                        r += share * pixel.R;
                        g += share * pixel.G;
                        b += share * pixel.B;
                        a += share;
                    }
                }
                if (a <= 0) continue;
                scaled.Pixels[y * width + x] =
                    new((byte)(r / a + 0.5f), (byte)(g / a + 0.5f), (byte)(b / a + 0.5f), (byte)(a + 0.5f));
            }
        }
        return scaled;
    }

    /// <summary>For each new row or column, the old ones that it covers, and their shares, which add up to 1.</summary>
    static (int At, float Share)[][] FindShares(int from, int to) {
        var all = new (int, float)[to][];
        float step = (float)from / to;
        float reach = MathF.Max(step, 1);
        for (int i = 0; i < to; i++) {
            float middle = (i + 0.5f) * step;
            float least = middle - reach / 2;
            float most = middle + reach / 2;
            var shares = new List<(int, float)>();
            for (int at = (int)MathF.Floor(least); at < most; at++) {
                float part = MathF.Min(most, at + 1) - MathF.Max(least, at);
                if (part > 1e-5f) shares.Add((Math.Clamp(at, 0, from - 1), part / reach));
            }
            all[i] = [.. shares];
        }
        return all;
    }
}
