/*
 * Puts one flat quad under each foot of the men. Draw looks up the foot bones and sets the drawing
 * state once, DrawSpot sizes and places each quad, and the shader rounds it off.
 */
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// A soft dark spot on the grass under each foot, fainter the higher the foot is. Drawn between the field and the men.
/// </summary>
sealed class FootSpots : IDisposable {
    readonly Shader shader = Shaders.Load("shadows", null, Fragment);

    internal void Draw(ReadOnlySpan<Man> men) {
        if (men.IsEmpty) return;
        // The first man's bone numbers serve for the others too, so their skeletons must number
        // the feet alike.
        var skeleton = men[0].Figure.Skeleton;
        int right = skeleton.Find("FootR");
        int left = skeleton.Find("FootL");
        // Flushes what is queued, or it would be drawn without the depth test.
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Raylib.BeginShaderMode(shader);
        Rlgl.Begin(DrawMode.Quads);
        foreach (ref readonly var man in men) {
            DrawSpot(man, right);
            DrawSpot(man, left);
        }
        Rlgl.End();
        Raylib.EndShaderMode();
        Rlgl.EnableDepthTest();
    }

    static void DrawSpot(in Man man, int foot) {
        var sole = man.Figure.Bones[foot].At(new(0, -0.04f, 0.02f));
        float height = Math.Max(0, sole.Y);
        float half = 0.12f + 0.35f * height;
        // Full 0.8 up to height 0.01, 0.56 at 0.06, and skipped from about 0.17 on.
        float alpha = Math.Min(0.8f, 0.8f * (1 - 6 * (height - 0.01f)));
        if (alpha <= 0.02f) return;
        var at = man.PlaceOf(sole);
        Rlgl.Color4f(0, 0, 0, alpha);
        foreach (var (x, z) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, 1)]) {
            Rlgl.TexCoord2f(x, z);
            Rlgl.Vertex3f(at.X + x * half, 0.002f, at.Z + z * half);
        }
    }

    public void Dispose() => Raylib.UnloadShader(shader);

    /// <summary>
    /// Corners lie at -1 and 1. At an edge's middle exp(-3.2) is about .041, so subtracting .04
    /// hides the quad's outline.
    /// </summary>
    const string Fragment = """
        #version 330
        in vec2 fragTexCoord; in vec4 fragColor;
        out vec4 color;
        void main() {
            float soft = max(0., exp(-3.2 * dot(fragTexCoord, fragTexCoord)) - .04);
            color = vec4(0., 0., 0., fragColor.a * soft);
        }
        """;
}
