using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Draws a man's cloth, skin and helmet. Colors are linear until the last line.</summary>
sealed class PlayerShader : IDisposable {
    /// <summary>How many pieces and bones the shaders have room for.</summary>
    internal const int Pieces = 16, Bones = 31;

    readonly Shader shader;
    readonly int eye, sun, sunColor, sky, ground, rimFrom, rimColor, colors, bands;

    /// <summary>The fine one is for a man alone: it has a face, and folds that the light falls on.</summary>
    /// <param name="hasShadows">A processor that draws pays for a shadow map also while it is switched off, so that its code must be left out.</param>
    internal unsafe PlayerShader(bool isFine, bool hasShadows) {
        shader = Raylib.LoadShaderFromMemory(Vertex, "#version 330\n" + (isFine ? "#define FINE\n#define SOFT 2\n" : "")
            + (hasShadows ? SunMap.Glsl : "float sunlight(vec3 place, vec3 normal) { return 1.; }") + FineParts + Fragment);
        if (!Raylib.IsShaderValid(shader)) throw new InvalidOperationException("The shader for players does not compile here.");
        int Find(string name) => Raylib.GetShaderLocation(shader, name);
        (eye, sun, sunColor, sky, ground) = (Find("eye"), Find("sun"), Find("sunColor"), Find("sky"), Find("ground"));
        (rimFrom, rimColor, colors, bands) = (Find("rimFrom"), Find("rimColor"), Find("colors"), Find("bands"));
        shader.Locs[(int)ShaderLocationIndex.MapMetalness] = Find("depths");
    }

    internal Shader Shader => shader;

    internal void Use(Light light, Vector3 from, SunMap? shadows) {
        void Set(int place, Vector3 value) => Raylib.SetShaderValue(shader, place, value, ShaderUniformDataType.Vec3);
        Set(eye, from);
        Set(sun, light.Sun);
        Set(sunColor, light.SunColor);
        Set(sky, light.Sky);
        Set(ground, light.Ground);
        Set(rimFrom, light.RimFrom);
        Set(rimColor, light.RimColor);
        shadows?.Show(shader);
    }

    /// <summary>Leaves a man only so much of the sun.</summary>
    internal void Shade(Light light, float share) => Raylib.SetShaderValue(shader, sunColor, light.SunColor * share, ShaderUniformDataType.Vec3);

    /// <summary>Sets the linear color and gloss of each piece. Then the color of arm sleeves and of arm bands, each with 1 where they are worn.</summary>
    internal unsafe void Wear(ReadOnlySpan<Vector4> pieces, ReadOnlySpan<Vector4> arms) {
        fixed (Vector4* first = pieces) Raylib.SetShaderValueV(shader, colors, first, ShaderUniformDataType.Vec4, Pieces);
        fixed (Vector4* first = arms) Raylib.SetShaderValueV(shader, bands, first, ShaderUniformDataType.Vec4, 2);
    }

    public void Dispose() => Raylib.UnloadShader(shader);

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec3 vertexNormal; in vec4 vertexColor;
        in vec4 vertexBoneIds; in vec4 vertexBoneWeights;
        uniform mat4 mvp; uniform mat4 boneMatrices[31]; uniform vec4 colors[16];
        out vec3 place; out vec3 shaped; out vec3 normal; out vec2 at; out float open; flat out int piece;
        void main() {
            mat4 bone = boneMatrices[int(vertexBoneIds.x)] * vertexBoneWeights.x + boneMatrices[int(vertexBoneIds.y)] * vertexBoneWeights.y
                + boneMatrices[int(vertexBoneIds.z)] * vertexBoneWeights.z + boneMatrices[int(vertexBoneIds.w)] * vertexBoneWeights.w;
            place = (bone * vec4(vertexPosition, 1.)).xyz;
            shaped = vertexPosition;
            normal = mat3(bone) * vertexNormal;
            at = vertexTexCoord;
            // Numbers of one digit stand in the middle.
            if (vertexColor.r > .85) at.x += .025 * colors[15].x - .05;
            open = vertexColor.g; piece = int(vertexColor.r * 255. / 16. + .5);
            gl_Position = mvp * vec4(place, 1.);
        }
        """;

    // Pieces by number: 0 jersey, 1 trousers, 2 sock, 3 arm, 4 glove, 5 shoe, 6 neck, 7 helmet, 8 face, 9 visor.
    const string FineParts = """

        in vec3 place; in vec3 shaped; in vec3 normal; in vec2 at; in float open; flat in int piece;
        #ifdef FINE
        float chance(vec3 p) { p = fract(p * .1031); p += dot(p, p.zyx + 31.32); return fract((p.x + p.y) * p.z); }
        float noise(vec3 p) {
            vec3 i = floor(p), f = fract(p); f = f * f * (3. - 2. * f);
            return mix(mix(mix(chance(i), chance(i + vec3(1,0,0)), f.x), mix(chance(i + vec3(0,1,0)), chance(i + vec3(1,1,0)), f.x), f.y),
                mix(mix(chance(i + vec3(0,0,1)), chance(i + vec3(1,0,1)), f.x), mix(chance(i + vec3(0,1,1)), chance(i + vec3(1,1,1)), f.x), f.y), f.z);
        }
        // Soft valleys between sharper ridges, as cloth falls.
        float crease(vec3 p) { float n = 2. * noise(p) - 1.; return 1. - sqrt(n * n + .02); }
        // How high the surface stands out, in units: folds of cloth, pores of skin.
        float relief(vec3 p) {
            float x = sqrt(p.x * p.x + .0009);
            if (piece == 0) {
                float slack = mix(.15, 1., smoothstep(.80, .66, p.y)) + .8 * smoothstep(.13, .17, x);
                float fold = crease(vec3(p.x * 17., p.y * 40. - x * 36., p.z * 17.)) + .4 * crease(vec3(p.x * 40., p.y * 84. - x * 60., p.z * 40.) + 7.);
                return slack * .0050 * fold + .00005 * noise(p * 900.);
            }
            if (piece == 1) {
                float slack = .22 + exp(-pow((p.y - .285) / .035, 2.)) + .8 * exp(-pow((p.y - .50) / .04, 2.));
                return slack * .0036 * (crease(vec3(p.x * 20., p.y * 50. + p.z * 20., p.z * 20.)) + .4 * crease(vec3(p.x * 42., p.y * 110., p.z * 42.)));
            }
            if (piece == 2) return .0004 * noise(vec3(p.x * 60., p.y * 240., p.z * 60.));
            if (piece == 3 || piece == 6 || piece == 8) return .00007 * noise(p * 620.);
            if (piece == 4) return .0006 * noise(p * 220.);
            return 0.;
        }
        vec3 bumped(vec3 n) {
            float h = relief(shaped);
            vec3 dx = dFdx(place), dy = dFdy(place), r1 = cross(dy, n), r2 = cross(n, dx);
            // Where cloth is pressed together, as in an armpit, its surface turns away from the normal, and folds would be mere noise.
            float det = dot(dx, r1), most = max(abs(det), .7 * length(cross(dx, dy)));
            return normalize(most * n - sign(det) * (dFdx(h) * r1 + dFdy(h) * r2));
        }
        float around(float value, float middle, float wide) { value = (value - middle) / wide; return exp(-value * value); }
        // Brows, eyes, lips, beard and the black under the eyes, painted on the shaped head. colors[14] tells how much beard, whether
        // there is black, and a number from which comes what makes this face his own.
        vec4 face(vec4 skin, vec3 looks) {
            vec4 own = fract(looks.z * vec4(7.31, 13.73, 29.17, 51.19)) - .5;
            float x = abs(shaped.x) * 1000., y = shaped.y * 1000., pale = smoothstep(.16, .36, skin.g);
            vec4 c = skin;
            // Blood in nose and cheeks; folds from the nose to the mouth and under the eyes.
            c.rgb *= mix(vec3(1.), vec3(1.10, .86, .80), .7 * max(around(x, 26., 11.) * around(y, 886., 9.), around(x, 0., 8.) * around(y, 886., 7.)));
            c.rgb *= 1. - .30 * around(x - .62 * (880. - y), 12.5 + own.x, 1.7) * smoothstep(864., 870., y) * smoothstep(884., 876., y);
            c.rgb *= 1. - .22 * around(y + .010 * (x - 17.) * (x - 17.) * -1., 895.5 + own.y, 1.3) * around(x, 17., 7.);
            c.rgb *= 1. - .75 * around(x, 4.6 + own.x, 1.7) * around(y, 880.2, 1.1);
            float grown = smoothstep(884. - 8. * own.z, 868., y), lips = length(vec2(x * (1. + .3 * own.w), (y - 866.5) * 2.5));
            // Some shave their cheeks and keep the beard around the mouth.
            if (own.w > .1) grown *= smoothstep(21., 16., x);
            c.rgb *= 1. - looks.x * grown * smoothstep(10.5, 13.5, lips) * (.72 + .28 * noise(shaped * 1300.));
            c.rgb *= mix(vec3(1.), y > 866.5 ? vec3(.72, .47, .44) : vec3(.92, .62, .58), smoothstep(11.5, 9.5, lips) * .8);
            c.rgb *= 1. - .7 * around(y - .012 * x * x * (.4 + own.y), 866.5, .7) * smoothstep(12.5, 9.5, x);

            vec2 e = vec2(x - 17.3 - 1.4 * own.x, y - 902.);
            e.y -= (.09 + .08 * own.y) * e.x;
            float lid = max(length(e / vec2(7.9, 3.9 + .8 * own.z)) - 1., (e.y - 1.25 - .5 * own.z + .018 * e.x * e.x - .05 * e.x) * .5);
            c.rgb *= 1. - .45 * smoothstep(1.1, 0., lid);
            c.rgb *= 1. - .40 * around(e.y + .022 * e.x * e.x, 3.7, .55) * smoothstep(8.5, 5., abs(e.x));
            if (lid < 0.) {
                float iris = length(e - vec2(-.2, .1));
                vec3 shade = own.w < -.15 && pale > .5 ? vec3(.06, .10, .12) : own.w < .1 ? vec3(.050, .034, .013) : vec3(.032, .014, .006);
                c = vec4(mix(shade * (.5 + .3 * iris), vec3(.30, .255, .235), smoothstep(3.2, 3.7, iris)) * smoothstep(1.2, 1.7, iris), .3);
                c.rgb *= (1. - .8 * smoothstep(-.6, 2.2, e.y)) * (1. - .45 * smoothstep(4.5, 7.5, abs(e.x)));
                c.rgb += .42 * smoothstep(.85, .4, length(e - vec2(shaped.x > 0. ? 1. : -1.5, .9)));
            }
            c.rgb *= 1. - .88 * smoothstep(.13, .02, abs(lid - .02)) * smoothstep(-.8, 1., e.y);
            float brow = y - 907.2 - .8 * own.y - (.17 + .12 * own.x) * (x - 6.) - 1.7 * (1. - pow((x - 18.) / 12., 2.));
            c.rgb *= 1. - (.70 + .3 * own.z) * smoothstep(2.7 + own.w, .6, abs(brow)) * smoothstep(5., 9., x) * smoothstep(31., 23., x)
                * (.85 + .15 * noise(vec3(x * 1.6 + y, y * .4, 0.)));
            if (looks.y > 0. && x > 9.5 && x < 25. - 2. * own.x && abs(y - 890.5 + .05 * x) < 2.5) c = vec4(vec3(.012), .2);
            return c;
        }
        // Ink on the arms of some: on one or both, short or down to the wrist.
        vec3 inked(vec3 skin, float way, float seed) {
            vec3 own = fract(seed * vec3(17.3, 37.9, 71.7));
            if (own.x < .55 || own.y < .6 && (shaped.x > 0.) == (own.y < .3)) return skin;
            float lines = crease(shaped * vec3(34., 34., 52.) + own.z * 40.), fine = crease(shaped * 95. + own.x * 40.);
            float ink = max(smoothstep(.70, .80, lines), .8 * smoothstep(.74, .84, fine)) * smoothstep(96., 100., way)
                * (own.z < .5 ? smoothstep(158., 152., way) : 1.);
            return skin * mix(vec3(1.), vec3(.16, .21, .27), ink * .65);
        }
        #endif
        """;

    const string Fragment = JerseyNumbers.Glsl + """

        uniform sampler2D texture0;
        uniform vec3 eye, sun, sunColor, sky, ground, rimFrom, rimColor;
        uniform vec4 colors[16]; uniform vec4 bands[2];
        out vec4 color;
        void main() {
            vec4 c = colors[piece];
            bool isNumber = piece == 14;
            vec4 found = texture(texture0, isNumber ? digit(at * 1000., colors[15].xyz) : at, -.7); // Sharp numbers matter more than calm folds.
            vec3 cloth = found.rgb;
            float cover = 1.;
            if (isNumber) {
                float painted = ink(at * 1000., colors[15].xyz, found.a);
                cover = min(2. * painted, 1.);
                cloth = mix(mix(colors[2].rgb, colors[1].rgb, clamp(2. * painted - 1., 0., 1.)), colors[0].rgb, max(painted - 1., 0.));
                c.a = .25;
            }
            if (piece < 3 || piece == 7 || isNumber) c.rgb = cloth * cloth * (.8 + .2 * cloth);
            if (piece == 3) {
                float way = at.y * 1000.;
                if (bands[0].a > 0. && way > 95. && way < 290.) c = vec4(bands[0].rgb, .3);
                if (bands[1].a > 0. && way > 122. && way < 140.) c = vec4(bands[1].rgb, .3);
            }
            vec3 n = normalize(normal), v = normalize(eye - place);
            float clear = sunlight(place, n);
            #ifndef FINE
            if (piece == 8) c.rgb *= 2. * cloth;
            #else
            if (piece == 8) c = face(c, colors[14].rgb);
            if (piece == 3 && (bands[0].a <= 0. || at.y < .095)) c.rgb = inked(c.rgb, at.y * 1000., colors[14].b);
            // Pads line the helmet.
            if (piece == 12 && shaped.y > .84) c.rgb = vec3(.09, .092, .10) * smoothstep(.01, .10, abs(fract(atan(shaped.x, shaped.y - .9) * 2.2 + .5) - .5));
            n = bumped(n);
            // Light finds its way between the bars.
            float open = piece == 8 ? max(open, .85) : open;
            #endif
            float nv = max(dot(n, v), .14), lit = max(dot(n, sun), 0.), up = .5 + .5 * n.y, hollow = smoothstep(.30, .75, open) * clear;
            vec3 sum = c.rgb * (sunColor * lit * hollow + mix(ground, sky, up) * open);
            float sp = max(dot(n, normalize(sun + v)), 0.), away = 1. - nv, fr = away * away * away * away;
            float sp2 = sp * sp, sp8 = sp2 * sp2 * sp2 * sp2, sp16 = sp8 * sp8;
            #ifdef FINE
            // Skin lets red light through where it turns away from the sun.
            if (piece == 3 || piece == 6 || piece == 8) sum += c.rgb * vec3(.55, .10, .03) * sunColor * hollow * smoothstep(-.35, .1, dot(n, sun))
                * smoothstep(.45, .05, dot(n, sun)) * .13;
            if (c.a > .45) {
                // Lamps of a studio: a tall window beside the sun's place, a long strip behind, and a floor that is dark.
                vec3 r = reflect(-v, n), x = normalize(cross(vec3(0., 1., 0.), sun)), y = cross(sun, x);
                float window = smoothstep(.36, .30, abs(dot(r, x) - .05)) * smoothstep(.62, .54, abs(dot(r, y) - .1)) * step(0., dot(r, sun))
                    * smoothstep(.010, .026, abs(dot(r, x) - .05));
                vec3 behind = normalize(vec3(-sun.z, 0., sun.x) - vec3(sun.x, 0., sun.z) * .6);
                float strip = smoothstep(.09, .04, abs(r.x * behind.z - r.z * behind.x)) * step(0., dot(r, behind)) * smoothstep(.75, .5, abs(r.y - .1));
                float mirror = .045 + .6 * fr * away;
                sum += c.a * mirror * open * (window * 6.5 * clear * sunColor / 2.2 + strip * 9. * sky + 1.6 * sky * smoothstep(-.1, .9, r.y));
            } else
            #endif
            if (c.a > .8) {
                float rise = 2. * nv * n.y - v.y, band = smoothstep(.24, .40, rise) * (.020 + .11 * exp((.3 - rise) * 6.));
                float sp64 = sp16 * sp16 * sp16 * sp16;
                sum += (band + fr * .45 * open) * sky + (sp64 * sp64 * sp64 * 2.2 + sp16 * sp8 * .10) * c.a * hollow * sunColor;
            } else sum += sp16 * sp2 * c.a * .10 * hollow * sunColor + fr * .08 * sky * open * min(c.a * 8., 1.);
            float rim = max(dot(n, rimFrom), 0.);
            sum += rimColor * rim * away * sqrt(rim * away) * open * (.25 + c.rgb);
            sum *= 1.02;
            sum = sum * (2.51 * sum + .03) / (sum * (2.43 * sum + .59) + .14);
            // The root of 2.2, within a level of 255, for much less than a power costs.
            vec3 root = sqrt(sum), rest = 1. - root, rest2 = rest * rest;
            color = vec4(root * (1. + rest * (.11 + .24 * rest2 * rest2)), cover);
        }
        """;
}
