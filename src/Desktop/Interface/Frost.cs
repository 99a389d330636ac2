using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Blurs what has been drawn so far: scales it down step by step, and up again.</summary>
sealed class Frost : IDisposable {
    const int Halvings = 3;

    /// <summary>
    /// The first texture is as large as the window, and each of the others half as large as the one before.
    /// </summary>
    readonly OffscreenTexture[] textures = [.. Enumerable.Range(0, Halvings + 1).Select(_ => new OffscreenTexture())];

    /// <summary>Returns the blurred screen, upside down. No other texture may be drawn into at the time.</summary>
    internal Texture2D Make(int width, int height) {
        for (int i = 0; i <= Halvings; i++) {
            if (!textures[i].Fit(Math.Max(1, width >> i), Math.Max(1, height >> i))) continue;
            Raylib.SetTextureFilter(textures[i].Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(textures[i].Texture, TextureWrap.Clamp);
        }
        FrameBuffers.Copy(0, textures[0].Target.Id, width, height);
        for (int i = 0; i < Halvings; i++) Scale(textures[i], textures[i + 1]);
        MakeOpaque(textures[Halvings]);
        for (int i = Halvings; i > 1; i--) Scale(textures[i], textures[i - 1]);
        return textures[1].Texture;
    }

    /// <summary>Makes a texture opaque: drawing may have left the window's alpha uneven, and here it counts.</summary>
    static void MakeOpaque(OffscreenTexture texture) {
        const int zero = 0, one = 1, add = 0x8006;
        Raylib.BeginTextureMode(texture.Target);
        Rlgl.SetBlendFactorsSeparate(zero, one, one, zero, add, add);
        Raylib.BeginBlendMode(BlendMode.CustomSeparate);
        Raylib.DrawRectangle(0, 0, texture.Texture.Width, texture.Texture.Height, Raylib_cs.Color.White);
        Raylib.EndBlendMode();
        Raylib.EndTextureMode();
    }

    static void Scale(OffscreenTexture from, OffscreenTexture to) {
        Raylib.BeginTextureMode(to.Target);
        Rlgl.DisableColorBlend();
        Raylib.DrawTexturePro(from.Texture, new(0, 0, from.Texture.Width, -from.Texture.Height),
            new(0, 0, to.Texture.Width, to.Texture.Height), Vector2.Zero, rotation: 0, Raylib_cs.Color.White);
        Raylib.EndTextureMode();
        Rlgl.EnableColorBlend();
    }

    public void Dispose() {
        foreach (var texture in textures) texture.Dispose();
    }
}
