using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// The men's shadows: how far away the men are from the sun or, at night and indoors, from each of four lamps, in one
/// texture. Field and men read it, so that a man's shadow falls on the grass, on others and on himself.
/// </summary>
sealed class SunMap : IDisposable {
    const int Size = 4096, MostLamps = 4;
    /// <summary>
    /// Units that a lamp sees before and behind the men: under a low sun, shadows reach across the whole field.
    /// </summary>
    const float SeenDepth = 80;

    /// <summary>
    /// Code for shaders that show the shadows. They need the values that <see cref="Show"/> sets, and
    /// <see cref="Texture"/> as "depths". A shadow is sharp near the man who casts it, and gets softer farther away.
    /// </summary>
    internal const string Glsl = """

        uniform sampler2D depths; uniform mat4 sunViews[4]; uniform vec3 sunTiles[4];
        // Side of the square that the lamps see, softness of the edges, and how much of the main light and of the light
        // from behind a shadow takes.
        uniform vec4 shadowSettings;
        vec2 aside(int i, float parts, float turn) {
            float a = float(i) * 2.39996 + turn;
            return sqrt((float(i) + .5) / parts) * vec2(cos(a), sin(a));
        }
        // Darkness of the shadow that one lamp casts, or -1 where the lamp does not look.
        float shaded(int lamp, vec3 place, float before) {
            vec3 at = (sunViews[lamp] * vec4(place, 1.)).xyz;
            if (shadowSettings.x <= 0. || max(abs(at.x), abs(at.y)) > .97) return -1.;
            vec2 middle = at.xy * sunTiles[lamp].z + sunTiles[lamp].xy;
            float depth = at.z * .5 + .5 - before / 160., unit = 2. * sunTiles[lamp].z / shadowSettings.x, off = 0., found = 0.;
            float turn = 6.283 * fract(52.98 * fract(dot(gl_FragCoord.xy, vec2(.0671, .00584))));
            for (int i = 0; i < 8; i++) {
                float seen = textureLod(depths, middle + aside(i, 8., turn) * .8 * shadowSettings.y * unit, 0.).r;
                if (seen < depth) { off += depth - seen; found++; }
            }
            if (found == 0. || found == 8.) return found / 8.;
            float wide = clamp(off / found * 160. * shadowSettings.y, .0035, shadowSettings.y) * unit, dark = 0.;
            for (int i = 0; i < 16; i++) dark += step(textureLod(depths, middle + aside(i, 16., turn) * wide, 0.).r, depth);
            return dark / 16.;
        }
        // Darkness on a man. The side that he turns away from a lamp gets none of its light.
        float shadedBy(int lamp, vec3 place, vec3 normal) {
            mat4 view = sunViews[lamp];
            float faces = -800. * dot(normal, vec3(view[0][2], view[1][2], view[2][2]));
            return faces <= 0. ? 1. : max(shaded(lamp, place + normal * .010, .006), 1. - faces);
        }
        // How much the shadows leave of the main light, and of the light from behind.
        vec2 sunlight(vec3 place, vec3 normal) {
            if (shadowSettings.x <= 0.) return vec2(1.);
            float dark = shadedBy(0, place, normal);
            if (sunTiles[0].z < .5)
                dark = .25 * (dark + shadedBy(1, place, normal) + shadedBy(2, place, normal) + shadedBy(3, place, normal));
            return 1. - dark * shadowSettings.zw;
        }
        """;

    readonly uint buffer = Rlgl.LoadFramebuffer();
    readonly Shader shader = Shaders.Load("shadows", Vertex, Fragment);
    readonly int viewLocation;
    readonly Matrix4x4[] views = new Matrix4x4[MostLamps];
    /// <summary>Middle of each lamp's part of the texture, and half its width, as shares of the whole.</summary>
    readonly Vector3[] tiles = new Vector3[MostLamps];
    /// <summary>Locations of the shader variables for settings, views and tiles, by shader.</summary>
    readonly Dictionary<uint, int[]> locations = [];
    Vector4 shadowSettings;

    internal SunMap() {
        viewLocation = Raylib.GetShaderLocation(shader, "sunView");
        Texture = new() {
            Id = Rlgl.LoadTextureDepth(Size, Size, false),
            Width = Size,
            Height = Size,
            Mipmaps = 1,
            Format = PixelFormat.CompressedPvrtRgba
        };
        Rlgl.EnableFramebuffer(buffer);
        Rlgl.FramebufferAttach(buffer, Texture.Id, FramebufferAttachType.Depth,
            FramebufferAttachTextureType.Texture2D, 0);
        if (!Rlgl.FramebufferComplete(buffer))
            throw new InvalidOperationException("Shadows cannot be drawn on this system.");
        Rlgl.DisableFramebuffer();
    }

    internal Texture2D Texture { get; }

    /// <summary>
    /// Records what each lamp sees of the men: whatever <paramref name="draw"/> draws with the given shader, in a
    /// square with this side around a point. Call it before the frame is begun.
    /// </summary>
    internal void Cast(Vector3 around, float side, Light light, Action<Shader> draw) {
        bool isOne = light.Lamps.Count == 1;
        int lamps = isOne ? 1 : MostLamps;
        int size = isOne ? Size : Size / 2;
        shadowSettings = new(side, isOne && light.Hardness > 0.5f ? 0.022f : 0.07f, 0, 0);
        // A low sun lights the men from behind. A man who stands in another's shadow then loses the light on his edges.
        if (!isOne) shadowSettings.Z = 0.85f;
        else if (light.IsSunLow) shadowSettings.W = light.Hardness;
        else shadowSettings.Z = light.Hardness;
        Raylib.BeginTextureMode(new() { Id = buffer, Texture = Texture with { Id = 0 }, Depth = Texture });
        Rlgl.ClearScreenBuffers();
        Rlgl.EnableDepthTest();
        Rlgl.DisableBackfaceCulling();
        for (int i = 0; i < lamps; i++) {
            int x = i % 2;
            int y = i / 2;
            tiles[i] = isOne ? new(0.5f) : new(x * 0.5f + 0.25f, y * 0.5f + 0.25f, 0.25f);
            views[i] = ViewFrom(light.Lamps[i], around, side, side / size);
            Rlgl.Viewport(x * size, y * size, size, size);
            Raylib.SetShaderValueMatrix(shader, viewLocation, views[i]);
            draw(shader);
        }
        Rlgl.EnableBackfaceCulling();
        Rlgl.DisableDepthTest();
        Raylib.EndTextureMode();
    }

    /// <param name="pixel">
    /// Size of a pixel in units. The middle moves by whole pixels only, or the edges of shadows would tremble.
    /// </param>
    static Matrix4x4 ViewFrom(Vector3 lamp, Vector3 around, float side, float pixel) {
        var (f, r, u) = Directions(lamp);
        float Middle(Vector3 axis) => -MathF.Round(Vector3.Dot(axis, around) / pixel) * pixel * 2 / side;
        float right = Middle(r);
        float up = Middle(u);
        r *= 2 / side;
        u *= 2 / side;
        f /= SeenDepth;
        return new(
            r.X, r.Y, r.Z, right,
            u.X, u.Y, u.Z, up,
            f.X, f.Y, f.Z, -Vector3.Dot(f, around),
            0, 0, 0, 1);
    }

    static (Vector3 Ahead, Vector3 Right, Vector3 Up) Directions(Vector3 lamp) {
        Vector3 f = -lamp;
        Vector3 r = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, f));
        return (f, r, Vector3.Cross(f, r));
    }

    /// <summary>
    /// How large the square around a point must be for all lamps to see a given place: its side, in units.
    /// </summary>
    internal static float SideFor(Vector3 place, Vector3 around, Light light) {
        float side = 0;
        foreach (var lamp in light.Lamps) {
            var (_, right, up) = Directions(lamp);
            float wide = MathF.Abs(Vector3.Dot(right, place - around));
            float high = MathF.Abs(Vector3.Dot(up, place - around));
            side = MathF.Max(side, 2 * MathF.Max(wide, high));
        }
        return side;
    }

    /// <summary>Removes all shadows until the next <see cref="Cast"/>.</summary>
    internal void Clear() => shadowSettings = default;

    /// <summary>Gives a shader the values that <see cref="Glsl"/> needs.</summary>
    internal void Show(Shader to) {
        if (!locations.TryGetValue(to.Id, out int[]? at)) {
            locations[to.Id] = at = new int[1 + 2 * MostLamps];
            at[0] = Raylib.GetShaderLocation(to, "shadowSettings");
            for (int i = 0; i < MostLamps; i++) {
                at[1 + 2 * i] = Raylib.GetShaderLocation(to, $"sunViews[{i}]");
                at[2 + 2 * i] = Raylib.GetShaderLocation(to, $"sunTiles[{i}]");
            }
        }
        Raylib.SetShaderValue(to, at[0], shadowSettings, ShaderUniformDataType.Vec4);
        for (int i = 0; i < MostLamps; i++) {
            Raylib.SetShaderValueMatrix(to, at[1 + 2 * i], views[i]);
            Raylib.SetShaderValue(to, at[2 + 2 * i], tiles[i], ShaderUniformDataType.Vec3);
        }
    }

    public void Dispose() {
        // The buffer's texture is unloaded with it.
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
                + (boneMatrices[int(vertexBoneIds.z)] * at).xyz * vertexBoneWeights.z
                + (boneMatrices[int(vertexBoneIds.w)] * at).xyz * vertexBoneWeights.w;
            gl_Position = sunView * vec4(place, 1.);
        }
        """;

    const string Fragment = """
        #version 330
        void main() {}
        """;
}
