using System.Numerics;
using System.Runtime.InteropServices;

namespace OrvoFootball.Engine;

/// <summary>
/// Sines and cosines of many angles at once, the same on every machine, with almost the full precision of a float.
/// </summary>
static class Sines {
    /// <summary>Length of an array for so many numbers, rounded up so that they can be worked on in groups.</summary>
    public static int PaddedLength(int numbers) => (numbers + 15) / 16 * 16;

    /// <summary>
    /// Finds the sines and cosines of all angles. Each angle is first multiplied by its factor, which gives a number of
    /// quarter turns. All arrays have the same <see cref="PaddedLength"/>.
    /// </summary>
    public static void Find(ReadOnlySpan<Vector<float>> angles, float[] factors, float[] sines, float[] cosines) {
        var by = MemoryMarshal.Cast<float, Vector<float>>(factors.AsSpan());
        var sin = MemoryMarshal.Cast<float, Vector<float>>(sines.AsSpan());
        var cos = MemoryMarshal.Cast<float, Vector<float>>(cosines.AsSpan());
        // Adding this number to another rounds that to a whole one. Its last bits then tell the quarter turn.
        var whole = new Vector<float>(12582912);
        var sine3 = new Vector<float>(-1.6666654611e-1f);
        var sine5 = new Vector<float>(8.3321608736e-3f);
        var cosine4 = new Vector<float>(4.166664568e-2f);
        var cosine6 = new Vector<float>(-1.388731625e-3f);
        for (int i = 0; i < by.Length; i++) {
            var angle = angles[i] * by[i];
            var rounded = angle + whole;
            var quarter = Vector.AsVectorInt32(rounded);
            var x = (angle - (rounded - whole)) * (MathF.PI / 2);
            var square = x * x;
            var s = x + x * square * (sine3 + square * (sine5 - square * 1.9515295891e-4f));
            var c = Vector<float>.One - square * 0.5f
                + square * square * (cosine4 + square * (cosine6 + square * 2.443315712e-5f));

            var isOdd = Vector.Equals(quarter & Vector<int>.One, Vector<int>.One);
            var sinSign = (quarter & new Vector<int>(2)) << 30;
            var cosSign = ((quarter + Vector<int>.One) & new Vector<int>(2)) << 30;
            sin[i] = Vector.AsVectorSingle(Vector.AsVectorInt32(Vector.ConditionalSelect(isOdd, c, s)) ^ sinSign);
            cos[i] = Vector.AsVectorSingle(Vector.AsVectorInt32(Vector.ConditionalSelect(isOdd, s, c)) ^ cosSign);
        }
    }
}
