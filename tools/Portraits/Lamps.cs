/*
 * Works out how much light reaches the points of the nets that make up a figure. The constructor
 * draws the nets into one depth map per point of light, looking along its direction, and Comb can
 * add a second set of maps for hair. Shine asks At for the light on the points of a net, and At
 * compares each point's own depth with those maps. Skin is then blurred along and across the net.
 * Call Comb before Shine, since hair dims just what is lit after it.
 */
using System.Runtime.CompilerServices;

namespace OrvoFootball.Tools.Portraits;

/// <summary>
/// The light on a man: 54 points of light, each with a map of what it reaches. Skin and cloth block it, hair dims it.
/// </summary>
sealed class Lamps {
    /// <summary>Points along each side of a map.</summary>
    const int MapSize = 300;
    /// <summary>Length that a side of a map covers, in the units of the head.</summary>
    const float CoveredLength = 54;
    static readonly Vector3 Middle = new(0, -8, 0);

    /// <param name="Lamp">The lamp it belongs to: 0 to 3, or 4 for light from the room.</param>
    readonly record struct Point(Vector3 Direction, Vector3 Right, Vector3 Up, Vector3 Color, int Lamp);

    /// <summary>
    /// Must stay above Points: static fields are filled in the order of the text, and LampPoints
    /// reads this one. Directions point from the head towards the light.
    /// </summary>
    internal static readonly (Vector3 Direction, Vector3 Color)[] Glossy = [
        (Vector3.Normalize(new(-0.8f, 0.7f, 0.52f)), 2.5f * new Vector3(1, 0.95f, 0.88f)),
        (Vector3.Normalize(new(0.7f, 0.35f, -0.85f)), 3.4f * new Vector3(0.75f, 0.88f, 1)),
        (Vector3.Normalize(new(-0.7f, 0.3f, -0.9f)), 1.2f * new Vector3(0.8f, 0.9f, 1)),
        (Vector3.Normalize(new(0.85f, 0.05f, 0.6f)), 0.32f * new Vector3(1, 0.9f, 0.82f)),
    ];
    static readonly Point[] Points = [
        .. LampPoints(0, 10, 0.35f),
        .. LampPoints(1, 5, 0.3f),
        .. LampPoints(2, 4, 0.3f),
        .. LampPoints(3, 3, 0.3f),
        .. RoomLight(),
    ];
    /// <summary>
    /// One divided by the number of points of lamps 0 to 3, so the counts in Points must match. If
    /// 7 of the 10 points of lamp 0 are open, At reports 0.7.
    /// </summary>
    static readonly float[] Share = [0.1f, 0.2f, 0.25f, 1 / 3f];

    static IEnumerable<Point> LampPoints(int lamp, int points, float spread) {
        var (direction, color) = Glossy[lamp];
        Vector3 right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, direction));
        Vector3 up = Vector3.Cross(direction, right);
        for (int i = 0; i < points; i++) {
            // Spreads the points evenly over a disk.
            float radius = spread * MathF.Sqrt((i + 0.5f) / points);
            // The golden angle in radians, about 137.5 degrees, keeps successive points from
            // lining up in spokes.
            float angle = i * 2.39996f;
            var aside = radius * (MathF.Cos(angle) * right + MathF.Sin(angle) * up);
            // Each point gets an equal part of the color, so the number of points changes the edge
            // of the shadows but not the brightness.
            yield return At(direction + aside, color / points, lamp);
        }
    }

    static IEnumerable<Point> RoomLight() {
        for (int i = 0; i < 32; i++) {
            // Equal steps in height cut a sphere into bands of equal area, so the directions are
            // spread evenly. The height runs from 0.969 down to -0.969.
            float y = 1 - (i + 0.5f) / 16;
            float radius = MathF.Sqrt(1 - y * y);
            float angle = i * 2.39996f;
            var direction = new Vector3(MathF.Cos(angle) * radius, y, MathF.Sin(angle) * radius);
            var color = 0.045f * Vector3.Lerp(new(0.42f, 0.36f, 0.33f), new(0.85f, 0.92f, 1), (1 + y) / 2)
                * (0.75f + 0.25f * direction.Z);
            yield return At(direction, color, 4);
        }
    }

    static Point At(Vector3 direction, Vector3 color, int lamp) {
        direction = Vector3.Normalize(direction);
        // A nearly vertical direction is crossed with X instead of Y, because the cross product of
        // parallel vectors has no length to normalize. The first point of the room, at height
        // 0.969, takes this branch.
        var aside = MathF.Abs(direction.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY;
        var right = Vector3.Normalize(Vector3.Cross(aside, direction));
        return new(direction, right, Vector3.Cross(direction, right), color, lamp);
    }

    /// <summary>
    /// Both are indexed like Points. The maps for hair stay null until Comb runs, and At then skips
    /// them.
    /// </summary>
    readonly float[][] solid = new float[Points.Length][], hair = new float[Points.Length][];

    internal Lamps(IReadOnlyList<Net> nets) => Parallel.For(0, Points.Length, i => {
        solid[i] = new float[MapSize * MapSize];
        // A depth far behind the figure marks an empty cell, which blocks nothing.
        Array.Fill(solid[i], -1000);
        foreach (var net in nets) AddToMap(solid[i], net, Points[i]);
    });

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector3 Project(Vector3 p, in Point from) {
        // X and Y become cells of the map, with Middle at 150, 150. Z stays in units of the head
        // and grows towards the light, so the larger depth is the one that blocks.
        p -= Middle;
        return new((Vector3.Dot(p, from.Right) / CoveredLength + 0.5f) * MapSize,
            (Vector3.Dot(p, from.Up) / CoveredLength + 0.5f) * MapSize,
            Vector3.Dot(p, from.Direction));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void AddToMap(float[] map, Net net, in Point from) {
        // Fine nets have more points than the map needs, so some are skipped. Light from the room casts no sharp
        // shadows and needs even fewer.
        int step = net.Stuff == Stuff.Cloth || from.Lamp == 4 ? 4 : 2;
        if (net.Wide <= 300) step = 1;
        // The last column used is (wide - 1) * step, which stays inside the net: 401 columns with
        // step 2 give 201, ending at column 400.
        int wide = (net.Wide - 1) / step + 1;
        Span<Vector3> low = new Vector3[wide];
        Span<Vector3> up = new Vector3[wide];
        for (int j = 0; j < net.High; j += step) {
            for (int i = 0; i < wide; i++) up[i] = Project(net.Place[j * net.Wide + i * step], from);
            for (int i = 1; j > 0 && i < wide; i++) {
                Fill(map, low[i - 1], low[i], up[i]);
                Fill(map, low[i - 1], up[i], up[i - 1]);
            }
            // Swaps the two rows, so this one becomes the lower edge of the next strip and no
            // point is projected twice.
            var next = low;
            low = up;
            up = next;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Fill(float[] map, Vector3 a, Vector3 b, Vector3 c) {
        float area = Area(a, b, c);
        // A triangle seen edge-on covers no cells and would give no usable weights.
        if (MathF.Abs(area) < 1e-9f) return;
        var (left, right, low, up) = Cells(a, b, c, MapSize, 0, MapSize - 1);
        for (int y = low; y <= up; y++) {
            for (int x = left; x <= right; x++) {
                if (!Covers(a, b, c, area, x, y, out float u, out float v, out float w)) continue;
                float depth = u * a.Z + v * b.Z + w * c.Z;
                // Keeping the depth nearest to the light makes the result independent of the order
                // of nets and triangles.
                if (depth > map[y * MapSize + x]) map[y * MapSize + x] = depth;
            }
        }
    }

    /// <summary>Adds hair to the maps of all points of light. A fraction of the strands is enough.</summary>
    internal void Comb(IReadOnlyList<Vector3[]> strands) => Parallel.For(0, Points.Length, i => {
        float[] map = hair[i] = new float[MapSize * MapSize];
        Array.Fill(map, -1000);
        foreach (var strand in strands) {
            for (int k = 0; k < strand.Length - 1; k += 2) {
                Vector3 a = Project(strand[k], Points[i]);
                Vector3 b = Project(strand[Math.Min(k + 2, strand.Length - 1)], Points[i]);
                // Takes a little more than one step per cell, so a strand leaves no gaps: 5 cells
                // give 7 steps.
                int steps = 1 + (int)(MathF.Max(MathF.Abs(a.X - b.X), MathF.Abs(a.Y - b.Y)) * 1.2f);
                for (int s = 0; s < steps; s++) {
                    var p = Vector3.Lerp(a, b, s / (float)steps);
                    int x = (int)p.X;
                    int y = (int)p.Y;
                    // As unsigned numbers, negative cells become huge, so one comparison checks
                    // both ends of the range.
                    if ((uint)x < MapSize && (uint)y < MapSize && p.Z > map[y * MapSize + x])
                        map[y * MapSize + x] = p.Z;
                }
            }
        }
    });

    /// <summary>Light on a place with this normal, and the share of each lamp that can make it glossy.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal Vector3 At(Vector3 place, Vector3 normal, float lifted, out Vector4 seen) {
        Vector3 sum = default;
        Span<float> reached = stackalloc float[5];
        // Moves off the surface along the normal, so that the place is not shaded by its own
        // triangles.
        var asked = place + normal * lifted;
        for (int i = 0; i < Points.Length; i++) {
            ref readonly var point = ref Points[i];
            float facing = Vector3.Dot(normal, point.Direction);
            if (facing <= -0.25f) continue;
            var p = Project(asked, point);
            // Stops at 298 because ShareUncovered also reads the next cell, and 299 is the last.
            float x = Math.Clamp(p.X - 0.5f, 0, MapSize - 2);
            float y = Math.Clamp(p.Y - 0.5f, 0, MapSize - 2);
            float free = ShareUncovered(solid[i], x, y, p.Z + 0.06f);
            if (free > 0 && hair[i] is { } strands) {
                float over = strands[(int)(y + 0.5f) * MapSize + (int)(x + 0.5f)] - p.Z;
                // Hair dims by how far it lies above the place towards the light: 0.6 units halve
                // the light, 1.8 leave a quarter.
                if (over > 0) free /= 1 + over / 0.6f;
            }
            // Points up to a little behind the surface count towards the shares for gloss, while
            // the color below needs a normal that faces the light.
            reached[point.Lamp] += free;
            if (facing > 0) sum += point.Color * (facing * free);
        }
        seen = new(reached[0] * Share[0], reached[1] * Share[1], reached[2] * Share[2], reached[3] * Share[3]);
        return sum;
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float ShareUncovered(float[] map, float x, float y, float depth) {
        int left = (int)x;
        int low = (int)y;
        int at = low * MapSize + left;
        float u = x - left;
        float v = y - low;
        // Compares each cell first and mixes the answers, since mixed depths would describe a
        // surface that is not there. With just the left cells open and u at 0.25, the share is
        // 0.75.
        float Open(int i) => map[i] <= depth ? 1 : 0;
        return float.Lerp(float.Lerp(Open(at), Open(at + 1), u),
            float.Lerp(Open(at + MapSize), Open(at + MapSize + 1), u), v);
    }

    /// <summary>
    /// Lights a net. Light that enters skin comes out again beside that place, red light the farthest away.
    /// </summary>
    internal void Shine(Net net) {
        Parallel.For(0, net.High, j => {
            // Skin that faces away from the camera needs no light.
            for (int i = j * net.Wide; i < (j + 1) * net.Wide; i++) {
                if (net.Normal[i].Z > -0.5f || net.Stuff != Stuff.Skin)
                    net.Light[i] = At(net.Place[i], net.Normal[i], 0.25f, out net.Seen[i]);
            }
        });
        if (net.Stuff != Stuff.Skin) return;
        for (int pass = 0; pass < 2; pass++) Blur(net);
    }

    /// <summary>
    /// Share of the light that leaves the skin this many points from where it entered, for red, green and blue.
    /// </summary>
    static readonly Vector3[] SkinSpread = [.. Enumerable.Range(0, 9)
        .Select(off => new Vector3(B(off / 2.4f), B(off / 1.5f), B(off / 1f)))];
    /// <summary>
    /// Counts the center once and the other offsets twice, as Blur does, so that evenly lit skin
    /// keeps its brightness.
    /// </summary>
    static readonly Vector3 SkinSpreadSum = SkinSpread[0] + 2 * SkinSpread[1..].Aggregate((sum, share) => sum + share);

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Blur(Net net) {
        int wide = net.Wide;
        int high = net.High;
        var from = new Vector3[net.Count];
        foreach (bool along in (bool[])[true, false]) {
            // Both directions read from a copy, so rows can be written in parallel without mixing
            // in finished results.
            Array.Copy(net.Light, from, from.Length);
            Parallel.For(0, high, j => {
                for (int i = 0; i < wide; i++) {
                    var sum = SkinSpread[0] * from[j * wide + i];
                    for (int off = 1; off < SkinSpread.Length; off++) {
                        int one, other;
                        if (along) {
                            // The last column stands for the same place as the first, so the ring
                            // has wide - 1 columns. With 401 columns, the left neighbor of column
                            // 0 is 399. The net needs at least 9 columns, or the largest offset
                            // gives a negative index.
                            one = j * wide + (i + off) % (wide - 1);
                            other = j * wide + (i - off + wide - 1) % (wide - 1);
                        } else {
                            // Rows do not close into a ring, so past the edge the first or last
                            // row is repeated.
                            one = Math.Min(high - 1, j + off) * wide + i;
                            other = Math.Max(0, j - off) * wide + i;
                        }
                        sum += SkinSpread[off] * (from[one] + from[other]);
                    }
                    net.Light[j * wide + i] = sum / SkinSpreadSum;
                }
            });
        }
    }
}
