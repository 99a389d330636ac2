using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// The sky and the land around the stadium, by day, at dusk and at night. Drawn after the stadium, which hides most of
/// them, and not at all under a closed roof.
/// </summary>
sealed class SkyView : IDisposable {
    const int PartsAround = 48, Rings = 20;

    readonly Shader shader;
    readonly int eyeLocation;
    readonly Mesh mesh;
    Material material;
    Task<Pixel[]>? painting;
    MatchDay day;
    bool isUploaded;

    internal unsafe SkyView() {
        shader = Shaders.Load("the sky", Vertex, Fragment);
        eyeLocation = Raylib.GetShaderLocation(shader, "eye");
        material = Raylib.LoadMaterialDefault();
        material.Shader = shader;
        mesh = BuildDrum().Upload();
    }

    static StadiumMesh BuildDrum() {
        var drum = new StadiumMesh();
        // Ring -1 points straight down: while the camera flies over the stadium, it sees the land behind the stands.
        for (int ring = -1; ring <= Rings; ring++) {
            float row = MathF.Max(0, ring / (float)Rings);
            float degrees = ring < 0 ? -90 : SkyPicture.Angle(row);
            var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
            for (int part = 0; part <= PartsAround; part++) {
                var (east, north) = MathF.SinCos(part * MathF.Tau / PartsAround);
                drum.Add(new(east * cos * 10, sin * 10, north * cos * 10),
                    new(part / (float)PartsAround, 0.002f + 0.996f * row), default, 0);
                if (ring < 0 || part == 0) continue;
                int here = (ring + 1) * (PartsAround + 1) + part;
                int below = here - PartsAround - 1;
                drum.Face((ushort)(below - 1), (ushort)below, (ushort)here, (ushort)(here - 1));
            }
        }
        return drum;
    }

    internal void Prepare(in MatchDay next) {
        var wanted = next with { Home = default, Away = default, Ground = null };
        if (wanted == day && painting is not null) return;
        day = wanted;
        isUploaded = false;
        painting = Task.Run(() => wanted.Arena == Arena.Dome ? [] : new SkyPicture(wanted).Paint());
    }

    internal bool IsReady => painting is { IsCompleted: true };

    internal unsafe void Upload() {
        if (isUploaded || day.Arena == Arena.Dome) return;
        Clear();
        var pixels = painting!.GetAwaiter().GetResult();
        material.Maps[0].Texture = PictureUpload.MakeWithoutMipmaps(pixels, SkyPicture.Width, SkyPicture.Height);
        // Frees the pixels, but remembers that they were painted.
        painting = Task.FromResult<Pixel[]>([]);
        isUploaded = true;
    }

    internal void Draw(in ViewPoint from) {
        if (day.Arena == Arena.Dome) return;
        Upload();
        Raylib.SetShaderValue(shader, eyeLocation, from.Eye, ShaderUniformDataType.Vec3);
        Rlgl.DisableDepthMask();
        Raylib.DrawMesh(mesh, material, Matrix4x4.Identity);
        Rlgl.EnableDepthMask();
    }

    unsafe void Clear() {
        if (material.Maps[0].Texture.Width > 1) Raylib.UnloadTexture(material.Maps[0].Texture);
        material.Maps[0].Texture = default;
    }

    public unsafe void Dispose() {
        Clear();
        Raylib.UnloadMesh(mesh);
        Raylib.UnloadShader(shader);
        Raylib.MemFree(material.Maps);
    }

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; uniform mat4 mvp; uniform vec3 eye; out vec2 at;
        void main() {
            at = vertexTexCoord;
            gl_Position = mvp * vec4(eye + vertexPosition, 1.);
            gl_Position.z = gl_Position.w * .99999;
        }
        """;

    const string Fragment = "#version 330\n" + Air.ToneFunction + """

        in vec2 at; uniform sampler2D texture0; out vec4 color;
        void main() { vec3 c = textureLod(texture0, at, 0.).rgb; color = vec4(tone(c * c), 1.); }
        """;
}
