using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace OrvoFootball.Engine;

/// <summary>Random numbers from 0 to 1 that belong to a place: the same place always gives the same number.</summary>
public static class Noise {
    const uint HashX = 374761393, HashY = 668265263, HashMix = 1274126177;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float At(int x, int y) {
        uint mixed = (uint)x * HashX + (uint)y * HashY;
        mixed = (mixed ^ mixed >> 13) * HashMix;
        return ((mixed ^ mixed >> 16) & 0xFFFF) / 65535f;
    }

    /// <summary>
    /// Noise that blends smoothly from one whole coordinate to the next. Optimized from the first call: pictures need
    /// it millions of times at the start.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Soft(float x, float y) {
        int left = (int)MathF.Floor(x);
        int top = (int)MathF.Floor(y);
        // The four corners around the point, all at once.
        uint place = (uint)left * HashX + (uint)top * HashY;
        var mixed = Vector128.Create(place) + Vector128.Create(0, HashX, HashY, unchecked(HashX + HashY));
        mixed = (mixed ^ mixed >>> 13) * HashMix;
        var around = Vector128.ConvertToSingle(((mixed ^ mixed >>> 16) & Vector128.Create(0xFFFFu)).AsInt32()) / 65535f;
        float u = Eased(x - left);
        return float.Lerp(float.Lerp(around[0], around[1], u), float.Lerp(around[2], around[3], u), Eased(y - top));
    }

    /// <summary>Smooth noise at many points at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static Vector<float> Soft(Vector<float> x, Vector<float> y) {
        Vector<float> left = Vector.Floor(x);
        Vector<float> top = Vector.Floor(y);
        var place = Vector.ConvertToInt32Native(left).As<int, uint>() * HashX
            + Vector.ConvertToInt32Native(top).As<int, uint>() * HashY;
        Vector<float> u = Eased(x - left);
        Vector<float> v = Eased(y - top);
        var below = place + new Vector<uint>(HashY);
        var right = new Vector<uint>(HashX);
        var upper = Vector.Lerp(Mixed(place), Mixed(place + right), u);
        var lower = Vector.Lerp(Mixed(below), Mixed(below + right), u);
        return Vector.Lerp(upper, lower, v);

        static Vector<float> Eased(Vector<float> share) => share * share * (new Vector<float>(3) - 2 * share);
        static Vector<float> Mixed(Vector<uint> place) {
            place = (place ^ place >>> 13) * HashMix;
            return Vector.ConvertToSingle(((place ^ place >>> 16) & new Vector<uint>(0xFFFF)).As<uint, int>()) / 65535;
        }
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Eased(float share) => share * share * (3 - 2 * share);

    /// <summary>
    /// Smooth noise for a picture whose columns have the same coordinates in each row. What depends on the columns
    /// alone is worked out once for all rows.
    /// </summary>
    /// <param name="along">Coordinate of each column, in ascending order.</param>
    public sealed class Rows(float[] along) {
        readonly int first = (int)MathF.Floor(along[0]);
        readonly int[] places = Array.ConvertAll(along, y => (int)MathF.Floor(y) - (int)MathF.Floor(along[0]));
        readonly float[] shares = Array.ConvertAll(along, y => Eased(y - (int)MathF.Floor(y)));

        /// <summary>The noise of all columns in the row at x.</summary>
        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        public void Fill(float x, Span<float> row) {
            int left = (int)MathF.Floor(x);
            float u = Eased(x - left);
            Span<float> whole = stackalloc float[places[^1] + 2];
            for (int i = 0; i < whole.Length; i++)
                whole[i] = float.Lerp(At(left, first + i), At(left + 1, first + i), u);
            Between(whole, places, shares, row);
        }
    }

    /// <summary>
    /// Blends neighboring values: each result lies between <c>values[places[i]]</c> and the value after it, at
    /// <c>shares[i]</c> of the way.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Between(ReadOnlySpan<float> values, int[] places, float[] shares, Span<float> to) {
        for (int i = 0; i < to.Length; i++) to[i] = float.Lerp(values[places[i]], values[places[i] + 1], shares[i]);
    }
}
