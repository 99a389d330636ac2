using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Compiles shaders. The drawing library would go on without one that fails, and draw nothing.</summary>
static class Shaders {
    /// <param name="what">What it draws, for the player whose system cannot.</param>
    /// <param name="vertex">None for what lies flat in the picture.</param>
    internal static Shader Load(string what, string? vertex, string fragment) {
        var shader = Raylib.LoadShaderFromMemory(vertex, fragment);
        return Raylib.IsShaderValid(shader) ? shader : throw new InvalidOperationException($"The shader for {what} does not compile here.");
    }
}
