using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// The soft shadow of a square cut-out figure on the background behind it. It is made small and drawn larger, since
/// nothing in it is sharp.
/// </summary>
sealed class FigureShadow : IDisposable {
    /// <summary>Samples along a side of the figure, and of the room around it for the blurred edge.</summary>
    const int Samples = 64, MarginSamples = 10;
    /// <summary>Samples along a side of the whole shadow.</summary>
    const int Side = Samples + 2 * MarginSamples;
    /// <summary>How many samples far each pass blurs.</summary>
    const int BlurRadius = 2;
    const int BlurPasses = 3;
    const float Darkness = 0.45f, ShadowDrop = 0.034f;

    readonly Texture2D texture;

    internal FigureShadow(Picture figure) {
        var dark = new float[Side * Side];
        for (int row = 0; row < Samples; row++) {
            for (int column = 0; column < Samples; column++) {
                // Row 0 of a picture is its lowest.
                int y = figure.Height - 1 - (2 * row + 1) * figure.Height / (2 * Samples);
                int x = (2 * column + 1) * figure.Width / (2 * Samples);
                dark[(row + MarginSamples) * Side + column + MarginSamples] = figure.Pixels[y * figure.Width + x].A;
            }
        }
        for (int pass = 0; pass < BlurPasses; pass++) dark = Blurred(Blurred(dark, 1), Side);
        texture = PictureUpload.Make(Array.ConvertAll(dark, d => new Pixel(0, 0, 0, (byte)(d * Darkness))), Side, Side);
        Raylib.SetTextureWrap(texture, TextureWrap.Clamp);
    }

    /// <param name="step">
    /// Distance in the array to the next sample: 1 blurs along a row, <see cref="Side"/> along a column.
    /// </param>
    static float[] Blurred(float[] from, int step) {
        const int pixelReach = BlurRadius * Side + BlurRadius;
        var to = new float[from.Length];
        for (int i = pixelReach; i < to.Length - pixelReach; i++) {
            float sum = 0;
            for (int k = -BlurRadius; k <= BlurRadius; k++) sum += from[i + k * step];
            to[i] = sum / (2 * BlurRadius + 1);
        }
        return to;
    }

    internal void Draw(Vector2 size, Matrix3x2 placed, float alpha) {
        Vector2 room = size * MarginSamples / Samples;
        Vector2 drop = new(0, size.Y * ShadowDrop);
        Vector2 from = drop - room;
        Vector2 to = drop + size + room;
        Vector2 At(float x, float y) => Vector2.Transform(new(x, y), placed);
        Brush.Picture(texture, At(from.X, from.Y), At(from.X, to.Y), At(to.X, to.Y), At(to.X, from.Y),
            from: default, to: new(Side), Color.White.WithAlpha(alpha));
    }

    public void Dispose() => Raylib.UnloadTexture(texture);
}
