using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Draws a man's cloth, skin and helmet. Colors are linear until the last line.</summary>
sealed class PlayerShader : IDisposable {
    internal const int Pieces = 16;

    readonly Shader shader;
    readonly int eye, sun, sunColor, sky, ground, rimFrom, rimColor, colors, bands;

    internal PlayerShader() {
        shader = Raylib.LoadShaderFromMemory(Vertex, Fragment);
        if (!Raylib.IsShaderValid(shader)) throw new InvalidOperationException("The shader for players does not compile here.");
        int Find(string name) => Raylib.GetShaderLocation(shader, name);
        (eye, sun, sunColor, sky, ground) = (Find("eye"), Find("sun"), Find("sunColor"), Find("sky"), Find("ground"));
        (rimFrom, rimColor, colors, bands) = (Find("rimFrom"), Find("rimColor"), Find("colors"), Find("bands"));
    }

    internal Shader Shader => shader;

    internal void Use(Light light, Vector3 from) {
        void Set(int place, Vector3 value) => Raylib.SetShaderValue(shader, place, value, ShaderUniformDataType.Vec3);
        Set(eye, from);
        Set(sun, light.Sun);
        Set(sunColor, light.SunColor);
        Set(sky, light.Sky);
        Set(ground, light.Ground);
        Set(rimFrom, light.RimFrom);
        Set(rimColor, light.RimColor);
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
        out vec3 place; out vec3 normal; out vec2 at; out float open; flat out int piece;
        void main() {
            mat4 bone = boneMatrices[int(vertexBoneIds.x)] * vertexBoneWeights.x + boneMatrices[int(vertexBoneIds.y)] * vertexBoneWeights.y
                + boneMatrices[int(vertexBoneIds.z)] * vertexBoneWeights.z + boneMatrices[int(vertexBoneIds.w)] * vertexBoneWeights.w;
            place = (bone * vec4(vertexPosition, 1.)).xyz;
            normal = mat3(bone) * vertexNormal;
            at = vertexTexCoord; open = vertexColor.g; piece = int(vertexColor.r * 255. / 16. + .5);
            gl_Position = mvp * vec4(place, 1.);
        }
        """;

    const string Fragment = """
        #version 330
        in vec3 place; in vec3 normal; in vec2 at; in float open; flat in int piece;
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
            float nv = max(dot(n, v), 0.), lit = max(dot(n, sun), 0.), up = .5 + .5 * n.y, hollow = smoothstep(.30, .75, open);
            vec3 sum = c.rgb * (sunColor * lit * hollow + mix(ground, sky, up) * open);
            float sp = max(dot(n, normalize(sun + v)), 0.), away = 1. - nv, fr = away * away * away * away;
            float sp2 = sp * sp, sp8 = sp2 * sp2 * sp2 * sp2, sp16 = sp8 * sp8;
            if (c.a > .8) {
                float rise = 2. * nv * n.y - v.y, band = smoothstep(.28, .35, rise) * (.045 + .17 * exp((.3 - rise) * 5.));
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
