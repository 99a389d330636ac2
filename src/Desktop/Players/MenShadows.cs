using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// What men darken on the grass: soft spots under their feet, and with a sun the shape of each man, flattened along its rays into
/// one texture that the ground reads. No man is darker where two shadows meet.
/// </summary>
sealed class MenShadows : IDisposable {
    /// <summary>Of the square around the ball that has cast shadows, in units.</summary>
    internal const float Side = 24;
    const int Size = 2048;

    readonly RenderTexture2D cast = Raylib.LoadRenderTexture(Size, Size);
    readonly Shader flat = Load(FlatVertex, FlatFragment), spot = Load(null, SpotFragment);
    readonly int sun, middle;

    internal MenShadows() {
        Raylib.SetTextureFilter(cast.Texture, TextureFilter.Bilinear);
        (sun, middle) = (Raylib.GetShaderLocation(flat, "sun"), Raylib.GetShaderLocation(flat, "middle"));
    }

    /// <summary>White where the sun does not reach; its middle is where <see cref="Cast"/> was told.</summary>
    internal Texture2D Texture => cast.Texture;

    /// <summary>Draws the posed men into the texture. Call it before the picture is begun.</summary>
    internal void Cast(PlayersView players, int men, Vector3 around, Light light) {
        Raylib.BeginTextureMode(cast);
        Raylib.ClearBackground(Raylib_cs.Color.Black);
        Raylib.SetShaderValue(flat, sun, light.Sun, ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(flat, middle, new Vector2(around.X, around.Z), ShaderUniformDataType.Vec2);
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableBackfaceCulling();
        players.DrawPlain(flat, men);
        Rlgl.EnableBackfaceCulling();
        Raylib.EndTextureMode();
    }

    /// <summary>A dark spot under each foot, fainter the higher it is. Lies on the grass: draw it after the ground and before the men.</summary>
    internal void Spots(ReadOnlySpan<Man> men) {
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Raylib.BeginShaderMode(spot);
        Rlgl.Begin(DrawMode.Quads);
        foreach (ref readonly var man in men)
            foreach (string name in (ReadOnlySpan<string>)["FootR", "FootL"]) {
                var foot = man.Figure.Bones[man.Figure.Skeleton.Find(name)];
                var at = man.Position + Vector3.Transform(foot.At(new(0, -0.02f, 0.02f)), man.Rotation) * man.Build.Height;
                float height = Math.Max(0, man.Figure.Bones[man.Figure.Skeleton.Find(name)].At(new(0, -0.04f, 0.02f)).Y), half = 0.12f + 0.35f * height;
                float alpha = 0.8f * (1 - 6 * (height - 0.01f));
                if (alpha <= 0.02f) continue;
                Rlgl.Color4f(0, 0, 0, Math.Min(alpha, 0.8f));
                Corner(at, -half, -half);
                Corner(at, half, -half);
                Corner(at, half, half);
                Corner(at, -half, half);
            }
        Rlgl.End();
        Raylib.EndShaderMode();
        Rlgl.EnableDepthTest();
    }

    static void Corner(Vector3 middle, float x, float z) {
        Rlgl.TexCoord2f(Math.Sign(x), Math.Sign(z));
        Rlgl.Vertex3f(middle.X + x, 0.002f, middle.Z + z);
    }

    static Shader Load(string? vertex, string fragment) {
        var shader = Raylib.LoadShaderFromMemory(vertex, fragment);
        return Raylib.IsShaderValid(shader) ? shader : throw new InvalidOperationException("A shader for shadows does not compile here.");
    }

    public void Dispose() {
        Raylib.UnloadRenderTexture(cast);
        Raylib.UnloadShader(flat);
        Raylib.UnloadShader(spot);
    }

    const string FlatVertex = """
        #version 330
        in vec3 vertexPosition; in vec4 vertexBoneIds; in vec4 vertexBoneWeights;
        uniform mat4 boneMatrices[31]; uniform vec3 sun; uniform vec2 middle;
        void main() {
            vec4 at = vec4(vertexPosition, 1.);
            vec3 place = (boneMatrices[int(vertexBoneIds.x)] * at).xyz * vertexBoneWeights.x + (boneMatrices[int(vertexBoneIds.y)] * at).xyz * vertexBoneWeights.y
                + (boneMatrices[int(vertexBoneIds.z)] * at).xyz * vertexBoneWeights.z + (boneMatrices[int(vertexBoneIds.w)] * at).xyz * vertexBoneWeights.w;
            gl_Position = vec4((place.xz - max(place.y, 0.) * sun.xz / sun.y - middle) / 12., 0., 1.);
        }
        """;

    const string FlatFragment = """
        #version 330
        out vec4 color;
        void main() { color = vec4(1.); }
        """;

    const string SpotFragment = """
        #version 330
        in vec2 fragTexCoord; in vec4 fragColor;
        out vec4 color;
        void main() {
            float r = dot(fragTexCoord, fragTexCoord);
            color = vec4(0., 0., 0., fragColor.a * max(0., exp(-3.2 * r) - .04));
        }
        """;
}
