using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// Rain, snow, and confetti for the home team: particles in a box that moves with the camera. A particle that leaves
/// the box on one side comes back on the other.
/// </summary>
sealed class WeatherView : IDisposable {
    const int DropCount = 1800, FlakeCount = 1400, PaperCount = 700;

    readonly Shader shader;
    readonly int eyeLocation, rightLocation, timeLocation, fallLocation;
    readonly int sizeLocation, colorLocation, firstLocation, secondLocation;
    readonly Mesh drops, flakes, papers;
    Material material;

    internal WeatherView() {
        shader = Shaders.Load("rain and snow", Vertex, Fragment);
        eyeLocation = Raylib.GetShaderLocation(shader, "eye");
        rightLocation = Raylib.GetShaderLocation(shader, "right");
        timeLocation = Raylib.GetShaderLocation(shader, "time");
        fallLocation = Raylib.GetShaderLocation(shader, "fall");
        sizeLocation = Raylib.GetShaderLocation(shader, "size");
        colorLocation = Raylib.GetShaderLocation(shader, "tint");
        firstLocation = Raylib.GetShaderLocation(shader, "first");
        secondLocation = Raylib.GetShaderLocation(shader, "second");
        material = Raylib.LoadMaterialDefault();
        material.Shader = shader;
        drops = Scatter(DropCount);
        flakes = Scatter(FlakeCount);
        papers = Scatter(PaperCount);
    }

    static Mesh Scatter(int count) {
        var mesh = new StadiumMesh();
        for (int i = 0; i < count; i++) {
            var place = new Vector3(Noise.At(i, 1), Noise.At(i, 2), Noise.At(i, 3));
            byte own = (byte)(Noise.At(i, 4) * 255);
            ushort Corner(float x, float y) => mesh.Add(place, new(x, y), default, own);
            mesh.Face(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));
        }
        return mesh.Upload();
    }

    /// <param name="confetti">How much confetti is in the air, from 0 to 1.</param>
    internal void Draw(in ViewPoint from, in MatchDay day, double seconds, float confetti) {
        var weather = day.Conditions;
        bool rains = weather is Conditions.Rain or Conditions.RainAtNight;
        bool snows = weather is Conditions.Snow or Conditions.SnowAtNight;
        if (!rains && !snows && confetti <= 0) return;
        bool isNight = weather is Conditions.RainAtNight or Conditions.SnowAtNight;
        Raylib.SetShaderValue(shader, eyeLocation, from.Eye + from.Lens.Ahead * 4, ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(shader, rightLocation, from.Lens.Right, ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(shader, timeLocation, (float)(seconds % 3600), ShaderUniformDataType.Float);
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        if (rains) {
            Vector4 tint = new(0.74f, 0.80f, 0.88f, isNight ? 0.30f : 0.26f);
            Draw(drops, falls: new(0.5f, -8, 0.2f), large: new(0.0028f, 0.17f), tint);
        }
        if (snows) {
            Vector4 tint = new(0.95f, 0.97f, 1, isNight ? 0.7f : 0.85f);
            Draw(flakes, falls: new(0.25f, -0.75f, 0.1f), large: new(0.012f, 0), tint);
        }
        if (confetti > 0) {
            static Vector3 Shown(Engine.Color c) => new(c.R, c.G, c.B);
            Raylib.SetShaderValue(shader, firstLocation, Shown(day.Home.First), ShaderUniformDataType.Vec3);
            Raylib.SetShaderValue(shader, secondLocation, Shown(day.Home.Second), ShaderUniformDataType.Vec3);
            // A length below 0 marks confetti, which tumbles.
            Draw(papers, falls: new(0.15f, -0.55f, 0.1f), large: new(0.030f, -1), new(1, 1, 1, confetti));
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    /// <param name="falls">How far the particles move in a second, in units.</param>
    /// <param name="large">Width and length of a particle, in units.</param>
    void Draw(Mesh mesh, Vector3 falls, Vector2 large, Vector4 tint) {
        Raylib.SetShaderValue(shader, fallLocation, falls, ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(shader, sizeLocation, large, ShaderUniformDataType.Vec2);
        Raylib.SetShaderValue(shader, colorLocation, tint, ShaderUniformDataType.Vec4);
        Raylib.DrawMesh(mesh, material, Matrix4x4.Identity);
    }

    public unsafe void Dispose() {
        Raylib.UnloadMesh(drops);
        Raylib.UnloadMesh(papers);
        Raylib.UnloadMesh(flakes);
        Raylib.UnloadShader(shader);
        Raylib.MemFree(material.Maps);
    }

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec4 vertexColor;
        uniform mat4 mvp; uniform vec3 eye, right, fall; uniform float time; uniform vec2 size;
        uniform vec3 first, second; uniform vec4 tint;
        out vec2 at; out vec4 shade;
        const vec3 box = vec3(10., 7., 10.);
        void main() {
            float own = vertexColor.a;
            vec3 p = vertexPosition * box + fall * (.8 + .4 * own) * time;
            // Flakes sway.
            if (size.y <= 0.) p += .16 * vec3(sin(time * (1. + own) + own * 40.), 0., cos(time * 1.3 + own * 70.));
            p = eye + mod(p - eye, box) - box * .5;
            float depth = (mvp * vec4(p, 1.)).w, wide = max(size.x, depth * .0011);
            // Thin particles fade instead of getting thinner than a pixel.
            float clear = size.x / wide * smoothstep(.25, .9, depth) * smoothstep(8.5, 5., depth);
            shade = vec4(tint.rgb, tint.a * clear);
            vec3 across = right * wide, along = size.y > 0. ? normalize(fall) * size.y * .5 : vec3(0., wide, 0.);
            if (size.y < 0.) {
                float turn = time * (3. + 4. * own) + own * 60.;
                across = (right * cos(turn * .7) + vec3(0., sin(turn * .7), 0.)) * wide;
                along *= cos(turn) * .7;
                shade.rgb = (own < .45 ? first : own < .75 ? second : vec3(.95)) * (.65 + .35 * abs(sin(turn)));
            }
            at = vertexTexCoord;
            gl_Position = mvp * vec4(p + across * vertexTexCoord.x + along * vertexTexCoord.y, 1.);
        }
        """;

    const string Fragment = """
        #version 330
        in vec2 at; in vec4 shade; uniform vec2 size; out vec4 color;
        void main() {
            float inside = size.y < 0. ? 1. : size.y > 0. ? 1. - at.y * at.y : clamp((1. - dot(at, at)) * 2.5, 0., 1.);
            color = vec4(shade.rgb, shade.a * inside);
        }
        """;
}
