using System.Runtime.InteropServices;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Copies what was drawn from one buffer of the graphics card to another; 0 is the window.</summary>
static partial class FrameBuffers {
    const uint ReadTarget = 0x8CA8, DrawTarget = 0x8CA9;
    const int ColorBits = 0x4000, DepthBits = 0x100;

    internal static void Copy(uint from, uint to, int width, int height, bool withDepths = false) {
        Rlgl.BindFramebuffer(ReadTarget, from);
        Rlgl.BindFramebuffer(DrawTarget, to);
        // On a Mac's Retina screen, the window has more pixels than its size says.
        var scale = from == 0 && OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One;
        Copy(0, 0, (int)(width * scale.X), (int)(height * scale.Y), 0, 0, width, height,
            withDepths ? ColorBits | DepthBits : ColorBits);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>The package declares this function without its parameters.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Copy(int fromLeft, int fromTop, int fromRight, int fromBottom,
        int toLeft, int toTop, int toRight, int toBottom, int what);
}
