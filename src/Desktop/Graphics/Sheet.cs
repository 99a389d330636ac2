using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>What is drawn by itself first, and then laid on the screen. Like all that is drawn into a texture, it stands on its head.</summary>
sealed class Sheet : IDisposable {
    internal RenderTexture2D Target { get; private set; }
    internal Texture2D Texture => Target.Texture;

    internal bool Has(int width, int height) => Texture.Width == width && Texture.Height == height;

    /// <summary>Gives it that size. Returns whether it is a new one, on which there is nothing.</summary>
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
