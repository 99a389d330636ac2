using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Round poles as strips that face the camera. Like lines on the grass, thin ones fade and stay a pixel wide.
/// </summary>
sealed class PoleMesh {
    readonly List<Vector3> places = [], directions = [];
    readonly List<Vector2> radiiAndSides = [];
    readonly List<(byte, byte, byte, byte)> colors = [];

    /// <summary>
    /// Adds a pole. Its ends are in yards from midfield, its radius is in yards, and its linear color is already lit.
    /// </summary>
    internal void Add(Vector3 from, Vector3 to, float radius, Vector3 color) {
        static byte Root(float light) => (byte)Math.Clamp(255 * MathF.Sqrt(MathF.Max(0, light) / 4) + 0.5f, 0, 255);
        var direction = Vector3.Normalize(to - from);
        foreach (var (end, side) in (ReadOnlySpan<(int, int)>)[(0, -1), (0, 1), (1, 1), (0, -1), (1, 1), (1, -1)]) {
            places.Add(StadiumShape.ToField(end == 0 ? from : to));
            directions.Add(direction);
            radiiAndSides.Add(new(radius * StadiumShape.Yard, side));
            colors.Add((Root(color.X), Root(color.Y), Root(color.Z), 255));
        }
    }

    internal unsafe Mesh Upload() {
        var mesh = new Mesh(places.Count, places.Count / 3) {
            Vertices = MeshMemory.Copy<Vector3, float>(places),
            Normals = MeshMemory.Copy<Vector3, float>(directions),
            TexCoords = MeshMemory.Copy<Vector2, float>(radiiAndSides),
            Colors = MeshMemory.Copy<(byte, byte, byte, byte), byte>(colors),
        };
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    /// <summary>Shader for poles. "pixel" is the size of a screen pixel at a distance of one unit.</summary>
    internal const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec3 vertexNormal; in vec4 vertexColor;
        uniform mat4 mvp; uniform vec3 eye; uniform float pixel;
        out vec3 light; flat out float radius; out float off; flat out float one;
        void main() {
            vec3 aside = normalize(cross(vertexNormal, eye - vertexPosition));
            one = distance(eye, vertexPosition) * pixel;
            radius = vertexTexCoord.x;
            off = (max(radius, .6 * one) + one) * vertexTexCoord.y;
            light = 4. * vertexColor.rgb * vertexColor.rgb;
            gl_Position = mvp * vec4(vertexPosition + aside * off, 1.);
        }
        """;

    internal const string Fragment = "#version 330\n" + Air.ToneFunction + """

        in vec3 light; flat in float radius; in float off; flat in float one; out vec4 color;
        void main() {
            float least = max(radius, .55 * one), round = clamp(off / least, -1., 1.) + .35;
            float cover = clamp((least - abs(off)) / one + .5, 0., 1.) * radius / least;
            color = vec4(tone(light * (.34 + .66 * sqrt(max(0., 1. - .72 * round * round)))), cover);
        }
        """;
}
