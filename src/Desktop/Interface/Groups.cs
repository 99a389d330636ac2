using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Fades a group of elements as one: they are drawn into a texture first, and the texture then onto the screen.
/// Otherwise whatever lies under a plate would shine through it.
/// </summary>
sealed class Groups : IDisposable {
    // OpenGL's numbers for blending into a texture. Colors blend as usual, and alpha adds up for the screen below.
    const int SourceAlpha = 0x302, OneLessSourceAlpha = 0x303, One = 1, Add = 0x8006;

    readonly List<OffscreenTexture> textures = [];
    int depth;

    /// <summary>Closes all textures: a frame that failed may have left one open.</summary>
    internal void BeginFrame() {
        if (depth == 0) return;
        depth = 0;
        Raylib.EndBlendMode();
        Raylib.EndTextureMode();
    }

    /// <summary>Until <see cref="End"/>, everything is drawn into an empty texture as large as the window.</summary>
    internal void Begin(int width, int height) {
        if (depth == textures.Count) textures.Add(new());
        textures[depth++].Fit(width, height);
        Resume();
        Raylib.ClearBackground(Raylib_cs.Color.Blank);
    }

    void Resume() {
        Raylib.BeginTextureMode(textures[depth - 1].Target);
        BeginBlending();
    }

    static void BeginBlending() {
        Rlgl.SetBlendFactorsSeparate(SourceAlpha, OneLessSourceAlpha, One, OneLessSourceAlpha, Add, Add);
        Raylib.BeginBlendMode(BlendMode.CustomSeparate);
    }

    /// <summary>Runs an action on the screen below all open textures, then returns to the last texture.</summary>
    internal void PauseFor(Action action) {
        if (depth > 0) {
            Raylib.EndBlendMode();
            Raylib.EndTextureMode();
        } else Rlgl.DrawRenderBatchActive();
        action();
        if (depth > 0) Resume();
    }

    /// <summary>Whatever <paramref name="shape"/> draws is erased from the texture.</summary>
    internal void Erase(Action shape) {
        Raylib.EndBlendMode();
        Rlgl.SetBlendFactorsSeparate(0, OneLessSourceAlpha, 0, OneLessSourceAlpha, Add, Add);
        Raylib.BeginBlendMode(BlendMode.CustomSeparate);
        shape();
        Raylib.EndBlendMode();
        BeginBlending();
    }

    internal bool IsOpen => depth > 0;

    /// <summary>
    /// Copies the part of the texture that begins at this corner, and closes the texture. No clipping area may be open.
    /// </summary>
    internal void EndInto(OffscreenTexture copy, int left, int top) {
        var texture = textures[--depth].Texture;
        Raylib.EndBlendMode();
        Raylib.EndTextureMode();
        Raylib.BeginTextureMode(copy.Target);
        Rlgl.DisableColorBlend();
        int width = copy.Texture.Width;
        int height = copy.Texture.Height;
        // A texture that was drawn into is upside down.
        Raylib.DrawTextureRec(texture, new(left, texture.Height - top - height, width, -height), Vector2.Zero,
            Raylib_cs.Color.White);
        Raylib.EndTextureMode();
        Rlgl.EnableColorBlend();
        if (depth > 0) Resume();
    }

    /// <summary>Closes the texture, and draws it over what was drawn before it.</summary>
    internal void End(float alpha) {
        var texture = textures[--depth];
        Raylib.EndBlendMode();
        Raylib.EndTextureMode();
        if (depth > 0) Resume();
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        byte a = (byte)(alpha * 255 + 0.5f);
        texture.Draw(Vector2.Zero, new(a, a, a, a));
        Raylib.EndBlendMode();
        if (depth > 0) Resume();
    }

    public void Dispose() {
        foreach (var texture in textures) texture.Dispose();
        textures.Clear();
    }
}
