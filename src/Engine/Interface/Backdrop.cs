namespace OrvoFootball.Engine;

/// <summary>Background of the menus: night, with a glow from the upper right.</summary>
static class Backdrop {
    const int Width = 640, Height = 360;

    internal static readonly Picture Picture = new(Width, Height, Paint) { Name = "stage", IsOpaque = true };

    /// <summary>Light in the middle and shade toward the edges, laid over a team's color.</summary>
    internal static readonly Picture Light = new(Width, Height, PaintLight) { Name = "light" };

    static Pixel[] PaintLight() {
        var pixels = new Pixel[Width * Height];
        var grain = new Dice(1);
        for (int i = 0; i < pixels.Length; i++) {
            float x = (i % Width + 0.5f) / Width - 0.5f;
            float y = 0.62f - (i / Width + 0.5f) / Height;
            float away = MathF.Sqrt(x * x + y * y) / 0.72f;
            float near = Math.Max(0, 1 - away / 0.5f);
            float far = Math.Clamp((away - 0.5f) / 0.6f, 0, 1);
            float light = 0.18f * near * near * (3 - 2 * near);
            float shade = 0.4f * far * far * (3 - 2 * far);
            byte level = light > 0 ? (byte)255 : (byte)0;
            pixels[i] = new(level, level, level, (byte)((light + shade) * 255 + grain.Float(0, 1)));
        }
        return pixels;
    }

    static Pixel[] Paint() {
        var pixels = new Pixel[Width * Height];
        Color upper = Color.FromBytes(13, 23, 34);
        Color night = Theme.Night;
        Color glow = Color.FromBytes(20, 57, 90);
        Color middle = Color.FromBytes(13, 35, 54, 140);
        var grain = new Dice(1);
        for (int row = 0; row < Height; row++) {
            float y = 1 - (row + 0.5f) / Height;
            for (int column = 0; column < Width; column++) {
                float x = (column + 0.5f) / Width;
                var background = Color.Lerp(upper, night, Math.Min(1, y / 0.7f));
                float dx = (x - 0.78f) * 1280 / 900;
                float dy = (y + 0.06f) * 720 / 620;
                float away = MathF.Sqrt(dx * dx + dy * dy);
                var light = away < 0.45f
                    ? Color.Lerp(glow, middle, away / 0.45f)
                    : Color.Lerp(middle, night.WithAlpha(0), Math.Min(1, (away - 0.45f) / 0.55f));
                var color = Color.Lerp(background, light.WithAlpha(1), light.A);
                // So dark a background would show bands of color. Noise of less than one color step hides them.
                byte Grained(float channel) => (byte)(channel * 255 + grain.Float(0, 1));
                pixels[row * Width + column] = new(Grained(color.R), Grained(color.G), Grained(color.B));
            }
        }
        return pixels;
    }
}
