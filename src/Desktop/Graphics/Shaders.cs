using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Compiles shaders, and throws if one fails: otherwise the drawing library would crash when it first draws with it.</summary>
static class Shaders {
    /// <param name="what">What the shader draws, for the error message.</param>
    /// <param name="vertex">Null for a shader that draws flat on the screen.</param>
    internal static Shader Load(string what, string? vertex, string fragment) {
        var shader = Raylib.LoadShaderFromMemory(vertex, fragment);
        return Raylib.IsShaderValid(shader) ? shader : throw new InvalidOperationException($"The shader for {what} does not compile on this system.");
    }
}
