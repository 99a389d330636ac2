using System.Runtime.CompilerServices;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>How somebody in the stands is held. The last three are for those who cheer.</summary>
enum Stance { Sits, Leans, Stands, Claps, Points, Cheers }

/// <summary>What somebody in the stands wears, in linear colors.</summary>
readonly record struct Clothes(Vector3 Shirt, Vector3 Trousers, Vector3 Skin, Vector3 Cap, Vector3 Print, int Number) {
    /// <summary>Whether the print is stripes from top to bottom, as officials wear them.</summary>
    internal bool IsStriped { get; init; }
}

/// <summary>The size of a painted spectator in pixels, and how many of them are a yard across and up.</summary>
readonly record struct PersonSize(int Wide, int High, float Across, float Up) {
    /// <summary>For the pictures that lie on the slope of a stand: rows are seen from far below, so all are drawn taller than they are.</summary>
    internal static readonly PersonSize OnSlope = new(30, 76, 20.5f, 29);
    /// <summary>For the first rows, where each has a card of his own.</summary>
    internal static readonly PersonSize OnCard = new(72, 120, 48, 48);
}

/// <summary>Somebody in the stands, painted from round limbs, with light from above.</summary>
sealed class Spectator {
    const int Samples = 3;

    /// <summary>A limb from one end to the other, in yards: x to the viewer's right, y up, z towards him.</summary>
    readonly record struct Limb(Vector3 From, Vector3 To, float Thick, float ThickTo, Vector3 Color, bool IsTrunk = false, bool IsFace = false) {
        internal bool IsNear(Vector2 at) {
            float reach = MathF.Max(Thick, ThickTo) + 0.04f;
            return at.X > MathF.Min(From.X, To.X) - reach && at.X < MathF.Max(From.X, To.X) + reach && at.Y > MathF.Min(From.Y, To.Y) - reach
                && at.Y < MathF.Max(From.Y, To.Y) + reach;
        }
    }

    /// <summary>Linear colors; the fourth number is the cover. Row 0 is at the feet.</summary>
    internal Vector4[] Pixels { get; }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal Spectator(in Clothes worn, Stance stance, PersonSize size, float turn = 0) {
        var limbs = Limbs(worn, stance);
        if (turn != 0) for (int i = 0; i < limbs.Length; i++) limbs[i] = Turned(limbs[i], turn, worn);
        Pixels = new Vector4[size.Wide * size.High];
        Span<int> near = stackalloc int[limbs.Length];
        for (int y = 0; y < size.High; y++)
            for (int x = 0; x < size.Wide; x++) {
                // Most limbs are nowhere near a pixel.
                var middle = new Vector2((x + 0.5f - size.Wide / 2f) / size.Across, (y + 0.5f) / size.Up);
                int count = 0;
                for (int i = 0; i < limbs.Length; i++) if (limbs[i].IsNear(middle)) near[count++] = i;
                if (count == 0) continue;
                var sum = Vector4.Zero;
                for (int i = 0; i < Samples * Samples; i++) {
                    var at = new Vector2((x + (i % Samples + 0.5f) / Samples - size.Wide / 2f) / size.Across, (y + (i / Samples + 0.5f) / Samples) / size.Up);
                    sum += See(limbs, near[..count], at, worn);
                }
                Pixels[y * size.Wide + x] = sum / (Samples * Samples);
            }
    }

    /// <summary>Seen from the side nobody has a face or a number on his chest, and from behind there is hair.</summary>
    static Limb Turned(Limb limb, float turn, in Clothes worn) {
        var around = Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn);
        float ahead = MathF.Cos(turn);
        return limb with {
            From = Vector3.Transform(limb.From, around),
            To = Vector3.Transform(limb.To, around),
            Color = limb.IsFace && ahead < -0.1f ? worn.Cap : limb.Color,
            IsFace = limb.IsFace && ahead > 0.8f,
            IsTrunk = limb.IsTrunk && MathF.Abs(ahead) > 0.6f,
        };
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Vector4 See(Limb[] limbs, ReadOnlySpan<int> near, Vector2 at, in Clothes worn) {
        float nearest = float.MinValue;
        var seen = Vector4.Zero;
        foreach (int i in near) {
            ref var limb = ref limbs[i];
            Vector2 a = new(limb.From.X, limb.From.Y), way = new Vector2(limb.To.X, limb.To.Y) - a;
            float t = Math.Clamp(Vector2.Dot(at - a, way) / MathF.Max(way.LengthSquared(), 1e-5f), 0, 1), thick = float.Lerp(limb.Thick, limb.ThickTo, t);
            var off = (at - a - way * t) / thick;
            float rest = 1 - off.LengthSquared();
            if (rest <= 0) continue;
            float bulge = MathF.Sqrt(rest), z = float.Lerp(limb.From.Z, limb.To.Z, t) + bulge * thick;
            if (z <= nearest) continue;
            nearest = z;
            // Light from above, and less of it between the rows.
            float light = 0.44f + 1.05f * MathF.Max(0, 0.78f * off.Y + 0.56f * bulge + 0.25f * off.X);
            light *= 0.34f + 0.66f * Math.Clamp((at.Y - 0.30f) / 0.60f, 0, 1);
            var color = limb.Color;
            if (limb.IsTrunk && worn.Number > 0 && IsPrinted(at - a - way * 0.62f, worn.Number)) color = worn.Print;
            if (worn.IsStriped && limb.Color == worn.Shirt && (at.X * 13 + 20) % 1 < 0.5f) color = worn.Print;
            if (limb.IsFace && IsFeature(at - a)) color *= 0.25f;
            seen = new(color * light, 1);
        }
        return seen;
    }

    /// <summary>Eyes and mouth, for those who stand near enough.</summary>
    static bool IsFeature(Vector2 at) => MathF.Abs(MathF.Abs(at.X) - 0.042f) < 0.016f && MathF.Abs(at.Y - 0.035f) < 0.011f || MathF.Abs(at.X) < 0.03f
        && MathF.Abs(at.Y + 0.035f) < 0.008f;

    /// <summary>Two digits on the chest, each three by five squares.</summary>
    static bool IsPrinted(Vector2 at, int number) {
        ReadOnlySpan<int> digits = [0b111_101_101_101_111, 0b010_110_010_010_111, 0b111_001_111_100_111, 0b111_001_111_001_111, 0b101_101_111_001_001,
            0b111_100_111_001_111, 0b111_100_111_101_111, 0b111_001_001_010_010, 0b111_101_111_101_111, 0b111_101_111_001_111];
        int x = (int)MathF.Floor(at.X / 0.048f + 3.5f), y = (int)MathF.Floor(2.5f - at.Y / 0.058f);
        if (x is < 0 or 3 or > 6 || y is < 0 or > 4) return false;
        int digit = x < 3 ? number / 10 : number % 10;
        return (digits[digit] >> (14 - y * 3 - x % 4) & 1) != 0;
    }

    static Limb[] Limbs(in Clothes worn, Stance stance) {
        bool sits = stance is Stance.Sits or Stance.Leans;
        float hip = sits ? 0.52f : 0.98f, ahead = stance == Stance.Leans ? 0.16f : 0, neck = hip + (stance == Stance.Leans ? 0.54f : 0.60f);
        var limbs = new List<Limb>();
        Vector3 skin = worn.Skin, shirt = worn.Shirt;
        foreach (int side in (ReadOnlySpan<int>)[-1, 1]) {
            Vector3 joint = new(side * 0.10f, hip, 0), knee = sits ? new(side * 0.16f, 0.54f, 0.45f) : new(side * 0.12f, 0.52f, 0.03f),
                foot = new(side * 0.13f, 0.05f, sits ? 0.42f : 0);
            limbs.Add(new(joint, knee, 0.115f, 0.09f, worn.Trousers));
            limbs.Add(new(knee, foot, 0.085f, 0.065f, worn.Trousers));
            limbs.Add(new(foot, foot + new Vector3(side * 0.02f, 0, 0.14f), 0.06f, 0.05f, new(0.03f)));
            Vector3 shoulder = new(side * 0.235f, neck - 0.07f, ahead);
            var (elbow, hand) = stance switch {
                Stance.Sits => (shoulder + new Vector3(side * 0.07f, -0.29f, 0.10f), new Vector3(side * 0.10f, hip + 0.13f, 0.38f)),
                Stance.Leans => (shoulder + new Vector3(side * 0.05f, -0.28f, 0.18f), new Vector3(-side * 0.02f, neck - 0.30f, 0.45f)),
                Stance.Stands => (shoulder + new Vector3(side * 0.07f, -0.31f, 0), shoulder + new Vector3(side * 0.06f, -0.60f, 0.10f)),
                Stance.Claps => (shoulder + new Vector3(side * 0.13f, -0.24f, 0.18f), new Vector3(side * 0.04f, neck - 0.12f, 0.42f)),
                Stance.Points when side < 0 => (shoulder + new Vector3(side * 0.10f, -0.29f, 0.05f), new Vector3(side * 0.16f, neck - 0.30f, 0.28f)),
                Stance.Points => (shoulder + new Vector3(0.07f, 0.27f, 0.05f), shoulder + new Vector3(0.08f, 0.56f, 0.08f)),
                _ => (shoulder + new Vector3(side * 0.11f, 0.25f, 0.04f), shoulder + new Vector3(side * 0.15f, 0.54f, 0.08f)),
            };
            limbs.Add(new(shoulder, Vector3.Lerp(shoulder, elbow, 0.7f), 0.095f, 0.085f, shirt));
            limbs.Add(new(Vector3.Lerp(shoulder, elbow, 0.7f), elbow, 0.062f, 0.055f, skin));
            limbs.Add(new(elbow, hand, 0.055f, 0.045f, skin));
            limbs.Add(new(hand, hand + Vector3.Normalize(hand - elbow) * 0.06f, 0.055f, 0.045f, skin));
            // Half a trunk each: a chest is wider than deep.
            limbs.Add(new(new(side * 0.075f, hip + 0.02f, 0), new(side * 0.12f, neck - 0.10f, ahead), 0.145f, 0.15f, shirt));
        }
        limbs.Add(new(new(0, hip + 0.05f, 0.03f), new(0, neck - 0.10f, ahead + 0.03f), 0.16f, 0.17f, shirt, IsTrunk: true));
        Vector3 head = new(0, neck + 0.17f, ahead + 0.06f);
        limbs.Add(new(new(0, neck - 0.04f, ahead), head, 0.07f, 0.07f, skin));
        limbs.Add(new(head, head + new Vector3(0, 0.05f, 0), 0.105f, 0.115f, skin, IsFace: true));
        limbs.Add(new(head + new Vector3(0, 0.10f, -0.01f), head + new Vector3(0, 0.13f, -0.01f), 0.125f, 0.10f, worn.Cap));
        return [.. limbs];
    }
}
