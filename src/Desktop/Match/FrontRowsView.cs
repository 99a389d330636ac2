using System.Runtime.CompilerServices;
using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Draws each spectator near the camera as a flat picture that stands upright: those in the first rows, and the whole
/// lower deck while the camera flies over it.
/// </summary>
sealed class FrontRowsView : IDisposable {
    /// <summary>Yards from the camera beyond which spectators look just like the painted crowd.</summary>
    const float FrontRowYards = 46;
    const int FrontViewsHeight = CrowdPictures.Stances * 180;
    internal const int Width = CrowdPictures.People * 108;
    internal const int Height = FrontViewsHeight + CrowdPictures.Stances / 2 * 90;

    readonly Shader shader;
    readonly int eyeLocation, rightLocation, heatLocation, timeLocation, hazeLocation;
    readonly List<(Mesh Mesh, Vector3 Middle, float Reach, bool IsFront)> parts = [];
    Material material;

    internal FrontRowsView() {
        shader = Shaders.Load("the spectators in front", Vertex, Fragment);
        eyeLocation = Raylib.GetShaderLocation(shader, "eye");
        rightLocation = Raylib.GetShaderLocation(shader, "right");
        heatLocation = Raylib.GetShaderLocation(shader, "heat");
        timeLocation = Raylib.GetShaderLocation(shader, "time");
        hazeLocation = Raylib.GetShaderLocation(shader, "haze");
        material = Raylib.LoadMaterialDefault();
        material.Shader = shader;
    }

    /// <summary>
    /// Paints 28 spectators in each stance, and above these pictures the same people from behind, half as large. The
    /// lowest row comes first.
    /// </summary>
    internal static Pixel[] Paint(MatchDay day) {
        var pixels = LargeMemory.NewArray<Pixel>(Mipmaps.PixelsOf(Width, Height));
        Parallel.For(0, CrowdPictures.People * CrowdPictures.Stances, i => {
            var (who, stance) = Math.DivRem(i, CrowdPictures.Stances);
            var worn = CrowdPictures.Dress(who, day);
            PersonSize near = PersonSize.FrontRow;
            PersonSize far = PersonSize.FrontRowFromBehind;
            Copy(new(worn, (Stance)stance, near), near, who * near.Wide, stance * near.High);
            Copy(new(worn, (Stance)stance, far, MathF.PI), far, (who + stance % 2 * CrowdPictures.People) * far.Wide,
                FrontViewsHeight + stance / 2 * far.High);
        });
        return pixels;

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Copy(Spectator person, PersonSize size, int left, int low) {
            for (int y = 0; y < size.High; y++) {
                for (int x = 0; x < size.Wide; x++) {
                    var color = person.Pixels[y * size.Wide + x];
                    // Multiplied by alpha, or mipmaps would get dark rims.
                    var pixel = CrowdPictures.ToPixel(new(color.X, color.Y, color.Z));
                    pixels[(low + y) * Width + left + x] = pixel with { A = (byte)(color.W * 255) };
                }
            }
        }
    }

    internal unsafe void Upload(List<StadiumMesh> front, List<StadiumMesh> behind, Pixel[] people) {
        Clear();
        material.Maps[0].Texture = PictureUpload.Make(people, Width, Height);
        foreach (var mesh in (IEnumerable<StadiumMesh>)[.. behind, .. front]) {
            if (mesh.Vertices.Count == 0) continue;
            Vector3 least = mesh.Vertices.Aggregate(Vector3.Min);
            Vector3 most = mesh.Vertices.Aggregate(Vector3.Max);
            float reach = Vector3.Distance(least, most) / 2 + FrontRowYards * StadiumShape.Yard;
            parts.Add((mesh.Upload(), (least + most) / 2, reach, front.Contains(mesh)));
        }
    }

    internal static bool IsOverSeats(Vector3 eye) =>
        MathF.Abs(eye.X) > 16 || MathF.Abs(eye.Z - FieldManager.MIDFIELD) > 32;

    internal void Draw(in ViewPoint from, float seconds, float excited, Vector4 air) {
        Raylib.SetShaderValue(shader, eyeLocation, from.Eye, ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(shader, rightLocation, from.Lens.Right, ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(shader, heatLocation, excited, ShaderUniformDataType.Float);
        Raylib.SetShaderValue(shader, timeLocation, seconds, ShaderUniformDataType.Float);
        Raylib.SetShaderValue(shader, hazeLocation, air, ShaderUniformDataType.Vec4);
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        bool isOverSeats = IsOverSeats(from.Eye);
        foreach (var (mesh, middle, reach, isFront) in parts) {
            if (!isFront && !isOverSeats || Vector3.Distance(middle, from.Eye) >= reach) continue;
            bool isBehindCamera = Vector3.Dot(middle - from.Eye, from.Lens.Ahead) <= -reach / 2;
            if (!isBehindCamera) Raylib.DrawMesh(mesh, material, Matrix4x4.Identity);
        }
        Raylib.EndBlendMode();
    }

    internal unsafe void Clear() {
        foreach (var (mesh, _, _, _) in parts) Raylib.UnloadMesh(mesh);
        if (parts.Count > 0) Raylib.UnloadTexture(material.Maps[0].Texture);
        parts.Clear();
    }

    public unsafe void Dispose() {
        Clear();
        Raylib.UnloadShader(shader);
        Raylib.MemFree(material.Maps);
    }

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec3 vertexNormal; in vec4 vertexColor;
        uniform mat4 mvp; uniform vec3 eye, right; uniform vec4 haze; uniform float heat, time;
        out vec2 at; out vec3 light; out vec3 air;
        // How far a person reaches to the side and up in each stance, in yards.
        const vec2 reach[6] = vec2[6](vec2(.42, 1.42), vec2(.40, 1.36), vec2(.42, 1.92),
            vec2(.45, 1.92), vec2(.46, 2.32), vec2(.50, 2.32));
        void main() {
            float mood = vertexColor.a, beat = floor(mod(6. * time + 16. * mood, 4.));
            int stance = int(mod(floor((mood <= heat ? vertexNormal.z : vertexNormal.y) / pow(6., beat) + .001), 6.));
            float who = mod(vertexNormal.x, 100.), away = distance(eye, vertexPosition);
            // Behind the first row, knees are hidden.
            float low = vertexNormal.x > 99. ? .42 : 0.;
            vec2 place = vec2(vertexTexCoord.x * reach[stance].x, mix(low, reach[stance].y, vertexTexCoord.y));
            vec2 ahead = vec2(clamp(vertexPosition.x, -7., 7.), clamp(vertexPosition.z, 0., 48.)) - vertexPosition.xz;
            // A person's picture is one and a half yards wide, and two and a half high.
            vec2 on = vec2(who + .5 + place.x / 1.5, place.y / 2.5);
            at = dot(ahead, eye.xz - vertexPosition.xz) < 0.
                ? vec2((on.x + float(stance % 2) * 28.) / 56., (12. + float(stance / 2) + on.y) / 15.)
                : vec2(on.x / 28., (float(stance) + on.y) * 2. / 15.);
            float clear = exp2(-haze.w * away);
            light = 4. * vertexColor.rgb * vertexColor.rgb * clear;
            air = haze.rgb * (1. - clear);
            vec3 aside = away > 46. * .48 ? vec3(0.) : .48 * (right * place.x + vec3(0., place.y, 0.));
            gl_Position = mvp * vec4(vertexPosition + aside, 1.);
        }
        """;

    const string Fragment = "#version 330\n" + Air.ToneFunction + """

        in vec2 at; in vec3 light; in vec3 air; uniform sampler2D texture0; out vec4 color;
        void main() {
            vec4 c = texture(texture0, at);
            if (c.a < .06) discard;
            // The texture holds the square root of colors that were already multiplied by alpha.
            color = vec4(tone(c.rgb * c.rgb / c.a * light + air) * c.a, c.a);
        }
        """;
}
