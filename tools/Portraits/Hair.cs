/*
 * Grows brows, beard and scalp hair as lists of points, all collected in Strands. Each kind passes
 * Sow a chance function, which reads rest places, and an action that handles one root on the
 * finished head. Loose scalp hair is first gathered as roots, split into tufts and then walked
 * step by step, with Skull telling how far each point is from the head; ropes and braids have
 * their own routes. The head's places and normals must be complete before growing starts. One dice
 * feeds all steps in turn, so an added draw changes the hairs after it.
 */
namespace OrvoFootball.Tools.Portraits;

/// <summary>One hair, or a rope of hair.</summary>
/// <param name="Mass">Normal of the round mass of hair that this one is part of.</param>
/// <param name="Width">Width in points of the large picture.</param>
sealed record Strand(Vector3[] Points, Vector3 Mass, Vector3 Color, float Width = 1) {
    /// <summary>Color at the tip, if different.</summary>
    internal Vector3? End { get; init; }
    /// <summary>Share of the lamps' light that the hair reflects. Wiry hair reflects less.</summary>
    internal float Shine { get; init; } = 1;
    /// <summary>For a strand of a thick rope: the normal of the rope's surface at each point.</summary>
    internal Vector3[]? Masses { get; init; }
    /// <summary>Opacity: 1 hides all that is behind it.</summary>
    internal float Solid { get; init; } = 1;
}

/// <summary>Grows all hair of a man from the surface of his head.</summary>
sealed class Hair {
    static readonly Vector3 Middle = new(0, 3, -0.9f);
    /// <summary>The hairline: degrees from the front, and height.</summary>
    static readonly float[] Hairline = Numbers("""
        0 7.5 18 7.6 32 7.9 44 6.6 52 4.6 57 3.2 60 .5 63 -1.2 69 -1.4
        72 .6 78 2.4 90 2.6 100 1.2 108 -2 120 -4.6 150 -6 181 -6
        """);

    readonly Man man;
    readonly Net head;
    readonly Skull skull;
    readonly Dice dice;
    internal readonly List<Strand> Strands = [];

    Hair(Man man, Net head) {
        this.man = man;
        this.head = head;
        dice = man.Dice;
        skull = new(head, Middle);
    }

    internal static Hair Grow(Man man, Net head) {
        var hair = new Hair(man, head);
        hair.GrowBrows();
        hair.GrowBeard();
        if (man.Cut.Dense > 0) hair.GrowScalpHair();
        return hair;
    }

    /// <summary>Chance, from 0 to 1, that hair grows at a place of the head.</summary>
    internal static float Covers(Man man, Vector3 p) {
        // Angle around an upright axis at z = -1.5, the same for left and right: 0 in front, 180
        // at the back. The table's last entry is 181, so the search below ends. For 50 degrees it
        // stops at 52, t is 6 / 8, and the line lies at 6.6 - 0.75 * 2 = 5.1.
        float degrees = MathF.Atan2(MathF.Abs(p.X), p.Z + 1.5f) * 180 / MathF.PI;
        int i = 2;
        while (Hairline[i] < degrees) i += 2;
        float t = (degrees - Hairline[i - 2]) / (Hairline[i] - Hairline[i - 2]);
        float low = float.Lerp(Hairline[i - 1], Hairline[i + 1], t);
        // Noise frays the line, a positive Forehead lowers it in front, and Receding raises it,
        // most at the temples: with 1, by about 2.5 at 32 degrees but 1.5 in the middle.
        low += 0.3f * Grain(p * 1.7f) + 0.15f * Grain(p * 5) - man.Forehead * S(56, 40, degrees)
            + man.Receding * (1.5f * B((degrees - 32) / 17) + 1.5f * S(50, 20, degrees));
        float grows = S(low - 0.12f, low + 0.2f, p.Y);
        return man.IsBald ? grows * S(5.4f, 4.6f, p.Y) : grows;
    }

    /// <summary>Chance, from 0 to 1, that a beard grows at a place of the face.</summary>
    internal static float BeardAt(Man man, Vector3 p) {
        if (p.Z < -2.5f || p.Y > 0 || p.Y < -13.4f) return 0;
        float a = MathF.Abs(p.X);
        float rough = 0.22f * Grain(p * 2.2f);
        var lips = Face.Lips(man, p.X);
        float d = Face.FromLips(lips, p.Y);
        bool isFront = p.Z > 4;
        // Lips are bare. The beard begins right at their edges.
        float bare = 1;
        // Zero on the lips and 1 just outside: from 0.06 above the upper edge or 0.16 below the
        // lower one. It multiplies the final result, so that no beard shape can cover the lips.
        if (isFront && a <= man.MouthWide) {
            bare = d >= 0
                ? S(lips.Up - 0.08f, lips.Up + 0.06f, d)
                : S(-lips.Low, -lips.Low - 0.16f, d);
        }
        float mustache = 0;
        if (isFront && (d > 0 || a >= man.MouthWide)) {
            mustache = S(3.2f, 2.3f, a + rough) * S(lips.Up + 1.6f, lips.Up + 0.9f, d + 0.5f * rough)
                * (d > 0 ? 1 : S(0.9f, 0.2f, a - man.MouthWide + 1));
        }

        // The beard runs from the ear along the jaw, and to the corner of the mouth.
        float edge = -2 - 3 * S(0.6f, 4.8f, p.Z) - 1.9f * S(4.6f, 8.8f, p.Z) + man.BeardHigh;
        float under = -8.6f - 3.9f * Math.Clamp((p.Z + 1.5f) / 8, 0, 1);
        float jaw = S(edge + 0.35f, edge - 0.9f, p.Y + 1.5f * rough) * S(under - 0.4f, under + 1.1f, p.Y + rough)
            * S(-2.6f, -1.4f, p.Z + rough);
        // Lower down, the distance from the middle counts for more, so the chin narrows: at y =
        // -11.5 a place is treated as 0.7 farther out.
        float chin = isFront
            ? S(3.1f, 2.2f, a + rough + MathF.Max(0, -9.5f - p.Y) * 0.35f) * S(-12.9f, -11.8f, p.Y)
                * S(-6.7f, -7.2f, p.Y)
            : 0;
        // Mustache and beard meet around the corners of the mouth.
        if (isFront && man.Whiskers != Whiskers.Mustache)
            chin = MathF.Max(chin, S(1.15f, 0.5f, new Vector2((a + rough - 2.95f) / 0.62f, (p.Y + 7) / 1.2f).Length()));
        return bare * (man.Whiskers switch {
            Whiskers.Mustache => mustache,
            Whiskers.Chin => MathF.Max(mustache, chin),
            _ => MathF.Max(mustache, MathF.Max(jaw, chin)),
        });
    }

    /// <summary>Starts hairs all over the skin, as dense as asked.</summary>
    void Sow(float dense, Func<Vector3, float> covers, Action<Vector3, Vector3, Vector3> begin) {
        // Each cell lies between a point and its neighbors in the previous column and row, so both
        // counts start at 1. The chance is asked at the rest place, but the area is that of the
        // finished head, so hair stays equally dense where the face is stretched.
        for (int j = 1; j < head.High; j++) {
            for (int i = 1; i < head.Wide; i++) {
                int at = j * head.Wide + i;
                float here = covers(head.Rest[at]);
                if (here <= 0) continue;
                var place = head.Place[at];
                float area = Vector3.Cross(place - head.Place[at - 1], place - head.Place[at - head.Wide]).Length();
                float wanted = dense * area * here;
                // With 2.3 wanted, two hairs are certain and a third follows in 3 of 10 cases,
                // which keeps the average right even in cells that want far less than one.
                while (wanted > dice.Float(0, 1)) {
                    wanted--;
                    float u = dice.Float(0, 1);
                    float v = dice.Float(0, 1);
                    // The same u and v are used for all three arrays, so rest place, place and
                    // normal belong to one spot. Mixed normals get shorter, hence Unit.
                    Vector3 In(Vector3[] of) => Vector3.Lerp(
                        Vector3.Lerp(of[at - head.Wide - 1], of[at - head.Wide], u),
                        Vector3.Lerp(of[at - 1], of[at], u), v);
                    begin(In(head.Rest), In(head.Place), Unit(In(head.Normal)));
                }
            }
        }
    }

    void GrowBrows() {
        float Covers(Vector3 p) {
            float a = MathF.Abs(p.X);
            float t = (a - 1.35f) / 3.9f;
            float y = p.Y - man.EyeTilt * p.X;
            if (t is < 0 or > 1 || p.Z < 4) return 0;
            float middle = man.BrowHeight + man.BrowArch * MathF.Sin(MathF.PI * 0.5f * MathF.Min(1, t * 1.35f))
                - 0.75f * man.BrowArch * S(0.6f, 1, t);
            // Thins to 0.38 at the outer end. Adding 0.05 keeps it above 0 at the inner end, since
            // the next line divides by it.
            float half = man.BrowThick * S(0, 0.12f, t + 0.05f) * (1 - 0.62f * S(0.45f, 1, t));
            return S(1.2f, 0.45f, MathF.Abs(y - middle) / half);
        }
        Sow(200, Covers, (rest, place, normal) => {
            float side = MathF.Sign(rest.X);
            float t = (MathF.Abs(rest.X) - 1.35f) / 3.9f;
            // Hairs point mostly up at the inner end, (0.35, 0.75), and outward and slightly down
            // at the outer one, (1.35, -0.1), before the random part.
            var wanted = man.Direction(new(side * (0.35f + t), 0.75f - 0.85f * t + dice.Float(-0.25f, 0.25f), 0));
            var direction = Unit(Across(wanted, normal) + 0.22f * normal);
            float length = 0.42f * dice.Float(0.6f, 1.1f);
            Vector3[] points = [
                place + normal * 0.01f,
                place + direction * length * 0.5f + normal * 0.03f,
                place + direction * length,
            ];
            var color = man.HairAt(rest with { Y = 5 }, dice.Float(0, 1)) * dice.Float(0.75f, 1.3f);
            Strands.Add(new(points, normal, color) { Shine = 0.15f, Solid = 0.85f });
        });
    }

    void GrowBeard() {
        bool isShort = man.Whiskers is Whiskers.Shaven or Whiskers.Stubble;
        if (man.Whiskers == Whiskers.Shaven && (man.Shadow == 0 || dice.Float(0, 1) < 0.35f)) return;
        float dense = man.Whiskers switch {
            Whiskers.Shaven => 60,
            Whiskers.Stubble => 150,
            _ => 190,
        };
        float length = man.BeardLength;
        Sow(dense, p => BeardAt(man, p), (rest, place, normal) => {
            // A mustache hangs to the sides of the nose, the rest of a beard hangs down.
            bool isMustache = rest.Z > 5 && rest.Y > -6.6f;
            var down = man.Direction(isMustache
                ? new(MathF.Sign(rest.X) * (0.35f + 0.22f * MathF.Abs(rest.X)), -0.8f, 0)
                : new(rest.X * 0.05f, -1, 0.12f));
            float hanging = isShort ? 0.5f : 0.45f;
            float own = length * dice.Float(0.6f, 1.15f) * (isMustache ? 0.62f : 1)
                * (1 - 0.45f * S(-5, -2.6f, rest.Y));
            // A beard is short at its edges.
            if (!isShort) own *= 0.3f + 0.7f * BeardAt(man, rest);
            if (man.Whiskers == Whiskers.Long)
                own *= 0.45f + 0.55f * S(-7.5f, -10, rest.Y) * S(6, 2, MathF.Abs(rest.X));

            var color = man.HairAt(rest, dice.Float(0, 1)) * dice.Float(0.75f, 1.3f);
            var direction = Unit(Across(down, normal) + normal * hanging
                + new Vector3(dice.Float(-0.22f, 0.22f), dice.Float(-0.2f, 0.2f), 0));
            int steps = Math.Max(1, (int)MathF.Ceiling(own / 0.22f));
            var points = new Vector3[steps + 1];
            points[0] = place;
            float turn = dice.Float(0, 6.3f);
            float curl = man.IsCoiled ? 0.55f : 0.16f;
            for (int i = 1; i <= steps; i++) {
                // A coiled hair closes a circle in about 4 steps, other hair in 9. The curl moves
                // the points but not direction, so the hair winds without losing its course.
                turn += man.IsCoiled ? 1.6f : 0.7f;
                var aside = Vector3.Cross(direction, normal);
                points[i] = points[i - 1]
                    + (direction + curl * (MathF.Cos(turn) * aside + MathF.Sin(turn) * 0.6f * normal)) * (own / steps);
                direction = Unit(direction + 0.22f * down - 0.04f * normal);
            }
            Strands.Add(new(points, normal, 0.85f * color) { Shine = 0.35f, Solid = isShort ? 0.55f : 0.9f });
        });
    }

    // ---- on the head

    readonly record struct Root(Vector3 Rest, Vector3 Place, Vector3 Normal);

    /// <summary>
    /// Ropes and rows leave early with their own methods. For the other cuts, all roots are
    /// collected before any hair grows, because tufts are formed from the complete set.
    /// </summary>
    void GrowScalpHair() {
        switch (man.Cut.Run) {
            case Run.Ropes:
                GrowDreadlocks();
                return;
            case Run.Rows:
                GrowCornrows();
                return;
        }
        var cut = man.Cut;
        List<Root> roots = [];
        float CoversBare(Vector3 p) => IsUnderBand(p) || man.HasCap && p.Y > 3.2f ? 0 : Covers(man, p);
        Sow(cut.Dense * (cut.Top < 1 ? 1.5f : 1.25f), CoversBare, (rest, place, normal) => {
            // The back of the head is out of sight, but long hair falls from there.
            if (normal.Z > -0.55f || cut.Run == Run.Fall) roots.Add(new(rest, place, normal));
        });

        // Hairs of one tuft start close together.
        var tufts = roots.GroupBy(root => {
            var uneven = new Vector3(Grain(root.Rest * 1.3f), Grain(root.Rest * 1.3f + new Vector3(20)), 0);
            // Adding 50 keeps the values positive: a cast cuts toward 0, so with a tuft of 1, both
            // -0.5 and 0.5 would land in cell 0, while 49.5 and 50.5 stay apart. The noise bends
            // the borders, so tufts do not follow a straight grid.
            var cell = (root.Rest + new Vector3(50) + 0.35f * cut.Tuft * uneven) / cut.Tuft;
            return ((int)cell.X, (int)cell.Y, (int)cell.Z);
        });
        foreach (var tuft in tufts) {
            var lean = new Vector3(dice.Float(-1, 1), dice.Float(-1, 1), dice.Float(-1, 1)) * cut.Messy * 0.7f;
            float longer = dice.Float(0.85f, 1.15f);
            float light = dice.Float(0.85f, 1.15f);
            float sticky = cut.Run == Run.Fall ? 0.5f : 1;
            if (cut.Top < 1) sticky = 0.2f;
            float cling = dice.Float(0.45f, 0.85f) * sticky;
            float turn = dice.Float(0, 6.3f);
            Vector3[]? first = null;
            foreach (var root in tuft) {
                // The first hair is the guide: first is still null for it, so it is not pulled.
                // Grow may return fewer points than planned, which is why the loop stops at the
                // shorter of the two.
                var points = Grow(root, lean, longer, turn);
                // Hairs of a tuft end side by side, not in one point.
                for (int i = 1; i < points.Length && i < first?.Length; i++) {
                    float t = i / (float)(points.Length - 1);
                    points[i] = Vector3.Lerp(points[i], first[i] + 0.3f * (root.Place - first[0]), cling * t);
                }
                first ??= points;
                var color = man.HairAt(root.Rest, dice.Float(0, 1)) * dice.Float(0.75f, 1.3f) * light;
                Strands.Add(new(points, Unit(root.Place - man.Turned(Middle)), color));
            }
        }
        if (cut.Name == "knot") GrowKnot();
    }

    /// <summary>Whether he has a headband that covers this place.</summary>
    bool IsUnderBand(Vector3 p) => man.HasHeadband && p.Y - Clothes.HeadbandAt(p) is > -0.15f and < 2.25f;

    /// <summary>
    /// Walks from the root in equal steps. Each step chooses a direction, bends it by lean and
    /// curl, and then corrects the height above the skull. The rest place decides length and
    /// region, the moving point decides the course.
    /// </summary>
    Vector3[] Grow(in Root root, Vector3 lean, float longer, float turn) {
        var cut = man.Cut;
        var p = root.Rest;
        // Long hair grows on top only, unless it falls over the sides.
        float top = cut.Run is Run.Fall or Run.Out or Run.Back ? S(2.5f, 7, p.Y) : S(4.5f, 8.5f, p.Y);
        float fade = !man.HasFade || cut.Run == Run.Fall ? 1 : float.Lerp(0.1f, 1, S(-2.5f, 4.5f, p.Y));
        float length = float.Lerp(cut.Sides, cut.Top, top) * man.HairLength * longer * fade * dice.Float(0.85f, 1.1f);
        // Each hair draws its own height, from 0.3 of the full one up, so the hair fills a volume
        // instead of one shell.
        float high = float.Lerp(cut.SidesHigh, cut.TopHigh, top) * man.HairLength * fade * dice.Float(0.3f, 1);
        if (man.IsBald) {
            length = MathF.Min(length, 0.5f);
            high = MathF.Min(high, 0.2f);
        }
        // Some tufts stick out.
        high *= 1 + 2 * cut.Messy * (longer - 1);
        // Hair that is combed up stands highest in front.
        if (cut.Run == Run.Up) high *= 0.55f + 0.6f * S(-4, 7, p.Z);
        // Other hair is low at the hairline.
        if (cut.Run != Run.Up) high *= 0.45f + 0.55f * S(0, 1.2f, p.Y - 7.2f + 8 * S(6, 0, p.Z));

        float curl = cut.Curl * (cut.Run == Run.Out ? 1.5f : 1.2f);
        float step = cut.Curl > 0 ? 0.25f : 0.45f;
        // At least one step avoids a division by 0. The limit of 70 makes long hair coarser
        // instead of shorter: a curled hair of 26 would need 104 steps of 0.25 and gets 70 of
        // 0.37.
        int steps = Math.Clamp((int)MathF.Ceiling(length / step), 1, 70);
        step = length / steps;
        var points = new Vector3[steps + 1];
        points[0] = root.Place;
        Vector3 at = root.Place;
        Vector3 direction = Unit(DirectionAt(root, at) + lean + root.Normal * 0.6f);
        for (int i = 1; i <= steps; i++) {
            turn += 1.5f;
            var outward = skull.Outward(at);
            var wanted = cut.Run == Run.Out ? outward : Across(DirectionAt(root, at), outward);
            direction = Unit(direction * 0.45f + Unit(wanted + lean) * 0.75f);
            if (curl > 0) {
                Vector3 aside = Unit(Vector3.Cross(direction, outward));
                Vector3 up = Vector3.Cross(aside, direction);
                direction = Unit(direction + curl * 2.2f * (MathF.Cos(turn) * aside + MathF.Sin(turn) * up));
            }
            at += direction * step;

            // Hair from the top lies as flat over the sides as the hair that grows there.
            float most = cut.Run == Run.Fall
                ? high
                : MathF.Min(high, float.Lerp(cut.SidesHigh * 1.2f, cut.TopHigh * 1.25f, S(5, 12.5f, at.Y)));
            // The height grows over the first sixth of the hair, so it rises from the skin without
            // a jump. Hair that stands out is merely pushed away when it comes too close to the
            // skull.
            if (cut.Run != Run.Out)
                at = LiftOffSkull(at, most * S(0, 0.25f, i / (float)steps + 0.08f), cut.Run == Run.Fall);
            else if (skull.Height(at) < 0.05f)
                at += outward * 0.1f;

            // Falling hair ends where it would lie on the shoulders.
            var below = at - new Vector3(0, 1.5f * MathF.Abs(lean.X + lean.Z), 0);
            // OnCloth changes z just when a point has reached the shoulder, so a different z means
            // contact. The hair ends before this point. below hangs lower by the tuft's lean, so
            // tufts end at different heights.
            if (cut.Run == Run.Fall && OnCloth(below).Z != at.Z) return points[..i];
            points[i] = at;
        }
        return points;
    }

    /// <summary>
    /// Moves a hair's point most of the way to its height above the skull. Falling hair is only kept out of the skull.
    /// </summary>
    Vector3 LiftOffSkull(Vector3 at, float high, bool falls) {
        float now = skull.Height(at);
        // Falling hair passes over the ears and beside the neck.
        if (falls && at.Y < 4) {
            // The distance sets in gradually below y = 4 and starts from 1.1 beside the ears and
            // 0.5 beside the neck. The hair is pushed sideways by at most 0.4 a step and is not
            // pulled in, and from -12 down it hangs free.
            float least = (at.Y > -5 ? 1.1f + 0.7f * high : 0.5f + high) * S(5.5f, 0.5f, at.Y);
            if (now >= least || at.Y <= -12) return at;
            return at + skull.Outward(at) with { Y = 0 } * MathF.Min(0.4f, least - now);
        }
        // Closes 0.6 of the difference, in both directions: hair that is 1 too low is 0.4 too low
        // after this step, and hair that is too high sinks.
        return at + skull.Outward(at) * (0.6f * (high - now));
    }

    /// <summary>Hair that reaches the shoulders slides down over them.</summary>
    static Vector3 OnCloth(Vector3 at) {
        float side = MathF.Abs(at.X);
        float shoulder = -12.9f - 0.17f * MathF.Max(0, side - 7) + 0.9f * S(6, 13, side)
            - 0.18f * MathF.Max(0, at.Z - 1.5f) * S(13, 5, side)
            - 0.02f * at.Z * at.Z;
        // Places within 5 of the middle or above the shoulder stay as they are. Others rest 0.05
        // above it and move 0.28 forward, or backward from z = -2 on, so repeated calls let hair
        // slide.
        if (side < 5 || at.Y > shoulder) return at;
        return at with { Y = shoulder + 0.05f, Z = at.Z + 0.28f * (at.Z > -2 ? 1 : -1) };
    }

    /// <summary>Direction of the hair at a place.</summary>
    Vector3 DirectionAt(in Root root, Vector3 at) {
        Vector3 crown = man.Turned(new(0.8f, 10.2f, -6));
        Vector3 p = root.Rest;
        float front = S(2, 8, p.Z) * S(3, 7, p.Y);
        // The rest place fixes a hair's side and region, while the current point picks the phase:
        // falling hair goes sideways above y = 6, then back past the temples, then down, so the
        // order of these cases matters. The 0.05 gives hair at x = 0 a side.
        return man.Cut.Run switch {
            Run.Crown => Unit(at - crown),
            Run.Sweep => Unit(Unit(at - crown) + front * man.Direction(new(1.5f, 0.15f, -0.35f))),
            Run.Part when p.X > 3 => man.Direction(new(0.9f, -0.45f, -0.3f)),
            Run.Part => Unit(man.Direction(new(-1, -0.1f - 0.12f * MathF.Max(0, 3 - at.X), 0.1f))),
            Run.Up => Unit(man.Direction(new(0, 0.9f * front, -1)) + (p.Y < 5 ? new Vector3(0, -0.6f, 0) : default)),
            Run.Back => Unit(man.Direction(new(0, man.Cut.Name == "knot" ? S(6, 0, p.Y) * 0.9f : -0.15f, -1))),
            // Falling hair is parted in the middle, and passes the temples before it falls.
            Run.Fall when at.Y > 6 => man.Direction(new(MathF.Sign(p.X + 0.05f), -0.3f, -0.25f)),
            Run.Fall when MathF.Abs(at.X) < 7.6f && at.Z > 0.5f =>
                man.Direction(new(MathF.Sign(p.X + 0.05f), -0.25f, -0.9f)),
            Run.Fall => new(0.06f * MathF.Sign(p.X), -1, 0),
            _ => root.Normal,
        };
    }

    void GrowKnot() {
        var middle = man.Turned(new(0, 11.6f, -3.6f));
        for (int i = 0; i < 2600; i++) {
            // Three draws from the bell curve make all pole directions equally likely. Each hair
            // is an arc around its pole, 8 steps of 0.16 or about 73 degrees, and the whole ball
            // is squeezed to 0.85 in height.
            Vector3 pole = Unit(new(dice.N(0, 1), dice.N(0, 1), dice.N(0, 1)));
            Vector3 side = Unit(Vector3.Cross(pole, new(0.3f, 0.8f, 0.2f)));
            Vector3 up = Vector3.Cross(side, pole);
            float radius = 1.75f * dice.Float(0.85f, 1.02f);
            float from = dice.Float(0, 6.3f);
            var points = new Vector3[9];
            for (int k = 0; k < 9; k++) {
                float angle = from + k * 0.16f;
                points[k] = middle
                    + radius * (MathF.Cos(angle) * side + MathF.Sin(angle) * up) * new Vector3(1, 0.85f, 1);
            }
            var color = man.HairAt(new(0, 11, -3), dice.Float(0, 1)) * dice.Float(0.75f, 1.3f);
            Strands.Add(new(points, Unit(points[4] - middle), color));
        }
    }

    /// <summary>Dreadlocks: twisted ropes that part over the forehead and fall.</summary>
    void GrowDreadlocks() {
        var cut = man.Cut;
        // Short hairs cover the skin between the ropes.
        Sow(80, p => IsUnderBand(p) ? 0 : Covers(man, p), (rest, place, normal) => {
            var aside = Across(man.Direction(new(MathF.Sign(rest.X), 0.1f, -0.3f)), normal);
            var direction = Unit(aside + new Vector3(dice.Float(-0.4f, 0.4f), dice.Float(-0.4f, 0.4f), 0));
            Vector3[] points = [
                place + 0.02f * normal,
                place + 0.3f * direction + 0.12f * normal,
                place + 0.6f * direction + 0.1f * normal,
            ];
            Strands.Add(new(points, normal, man.HairAt(rest, 0.5f) * dice.Float(0.6f, 1.2f)) { Shine = 0.3f });
        });

        List<Root> roots = [];
        // A squared distance, as it is compared with DistanceSquared: for a tuft of 1.1 it is
        // 0.73, so roots stand at least 0.85 apart.
        float leastApart = 0.6f * cut.Tuft * cut.Tuft;
        float HasRope(Vector3 p) => Covers(man, p) > 0.6f && !IsUnderBand(p) ? 1 : 0;
        // Offers more places than can fit and keeps each that is far enough from those already
        // taken.
        Sow(3.2f / cut.Tuft / cut.Tuft, HasRope, (rest, place, normal) => {
            if (roots.TrueForAll(root => Vector3.DistanceSquared(root.Place, place) > leastApart))
                roots.Add(new(rest, place, normal));
        });
        foreach (var root in roots) {
            float top = S(2.5f, 7, root.Rest.Y);
            float length = float.Lerp(cut.Sides, cut.Top, top) * man.HairLength * dice.Float(0.85f, 1.1f);
            float radius = dice.Float(0.3f, 0.42f);
            GrowTwist(FindAxis(root, length, radius), radius, root.Rest, 46);
        }
    }

    /// <summary>Points along the middle of a rope. It first goes up and to the side, then straight down.</summary>
    Vector3[] FindAxis(in Root root, float length, float radius) {
        int steps = Math.Max(4, (int)(length / 0.3f));
        var axis = new Vector3[steps + 1];
        axis[0] = root.Place;
        float side = MathF.Sign(root.Rest.X + dice.Float(-0.6f, 0.6f));
        float wild = dice.Float(-0.3f, 0.3f);
        float high = radius + man.Cut.TopHigh * dice.Float(0.05f, 0.8f);
        Vector3 at = root.Place;
        Vector3 direction = root.Normal;
        for (int i = 1; i <= steps; i++) {
            var fall = at.Y > 5.5f
                ? man.Direction(new(side * (1.1f + wild), -0.25f, root.Rest.Z < 2 ? -0.5f : 0.12f + wild))
                : new Vector3(0.05f * side, -1, 0.03f * wild);
            var uneven = new Vector3(dice.Float(-0.1f, 0.1f), 0, dice.Float(-0.1f, 0.1f));
            direction = Unit(direction * 0.55f + fall * 0.5f + uneven);
            at += direction * (length / steps);

            float now = skull.Height(at);
            float least = at.Y > 0 ? high : radius;
            // Above y = 3 a rope is held at its height, pulled in as well as pushed out; lower
            // down it is merely kept from sinking in. Below 0 the push has no upward part, and
            // from -12 down the skull no longer counts.
            if (at.Y > -12 && (now < least || at.Y > 3)) {
                var sideways = at.Y < 0 ? new Vector3(1, 0, 1) : Vector3.One;
                at += skull.Outward(at) * (0.6f * (least - now)) * sideways;
            }
            if (man.Cut.Name == "locs") at = OnCloth(at);
            axis[i] = at;
        }
        return axis;
    }

    /// <summary>
    /// Lays each hair as a screw line around the axis, with two points per axis piece. All hairs
    /// turn at the same rate and keep their angles to each other, so the two thick strands wind as
    /// a whole.
    /// </summary>
    void GrowTwist(Vector3[] axis, float radius, Vector3 rest, int hairs) {
        var light = dice.Float(0.85f, 1.15f);
        for (int hair = 0; hair < hairs; hair++) {
            float angle = 2 * MathF.PI * hair / hairs;
            int fine = (axis.Length - 1) * 2;
            Vector3[] points = new Vector3[fine + 1];
            Vector3[] masses = new Vector3[fine + 1];
            for (int i = 0; i <= fine; i++) {
                int low = Math.Min(i / 2, axis.Length - 2);
                Vector3 at = Vector3.Lerp(axis[low], axis[low + 1], i / 2f - low);
                Vector3 along = Unit(axis[low + 1] - axis[low]);
                Vector3 side = Unit(Vector3.Cross(along, new(0.31f, 0.2f, 0.93f)));
                Vector3 up = Vector3.Cross(side, along);
                float t = i / (float)fine;
                float turn = angle + i * 0.5f;
                // Thin at the root, full along most of the length, and about a tenth at the tip.
                // The last factor makes the cross-section oval, 1.12 by 0.88, which forms the two
                // strands.
                float size = radius * S(0, 0.06f, t + 0.02f) * S(1.04f, 0.85f, t) * (1 + 0.12f * MathF.Cos(2 * angle));
                var off = MathF.Cos(turn) * side + MathF.Sin(turn) * up;
                points[i] = at + off * size;
                masses[i] = Unit(off + 0.5f * skull.Outward(at));
            }
            // Two thick strands wind around each other, with a dark line between them.
            var color = man.HairAt(rest, dice.Float(0, 1)) * dice.Float(0.8f, 1.25f) * light
                * (0.55f + 0.6f * MathF.Abs(MathF.Cos(angle)));
            Strands.Add(new(points, masses[fine / 2], color, 2) {
                Masses = masses,
                Shine = 0.4f,
                End = man.HasLightEnds ? new(0.13f, 0.07f, 0.03f) : null
            });
        }
    }

    /// <summary>Cornrows: braids that lie on the head from front to back, with bare skin between them.</summary>
    void GrowCornrows() {
        // Rows are 15 degrees apart around a line from front to back at y = 1. across counts rows:
        // 34.5 degrees gives 2.3, which is 0.3 from row 2 and inside the braid; 36 degrees gives
        // 2.4, bare skin.
        const float rowAngle = 15 * MathF.PI / 180;
        Sow(man.Cut.Dense, p => {
            float across = MathF.Atan2(p.X, p.Y - 1) / rowAngle;
            float off = MathF.Abs(across - MathF.Round(across));
            return Covers(man, p) > 0.5f && off < 0.36f && !IsUnderBand(p) ? 1 : 0;
        }, (rest, place, normal) => {
            float across = MathF.Atan2(rest.X, rest.Y - 1) / rowAngle;
            float off = (across - MathF.Round(across)) / 0.36f;
            // A half circle over the braid's width, 0.34 high in the middle. Interpolated places
            // can slip just past the edge, where off exceeds 1, so 0.05 keeps the root real.
            float round = 0.34f * MathF.Sqrt(MathF.Max(0.05f, 1 - off * off));
            float beat = 0.1f * MathF.Abs(MathF.Sin(rest.Z * 3.4f + MathF.Abs(off)));
            // Each strand slants toward the middle of its braid.
            var direction = Unit(Across(man.Direction(new(-MathF.Sign(off) * 0.8f, 0.1f, -1)), normal));
            var from = place + normal * (round - beat);
            Vector3[] points = [
                from,
                from + direction * 0.25f + normal * 0.02f,
                from + direction * 0.5f - normal * 0.02f,
            ];
            var mass = Unit(normal + 0.9f * off * Unit(Across(man.Direction(Vector3.UnitX), normal)));
            Strands.Add(new(points, mass, man.HairAt(rest, 0.5f) * dice.Float(0.7f, 1.3f) * (1 - 3 * beat)));
        });
    }

    /// <summary>Distance from the middle of the finished head to its surface, in all directions.</summary>
    sealed class Skull {
        /// <summary>
        /// Cells of 4 degrees: 90 around and 46 from top to bottom, both poles included. A reach of
        /// 0 means that no point was found there.
        /// </summary>
        const int Step = 4, Wide = 360 / Step, High = 180 / Step + 1;
        readonly float[] reach = new float[Wide * High];
        readonly Vector3 middle;

        internal Skull(Net head, Vector3 middle) {
            this.middle = middle;
            for (int i = 0; i < head.Count; i++) {
                var p = head.Place[i] - middle;
                var (x, y) = Cell(p);
                // Rounds to the nearest cell; the remainder sends 89.6, which rounds to 90, back
                // to 0. The farthest point in a cell wins, so hair is measured from the outermost
                // surface.
                int at = (int)(y + 0.5f) * Wide + (int)(x + 0.5f) % Wide;
                reach[at] = MathF.Max(reach[at], p.Length());
            }
            // Runs before any height is asked for, as an empty cell would pull the surface to the
            // middle. Each pass spreads at least one cell into a gap.
            for (int pass = 0; pass < 6; pass++) FillGaps();
        }

        /// <summary>Gives each direction without a point the reach of its farthest neighbor.</summary>
        void FillGaps() {
            for (int y = 0; y < High; y++) {
                for (int x = 0; x < Wide; x++) {
                    if (reach[y * Wide + x] != 0) continue;
                    float right = reach[y * Wide + (x + 1) % Wide];
                    float left = reach[y * Wide + (x + Wide - 1) % Wide];
                    float below = reach[Math.Min(High - 1, y + 1) * Wide + x];
                    float above = reach[Math.Max(0, y - 1) * Wide + x];
                    reach[y * Wide + x] = MathF.Max(MathF.Max(right, left), MathF.Max(below, above));
                }
            }
        }

        /// <summary>
        /// Angles in cells: around from the front toward positive x, down from straight up. The
        /// limits keep Acos from NaN when rounding gives slightly over 1, and the middle itself
        /// from a division by 0.
        /// </summary>
        static (float X, float Y) Cell(Vector3 p) {
            float around = MathF.Atan2(p.X, p.Z) * 180 / MathF.PI;
            if (around < 0) around += 360;
            float down = MathF.Acos(Math.Clamp(p.Y / MathF.Max(1e-5f, p.Length()), -1, 1)) * 180 / MathF.PI;
            return (around / Step, down / Step);
        }

        /// <summary>
        /// Distance from the surface along the ray from the middle, below 0 inside the head; it is
        /// not the shortest way to the skin. It mixes the four nearest directions. low stops one
        /// row early so that low + 1 exists, and v then reaches 1.
        /// </summary>
        internal float Height(Vector3 at) {
            var p = at - middle;
            var (x, y) = Cell(p);
            int left = (int)x % Wide;
            int low = Math.Min((int)y, High - 2);
            int right = (left + 1) % Wide;
            float u = x - (int)x;
            float v = Math.Clamp(y - low, 0, 1);
            float surface = float.Lerp(
                float.Lerp(reach[low * Wide + left], reach[low * Wide + right], u),
                float.Lerp(reach[(low + 1) * Wide + left], reach[(low + 1) * Wide + right], u), v);
            return p.Length() - surface;
        }

        internal Vector3 Outward(Vector3 at) => Unit(at - middle);
    }
}
