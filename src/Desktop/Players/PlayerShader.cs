using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Draws a man's cloth, skin and helmet. Colors are linear until the last line.</summary>
sealed class PlayerShader : IDisposable {
    internal const int Pieces = 16;

    readonly Shader shader;
    readonly int eye, sun, sunColor, sky, ground, rimFrom, rimColor, colors, bands;

    /// <summary>The fine one is for a man alone: it has a face, and folds that the light falls on.</summary>
    internal unsafe PlayerShader(bool isFine) {
        shader = Raylib.LoadShaderFromMemory(Vertex, "#version 330\n" + (isFine ? "#define FINE\n#define SOFT 2\n" : "") + SunMap.Glsl + FineParts + Fragment);
        if (!Raylib.IsShaderValid(shader)) throw new InvalidOperationException("The shader for players does not compile here.");
        int Find(string name) => Raylib.GetShaderLocation(shader, name);
        (eye, sun, sunColor, sky, ground) = (Find("eye"), Find("sun"), Find("sunColor"), Find("sky"), Find("ground"));
        (rimFrom, rimColor, colors, bands) = (Find("rimFrom"), Find("rimColor"), Find("colors"), Find("bands"));
        shader.Locs[(int)ShaderLocationIndex.MapMetalness] = Find("depths");
    }

    internal Shader Shader => shader;

    internal void Use(Light light, Vector3 from, SunMap shadows) {
        void Set(int place, Vector3 value) => Raylib.SetShaderValue(shader, place, value, ShaderUniformDataType.Vec3);
        Set(eye, from);
        Set(sun, light.Sun);
        Set(sunColor, light.SunColor);
        Set(sky, light.Sky);
        Set(ground, light.Ground);
        Set(rimFrom, light.RimFrom);
        Set(rimColor, light.RimColor);
        shadows.Show(shader);
    }

    /// <summary>By piece: its linear color and gloss. Then the color of arm sleeves and of arm bands, each with 1 where they are worn.</summary>
    internal unsafe void Wear(ReadOnlySpan<Vector4> pieces, ReadOnlySpan<Vector4> arms) {
        fixed (Vector4* first = pieces) Raylib.SetShaderValueV(shader, colors, first, ShaderUniformDataType.Vec4, Pieces);
        fixed (Vector4* first = arms) Raylib.SetShaderValueV(shader, bands, first, ShaderUniformDataType.Vec4, 2);
    }

    public void Dispose() => Raylib.UnloadShader(shader);

    const string Vertex = """
        #version 330
        in vec3 vertexPosition; in vec2 vertexTexCoord; in vec3 vertexNormal; in vec4 vertexColor;
        in vec4 vertexBoneIds; in vec4 vertexBoneWeights;
        uniform mat4 mvp; uniform mat4 boneMatrices[31];
        out vec3 place; out vec3 shaped; out vec3 normal; out vec2 at; out float open; flat out int piece;
        void main() {
            mat4 bone = boneMatrices[int(vertexBoneIds.x)] * vertexBoneWeights.x + boneMatrices[int(vertexBoneIds.y)] * vertexBoneWeights.y
                + boneMatrices[int(vertexBoneIds.z)] * vertexBoneWeights.z + boneMatrices[int(vertexBoneIds.w)] * vertexBoneWeights.w;
            place = (bone * vec4(vertexPosition, 1.)).xyz;
            shaped = vertexPosition;
            normal = mat3(bone) * vertexNormal;
            at = vertexTexCoord; open = vertexColor.g; piece = int(vertexColor.r * 255. / 16. + .5);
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
            float det = dot(dx, r1);
            return normalize(abs(det) * n - sign(det) * (dFdx(h) * r1 + dFdy(h) * r2));
        }
        // Brows, eyes, lips, beard and the black under the eyes, painted on the shaped head. colors[14] tells how much beard and whether there is black.
        vec4 face(vec4 skin, vec3 looks) {
            float x = abs(shaped.x) * 1000., y = shaped.y * 1000.;
            vec4 c = skin;
            float mouth = length(vec2(x, (y - 866.5) * 2.6));
            c.rgb *= 1. - looks.x * smoothstep(884., 868., y) * smoothstep(11., 16., mouth) * (.75 + .25 * noise(shaped * 900.));
            c.rgb *= mix(vec3(1.), vec3(.86, .55, .52), smoothstep(12.5, 10., mouth) * .8);
            c.rgb *= 1. - .55 * smoothstep(1.5, .5, abs(y - 866.5)) * smoothstep(12., 9., x);
            vec2 e = vec2(x - 17.5, y - 902. - .08 * (x - 17.5));
            float lid = max(length(e / vec2(8.6, 4.4)) - 1., (e.y - 1.6 + .015 * e.x * e.x - .05 * e.x) * .5);
            c.rgb *= 1. - .5 * smoothstep(.8, .0, lid);
            if (lid < 0.) {
                float iris = length(e - vec2(-.3, .3));
                c = vec4(iris < 1.9 ? vec3(.003) : iris < 4.2 ? vec3(.045, .022, .010) * (.6 + .25 * iris) : vec3(.40, .37, .34), .3);
                c.rgb *= 1. - .75 * smoothstep(.4, 3.2, e.y);
                c.rgb += .5 * smoothstep(1., .5, length(e - vec2(shaped.x > 0. ? 1.3 : -1.9, 1.5)));
            }
            c.rgb *= 1. - .85 * smoothstep(.14, .03, abs(lid - .02)) * smoothstep(-.5, 1.2, e.y);
            float brow = y - 907. - .21 * (x - 6.) - 1.6 * (1. - pow((x - 18.) / 12., 2.));
            c.rgb *= 1. - .85 * smoothstep(2.6, .8, abs(brow)) * smoothstep(5., 8., x) * smoothstep(31., 26., x);
            if (looks.y > 0. && x > 9. && x < 26. && abs(y - 889.5) < 3.2) c = vec4(vec3(.012), .2);
            return c;
        }
        #endif
        """;

    const string Fragment = """

        uniform sampler2D texture0;
        uniform vec3 eye, sun, sunColor, sky, ground, rimFrom, rimColor;
        uniform vec4 colors[16]; uniform vec4 bands[2];
        out vec4 color;
        void main() {
            vec4 c = colors[piece];
            vec3 cloth = texture(texture0, at).rgb;
            if (piece < 3 || piece == 7) c.rgb = cloth * cloth * (.8 + .2 * cloth);
            if (piece == 3) {
                float way = at.y * 1000.;
                if (bands[0].a > 0. && way > 95. && way < 290.) c = vec4(bands[0].rgb, .3);
                if (bands[1].a > 0. && way > 122. && way < 140.) c = vec4(bands[1].rgb, .3);
            }
            vec3 n = normalize(normal), v = normalize(eye - place);
            float clear = sunlight(place, n);
            #ifdef FINE
            if (piece == 8) c = face(c, colors[14].rgb);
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
            if (piece == 3 || piece == 6 || piece == 8) sum += c.rgb * vec3(.55, .10, .03) * sunColor * hollow * smoothstep(-.35, .1, dot(n, sun)) * smoothstep(.45, .05, dot(n, sun)) * .22;
            if (c.a > .45) {
                // Lamps of a studio: a tall window beside the sun's place, a long strip behind, and a floor that is dark.
                vec3 r = reflect(-v, n), x = normalize(cross(vec3(0., 1., 0.), sun)), y = cross(sun, x);
                float window = smoothstep(.36, .30, abs(dot(r, x) - .05)) * smoothstep(.62, .54, abs(dot(r, y) - .1)) * step(0., dot(r, sun)) * smoothstep(.010, .026, abs(dot(r, x) - .05));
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
            sum += rimColor * pow(max(dot(n, rimFrom), 0.), 1.5) * pow(away, 1.6) * open * (.25 + c.rgb);
            sum *= 1.02;
            sum = sum * (2.51 * sum + .03) / (sum * (2.43 * sum + .59) + .14);
            color = vec4(pow(sum, vec3(1. / 2.2)), 1.);
        }
        """;
}
