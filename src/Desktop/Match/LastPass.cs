using OrvoFootball.Engine;
using Raylib_cs;
using Color = Raylib_cs.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// Effects on the finished frame: corners get darker, lamps glow, stands fade behind the men, and colors are calmer.
/// </summary>
sealed class LastPass : IDisposable {
    readonly Shader occlusionShader = Load("#version 330\n" + DistanceFunction + OcclusionFragment, "vec4(1.)"),
        glowShader = Load(GlowFragment, "vec4(0.)"),
        lastShader = Load("#version 330\n" + DistanceFunction + LastFragment,
            "vec4(texture(texture0, fragTexCoord).rgb, 1.)");
    readonly int occlusionLensLocation, glowStepLocation;
    readonly int lastDepthsLocation, lastOcclusionLocation, lastGlowLocation;
    readonly int lastHazeLocation, lastFilmLocation, lastFocusLocation;
    /// <summary>Distance in units on which the camera focuses; null without a focus.</summary>
    float? focusDistance;
    /// <summary>The first has half the frame's size, the others a quarter.</summary>
    readonly RenderTexture2D occlusionTexture, glowAcross, glowBlurred;

    internal LastPass(int width, int height) {
        occlusionLensLocation = Raylib.GetShaderLocation(occlusionShader, "lens");
        glowStepLocation = Raylib.GetShaderLocation(glowShader, "way");
        lastDepthsLocation = Raylib.GetShaderLocation(lastShader, "depths");
        lastOcclusionLocation = Raylib.GetShaderLocation(lastShader, "occlusion");
        lastGlowLocation = Raylib.GetShaderLocation(lastShader, "glow");
        lastHazeLocation = Raylib.GetShaderLocation(lastShader, "haze");
        lastFilmLocation = Raylib.GetShaderLocation(lastShader, "film");
        lastFocusLocation = Raylib.GetShaderLocation(lastShader, "focus");
        occlusionTexture = Raylib.LoadRenderTexture(width / 2, height / 2);
        glowAcross = Raylib.LoadRenderTexture(width / 4, height / 4);
        glowBlurred = Raylib.LoadRenderTexture(width / 4, height / 4);
        foreach (var soft in (ReadOnlySpan<RenderTexture2D>)[glowAcross, glowBlurred]) {
            Raylib.SetTextureFilter(soft.Texture, TextureFilter.Bilinear);
            Raylib.SetTextureWrap(soft.Texture, TextureWrap.Clamp);
        }
    }

    /// <summary>Draws the finished frame into the window.</summary>
    /// <param name="wanted">Distance in units to focus on; null if everything is sharp.</param>
    internal void Show(FieldTarget picture, in ViewPoint from, Air air, int width, int height, float? wanted) {
        // The focus follows slowly. It is right at once only if the last frame had none.
        focusDistance = wanted is { } now && focusDistance is { } before ? before + 0.15f * (now - before) : wanted;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableColorBlend();

        float tall = MathF.Tan(from.Lens.Degrees * MathF.PI / 360);
        Vector3 lens = new(tall * width / height, tall, from.Lens.Shift);
        Raylib.SetShaderValue(occlusionShader, occlusionLensLocation, lens, ShaderUniformDataType.Vec3);
        RunShader(occlusionShader, picture.Depths, occlusionTexture);

        const float leastGlow = 0.8f;
        Vector3 glowStep = new(4f / width, 0, leastGlow);
        Raylib.SetShaderValue(glowShader, glowStepLocation, glowStep, ShaderUniformDataType.Vec3);
        RunShader(glowShader, picture.Texture, glowAcross);
        Raylib.SetShaderValue(glowShader, glowStepLocation, new Vector3(0, 4f / height, 0), ShaderUniformDataType.Vec3);
        RunShader(glowShader, glowAcross.Texture, glowBlurred);

        Raylib.SetShaderValue(lastShader, lastHazeLocation, Vector3.SquareRoot(air.Haze.Color),
            ShaderUniformDataType.Vec3);
        // Contrast, brightness, and how dark it gets where things meet.
        Vector3 film = air.HasLamps
            ? new(0.15f, 1.09f, 0.70f)
            : new(air.Grass.Sun != default ? 0.30f : 0.08f, 1, 0.85f);
        Raylib.SetShaderValue(lastShader, lastFilmLocation, film, ShaderUniformDataType.Vec3);
        // Only a near focus blurs the rest.
        float open = focusDistance is { } far ? Math.Clamp((5.5f - far) / 3, 0, 1) : 0;
        Vector2 focus = new(focusDistance ?? 1, open * height / 90);
        Raylib.SetShaderValue(lastShader, lastFocusLocation, focus, ShaderUniformDataType.Vec2);

        Raylib.BeginShaderMode(lastShader);
        Raylib.SetShaderValueTexture(lastShader, lastDepthsLocation, picture.Depths);
        Raylib.SetShaderValueTexture(lastShader, lastOcclusionLocation, occlusionTexture.Texture);
        Raylib.SetShaderValueTexture(lastShader, lastGlowLocation, glowBlurred.Texture);
        DrawFlipped(picture.Texture, width, height);
        Raylib.EndShaderMode();
        Rlgl.EnableColorBlend();
    }

    /// <param name="simple">
    /// Color of each pixel if the graphics driver refuses the shader: then only this effect is missing.
    /// </param>
    static Shader Load(string fragment, string simple) => Shaders.Load("the finished frame", null, fragment, $$"""
        #version 330
        in vec2 fragTexCoord; uniform sampler2D texture0; out vec4 color;
        void main() { color = {{simple}}; }
        """);

    static void RunShader(Shader shader, Texture2D from, RenderTexture2D to) {
        Raylib.BeginTextureMode(to);
        Raylib.BeginShaderMode(shader);
        DrawFlipped(from, to.Texture.Width, to.Texture.Height);
        Raylib.EndShaderMode();
        Raylib.EndTextureMode();
    }

    /// <summary>Draws a texture upside down, because render textures are.</summary>
    static void DrawFlipped(Texture2D from, int width, int height) =>
        Raylib.DrawTexturePro(from, new(0, 0, from.Width, -from.Height), new(0, 0, width, height), default, 0,
            Color.White);

    public void Dispose() {
        foreach (var shader in (ReadOnlySpan<Shader>)[occlusionShader, glowShader, lastShader])
            Raylib.UnloadShader(shader);
        foreach (var texture in (ReadOnlySpan<RenderTexture2D>)[occlusionTexture, glowAcross, glowBlurred])
            Raylib.UnloadRenderTexture(texture);
    }

    /// <summary>
    /// Shader function for a pixel's distance from the camera, in units. It reads single pixels and never mixes them.
    /// </summary>
    const string DistanceFunction = """

        in vec2 fragTexCoord; out vec4 color;
        float far(sampler2D depths, ivec2 pixel) {
            return 80. / (400.1 - (2. * texelFetch(depths, clamp(pixel, ivec2(0), textureSize(depths, 0) - 1), 0).r - 1.) * 399.9);
        }
        """;

    /// <summary>
    /// Shader for ambient occlusion. Red: how much light gets past the things near a point. Green and blue: the point's
    /// distance from the camera.
    /// </summary>
    const string OcclusionFragment = """

        uniform sampler2D texture0; uniform vec3 lens;
        vec3 spot(ivec2 pixel) {
            vec2 at = (vec2(pixel) + .5) / vec2(textureSize(texture0, 0)) * 2. - 1.;
            return vec3(at.x * lens.x, (at.y + 2. * lens.z) * lens.y, 1.) * far(texture0, pixel);
        }
        void main() {
            vec2 size = vec2(textureSize(texture0, 0));
            // Four pixels of the full-size frame meet in the center of this one: the first of them is used.
            ivec2 here = ivec2(fragTexCoord * size - .5);
            vec3 p = spot(here);
            if (p.z > 45.) { color = vec4(1.); return; }
            vec3 right = spot(here + ivec2(1, 0)) - p, left = p - spot(here - ivec2(1, 0));
            vec3 above = spot(here + ivec2(0, 1)) - p, below = p - spot(here - ivec2(0, 1));
            vec3 n = normalize(cross(abs(right.z) < abs(left.z) ? right : left, abs(above.z) < abs(below.z) ? above : below));
            n *= -sign(dot(n, p));
            // Each pixel of a 4 x 4 block looks in other directions. The last shader averages the block.
            ivec2 cell = ivec2(gl_FragCoord.xy) & 3;
            float turn = 6.283 * float((cell.x * 4 + cell.y) * 7 & 15) / 16., sum = 0.;
            for (int i = 0; i < 14; i++) {
                float a = float(i) * 2.39996 + turn, wide = .32 * sqrt((float(i) + .5) / 14.);
                vec3 v = spot(here + ivec2(vec2(cos(a), sin(a)) * wide / (2. * lens.xy * p.z) * size)) - p;
                float far2 = dot(v, v);
                sum += max(dot(n, v) - .004 - .002 * p.z, 0.) / (far2 + .0012) * max(0., 1. - far2 / .12);
            }
            // One byte is not enough for the distance.
            float off = p.z / 45. * 255.;
            color = vec4(max(1. - .062 * sum, 0.), floor(off) / 255., fract(off), 1.);
        }
        """;

    /// <summary>Shader that keeps only light above a limit, and blurs it in one direction.</summary>
    const string GlowFragment = """
        #version 330
        in vec2 fragTexCoord; uniform sampler2D texture0; uniform vec3 way; out vec4 color;
        void main() {
            vec3 sum = vec3(0.);
            float all = 0.;
            for (int i = -10; i <= 10; i++) {
                float weight = exp(-float(i * i) * .03);
                vec3 c = texture(texture0, fragTexCoord + float(i) * way.xy).rgb;
                sum += weight * c * clamp((max(c.r, max(c.g, c.b)) - way.z) / max(1. - way.z, .01), 0., 1.);
                all += weight;
            }
            color = vec4(sum / all, 1.);
        }
        """;

    const string LastFragment = """

        uniform sampler2D texture0, depths, occlusion, glow; uniform vec3 haze, film;
        // Distance at which the frame is sharp, and the largest blur in pixels.
        uniform vec2 focus;
        float spread(float off) { return clamp(abs(off - focus.x) / off - .12, 0., 1.) * focus.y; }
        vec3 blurred(vec3 sharp, ivec2 here, float off) {
            float wide = spread(off);
            if (wide < .7) return sharp;
            // The smooth edge of a sharp man reaches into the pixels behind him: keep those sharp, too.
            for (int i = 0; i < 9; i++) {
                float beside = far(depths, here + ivec2(i % 3 - 1, i / 3 - 1));
                if (beside < off * .97 && spread(beside) < .7) return sharp;
            }
            vec3 sum = sharp;
            float all = 1.;
            for (int i = 0; i < 56; i++) {
                float a = float(i) * 2.39996, away = sqrt((float(i) + .5) / 56.) * wide;
                ivec2 there = clamp(here + ivec2(round(vec2(cos(a), sin(a)) * away)), ivec2(0), textureSize(depths, 0) - 1);
                float beside = far(depths, there);
                // Sharp things in front don't bleed into what is behind them.
                float share = beside < off * .97 ? clamp(spread(beside) - away + 1., 0., 1.) : 1.;
                sum += share * texelFetch(texture0, there, 0).rgb;
                all += share;
            }
            return sum / all;
        }
        void main() {
            vec3 c = texture(texture0, fragTexCoord).rgb;
            ivec2 pixel = ivec2(fragTexCoord * vec2(textureSize(depths, 0)));
            float off = far(depths, pixel);
            if (focus.y > 0.) c = blurred(c, pixel, off);
            if (off < 45.) {
                ivec2 here = ivec2(fragTexCoord * vec2(textureSize(occlusion, 0)) + .5);
                float open = 0., all = .001;
                for (int y = -2; y < 2; y++) for (int x = -2; x < 2; x++) {
                    vec3 seen = texelFetch(occlusion, clamp(here + ivec2(x, y), ivec2(0), textureSize(occlusion, 0) - 1), 0).rgb;
                    float like = clamp(2. - abs((seen.g + seen.b / 255.) * 45. - off) / (.12 + .01 * off), 0., 1.);
                    open += like * seen.r;
                    all += like;
                }
                open = (open + .001) / all;
                c *= mix(vec3(.10, .11, .17), vec3(1.), 1. - film.z * (1. - open));
            }
            float gray = dot(c, vec3(.3, .6, .1));
            // The sky gets no haze.
            if (off < 350.) c = mix(c, mix(vec3(gray), haze, .5), .22 * smoothstep(14., 60., off));
            c += .16 * texture(glow, fragTexCoord).rgb;
            c = clamp(c * film.y, 0., 1.);
            c = mix(c, c * c * (3. - 2. * c), film.x);
            float full = max(c.r, max(c.g, c.b)) - min(c.r, min(c.g, c.b));
            c = mix(c, vec3(dot(c, vec3(.3, .6, .1))), .20 * smoothstep(.15, .6, full));
            vec2 aside = fragTexCoord - .5;
            color = vec4(c * (1. - .15 * smoothstep(.12, .5, dot(aside, aside))), 1.);
        }
        """;
}
