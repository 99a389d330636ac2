using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Where a mask lies in the atlas, and from which pixel on it is drawn.</summary>
readonly record struct Spot(int X, int Y, int Width, int Height, int Left, int Top);

/// <summary>A letter of a font, an icon or a rounded plate, at its size: what the other fields mean is up to its kind.</summary>
readonly record struct ShapeKey(object Kind, char Sign, float Width, float Height = 0, float Part = 0);

/// <summary>
/// All letters and shapes in one texture, each made when it is first shown and at just its size, so that a whole screen is
/// drawn in one go.
/// </summary>
sealed class Atlas : IDisposable {
    internal const int Side = 2048;
    /// <summary>The pixels between two masks, so that none shines into the next.</summary>
    const int Gap = 1;
    internal const int ShadowSide = 64;

    readonly Texture2D texture;
    readonly Dictionary<ShapeKey, Spot> spots = [];
    int x, y, rowHeight;
    bool isStretched;

    internal Atlas() {
        texture = Load(new byte[2 * Side * Side], Side);
        var corner = new byte[2 * ShadowSide * ShadowSide];
        for (int i = 0; i < corner.Length; i += 2)
            (corner[i], corner[i + 1]) = (255, (byte)(255 * Soft(i / 2 % ShadowSide) * Soft(i / 2 / ShadowSide) + 0.5f));
        Shadow = Load(corner, ShadowSide);
        Raylib.SetTextureFilter(Shadow, TextureFilter.Bilinear);
        Raylib.SetTextureWrap(Shadow, TextureWrap.Clamp);
        Clear();
    }

    static unsafe Texture2D Load(byte[] pixels, int side) {
        fixed (byte* first = pixels) {
            return Raylib.LoadTextureFromImage(
                new Image { Data = first, Width = side, Height = side, Mipmaps = 1, Format = PixelFormat.UncompressedGrayAlpha });
        }
    }

    internal uint Id => texture.Id;
    /// <summary>
    /// Whether what is drawn next has another size than its mask. Else each pixel has its own in the atlas: to mix it from four would make all that is
    /// drawn dearer by half.
    /// </summary>
    internal bool IsStretched {
        set {
            if (isStretched == value) return;
            isStretched = value;
            Rlgl.DrawRenderBatchActive();
            Raylib.SetTextureFilter(texture, value ? TextureFilter.Bilinear : TextureFilter.Point);
        }
    }
    /// <summary>A place that is covered all over.</summary>
    internal static Vector2 Full => new Vector2(2, 2) / Side;
    /// <summary>The corner of a shadow, from nothing at its upper left to full at its lower right. Large areas are drawn of this small one.</summary>
    internal Texture2D Shadow { get; }

    /// <summary>Makes room when there is little left. Not while something drawn with it still waits.</summary>
    internal void BeginFrame() {
        if (y > Side * 3 / 4) Clear();
        IsStretched = false;
    }

    void Clear() {
        spots.Clear();
        (x, y, rowHeight) = (0, 0, 0);
        Put(4, 4, Enumerable.Repeat((byte)255, 16).ToArray());
    }

    /// <summary>How dark a shadow is on its way in: close to the bell curve's sum, and quite even at both ends.</summary>
    static float Soft(int at) {
        float t = at / (ShadowSide - 1f);
        return t * t * t * (t * (6 * t - 15) + 10);
    }

    internal bool Has(in ShapeKey key, out Spot spot) => spots.TryGetValue(key, out spot);

    internal Spot Add(in ShapeKey key, Mask mask) {
        if (Put(mask.Width, mask.Height, mask.Cover) is not var (left, top)) return default;
        return spots[key] = new(left, top, mask.Width, mask.Height, mask.Left, mask.Top);
    }

    (int X, int Y)? Put(int width, int height, byte[] cover) {
        // Each mask has an empty line to the right and below, whatever lay there before.
        int wide = width + Gap, high = height + Gap;
        if (x + wide > Side) (x, y, rowHeight) = (0, y + rowHeight, 0);
        // The mask is missing for this frame; the next one begins with an empty atlas.
        if (wide > Side || y + high > Side) return null;
        var pixels = new byte[2 * wide * high];
        for (int i = 0; i < pixels.Length; i += 2) pixels[i] = 255;
        for (int i = 0; i < cover.Length; i++) pixels[2 * (i / width * wide + i % width) + 1] = cover[i];
        Raylib.UpdateTextureRec(texture, new(x, y, wide, high), pixels);
        var place = (x, y);
        x += wide;
        rowHeight = Math.Max(rowHeight, high);
        return place;
    }

    public void Dispose() {
        Raylib.UnloadTexture(texture);
        Raylib.UnloadTexture(Shadow);
    }
}
