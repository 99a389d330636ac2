using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// How far the lamps see: men as the sun sees them, or by night as each of the four masts does, in one texture of depths. The ground
/// and the men read it, so that a man's shadow lies on the grass, on others and on himself.
/// </summary>
sealed class SunMap : IDisposable {
    const int Size = 2048, Looks = 4;

    /// <summary>
    /// For the shaders that are shaded: <c>sunlight(place, normal)</c> is 1 in the light and 0 in a shadow. They need what
    /// <see cref="Show"/> sets, and <see cref="Texture"/> as "depths". SOFT is how wide the edge of a shadow is.
    /// It is the mean of four looks at the texture: by night one for each lamp, by day four side by side for a soft edge.
    /// </summary>
    internal const string Glsl = """
        #ifndef SOFT
        #define SOFT 1
        #endif
        uniform sampler2D depths; uniform mat4 sunViews[4]; uniform vec3 sunTiles[4]; uniform vec3 sunReach;
        float sunlight(vec3 place, vec3 normal) {
            if (sunReach.x <= 0.) return 1.;
            vec4 from = vec4(place + normal * sunReach.y, 1.);
            float lit = 0.;
            for (int i = 0; i < 4; i++) {
                vec3 at = (sunViews[i] * from).xyz;
                float inside = step(max(abs(at.x), abs(at.y)), .99), depth = at.z * .5 + .4996;
                vec2 cell = at.xy * sunTiles[i].z + sunTiles[i].xy, share = fract(cell);
                float seen = 0.;
                for (int y = 1 - SOFT; y <= SOFT; y++) for (int x = 1 - SOFT; x <= SOFT; x++) {
                    float weight = (x == 1 - SOFT ? 1. - share.x : x == SOFT ? share.x : 1.) * (y == 1 - SOFT ? 1. - share.y : y == SOFT ? share.y : 1.);
                    seen += weight * step(depth, texture(depths, (floor(cell) + vec2(x, y) + .5) / 2048.).r);
                }
                lit += mix(1., seen / float((2 * SOFT - 1) * (2 * SOFT - 1)), inside);
            }
            return mix(1., lit * .25, sunReach.z);
        }
        """;

    readonly uint buffer = Rlgl.LoadFramebuffer();
    readonly Shader shader = Raylib.LoadShaderFromMemory(Vertex, Fragment);
    readonly int view;
    readonly Matrix4x4[] views = new Matrix4x4[Looks];
    /// <summary>Where each look's middle lies in the texture, and half its width, in pixels.</summary>
    readonly Vector3[] tiles = new Vector3[Looks];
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

    /// <summary>
    /// Sees what <paramref name="draw"/> draws with the given shader, in a square of that side around a point. Call it before the picture is begun.
    /// </summary>
    internal void Cast(Vector3 around, float side, Light light, Action<Shader> draw) {
        bool isOne = light.Lamps.Count == 1;
        int size = isOne ? Size : Size / 2;
        reach = new(side, side / size * 1.2f, light.Hardness);
        Raylib.BeginTextureMode(new() { Id = buffer, Texture = Texture with { Id = 0 }, Depth = Texture });
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        for (int i = 0; i < Looks; i++) {
            int x = i % 2, y = i / 2;
            // Half a pixel is taken off, because the shader counts from the middles of pixels.
            tiles[i] = isOne ? new(size / 2 - 0.5f + (2 * x - 1) * 0.8f, size / 2 - 0.5f + (2 * y - 1) * 0.8f, size / 2)
                : new((x + 0.5f) * size - 0.5f, (y + 0.5f) * size - 0.5f, size / 2);
            views[i] = isOne && i > 0 ? views[0] : ViewFrom(light.Lamps[i], around, side);
            if (isOne && i > 0) continue;
            Rlgl.Viewport(isOne ? 0 : x * size, isOne ? 0 : y * size, size, size);
            Raylib.SetShaderValueMatrix(shader, view, views[i]);
            draw(shader);
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Raylib.EndTextureMode();
    }

    static Matrix4x4 ViewFrom(Vector3 lamp, Vector3 around, float side) {
        Vector3 f = -lamp, r = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, f)), u = Vector3.Cross(f, r);
        r *= 2 / side;
        u *= 2 / side;
        f /= side;
        return new(r.X, r.Y, r.Z, -Vector3.Dot(r, around), u.X, u.Y, u.Z, -Vector3.Dot(u, around), f.X, f.Y, f.Z, -Vector3.Dot(f, around), 0, 0, 0, 1);
    }

    /// <summary>No shadows until the next <see cref="Cast"/>.</summary>
    internal void Clear() => reach = default;

    /// <summary>Sets what <see cref="Glsl"/> needs in a shader.</summary>
    internal void Show(Shader to) {
        for (int i = 0; i < Looks; i++) {
            Raylib.SetShaderValueMatrix(to, Raylib.GetShaderLocation(to, $"sunViews[{i}]"), views[i]);
            Raylib.SetShaderValue(to, Raylib.GetShaderLocation(to, $"sunTiles[{i}]"), tiles[i], ShaderUniformDataType.Vec3);
        }
        Raylib.SetShaderValue(to, Raylib.GetShaderLocation(to, "sunReach"), reach, ShaderUniformDataType.Vec3);
    }

    public void Dispose() {
        // The buffer takes its texture with it.
        Rlgl.UnloadFramebuffer(buffer);
        Raylib.UnloadShader(shader);
    }

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec4 vertexBoneIds; in vec4 vertexBoneWeights;
        uniform mat4 boneMatrices[31]; uniform mat4 sunView;
        void main() {
            vec4 at = vec4(vertexPosition, 1.);
            vec3 place = (boneMatrices[int(vertexBoneIds.x)] * at).xyz * vertexBoneWeights.x
                + (boneMatrices[int(vertexBoneIds.y)] * at).xyz * vertexBoneWeights.y
                + (boneMatrices[int(vertexBoneIds.z)] * at).xyz * vertexBoneWeights.z + (boneMatrices[int(vertexBoneIds.w)] * at).xyz * vertexBoneWeights.w;
            gl_Position = sunView * vec4(place, 1.);
        }
        """;

    const string Fragment = """
        #version 330
        void main() {}
        """;
}
