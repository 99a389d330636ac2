using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Colors that change slowly over a large area show a band for each step. Less than one step of noise hides them.
/// </summary>
sealed class Grain : IDisposable {
    const string Fragment = """
        #version 330
        in vec4 fragColor;
        out vec4 finalColor;
        void main() {
            float noise = fract(52.9829189 * fract(dot(gl_FragCoord.xy, vec2(0.06711056, 0.00583715)))) - 0.5;
            // Mostly transparent pixels get the noise in their alpha, others in their color.
            finalColor = fragColor + (fragColor.a < 0.5 ? vec4(0, 0, 0, noise) : vec4(vec3(noise), 0)) / 255.0;
        }
        """;

    const string SimpleFragment = """
        #version 330
        in vec4 fragColor;
        out vec4 finalColor;
        void main() { finalColor = fragColor; }
        """;

    readonly Shader shader = Shaders.Load("the grain of backgrounds", null, Fragment, SimpleFragment);

    internal void Begin() => Raylib.BeginShaderMode(shader);
    internal void End() => Raylib.EndShaderMode();

    public void Dispose() => Raylib.UnloadShader(shader);
}
