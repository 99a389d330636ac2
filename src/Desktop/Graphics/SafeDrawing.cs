using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Draws something without which the rest of the frame can still be drawn.</summary>
static class SafeDrawing {
    /// <summary>False if it failed; the log says why.</summary>
    internal static bool Try(World world, object view, Action draw) {
        if (world.Try(view, draw)) return true;
        // The drawing broke off halfway. What follows must not go into its texture, or be drawn with its settings.
        Raylib.EndShaderMode();
        Raylib.EndTextureMode();
        Raylib.EndBlendMode();
        Rlgl.EnableColorBlend();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
        Rlgl.DisableDepthTest();
        return false;
    }
}
