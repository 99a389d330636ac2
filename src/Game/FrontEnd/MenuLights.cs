namespace OrvoFootball;

/// <summary>
/// Soft lights behind the menus. They are computed at half size and drawn larger: nothing in them is sharp.
/// </summary>
public static class MenuLights {
    const int Width = 640, Height = 360;

    /// <summary>
    /// A light that fades outward through the colors of its stops: <c>At</c> is 0 in the middle, and 1 at the reach.
    /// </summary>
    readonly record struct Glow(Vector2 Middle, Vector2 Reach, params (float At, Color Color)[] Stops) {
        internal Color At(Vector2 point) {
            float away = ((point - Middle) / Reach).Length();
            for (int i = 1; i < Stops.Length; i++) {
                var from = Stops[i - 1];
                var to = Stops[i];
                if (away < to.At) return Mix(from.Color, to.Color, Math.Max(0, (away - from.At) / (to.At - from.At)));
            }
            return Stops[^1].Color;
        }

        /// <summary>Blends two colors by their alpha, so that a transparent one adds no tint.</summary>
        static Color Mix(Color a, Color b, float t) {
            float alpha = a.A + (b.A - a.A) * t;
            return alpha <= 0 ? Color.Clear : Color.Lerp(a, b, t * b.A / alpha).WithAlpha(alpha);
        }
    }

    public static readonly Picture Splash = MakeLight(
        new(Middle: new(973, 331), Reach: new(620, 520), (0, Color.FromBytes(20, 70, 110, 140)), (1, Color.Clear)),
        background: Color.FromBytes(5, 8, 12));

    /// <summary>Darkens the white start screen toward its edges.</summary>
    public static readonly Picture Shade = MakeLight(new(Middle: new(717, 317), Reach: new(900, 640),
        (0.2f, Color.Clear), (0.7f, Color.Black.WithAlpha(0.16f)), (1, Color.Black.WithAlpha(0.34f))));

    /// <summary>A light on the team's color, behind the player.</summary>
    public static readonly Picture Spotlight = MakeLight(new(Middle: new(845, 302), Reach: new(760, 620),
        (0, Color.White.WithAlpha(0.22f)), (0.55f, Color.Clear), (1, Color.Black.WithAlpha(0.46f))));

    static Picture MakeLight(Glow glow, Color? background = null) => new(Width, Height, () => {
        var pixels = new Pixel[Width * Height];
        for (int i = 0; i < pixels.Length; i++) {
            // Row 0 of a picture is at the bottom.
            var point = new Vector2(i % Width + 0.5f, Height - i / Width - 0.5f) * (1280f / Width);
            var color = glow.At(point);
            if (background is { } under) color = Color.Lerp(under, color, color.A).WithAlpha(1);
            // Noise of up to one of a channel's 255 levels: without it, such a soft light would show bands.
            float noise = ((uint)i * 2654435761u >> 16 & 255) / 255f;
            byte alpha = background is null ? ToByte(color.A, noise) : (byte)255;
            pixels[i] = new(ToByte(color.R, noise), ToByte(color.G, noise), ToByte(color.B, noise), alpha);
        }
        return pixels;

        static byte ToByte(float channel, float noise) => (byte)Math.Clamp(channel * 255 + noise, 0, 255);
    });

    /// <summary>The soft shadow of a cut-out picture. It is smaller: draw it at the original's size.</summary>
    public static Picture ShadowOf(Picture figure) {
        const int shrinkFactor = 8, blurRadius = 2;
        int width = figure.Width / shrinkFactor;
        int height = figure.Height / shrinkFactor;
        return new(width, height, () => {
            var dark = new float[width * height];
            for (int i = 0; i < dark.Length; i++) {
                int column = i % width * shrinkFactor + shrinkFactor / 2;
                int row = i / width * shrinkFactor + shrinkFactor / 2;
                dark[i] = figure.Pixels[row * figure.Width + column].A;
            }
            for (int pass = 0; pass < 2; pass++) {
                dark = Blurred(dark, width, height, x: 1, y: 0);
                dark = Blurred(dark, width, height, x: 0, y: 1);
            }
            return Array.ConvertAll(dark, d => new Pixel(0, 0, 0, (byte)(d * 0.45f)));
        });

        // Blurs in one direction: x and y say in which.
        static float[] Blurred(float[] from, int width, int height, int x, int y) {
            var to = new float[from.Length];
            for (int i = 0; i < to.Length; i++) {
                for (int k = -blurRadius; k <= blurRadius; k++) {
                    int column = i % width + k * x;
                    int row = i / width + k * y;
                    if (column >= 0 && row >= 0 && column < width && row < height)
                        to[i] += from[row * width + column] / (2 * blurRadius + 1);
                }
            }
            return to;
        }
    }
}
