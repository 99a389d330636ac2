using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Rain and snow: drops and flakes in a box that goes with the eye. Whoever leaves it on one side comes in on the other.</summary>
sealed class WeatherView : IDisposable {
    const int Drops = 1800, Flakes = 1400;

    readonly Shader shader;
    readonly int eye, right, time, fall, size, color;
    readonly Mesh drops, flakes;
    Material material;

    internal WeatherView() {
        shader = Raylib.LoadShaderFromMemory(Vertex, Fragment);
        if (!Raylib.IsShaderValid(shader)) throw new InvalidOperationException("The shader for rain and snow does not compile here.");
        int Find(string name) => Raylib.GetShaderLocation(shader, name);
        (eye, right, time, fall, size, color) = (Find("eye"), Find("right"), Find("time"), Find("fall"), Find("size"), Find("tint"));
        material = Raylib.LoadMaterialDefault();
        material.Shader = shader;
        (drops, flakes) = (Scatter(Drops), Scatter(Flakes));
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

    internal void Draw(in ViewPoint from, Weather weather, double seconds) {
        bool rains = weather is Weather.Rain or Weather.RainAtNight, snows = weather is Weather.Snow or Weather.SnowAtNight;
        if (!rains && !snows) return;
        bool isNight = weather is Weather.RainAtNight or Weather.SnowAtNight;
        Raylib.SetShaderValue(shader, eye, from.Eye + from.Lens.Ahead * 4, ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(shader, right, from.Lens.Right, ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(shader, time, (float)(seconds % 3600), ShaderUniformDataType.Float);
        Raylib.SetShaderValue(shader, fall, rains ? new Vector3(0.5f, -8, 0.2f) : new Vector3(0.25f, -0.75f, 0.1f), ShaderUniformDataType.Vec3);
        Raylib.SetShaderValue(shader, size, rains ? new Vector2(0.0028f, 0.17f) : new Vector2(0.012f, 0), ShaderUniformDataType.Vec2);
        Raylib.SetShaderValue(shader, color, rains ? new Vector4(0.74f, 0.80f, 0.88f, isNight ? 0.30f : 0.26f) : new Vector4(0.95f, 0.97f, 1, isNight ? 0.7f : 0.85f), ShaderUniformDataType.Vec4);
        Rlgl.DisableDepthMask();
        Rlgl.DisableBackfaceCulling();
        Raylib.DrawMesh(rains ? drops : flakes, material, Matrix4x4.Identity);
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthMask();
    }

    public unsafe void Dispose() {
        Raylib.UnloadMesh(drops);
        Raylib.UnloadMesh(flakes);
        Raylib.UnloadShader(shader);
        Raylib.MemFree(material.Maps);
    }

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec4 vertexColor;
        uniform mat4 mvp; uniform vec3 eye, right, fall; uniform float time; uniform vec2 size;
        out vec2 at; out float clear;
        const vec3 box = vec3(10., 7., 10.);
        void main() {
            float own = vertexColor.a;
            vec3 p = vertexPosition * box + fall * (.8 + .4 * own) * time;
            // Flakes sway.
            if (size.y == 0.) p += .16 * vec3(sin(time * (1. + own) + own * 40.), 0., cos(time * 1.3 + own * 70.));
            p = eye + mod(p - eye, box) - box * .5;
            float depth = (mvp * vec4(p, 1.)).w, wide = max(size.x, depth * .0011);
            // Thin ones get fainter instead of thinner than a pixel.
            clear = size.x / wide * smoothstep(.25, .9, depth) * smoothstep(8.5, 5., depth);
            vec3 along = size.y > 0. ? normalize(fall) * size.y : cross(right, vec3(0., 1., 0.)) * 0. + vec3(0., wide, 0.);
            at = vertexTexCoord;
            gl_Position = mvp * vec4(p + right * vertexTexCoord.x * wide + along * vertexTexCoord.y * (size.y > 0. ? .5 : 1.), 1.);
        }
        """;

    const string Fragment = """
        #version 330
        in vec2 at; in float clear; uniform vec2 size; uniform vec4 tint; out vec4 color;
        void main() {
            float inside = size.y > 0. ? 1. - at.y * at.y : clamp((1. - dot(at, at)) * 2.5, 0., 1.);
            color = vec4(tint.rgb, tint.a * clear * inside);
        }
        """;
}
