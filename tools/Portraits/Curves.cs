using System.Globalization;
using System.Runtime.CompilerServices;

namespace OrvoFootball.Tools.Portraits;

/// <summary>Curves and random numbers that the faces are made with.</summary>
static class Curves {
    /// <summary>A smooth step from 0 at one place to 1 at the other. The first place may be the larger one.</summary>
    internal static float S(float from, float to, float at) {
        float t = Math.Clamp((at - from) / (to - from), 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>A bell curve: 1 at 0.</summary>
    internal static float B(float t) => MathF.Exp(-t * t);

    /// <summary>The larger of two numbers, with a smooth transition of width k.</summary>
    internal static float M(float u, float v, float k) {
        float h = MathF.Max(k - MathF.Abs(u - v), 0) / k;
        return MathF.Max(u, v) + h * h * k / 4;
    }

    /// <summary>Smooth noise from -1 to 1, with one grain per unit.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal static float Grain(Vector3 p) {
        int x = (int)MathF.Floor(p.X);
        int y = (int)MathF.Floor(p.Y);
        int z = (int)MathF.Floor(p.Z);
        float u = p.X - x;
        float v = p.Y - y;
        float w = p.Z - z;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        w = w * w * (3 - 2 * w);
        return 2 * float.Lerp(Layer(z), Layer(z + 1), w) - 1;

        float Layer(int z) => float.Lerp(
            float.Lerp(Noise.At(x + z * 1619, y), Noise.At(x + 1 + z * 1619, y), u),
            float.Lerp(Noise.At(x + z * 1619, y + 1), Noise.At(x + 1 + z * 1619, y + 1), u), v);
    }

    /// <summary>A random number, most often near the middle.</summary>
    internal static float N(this Dice dice, float middle, float spread) =>
        middle + spread * MathF.Sqrt(-2 * MathF.Log(dice.Float(1e-6f, 1))) * MathF.Cos(dice.Float(0, 2 * MathF.PI));

    /// <summary>Turns an evenly spread number from 0 to 1 into one that is most often near 0.</summary>
    internal static float Normal(float lot) => 4.91f * (MathF.Pow(lot, 0.14f) - MathF.Pow(1 - lot, 0.14f));

    /// <summary>The points of a picture that a triangle may cover, limited to the rows from first to last.</summary>
    internal static (int Left, int Right, int Low, int Up) Cells(Vector3 a, Vector3 b, Vector3 c,
        int wide, int first, int last) {
        Vector3 least = Vector3.Min(a, Vector3.Min(b, c));
        Vector3 most = Vector3.Max(a, Vector3.Max(b, c));
        return (
            Math.Max(0, (int)MathF.Ceiling(least.X - 0.5f)),
            Math.Min(wide - 1, (int)MathF.Floor(most.X - 0.5f)),
            Math.Max(first, (int)MathF.Ceiling(least.Y - 0.5f)),
            Math.Min(last, (int)MathF.Floor(most.Y - 0.5f)));
    }

    /// <summary>Twice the area of a triangle as the camera sees it; below 0 from behind.</summary>
    internal static float Area(Vector3 a, Vector3 b, Vector3 c) =>
        (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);

    /// <summary>Whether a point's center lies in a triangle, and the weight of each corner there.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static bool Covers(Vector3 a, Vector3 b, Vector3 c, float area, int x, int y, out float u, out float v,
        out float w) {
        float px = x + 0.5f;
        float py = y + 0.5f;
        u = ((b.X - px) * (c.Y - py) - (c.X - px) * (b.Y - py)) / area;
        v = ((c.X - px) * (a.Y - py) - (a.X - px) * (c.Y - py)) / area;
        w = 1 - u - v;
        return u >= 0 && v >= 0 && w >= 0;
    }

    internal static Vector3 Mirrored(Vector3 p) => p with { X = -p.X };
    internal static Vector3 Across(Vector3 vector, Vector3 normal) => vector - normal * Vector3.Dot(vector, normal);
    internal static Vector3 Unit(Vector3 vector) =>
        vector.LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(vector);

    internal static float[] Numbers(string text) =>
        [.. text.Split([' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries)
            .Select(word => float.Parse(word, CultureInfo.InvariantCulture))];
    internal static string[] Parts(string text) =>
        text.Split(['|', '\n'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
