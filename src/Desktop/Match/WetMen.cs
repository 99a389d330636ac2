using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>
/// Reflections of the men in a wet field: their limbs upside down below the grass, in their colors, fading with depth.
/// </summary>
sealed class WetMen(Skeleton skeleton) : IDisposable {
    const float ReflectionAlpha = 0.42f, FadingPerUnit = 1.5f;

    /// <summary>A limb between two joints, with its radius in units, and what covers it.</summary>
    readonly record struct Limb(int From, int To, float Radius, Cover Cover);
    enum Cover { Shirt, Leg, Skin }

    readonly Shader shader = Shaders.Load("reflections on the grass", null, Fragment);
    readonly Limb[] limbs = [
        .. LegAndForearm(skeleton, "R"),
        .. LegAndForearm(skeleton, "L"),
        new(skeleton.Find("Hips"), skeleton.Find("Chest"), 0.13f, Cover.Shirt),
        new(skeleton.Find("UpperArmR"), skeleton.Find("UpperArmL"), 0.1f, Cover.Shirt)
    ];

    static Limb[] LegAndForearm(Skeleton skeleton, string side) => [
        new(skeleton.Find("Shin" + side), skeleton.Find("Foot" + side), 0.06f, Cover.Leg),
        new(skeleton.Find("Thigh" + side), skeleton.Find("Shin" + side), 0.075f, Cover.Leg),
        new(skeleton.Find("Forearm" + side), skeleton.Find("Hand" + side), 0.045f, Cover.Skin)
    ];

    /// <summary>Must run after the grass and its lines are drawn, and before the men.</summary>
    internal void Draw(ReadOnlySpan<Man> men, in ViewPoint from, Air air) {
        var light = air.Men.SunColor * 0.4f + air.Men.Sky;
        Rlgl.DrawRenderBatchActive();
        Rlgl.DisableDepthTest();
        Rlgl.DisableBackfaceCulling();
        Raylib.BeginShaderMode(shader);
        Rlgl.Begin(DrawMode.Quads);
        foreach (ref readonly var man in men) {
            if (Vector3.Dot(man.Position - from.Eye, from.Lens.Ahead) < 0.5f) continue;
            var kit = man.Outfit.Kit;
            var bones = man.Figure.Bones;
            Vector3 shirt = Lit(Air.Linear(kit.Shirt));
            Vector3 leg = Lit(Air.Linear(kit.Leg));
            Vector3 skin = Lit(man.Outfit.Pieces[(int)Piece.Arm].AsVector3());
            foreach (var limb in limbs) {
                var color = limb.Cover switch {
                    Cover.Shirt => shirt,
                    Cover.Leg => leg,
                    _ => skin,
                };
                DrawStroke(MirroredPlace(man, bones[limb.From]), MirroredPlace(man, bones[limb.To]), limb.Radius,
                    from.Eye, color);
            }
        }
        Rlgl.End();
        Raylib.EndShaderMode();
        Rlgl.EnableBackfaceCulling();
        Rlgl.EnableDepthTest();

        Vector3 Lit(Vector3 color) => Air.ToneOf(color * light);
    }

    static Vector3 MirroredPlace(in Man man, in Bone bone) => man.PlaceOf(bone.Position) * new Vector3(1, -1, 1);

    static void DrawStroke(Vector3 a, Vector3 b, float radius, Vector3 eye, Vector3 color) {
        var across = Vector3.Cross(b - a, a - eye);
        if (across.LengthSquared() < 1e-8f) return;
        across = Vector3.Normalize(across) * radius;
        // Limbs are longer than their bones, and so fade into each other at the joints.
        var end = Vector3.Normalize(b - a) * radius;
        Corner(a - end, -1, -1);
        Corner(a - end, 1, -1);
        Corner(b + end, 1, 1);
        Corner(b + end, -1, 1);

        void Corner(Vector3 place, float side, float along) {
            float alpha = ReflectionAlpha * MathF.Exp(FadingPerUnit * MathF.Min(place.Y, 0));
            Rlgl.Color4f(color.X, color.Y, color.Z, alpha);
            Rlgl.TexCoord2f(side, along);
            place += across * side;
            Rlgl.Vertex3f(place.X, place.Y, place.Z);
        }
    }

    public void Dispose() => Raylib.UnloadShader(shader);

    const string Fragment = """
        #version 330
        in vec2 fragTexCoord; in vec4 fragColor; out vec4 color;
        void main() { vec2 soft = smoothstep(1., .3, abs(fragTexCoord)); color = vec4(fragColor.rgb, fragColor.a * soft.x * soft.y); }
        """;
}
