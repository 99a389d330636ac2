using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// Draws a picture at twice its size and scales it down. That smooths what even a smooth <see cref="FieldTarget"/>
/// leaves jagged: shapes that a shader draws on a surface, such as a wristband on an arm.
/// </summary>
/// <remarks>
/// It is drawn in strips. Each has as many pixels as the whole picture at its own size, so that a frame with one strip
/// takes no longer than a frame in which the picture is drawn as usual.
/// </remarks>
sealed class FinePicture : IDisposable {
    const int Strips = 4;
    readonly int width, height, stripHeight;
    readonly FieldTarget enlarged;
    int finishedStrips;

    internal FinePicture(int width, int height) {
        this.width = width;
        this.height = height;
        stripHeight = (height + Strips - 1) / Strips;
        enlarged = new(2 * width, 2 * stripHeight, isSmooth: true);
        // Halfway between four pixels, this filter returns their average.
        Raylib.SetTextureFilter(enlarged.Texture, TextureFilter.Bilinear);
        Whole.Fit(width, height);
    }

    internal OffscreenTexture Whole { get; } = new();
    internal bool IsFinished => finishedStrips == Strips;

    /// <param name="draw">Draws the whole picture. Whatever lies outside the strip is cut off.</param>
    internal void DrawStrip(Color background, Action draw) {
        // Row 0 is the lowest, as in every texture that is drawn into. The last strip may overlap the one before.
        int lowestRow = Math.Min(finishedStrips * stripHeight, height - stripHeight);
        enlarged.Begin(background);
        Rlgl.Viewport(0, -2 * lowestRow, 2 * width, 2 * height);
        draw();
        enlarged.End();
        Raylib.BeginTextureMode(Whole.Target);
        enlarged.Show(new(0, height - lowestRow - stripHeight, width, stripHeight));
        Raylib.EndTextureMode();
        finishedStrips++;
    }

    public void Dispose() {
        enlarged.Dispose();
        Whole.Dispose();
    }
}
