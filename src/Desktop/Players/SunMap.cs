using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// How far the sun sees: men as it sees them, in one texture of depths. The ground and the men read it, so that a man's shadow lies
/// on the grass, on others and on himself.
/// </summary>
sealed class SunMap : IDisposable {
    const int Size = 2048;

    /// <summary>
    /// For the shaders that are shaded: <c>sunlight(place, normal)</c> is 1 in the sun and 0 in a shadow. They need what
    /// <see cref="Show"/> sets, and <see cref="Texture"/> as "depths". SOFT is how wide the edge of a shadow is.
    /// </summary>
    internal const string Glsl = """
        #ifndef SOFT
        #define SOFT 1
        #endif
        uniform sampler2D depths; uniform mat4 sunView; uniform vec3 sunReach;
        float sunlight(vec3 place, vec3 normal) {
            if (sunReach.x <= 0.) return 1.;
            vec3 at = (sunView * vec4(place + normal * sunReach.y, 1.)).xyz * .5 + .5;
            vec2 edge = abs(at.xy - .5);
            if (max(edge.x, edge.y) > .498) return 1.;
            vec2 cell = at.xy * 2048. - .5, share = fract(cell);
            float lit = 0.;
            for (int y = -SOFT; y < SOFT + 2; y++) for (int x = -SOFT; x < SOFT + 2; x++) {
                float weight = (x == -SOFT ? 1. - share.x : x > SOFT ? share.x : 1.) * (y == -SOFT ? 1. - share.y : y > SOFT ? share.y : 1.);
                lit += weight * step(at.z - .0004, texture(depths, (floor(cell) + vec2(x, y) + .5) / 2048.).r);
            }
            return mix(1., lit / float((2 * SOFT + 1) * (2 * SOFT + 1)), sunReach.z);
        }
        """;

    readonly uint buffer = Rlgl.LoadFramebuffer();
    readonly Shader shader = Raylib.LoadShaderFromMemory(Vertex, Fragment);
    readonly int view;
    Matrix4x4 sunView;
    Vector3 reach;

    internal SunMap() {
        if (!Raylib.IsShaderValid(shader)) throw new InvalidOperationException("The shader for shadows does not compile here.");
        view = Raylib.GetShaderLocation(shader, "sunView");
        Texture = new() { Id = Rlgl.LoadTextureDepth(Size, Size, false), Width = Size, Height = Size, Mipmaps = 1, Format = PixelFormat.CompressedPvrtRgba };
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.FramebufferAttach(buffer, Texture.Id, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(buffer)) throw new InvalidOperationException("Shadows cannot be drawn here.");
        Rlgl.DisableFramebuffer();
    }

    internal Texture2D Texture { get; }

    /// <summary>Sees what <paramref name="draw"/> draws with the given shader, in a square of that side around a point. Call it before the picture is begun.</summary>
    internal void Cast(Vector3 around, float side, Light light, Action<Shader> draw) {
        Vector3 f = -light.Sun, r = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, f)), u = Vector3.Cross(f, r);
        r *= 2 / side;
        u *= 2 / side;
        f /= side;
        sunView = new(r.X, r.Y, r.Z, -Vector3.Dot(r, around), u.X, u.Y, u.Z, -Vector3.Dot(u, around), f.X, f.Y, f.Z, -Vector3.Dot(f, around), 0, 0, 0, 1);
        reach = new(side, side / Size * 1.2f, light.Hardness);
        Raylib.BeginTextureMode(new() { Id = buffer, Texture = Texture with { Id = 0 }, Depth = Texture });
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Raylib.SetShaderValueMatrix(shader, view, sunView);
        draw(shader);
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Raylib.EndTextureMode();
    }

    /// <summary>No shadows until the next <see cref="Cast"/>.</summary>
    internal void Clear() => reach = default;

    /// <summary>Sets what <see cref="Glsl"/> needs in a shader.</summary>
    internal void Show(Shader to) {
        Raylib.SetShaderValueMatrix(to, Raylib.GetShaderLocation(to, "sunView"), sunView);
        Raylib.SetShaderValue(to, Raylib.GetShaderLocation(to, "sunReach"), reach, ShaderUniformDataType.Vec3);
    }

    public void Dispose() {
        Rlgl.UnloadFramebuffer(buffer);
        Rlgl.UnloadTexture(Texture.Id);
        Raylib.UnloadShader(shader);
    }

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec4 vertexBoneIds; in vec4 vertexBoneWeights;
        uniform mat4 boneMatrices[31]; uniform mat4 sunView;
        void main() {
            vec4 at = vec4(vertexPosition, 1.);
            vec3 place = (boneMatrices[int(vertexBoneIds.x)] * at).xyz * vertexBoneWeights.x + (boneMatrices[int(vertexBoneIds.y)] * at).xyz * vertexBoneWeights.y
                + (boneMatrices[int(vertexBoneIds.z)] * at).xyz * vertexBoneWeights.z + (boneMatrices[int(vertexBoneIds.w)] * at).xyz * vertexBoneWeights.w;
            gl_Position = sunView * vec4(place, 1.);
        }
        """;

    const string Fragment = """
        #version 330
        void main() {}
        """;
}
