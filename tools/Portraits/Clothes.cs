/*
 * Builds the surfaces of a man's clothes as grids of points, each with a gray value where the
 * cloth needs one. Of chooses the parts from the man's settings. The body follows the table of
 * loops, the collar joins those loops to the measured neck, and headband and cap are raised copies
 * of the head's grid. Visor and glasses come from formulas and turn with the man's head. The head
 * must have its final places and normals before the parts are enumerated, since they are read from
 * it then.
 */
namespace OrvoFootball.Tools.Portraits;

/// <summary>The man's clothes. All cloth is gray: the game gives it the colors of his team.</summary>
static class Clothes {
    /// <summary>
    /// Seven loops around the body, from the neck at row 0 down to row 6. Net.Around takes
    /// fractional rows, so the grids can be finer than this table.
    /// </summary>
    static readonly float[][] Loops = [.. Parts("""
        -15.2 5.2 6.6 -12.8 -2.2 -11 -8.8 | -16 6.4 8.8 -13.4 -2.4 -12 -10 | -17.5 7.8 12.5 -14.2 -2.6 -13.4 -11.3
        -19.5 9.1 16.5 -15.4 -2.8 -15.3 -12.2 | -22.5 10.4 20 -18.2 -3 -18.5 -12.8 | -26.5 11.4 21.5 -23.5 -3 -24 -13
        -33 11.8 21.8 -33 -3 -33 -13
        """).Select(Numbers)];

    /// <summary>
    /// A jersey gets no collar, because Body shapes and shades its neckline itself.
    /// </summary>
    internal static IEnumerable<Net> Of(Man man, Net head) {
        yield return Body(man);
        if (man.Coat != Coat.Jersey) yield return Collar(man, head);
        if (man.HasHeadband) {
            yield return WrapHead(head, 0.4f, p => {
                float low = HeadbandAt(p);
                return (S(low - 0.12f, low + 0.12f, p.Y) * S(low + 2.22f, low + 1.98f, p.Y), 0.5f);
            });
        }
        // The cap is raised 0.55 and the headband 0.4, so the cap lies on top where a man wears
        // both.
        if (man.HasCap) {
            yield return WrapHead(head, 0.55f, p => {
                float low = 4.9f + (1.6f - 4.9f) * S(8, -9, p.Z);
                // Seams that run up to the button.
                float seam = B(MathF.Sin(3 * MathF.Atan2(p.X, p.Z + 1.5f)) / 0.05f) * S(low + 0.4f, low + 0.8f, p.Y);
                // The sine is zero at six angles, 60 degrees apart, around a vertical line at z
                // -1.5. A seam value of 1 darkens the gray from 0.42 to 0.315.
                return (S(low - 0.1f, low + 0.15f, p.Y), 0.42f * (1 - 0.25f * seam));
            });
            yield return Shield(man);
        }
        if (!man.HasGlasses) yield break;
        foreach (var part in Glasses(man)) yield return part;
    }

    /// <summary>Height of a headband's lower edge at a place on the head.</summary>
    internal static float HeadbandAt(Vector3 p) => 4.7f + (0.5f - 4.7f) * S(8, -9, p.Z);

    static Net Body(Man man) {
        const int wide = 321, high = 181;
        var net = new Net(Stuff.Cloth, wide, high, isClosed: true) { Bright = new float[wide * high] };
        bool isJersey = man.Coat == Coat.Jersey;
        for (int j = 0; j < high; j++) {
            for (int i = 0; i < wide; i++) {
                // Grid row 0 is the lowest loop and the last one is the neck. The power crowds
                // rows toward the neck, where the detail is: the middle row, j = 90, is already at
                // 2.35 instead of 3.
                float row = 6f * MathF.Pow(1 - j / (high - 1f), 1.35f);
                float turn = Net.Turn(i, wide);
                var p = Net.Around(Loops, row, turn);
                float a = MathF.Abs(p.X);
                float near = S(2.4f, 0, row);
                float front = MathF.Max(0, MathF.Cos(turn));
                float aside = MathF.Abs(MathF.Sin(turn));
                // Depth of the neckline's dip. A jersey's falls in a straight line from 2.1 at the
                // front to 0 where aside reaches 0.75, about 49 degrees to each side, which makes
                // a V.
                float neck = isJersey ? 2.1f * MathF.Max(0, 1 - aside / 0.75f) : 1.1f * S(0.5f, 0, aside);
                // aside is small at the back too, so without this the neckline would dip there as
                // well.
                if (front == 0) neck = 0;
                p.Y -= neck * near;
                p.Z += neck * near * 0.35f;
                if (isJersey) p.Y += 1.4f * S(6, 13, a) * S(24, 15, a);
                // The man's number shifts the place where the grain is read, so that folds differ
                // between men but stay the same for one man.
                float crease = 0.16f * Grain(new(p.X * 0.22f + 3, p.Y * 0.30f + 0.12f * a, p.Z * 0.22f + man.Id * 9))
                    * S(0.4f, 2, row);
                float band = isJersey ? S(0.72f, 0.62f, row) : 0;
                int at = j * wide + i;
                net.Rest[at] = p + Unit(new(p.X, 3, p.Z)) * (crease + 0.28f * band);
                net.Place[at] = net.Rest[at];

                float bright = 0.3f;
                if (isJersey) {
                    // The line between the two grays slants outward as it goes down: it is 9.6
                    // from the middle at height -14.6 and 15.81 at -20. over is positive on the
                    // arm's side of it.
                    float yoke = 9.6f - 1.15f * (p.Y + 14.6f);
                    float over = a - yoke;
                    bright = float.Lerp(float.Lerp(0.3f, 0.15f, S(-0.1f, 0.1f, over)), 0.5f, B(over / 0.22f));
                    // The neck band comes last, so that its gray covers the slanted line where
                    // they meet.
                    bright = float.Lerp(bright, 0.46f, band);
                } else if (man.Coat == Coat.Jacket && front > 0) {
                    // X is 0 in the middle of the back as well, so the test of front keeps this
                    // line on the chest.
                    bright *= 1 - 0.75f * B(p.X / 0.14f);
                }
                net.Bright[at] = bright;
            }
        }
        net.FindNormals();
        return net;
    }

    /// <summary>Distance from the middle of the neck to its skin, all around, where the collar sits.</summary>
    static float[] Neck(Net head) {
        // Each of the 72 parts covers 5 degrees, with part 0 starting at the front. It keeps its
        // farthest skin point, so the collar clears the skin; a part without any point stays 0.
        float[] reach = new float[72];
        for (int i = 0; i < head.Count; i++) {
            var p = head.Place[i] - NeckMiddle;
            float turn = MathF.Atan2(p.X, p.Z);
            // Only skin from 0 to 1.6 above the collar's base counts. Chin and jaw would otherwise
            // push the collar outward.
            if (MathF.Abs(head.Place[i].Y - Net.Around(Loops, 0.12f, turn).Y - 0.8f) > 0.8f) continue;
            ref float here = ref reach[(int)((turn / (2 * MathF.PI) + 1) * 72) % 72];
            here = MathF.Max(here, new Vector2(p.X, p.Z).Length());
        }
        return reach;
    }

    static readonly Vector3 NeckMiddle = new(0, 0, -2);

    /// <summary>A collar, standing or folded down.</summary>
    static Net Collar(Man man, Net head) {
        const int wide = 241, high = 61;
        bool isFolded = man.Coat == Coat.Shirt;
        var net = new Net(Stuff.Cloth, wide, high) { Bright = new float[wide * high] };
        float[] neck = Neck(head);
        for (int j = 0; j < high; j++) {
            for (int i = 0; i < wide; i++) {
                // The collar runs around the neck from one side of the front opening to the other. It widens upward.
                float t = j / (high - 1f);
                float part = i / (wide - 1f);
                // Half the angle of the front opening. A standing collar opens from 0.015 at the
                // bottom to 0.215 at the top, about 12 degrees to each side.
                float open = isFolded ? 0.05f + 0.12f * S(0, 0.35f, t) : 0.015f + 0.2f * t * t;
                float turn = open + (2 * MathF.PI - 2 * open) * part;
                float front = MathF.Max(0, MathF.Cos(turn));
                float near = S(0.55f, 1, front);
                var low = Net.Around(Loops, 0.12f, turn);
                low.Y -= 1.1f * near;
                // A measured part stands for its middle, hence the shift by half a part. Straight
                // ahead gives 71.5, an equal blend of parts 71 and 0, so the collar has no steps.
                float bin = (turn / (2 * MathF.PI) * 72 + 71.5f) % 72;
                float around = float.Lerp(neck[(int)bin % 72], neck[((int)bin + 1) % 72], bin - (int)bin);
                var outward = Unit(new(low.X, 0, low.Z - NeckMiddle.Z));
                var close = NeckMiddle with { Y = low.Y } + outward * (around + 0.3f);

                Vector3 p;
                if (isFolded) {
                    // The cloth goes up inside, over the edge and down outside. It is longest at the collar's points.
                    float rise = 2.1f * (1 - 0.3f * near);
                    // Where near is 0 the outer edge ends 0.8 below the base (2.1 - 2.9). Where
                    // near is 1 it ends 2.73 below (1.47 - 4.2), which forms the points.
                    float fall = 2.9f + 1.3f * near;
                    float over = MathF.Max(0, (t - 0.35f) / 0.65f);
                    p = close + new Vector3(0, t < 0.35f ? rise * t / 0.35f : rise - fall * over, 0)
                        + outward * (0.3f * S(0.3f, 0.42f, t) + (1.5f + 0.7f * near) * over * (0.55f + 0.45f * over));
                    p.X += MathF.Sign(low.X) * near * 0.8f * over;
                } else {
                    // Leads from the body's loop at the bottom to just outside the neck. The sine
                    // is 0 at both edges, so the bulge leaves them in place.
                    p = Vector3.Lerp(low + 0.35f * outward, close + 0.25f * outward, S(0, 0.6f, t))
                        + new Vector3(0, 3.1f * (1 - 0.25f * near) * t, 0)
                        + outward * (0.25f * MathF.Sin(MathF.PI * t));
                }
                int at = j * wide + i;
                net.Rest[at] = p;
                net.Place[at] = p;
                // A seam along the edge.
                float seam = isFolded
                    ? 1.1f * (1 - 0.25f * B((t - 0.93f) / 0.012f))
                    : 1 - 0.25f * B((t - 0.12f) / 0.02f);
                net.Bright[at] = 0.3f * seam;
            }
        }
        net.FindNormals();
        // A folded collar's rows run down outside, so its normals point inward.
        if (isFolded) net.TurnNormals();
        return net;
    }

    /// <summary>A copy of the head's surface, raised where cloth covers it.</summary>
    static Net WrapHead(Net head, float high, Func<Vector3, (float Cover, float Bright)> cloth) {
        // The grid has the head's size, so each point pairs with the head's point of the same
        // index.
        var net = new Net(Stuff.Band, head.Wide, head.High, isClosed: true) { Bright = new float[head.Count] };
        for (int i = 0; i < head.Count; i++) {
            // Cover is judged on the head at rest, so cloth keeps its place on the skin when the
            // head is posed.
            var (cover, bright) = cloth(head.Rest[i]);
            net.Rest[i] = head.Rest[i];
            // Where there is no cloth, the copy hides under the skin.
            net.Place[i] = head.Place[i] + head.Normal[i] * (cover > 0.02f ? high * MathF.Sqrt(cover) : -0.4f);
            net.Bright[i] = bright;
        }
        net.FindNormals();
        return net;
    }

    static Net Shield(Man man) {
        const int wide = 101, high = 41;
        var net = new Net(Stuff.Cloth, wide, high) { Bright = new float[wide * high] };
        for (int j = 0; j < high; j++) {
            for (int i = 0; i < wide; i++) {
                // The visor starts at the cap's edge and is longest in the middle. Its sides bend down.
                float side = 2f * i / (wide - 1) - 1;
                // Row 0 is the visor's outer edge and the last row is its root at the cap.
                float t = 1 - j / (high - 1f);
                // The sine sets columns closer together toward the sides, where the outline curves
                // most: side 0.5 is already at x 3.94 of 6.5.
                float x = 6.5f * MathF.Sin(side * 1.2f) / MathF.Sin(1.2f);
                float root = 9.9f - 0.094f * x * x;
                float reach = 6.3f * MathF.Pow(MathF.Max(0, 1 - side * side), 0.45f);
                float y = 5.6f - 0.012f * x * x - (0.9f * t + 1.2f * t * t) * (0.35f + 0.65f * reach / 6.3f)
                    - 0.03f * x * x * t * reach / 6.3f;
                int at = j * wide + i;
                net.Rest[at] = man.Turned(new Vector3(x * (1 + 0.05f * t * (1 - side * side)), y, root + reach * t));
                net.Place[at] = net.Rest[at];
                net.Bright[at] = 0.15f;
            }
        }
        net.FindNormals();
        return net;
    }

    static IEnumerable<Net> Glasses(Man man) {
        foreach (int side in (int[])[-1, 1]) {
            float apart = 3.2f + 0.2f * man["eyesApart"];
            yield return Wire(man, 64, t => {
                float angle = 2 * MathF.PI * t;
                float sin = MathF.Sin(angle);
                float cos = MathF.Cos(angle);
                // Stretches the circle until the cubes of both coordinates add up to 1, which
                // gives a rounded rectangle. At 45 degrees each coordinate is 0.79 instead of
                // 0.71.
                float k = MathF.Pow(MathF.Pow(MathF.Abs(sin), 3) + MathF.Pow(MathF.Abs(cos), 3), -1 / 3f);
                // The rim bends back toward the temple. Its outer edge is at z 10.3, where the
                // side piece below starts.
                return new(side * apart + 2.45f * k * cos, -0.35f + 1.7f * k * sin,
                    10.9f - 0.05f * MathF.Pow(2.45f * k * cos * side + 1, 2));
            });
            yield return Wire(man, 24,
                t => new(side * float.Lerp(apart + 2.45f, 7.5f, t), 0.3f, float.Lerp(10.3f, 0.8f, t)));
        }
        // The bridge has a fixed width. The rims' inner edges are at 0.75 when eyesApart is 0, so
        // its ends at 0.8 reach them.
        yield return Wire(man, 16,
            t => new(float.Lerp(-0.8f, 0.8f, t), 0.15f + 0.35f * MathF.Sin(MathF.PI * t), 11.1f));
    }

    /// <summary>A thin wire along a path, which goes from 0 to 1.</summary>
    static Net Wire(Man man, int parts, Func<float, Vector3> path) {
        // The ninth point repeats the first to close the tube, so it has eight sides.
        const int around = 9;
        var net = new Net(Stuff.Rim, around, parts + 1, isClosed: true);
        for (int j = 0; j <= parts; j++) {
            Vector3 at = path(j / (float)parts);
            // The direction is taken half a part to either side, so path is also called slightly
            // below 0 and above 1 and must give sensible points there.
            Vector3 along = Unit(path((j + 0.5f) / parts) - path((j - 0.5f) / parts));
            // The fixed vector only picks a direction across the wire. A path must not run
            // parallel to it, or the cross product has no length.
            Vector3 side = Unit(Vector3.Cross(along, new(0.1f, 0.2f, 1)));
            Vector3 up = Vector3.Cross(side, along);
            for (int i = 0; i < around; i++) {
                float angle = 2 * MathF.PI * i / (around - 1);
                var p = at + 0.11f * (MathF.Cos(angle) * side + MathF.Sin(angle) * up);
                net.Rest[j * around + i] = p;
                net.Place[j * around + i] = man.Turned(p);
            }
        }
        net.FindNormals();
        return net;
    }
}
