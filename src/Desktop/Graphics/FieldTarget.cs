using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// A texture of any size into which a match, or a man in a menu, is drawn. A smooth one takes four samples of each
/// pixel, so that edges are not jagged; where the system cannot do that, it is like the others.
/// </summary>
sealed unsafe class FieldTarget : IDisposable {
    const int Samples = 4;
    // OpenGL's constants that the drawing library does not define.
    const uint Renderbuffer = 0x8D41, Texture2D = 0x0DE1;
    const uint Rgba8 = 0x8058, Depth24 = 0x81A6, DepthComponent = 0x1902, UnsignedInt = 0x1405;

    readonly RenderTexture2D finished;
    readonly uint smoothBuffer, colorStore;
    bool isSmooth;

    /// <param name="hasDepths">Whether <see cref="Depths"/> are wanted.</param>
    internal FieldTarget(int width, int height, bool isSmooth, bool hasDepths = false) {
        finished = Raylib.LoadRenderTexture(width, height);
        if (hasDepths) KeepDepths(width, height);
        if (!isSmooth || OpenGL.Find("glRenderbufferStorageMultisample") == 0) return;
        colorStore = MakeStore(Rgba8);
        smoothBuffer = Rlgl.LoadFramebuffer();
        Rlgl.FramebufferAttach(smoothBuffer, colorStore, FramebufferAttachType.ColorChannel0,
            FramebufferAttachTextureType.Renderbuffer, 0);
        Rlgl.FramebufferAttach(smoothBuffer, MakeStore(Depth24), FramebufferAttachType.Depth,
            FramebufferAttachTextureType.Renderbuffer, 0);
        if (Rlgl.FramebufferComplete(smoothBuffer)) return;
        Unload();
        smoothBuffer = 0;

        uint MakeStore(uint format) {
            uint store;
            ((delegate* unmanaged<int, uint*, void>)OpenGL.Find("glGenRenderbuffers"))(1, &store);
            ((delegate* unmanaged<uint, uint, void>)OpenGL.Find("glBindRenderbuffer"))(Renderbuffer, store);
            var makeRoom =
                (delegate* unmanaged<uint, int, uint, int, int, void>)OpenGL.Find("glRenderbufferStorageMultisample");
            makeRoom(Renderbuffer, Samples, format, width, height);
            ((delegate* unmanaged<uint, uint, void>)OpenGL.Find("glBindRenderbuffer"))(Renderbuffer, 0);
            return store;
        }
    }

    /// <summary>The finished picture, upside down like every render texture.</summary>
    internal Texture2D Texture => finished.Texture;

    /// <summary>Depth of each pixel in the finished picture.</summary>
    internal Texture2D Depths { get; private set; }

    /// <summary>Replaces the library's depth buffer with a texture, which shaders can read.</summary>
    void KeepDepths(int width, int height) {
        uint store = finished.Depth.Id;
        uint texture = Rlgl.LoadTextureDepth(width, height, false);
        // Depths can be copied only between buffers with equally many bits, and the library leaves that to the system.
        Rlgl.EnableTexture(texture);
        var upload = (delegate* unmanaged<uint, int, int, int, int, int, uint, uint, void*, void>)
            OpenGL.Find("glTexImage2D");
        upload(Texture2D, 0, (int)Depth24, width, height, 0, DepthComponent, UnsignedInt, null);
        Rlgl.DisableTexture();
        Rlgl.FramebufferAttach(finished.Id, texture, FramebufferAttachType.Depth,
            FramebufferAttachTextureType.Texture2D, 0);
        ((delegate* unmanaged<int, uint*, void>)OpenGL.Find("glDeleteRenderbuffers"))(1, &store);
        Depths = finished.Texture with { Id = texture };
    }

    /// <param name="isQuick">Whether to leave out smooth edges this time.</param>
    internal void Begin(Color back, bool isQuick = false) {
        isSmooth = smoothBuffer != 0 && !isQuick;
        Raylib.BeginTextureMode(isSmooth ? finished with { Id = smoothBuffer } : finished);
        Raylib.ClearBackground(back);
    }

    internal void End() {
        Raylib.EndTextureMode();
        if (isSmooth) {
            FrameBuffers.Copy(smoothBuffer, finished.Id, Texture.Width, Texture.Height, withDepths: Depths.Id != 0);
        }
    }

    /// <summary>Replaces the finished picture by one of the same size.</summary>
    internal void Replace(OffscreenTexture by) =>
        FrameBuffers.Copy(by.Target.Id, finished.Id, Texture.Width, Texture.Height);

    /// <summary>Fills the window with the picture.</summary>
    internal void Show(int width, int height) => Show(new Rectangle(0, 0, width, height));

    /// <summary>Fills an area with the picture, which replaces all that was there.</summary>
    internal void Show(Rectangle area) {
        // Blending is off, because the picture's alpha is below 1 where glass was drawn, and around a man in a menu.
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableColorBlend();
        Raylib.DrawTexturePro(Texture, new(0, 0, Texture.Width, -Texture.Height), area, default, 0, Color.White);
        Rlgl.DrawRenderBatchActive();
        Rlgl.EnableColorBlend();
    }

    void Unload() {
        // The buffer's depths are unloaded with it.
        Rlgl.UnloadFramebuffer(smoothBuffer);
        uint store = colorStore;
        ((delegate* unmanaged<int, uint*, void>)OpenGL.Find("glDeleteRenderbuffers"))(1, &store);
    }

    public void Dispose() {
        if (smoothBuffer != 0) Unload();
        Raylib.UnloadRenderTexture(finished);
    }
}
