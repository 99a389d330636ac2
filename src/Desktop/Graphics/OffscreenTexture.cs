using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>An off-screen texture. Like every render texture, it is upside down.</summary>
sealed class OffscreenTexture : IDisposable {
    internal RenderTexture2D Target { get; private set; }
    internal Texture2D Texture => Target.Texture;

    internal bool Has(int width, int height) => Texture.Width == width && Texture.Height == height;

    /// <summary>Gives the texture this size. Returns whether it had to be made anew, and is empty.</summary>
    internal bool Fit(int width, int height) {
        if (Has(width, height)) return false;
        Dispose();
        Target = Raylib.LoadRenderTexture(width, height);
        return true;
    }

    internal void Draw(Vector2 position, Raylib_cs.Color color) =>
        Raylib.DrawTextureRec(Texture, new(0, 0, Texture.Width, -Texture.Height), position, color);

    public void Dispose() {
        if (Target.Id != 0) Raylib.UnloadRenderTexture(Target);
        Target = default;
    }
}
