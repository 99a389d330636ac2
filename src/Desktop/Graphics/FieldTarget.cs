using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// What the field and its men are drawn into, of any size, whatever the window's. Smooth ones take four samples of each pixel, so that
/// edges are not jagged; where the system cannot do that, they are like the others.
/// </summary>
sealed unsafe class FieldTarget : IDisposable {
    const int Samples = 4;
    // OpenGL's numbers for what the drawing library does not pass on.
    const uint Renderbuffer = 0x8D41, Rgba8 = 0x8058, Depth24 = 0x81A6, Texture2D = 0x0DE1, DepthComponent = 0x1902, UnsignedInt = 0x1405;

    readonly RenderTexture2D flat;
    readonly uint smooth, colors;
    bool isSmooth;

    /// <param name="hasDepths">Whether <see cref="Depths"/> are wanted.</param>
    internal FieldTarget(int width, int height, bool isSmooth, bool hasDepths = false) {
        flat = Raylib.LoadRenderTexture(width, height);
        if (hasDepths) KeepDepths(width, height);
        if (!isSmooth || OpenGL.Find("glRenderbufferStorageMultisample") == 0) return;
        colors = Store(Rgba8);
        smooth = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(smooth, colors, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(smooth, Store(Depth24), FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
        if (Rlgl.FramebufferComplete(smooth)) return;
        Unload();
        smooth = 0;

        uint Store(uint format) {
            uint store;
            ((delegate* unmanaged<int, uint*, void>)OpenGL.Find("glGenRenderbuffers"))(1, &store);
            ((delegate* unmanaged<uint, uint, void>)OpenGL.Find("glBindRenderbuffer"))(Renderbuffer, store);
            ((delegate* unmanaged<uint, int, uint, int, int, void>)OpenGL.Find("glRenderbufferStorageMultisample"))(
                Renderbuffer, Samples, format, width, height);
            ((delegate* unmanaged<uint, uint, void>)OpenGL.Find("glBindRenderbuffer"))(Renderbuffer, 0);
            return store;
        }
    }

    /// <summary>The finished picture. Like all that is drawn into a texture, it stands on its head.</summary>
    internal Texture2D Texture => flat.Texture;

    /// <summary>How far everything in the finished picture is.</summary>
    internal Texture2D Depths { get; private set; }

    /// <summary>Puts a texture in the place of the store that the library has made for depths.</summary>
    void KeepDepths(int width, int height) {
        uint store = flat.Depth.Id, texture = Rlgl.LoadTextureDepth(width, height, false);
        // The library leaves the number of bits to the system, but depths are only copied between equals.
        Rlgl.EnableTexture(texture);
        ((delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)OpenGL.Find("glTexImage2D"))(Texture2D, 0, (int)Depth24, width, height, 0,
            DepthComponent, UnsignedInt, null);
        Rlgl.DisableTexture();
        Rlgl.FramebufferAttach(flat.Id, texture, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        ((delegate* unmanaged<int, uint*, void>)OpenGL.Find("glDeleteRenderbuffers"))(1, &store);
        Depths = flat.Texture with { Id = texture };
    }

    /// <param name="isQuick">Smooth edges are left out this time.</param>
    internal void Begin(Color back, bool isQuick = false) {
        isSmooth = smooth != 0 && !isQuick;
        Raylib.BeginTextureMode(isSmooth ? flat with { Id = smooth } : flat);
        Raylib.ClearBackground(back);
    }

    internal void End() {
        Raylib.EndTextureMode();
        if (isSmooth) FrameBuffers.Copy(smooth, flat.Id, flat.Texture.Width, flat.Texture.Height, Depths.Id != 0);
    }

    /// <summary>Fills the window with the picture.</summary>
    internal void Show(int width, int height) {
        // The picture covers all, so nothing needs to be mixed: where glass was drawn, its alpha is below 1.
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableColorBlend();
        Raylib.DrawTexturePro(Texture, new(0, 0, Texture.Width, -Texture.Height), new(0, 0, width, height), default, 0, Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
    }

    void Unload() {
        // The buffer takes its depths with it.
        Rlgl.UnloadFramebuffer(smooth);
        uint store = colors;
        ((delegate* unmanaged<int, uint*, void>)OpenGL.Find("glDeleteRenderbuffers"))(1, &store);
    }

    public void Dispose() {
        if (smooth != 0) Unload();
        Raylib.UnloadRenderTexture(flat);
    }
}
