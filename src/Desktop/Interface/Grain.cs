using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Colors that change slowly over a large area show a band for each step. Less than one step of noise hides them.</summary>
sealed class Grain : IDisposable {
    const string Drawing = """
        #version 330
        in vec4 fragColor;
        out vec4 finalColor;
        void main() {
            float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5;
            finalColor = vec4(fragColor.rgb + noise / (255.0 * max(fragColor.a, 0.05)), fragColor.a);
        }
        """;

    readonly Shader shader = Raylib.LoadShaderFromMemory(null, Drawing);

    internal void Begin() => Raylib.BeginShaderMode(shader);
    internal void End() => Raylib.EndShaderMode();

    public void Dispose() => Raylib.UnloadShader(shader);
}
