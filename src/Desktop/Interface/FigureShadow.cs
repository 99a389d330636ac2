using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// The soft shadow of a square cut-out figure on the background behind it. It is made small and drawn larger, since
/// nothing in it is sharp.
/// </summary>
sealed class FigureShadow : IDisposable {
    /// <summary>
    /// In samples: a side of the figure, the room around it, and how far a pass blurs each way. Then the number of
    /// passes, and a side of the whole shadow.
    /// </summary>
    const int Samples = 64, MarginSamples = 10, BlurRadius = 2, BlurPasses = 3, Side = Samples + 2 * MarginSamples;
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

    /// <param name="step">Distance in the array to the next sample: 1 blurs along a row, <see cref="Side"/> along a
    /// column.</param>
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
        Vector2 from = new Vector2(0, size.Y * ShadowDrop) - room;
        Vector2 to = new Vector2(0, size.Y * ShadowDrop) + size + room;
        Vector2 At(float x, float y) => Vector2.Transform(new(x, y), placed);
        Brush.Picture(texture, At(from.X, from.Y), At(from.X, to.Y), At(to.X, to.Y), At(to.X, from.Y), default,
            new(Side), Color.White.WithAlpha(alpha));
    }

    public void Dispose() => Raylib.UnloadTexture(texture);
}
