using System.Runtime.InteropServices;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Copies what was drawn from one buffer of the graphics card to another; 0 is the window.</summary>
static partial class FrameBuffers {
    const uint Read = 0x8CA8, Draw = 0x8CA9;
    const int Colors = 0x4000, Depths = 0x100;

    internal static void Copy(uint from, uint to, int width, int height, bool withDepths = false) {
        Rlgl.BindFramebuffer(Read, from);
        Rlgl.BindFramebuffer(Draw, to);
        Copy(0, 0, width, height, 0, 0, width, height, withDepths ? Colors | Depths : Colors);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>The package declares this function without its parameters.</summary>
    [LibraryImport("raylib", EntryPoint = "rlBlitFramebuffer")]
    private static partial void Copy(int fromLeft, int fromTop, int fromRight, int fromBottom, int toLeft, int toTop, int toRight, int toBottom, int what);
}
