using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Glows that always face the camera: lamps, and flashes in the crowd.</summary>
sealed class GlowMesh {
    enum Kind { Disc, Halo, Flash }

    readonly List<float> places = [], sizes = [], corners = [];
    readonly List<byte> colors = [];

    /// <summary>Adds a lamp's disc, and the halo around it. Does nothing while the lamps are off.</summary>
    internal void AddLamp(Vector3 yards, Air air, float size = 1) {
        if (!air.HasLamps) return;
        Add(Kind.Disc, yards, new Vector2(4, 3) * size, new(0.70f, 0.80f, 0.95f), 0);
        Add(Kind.Halo, yards, new Vector2(15, 9) * size, new(0.10f, 0.12f, 0.16f), 0);
    }

    /// <param name="seed">A number from 0 to 1 that decides when this spectator's camera flashes.</param>
    internal void AddFlash(Vector3 yards, float seed) => Add(Kind.Flash, yards, new(0.9f), new(0.9f, 0.95f, 1), seed);

    void Add(Kind kind, Vector3 yards, Vector2 half, Vector3 light, float seed) {
        var place = StadiumShape.ToField(yards);
        foreach (var (x, y) in (ReadOnlySpan<(int, int)>)[(-1, -1), (1, -1), (1, 1), (-1, -1), (1, 1), (-1, 1)]) {
            places.AddRange([place.X, place.Y, place.Z]);
            sizes.AddRange([half.X * StadiumShape.Yard, half.Y * StadiumShape.Yard, (int)kind]);
            corners.AddRange([x, y]);
            colors.AddRange([(byte)(light.X * 255), (byte)(light.Y * 255), (byte)(light.Z * 255), (byte)(seed * 255)]);
        }
    }

    internal unsafe Mesh Upload() {
        var mesh = new Mesh(places.Count / 3, places.Count / 9) {
            Vertices = MeshMemory.Copy<float, float>(places),
            Normals = MeshMemory.Copy<float, float>(sizes),
            TexCoords = MeshMemory.Copy<float, float>(corners),
            Colors = MeshMemory.Copy<byte, byte>(colors)
        };
        Raylib.UploadMesh(ref mesh, false);
        return mesh;
    }

    /// <summary>
    /// Shader that moves glows toward the camera, or the wall would hide half of them. There it shrinks them.
    /// </summary>
    internal const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec3 vertexNormal; in vec4 vertexColor;
        uniform mat4 mvp; uniform vec3 eye, right, up; uniform float time, heat, mirror;
        out vec2 at; out vec3 light; flat out float kind;
        void main() {
            kind = vertexNormal.z;
            bool isOn = kind < 1.5 || fract(sin(vertexColor.a * 917. + floor(time * 12.) * 7.31) * 4375.5) < heat * .1;
            // A wet field mirrors only the discs of low lamps, as pillars of light: large halos would be too slow.
            if (mirror > .5) {
                vec3 below = vec3(vertexPosition.x, -vertexPosition.y, vertexPosition.z);
                bool isShown = kind < .5 && vertexPosition.y < 12.;
                at = vertexTexCoord; light = vertexColor.rgb * .26;
                vec3 corner = right * vertexTexCoord.x * vertexNormal.x * 1.1 + up * vertexTexCoord.y * vertexNormal.y * 5.;
                gl_Position = mvp * vec4(below + corner * (isShown ? 1. : 0.), 1.);
                return;
            }
            float away = distance(eye, vertexPosition);
            float lift = min(kind < .5 ? 1.9 : kind < 1.5 ? 7. : .3, away * .6), near = 1. - lift / away;
            vec3 corner = right * vertexTexCoord.x * vertexNormal.x + up * vertexTexCoord.y * vertexNormal.y;
            vec3 p = vertexPosition + corner * (isOn ? near : 0.);
            p += (eye - vertexPosition) * (lift / away);
            at = vertexTexCoord; light = vertexColor.rgb;
            gl_Position = mvp * vec4(p, 1.);
        }
        """;

    internal const string Fragment = """
        #version 330
        in vec2 at; in vec3 light; flat in float kind; out vec4 color;
        void main() {
            float d = max(1. - dot(at, at), 0.), d2 = d * d;
            float much = kind < .5 ? .35 * d2 + .65 * d2 * d2 * d2
                : kind < 1.5 ? d2
                : d2 * d2 * d2 + .7 * d * max(0., 1. - 9. * min(abs(at.x), abs(at.y)));
            color = vec4(light * much, 1.);
        }
        """;
}
