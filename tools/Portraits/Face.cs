/*
 * Builds the head and ear surfaces of one man as grids of points, each point in two versions.
 * Build reads a point from the loops, adds the pushes that all heads share, and lets Front raise
 * nose, lids, lips and wrinkles; that is the rest place. The man's own pushes, brow and nose bend
 * follow, and Turned makes the finished place. Hair decides by rest places what grows where and
 * starts hairs at finished ones, so the two must stay in step. Lips and FromLips also serve the
 * beard, which keeps it off the same lips that Front shapes.
 */
using System.Runtime.CompilerServices;

namespace OrvoFootball.Tools.Portraits;

/// <summary>
/// Shapes a net into a man's head. Places are centimeters: to the right, up from the pupils, forward from the ears.
/// </summary>
static class Face {
    /// <summary>
    /// The 21 loops leave 20 spaces, and the 460 row steps divide into 23 per space, so each loop
    /// falls exactly on a row: loop 1 on row 23, loop 2 on row 46.
    /// </summary>
    internal const int Wide = 441, High = 461;
    static readonly float[][] Loops = [.. Parts("""
        -22 3.6 7.6 -19.5 -1.8 -15.5 -9.2 | -18.6 4 6.2 -16 -2.2 -12.5 -8.4 | -15.4 4.2 5.6 -12.8 -2.2 -10 -8.1
        -12.7 5 5.2 -9.7 -1.8 -8 -8.3 | -11.8 7.2 5.45 -8 0 -6 -8.7 | -11 8.9 5.95 -6.8 .9 -4.2 -9.2
        -9.7 9.6 6.3 -5.5 1.2 -2.4 -9.7 | -8.2 9.5 6.6 -4.2 1.3 -.8 -10.1 | -6.7 10.2 6.8 -2.9 1.3 .4 -10.4
        -4.6 9.95 6.9 -1.4 1.3 1.5 -10.6 | -2.6 9.3 7 0 1.1 2.5 -10.7 | -.8 9.1 7.1 1.2 .6 3.4 -10.7
        .9 9.3 7.25 2.4 0 4.2 -10.6 | 2.6 9.7 7.4 3.7 -.6 5 -10.4 | 4.7 9.7 7.4 5.3 -1.2 6.2 -9.9
        7 8.9 7 7.2 -1.7 7.7 -8.9 | 9.1 7.25 5.95 9 -2 9.2 -7.7 | 10.7 5 4.45 10.6 -2.1 10.5 -6.1
        11.6 2.4 2.9 11.6 -2.2 11.4 -4.7 | 12 0 1.5 12 -2.2 11.9 -3.6 | 12.1 -2.1 0 12.1 -2.2 12.1 -2.3
        """).Select(Numbers)];

    /// <summary>
    /// Balls that form the tip of the nose: center, radii, how far out, how much more in the middle, how softly joined.
    /// </summary>
    static readonly float[][] Nose = [
        [0, -3.4f, 1.02f, 1, 10.25f, 1.6f, 0.9f],
        [0, -4.2f, 0.42f, 0.6f, 10, 0.95f, 0.5f],
        [1.3f, -3.72f, 0.66f, 0.74f, 9.2f, 1.35f, 0.4f],
    ];

    /// <summary>A wrinkle: its width, and the points that it connects.</summary>
    readonly record struct Fold(float Width, Vector2[] Line) {
        /// <summary>
        /// Takes the nearest point on each piece of the line and keeps the deepest result instead
        /// of a sum, so joints are not cut twice. Full depth is 0.6 of the width, 0.25 for the
        /// cheek; at either tip about 0.32 of that is left. Neighboring points must differ, or the
        /// length divides by 0.
        /// </summary>
        internal float At(Vector2 p) {
            float depth = 0;
            for (int i = 1; i < Line.Length; i++) {
                var way = Line[i] - Line[i - 1];
                float along = Math.Clamp(Vector2.Dot(p - Line[i - 1], way) / way.LengthSquared(), 0, 1);
                float whole = (i - 1 + along) / (Line.Length - 1);
                float off = Vector2.Distance(p, Line[i - 1] + along * way);
                // Wrinkles fade out at both ends.
                depth = MathF.Max(depth, B(off / Width) * S(-0.15f, 0.25f, whole) * S(1.15f, 0.75f, whole));
            }
            return 0.6f * Width * depth;
        }
    }

    static Fold Line(float width, string text) =>
        new(width, [.. Numbers(text).Chunk(2).Select(p => new Vector2(p[0], p[1]))]);

    /// <summary>
    /// Front looks up these four with the distance from the middle as x, so one line serves both
    /// halves of the face. The forehead lines use the signed x and may differ from left to right.
    /// </summary>
    static readonly Fold Cheek = Line(0.42f, "1.8 -3.6 2.6 -4.7 3.3 -6.1 3.5 -7.1");
    static readonly Fold Mouth = Line(0.24f, "3 -7.1 3.25 -8.1 3.1 -9.1");
    static readonly Fold Eye = Line(0.22f, "1.9 -.95 2.9 -1.45 4.1 -1.2");
    static readonly Fold Frown = Line(0.14f, ".5 1.7 .6 2.9");
    static readonly Fold[] Forehead = [
        Line(0.16f, "-4.4 4.1 -2 4.3 0 4.15 2 4.3 4.4 4.1"),
        Line(0.16f, "-4 4.95 -2 5.15 0 5 2 5.1 4.2 4.95"),
        Line(0.16f, "-3.4 5.9 -1 6.05 1 6 3.5 5.9"),
    ];
    static readonly Fold[] Crow = [
        Line(0.12f, "5 .5 6.1 1.1"),
        Line(0.12f, "5.1 0 6.2 0"),
        Line(0.12f, "5 -.5 6 -1.1"),
    ];

    /// <summary>
    /// Rows run in parallel: each writes its own points, and the pushes are copied to an array
    /// beforehand. Normals need the finished neighbors, so they wait until the loop ends.
    /// </summary>
    internal static Net Build(Man man) {
        var net = new Net(Stuff.Skin, Wide, High, isClosed: true);
        var pushes = man.Pushes.ToArray();
        Parallel.For(0, High, j => {
            for (int i = 0; i < Wide; i++) {
                var p = Net.Around(Loops, j * (Loops.Length - 1f) / (High - 1), Net.Turn(i, Wide));
                Vector3 common = default;
                foreach (var push in Push.Common) common += push.At(p);
                p += common;
                // Blends from the plain head at depth 3 to the full face at 5, so that no step
                // shows at the border; at 4 both count half.
                if (p.Z > 3) p.Z = float.Lerp(p.Z, Front(man, p), S(3, 5, p.Z));
                net.Rest[j * Wide + i] = p;

                Vector3 own = default;
                foreach (var (parts, much) in pushes) {
                    foreach (var push in parts) own += much * push.At(p);
                }
                if (man.RaisedBrow != 0) {
                    var off = (p - new Vector3(3.3f * man.RaisedBrow, 2.6f, 9)) / new Vector3(2.6f, 1.5f, 3);
                    own.Y += 0.45f * MathF.Exp(-off.LengthSquared());
                }
                p += own;
                // Bends the nose to one side.
                p.X += man.NoseBend * 2.4f * B((p.Y + 1.4f) / 1.8f) * S(8.6f, 10, p.Z) * S(2.4f, 0.8f, MathF.Abs(p.X));
                // Comes last, since the steps above expect an upright head that looks forward.
                net.Place[j * Wide + i] = man.Turned(p);
            }
        });
        net.FindNormals();
        return net;
    }

    /// <summary>
    /// Height of the line between the lips, their thickness there, and the gap between them. Places beside the mouth
    /// have no lips.
    /// </summary>
    internal static (float Line, float Up, float Low, float Gap) Lips(Man man, float x) {
        // At the corners and beyond, inside is 0 and so are both lips; the limit at 0 also keeps
        // Pow from a negative base, which would give NaN.
        float t = x / man.MouthWide;
        float inside = MathF.Max(0, 1 - t * t);
        float a = MathF.Abs(x);
        float wide = x / (0.9f * man.MouthWide);
        float curve = 0.05f + 0.2f * man["smile"] + 0.4f * MathF.Max(0, man.Open - 0.2f);
        float line = -6.75f - 0.09f * B(x / 0.5f) + 0.06f * B((a - 0.8f) / 0.5f)
            + curve * MathF.Min(t * t, 1.3f) + man.MouthTilt * x;
        return (
            line,
            man.UpperLip * MathF.Pow(inside, 0.8f),
            man.LowerLip * MathF.Pow(inside, 0.75f),
            man.Open * MathF.Pow(MathF.Max(0, 1 - wide * wide), 0.6f));
    }

    /// <summary>Height of a place above the line between the lips, not counting the gap.</summary>
    internal static float FromLips(in (float Line, float Up, float Low, float Gap) lips, float y) {
        // Three tenths of the gap lie above the line and seven below. With a gap of 1, a place 0.5
        // above the line gives 0.2, one 0.9 below gives -0.2, and places between the lips give 0,
        // which Front tests for.
        float above = y - lips.Line - 0.3f * lips.Gap;
        float below = y - lips.Line + 0.7f * lips.Gap;
        if (above > 0) return above;
        return below < 0 ? below : 0;
    }

    /// <summary>
    /// Starts from the depth of the head and joins lids, ridge and nose balls with M, which rounds
    /// the seams. Pits, lips and wrinkles are applied to the result afterwards; done earlier, M
    /// would partly fill them again.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float Front(Man man, Vector3 p) {
        float x = p.X;
        float a = MathF.Abs(x);
        float y = p.Y;
        float z = p.Z;
        float up = y - man.EyeTilt * x;
        float lid = 1.45f * 1.45f - (a - 3.2f) * (a - 3.2f) - 1.05f * 1.05f * up * up;
        if (lid > 0) z = M(z, 6.85f + MathF.Sqrt(lid), 0.45f);

        // The ridge of the nose is round on top, with straight sides.
        float t = (1.1f - y) / 4.6f;
        float under = MathF.Max(0, -3.3f - y);
        float over = MathF.Max(0, y - 1.1f);
        float round = 0.42f + 0.1f * t;
        // From y = 1.1 to -3.5, t runs from 0 to 1 and the ridge from 9.5 to 11.7 at the middle.
        // Past both ends the squares pull it back, steeply below: at y = -4.3 by 10.
        float ridge = 9.5f + 2.2f * t + 0.1f * MathF.Sin(MathF.PI * t)
            - 1.55f * (MathF.Sqrt(a * a + round * round) - round)
            - 10 * under * under
            - 0.45f * over * over;
        z = M(z, ridge, 0.9f);
        foreach (float[] ball in Nose) {
            float inside = 1 - (a - ball[0]) * (a - ball[0]) / (ball[2] * ball[2])
                - (y - ball[1]) * (y - ball[1]) / (ball[3] * ball[3]);
            if (inside > 0) z = M(z, ball[4] + ball[5] * MathF.Sqrt(inside), ball[6]);
        }
        z -= 0.7f * B(new Vector2((a - 0.7f) / 0.3f, (y + 4.32f) / 0.2f).Length());

        var lips = Lips(man, x);
        if (a < man.MouthWide * 1.1f && y is < -4.6f and > -9.5f) {
            float d = FromLips(lips, y);
            float fade = S(1.08f, 0.8f, a / man.MouthWide);
            // A groove along the line, then one swelling per lip. Above the line d is positive and
            // the lower swelling vanishes; below it the upper one does. fade is 0 from 1.08 of the
            // mouth's half width, before the cut at 1.1, so no edge remains.
            z += fade * (-0.22f * B(d / 0.14f)
                + 0.24f * (0.35f + 0.75f * lips.Up) * S(0, 0.95f * lips.Up, d) * S(lips.Up + 1.1f, 0.95f * lips.Up, d)
                + 0.34f * (0.35f + 0.7f * lips.Low) * S(0, -0.5f * lips.Low, d)
                    * S(-1.45f * lips.Low - 0.01f, -0.55f * lips.Low, d));
            // Places between the lips lie inside the mouth.
            if (d == 0) z -= 0.35f * fade * S(0, 0.25f, lips.Gap);
        }
        z -= 0.12f * B(x / 0.28f) * S(-6.3f, -5.9f, y) * S(-4.6f, -5.2f, y);

        var at = new Vector2(a, y);
        z -= man.CheekFold * Cheek.At(at) + man.MouthFold * Mouth.At(at) + man.EyeFold * Eye.At(at)
            + man.FrownFold * Frown.At(at);
        foreach (var line in Forehead) z -= man.ForeheadFold * line.At(new(x, y));
        if (man.CrowFold > 0) {
            foreach (var line in Crow) z -= man.CrowFold * line.At(at);
        }
        return z;
    }

    /// <summary>An ear: a dish with a rolled rim, an inner fold and a hollow.</summary>
    internal static Net Ear(Man man, int side) {
        const int around = 97, rings = 37;
        var net = new Net(Stuff.Ear, around, rings, isClosed: true) { Bright = new float[around * rings] };
        float turn = man.EarOut * MathF.PI / 180;
        // Point where the ear meets the head.
        var at = new Vector3(7.05f, -1, 0.4f);
        // Each push here sees the place already moved by those before it, unlike in Build. Up and
        // forward follow at 0.3, so the ear mostly moves outward with the head.
        foreach (var (pushes, much) in man.Pushes) {
            foreach (var push in pushes) at += much * push.At(at) * new Vector3(1, 0.3f, 0.3f);
        }
        for (int j = 0; j < rings; j++) {
            for (int i = 0; i < around; i++) {
                float r = 1 - j / (rings - 1f);
                float angle = 2 * MathF.PI * i / (around - 1) * side;
                float back = MathF.Cos(angle);
                float up = MathF.Sin(angle) * side;
                // Narrower at the bottom, where the lobe hangs.
                float wide = 1.75f * (0.84f + 0.24f * up - 0.1f * up * up);
                float high = 3.1f;
                // The rim curls from the front around the back to the lobe. The inner fold runs beside it.
                float isRim = S(-1.15f, -0.6f, back * 0.6f + up * 0.8f);
                float off = new Vector2(r * back + 0.2f, r * up + 0.12f).Length();
                float rim = 0.5f * B((r - 0.87f) / 0.1f) * isRim;
                float groove = -0.28f * B((r - 0.7f) / 0.08f) * isRim * S(-0.6f, 0, back);
                float inner = 0.42f * B((off - 0.58f) / 0.11f) * S(-0.5f, 0.2f, back) * S(-0.85f, -0.3f, up);
                float hollow = -0.95f * S(0.56f, 0.25f, off);
                float edge = -0.55f * S(0.9f, 1, r);
                net.Bright[j * around + i] = 1 - 0.4f * S(0.55f, 0.2f, off)
                    - 0.25f * B((r - 0.7f) / 0.07f) * isRim * S(-0.6f, 0, back);
                float u = r * back * wide + 0.9f;
                float v = r * up * high;
                float w = rim + groove + inner + hollow + edge + 0.12f * r;
                // At 0 degrees the ear lies flat, with u pointing backward; at 90 it would stand
                // straight out.
                var turned = new Vector3(w * MathF.Cos(turn) + u * MathF.Sin(turn), v,
                    -u * MathF.Cos(turn) + w * MathF.Sin(turn));
                var p = turned * man.EarSize + at;
                net.Rest[j * around + i] = p;
                // side cancels out in back and up, so both ears are computed as the right one.
                // Mirroring reverses the winding of the left, which is why the normals are checked
                // below.
                net.Place[j * around + i] = man.Turned(side > 0 ? p : Mirrored(p));
            }
        }
        net.FindNormals();
        // Normals must point outward, in whichever direction the rows run.
        var outward = new Vector3(side, 0, 0.4f);
        int middle = rings / 2 * around;
        float facing = Vector3.Dot(net.Normal[middle], outward) + Vector3.Dot(net.Normal[middle + around / 2], outward);
        if (facing < 0) net.TurnNormals();
        return net;
    }

    /// <summary>Turns a place with the head. Farther down the neck, it follows less.</summary>
    internal static Vector3 Turned(this Man man, Vector3 p) {
        // Places from y = -10 up turn fully, those below -17 stay, and at -13.5 the angles are
        // halved. Reducing the angles instead of mixing places keeps each point's distance from
        // the pivot in the neck.
        float much = S(-17, -10, p.Y);
        if (much == 0) return p;
        var middle = new Vector3(0, -9, -2);
        var turn = Quaternion.CreateFromYawPitchRoll(
            man.Yaw * much * MathF.PI / 180,
            man.Pitch * much * MathF.PI / 180,
            man.Roll * much * MathF.PI / 180);
        return Vector3.Transform(p - middle, turn) + middle;
    }
}
