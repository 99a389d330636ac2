using System.Buffers;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Desktop;

/// <summary>A spectator's posture, from calm to excited.</summary>
enum Stance { Sits, Leans, Stands, Claps, Points, Cheers }

/// <summary>Clothes of a spectator, or of somebody beside the field, in linear colors.</summary>
readonly record struct Clothes(Vector3 Shirt, Vector3 Pants, Vector3 Skin, Vector3 Cap, Vector3 Print, int Number) {
    /// <summary>Whether the print is stripes from top to bottom, as officials wear them.</summary>
    internal bool IsStriped { get; init; }
    /// <summary>Number that decides his hair, beard, glasses, width and height.</summary>
    internal int LookNumber { get; init; }
    internal Headgear Head { get; init; }
    /// <summary>Whether his sleeves reach down to the hands.</summary>
    internal bool HasLongSleeves { get; init; }
    /// <summary>A foam hand, held up when there is something to cheer.</summary>
    internal bool HasFoamHand { get; init; }
}

enum Headgear { Cap, None, Beanie, Hood }

/// <summary>
/// Size of a painted spectator in pixels, pixels per yard across and up, and samples of a pixel in each direction.
/// </summary>
readonly record struct PersonSize(int Wide, int High, float Across, float Up, int Samples = 2) {
    /// <summary>
    /// For the crowd on the slope of a stand: the camera sees it from far below, so people are drawn taller.
    /// </summary>
    internal static readonly PersonSize OnSlope = new(30, 76, 20.5f, 29, 3);
    /// <summary>For spectators near the camera, each of whom is a flat picture of his own.</summary>
    internal static readonly PersonSize FrontRow = new(108, 180, 72, 72);
    /// <summary>
    /// For the same spectators from behind, half as large: only a camera above and farther away sees them so.
    /// </summary>
    internal static readonly PersonSize FrontRowFromBehind = new(54, 90, 36, 36, 3);
}

/// <summary>Somebody in the stands, painted from round limbs, with light from above.</summary>
sealed class Spectator {
    /// <summary>
    /// A person's surface at one point: which way it faces, how near it is, and to which limb it belongs.
    /// </summary>
    struct Point {
        internal Vector3 Normal;
        internal float Near;
        internal int Limb;
    }

    /// <summary>Yards over which two limbs of one kind blend into each other.</summary>
    const float BlendYards = 0.035f;

    readonly SpectatorBody body;
    readonly PersonSize size;
    readonly float sine, cosine;
    readonly int samplesWide, samplesHigh;

    /// <summary>Linear colors with their alpha. Row 0 is at the feet.</summary>
    internal Vector4[] Pixels { get; }

    internal Spectator(in Clothes worn, Stance stance, PersonSize size, float turn = 0) {
        body = new(worn, stance);
        this.size = size;
        (sine, cosine) = MathF.SinCos(turn);
        samplesWide = size.Wide * size.Samples;
        samplesHigh = size.High * size.Samples;
        Pixels = new Vector4[size.Wide * size.High];
        var points = ArrayPool<Point>.Shared.Rent(samplesWide * samplesHigh);
        for (int i = 0; i < samplesWide * samplesHigh; i++) points[i].Near = float.MinValue;
        for (int i = 0; i < body.Limbs.Count; i++) AddLimb(points, i);
        PaintPixels(points);
        ArrayPool<Point>.Shared.Return(points);
    }

    Vector3 Turned(Vector3 at) => new(at.X * cosine + at.Z * sine, at.Y, at.Z * cosine - at.X * sine);
    Vector3 TurnedBack(Vector3 at) => new(at.X * cosine - at.Z * sine, at.Y, at.Z * cosine + at.X * sine);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void AddLimb(Point[] points, int number) {
        var limb = body.Limbs[number];
        Vector3 from = Turned(limb.From);
        Vector3 to = Turned(limb.To);
        float across = size.Across * size.Samples;
        float up = size.Up * size.Samples;
        float reach = MathF.Max(limb.Thick, limb.ThickTo);
        int left = Math.Max(0, (int)((MathF.Min(from.X, to.X) - reach) * across + samplesWide / 2f));
        int right = Math.Min(samplesWide - 1, (int)((MathF.Max(from.X, to.X) + reach) * across + samplesWide / 2f));
        int low = Math.Max(0, (int)((MathF.Max(limb.Floor, MathF.Min(from.Y, to.Y) - reach)) * up));
        int top = Math.Min(samplesHigh - 1, (int)((MathF.Max(from.Y, to.Y) + reach) * up));
        Vector2 a = new(from.X, from.Y);
        Vector2 way = new Vector2(to.X, to.Y) - a;
        float squaredLength = MathF.Max(way.LengthSquared(), 1e-5f);
        for (int y = low; y <= top; y++) {
            for (int x = left; x <= right; x++) {
                var at = new Vector2((x + 0.5f - samplesWide / 2f) / across, (y + 0.5f) / up) - a;
                float t = Math.Clamp(Vector2.Dot(at, way) / squaredLength, 0, 1);
                float thick = float.Lerp(limb.Thick, limb.ThickTo, t);
                var off = (at - way * t) / thick;
                float rest = 1 - off.LengthSquared();
                if (rest <= 0) continue;
                float bulge = MathF.Sqrt(rest);
                float near = float.Lerp(from.Z, to.Z, t) + bulge * thick;
                AddPoint(ref points[y * samplesWide + x], number, near, new(off, bulge));
            }
        }
    }

    /// <summary>Adds a limb's surface to a point, where it blends with limbs of its kind and hides others.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    void AddPoint(ref Point point, int number, float near, Vector3 normal) {
        if (point.Near > float.MinValue && body.Limbs[point.Limb].Part == body.Limbs[number].Part) {
            float share = Math.Clamp(0.5f + 0.5f * (near - point.Near) / BlendYards, 0, 1);
            point.Normal = Vector3.Lerp(point.Normal, normal, share);
            if (share > 0.5f) point.Limb = number;
            point.Near = float.Lerp(point.Near, near, share) + BlendYards * share * (1 - share);
        } else if (near > point.Near) {
            point.Normal = normal;
            point.Near = near;
            point.Limb = number;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void PaintPixels(Point[] points) {
        float across = size.Across * size.Samples;
        float up = size.Up * size.Samples;
        float share = 1f / (size.Samples * size.Samples);
        int aside = Math.Max(1, (int)(0.05f * across));
        int above = Math.Max(1, (int)(0.05f * up));
        for (int y = 0; y < samplesHigh; y++) {
            for (int x = 0; x < samplesWide; x++) {
                ref var point = ref points[y * samplesWide + x];
                if (point.Near == float.MinValue) continue;
                var at = new Vector3((x + 0.5f - samplesWide / 2f) / across, (y + 0.5f) / up, point.Near);
                var normal = Vector3.Normalize(point.Normal);
                // Light falls from above, and less of it between the rows.
                float light = 0.40f + 1.10f * MathF.Max(0, 0.78f * normal.Y + 0.56f * normal.Z + 0.25f * normal.X);
                light *= 0.34f + 0.66f * Math.Clamp((at.Y - 0.30f) / 0.60f, 0, 1);
                // Nearer and higher parts shade what is beside them, so that an arm stands out from the chest.
                float hidden = Over(x - aside, y)
                    + Over(x + aside, y)
                    + 1.6f * Over(x, y + above)
                    + 0.5f * Over(x, y - above)
                    + Over(x - 2 * aside, y + above)
                    + Over(x + 2 * aside, y + above)
                    + 1.4f * Over(x, y + 3 * above);
                light *= 1 - 0.085f * hidden;
                var color = body.ColorOf(point.Limb, TurnedBack(at), TurnedBack(normal)) * light;
                Pixels[y / size.Samples * size.Wide + x / size.Samples] += new Vector4(color, 1) * share;

                [MethodImpl(MethodImplOptions.AggressiveInlining)]
                float Over(int otherX, int otherY) {
                    if ((uint)otherX >= (uint)samplesWide || (uint)otherY >= (uint)samplesHigh) return 0;
                    float nearer = points[otherY * samplesWide + otherX].Near - at.Z;
                    return Math.Clamp((nearer - 0.02f) / 0.10f, 0, 1);
                }
            }
        }
    }
}
