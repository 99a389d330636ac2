using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;

namespace OrvoFootball.Engine;

/// <summary>Chance that belongs to a place: who asks again hears the same. From 0 to 1.</summary>
public static class Noise {
    const uint Right = 374761393, Up = 668265263, Mix = 1274126177;

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static float At(int x, int y) {
        uint mixed = (uint)x * Right + (uint)y * Up;
        mixed = (mixed ^ mixed >> 13) * Mix;
        return ((mixed ^ mixed >> 16) & 0xFFFF) / 65535f;
    }

    /// <summary>
    /// Noise that passes softly from each whole place to the next. Pictures ask for it millions of times at the start, so it is compiled well at once.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Soft(float x, float y) {
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        // The four places around, all at once.
        uint place = (uint)left * Right + (uint)top * Up;
        var mixed = Vector128.Create(place) + Vector128.Create(0, Right, Up, unchecked(Right + Up));
        mixed = (mixed ^ mixed >>> 13) * Mix;
        var around = Vector128.ConvertToSingle(((mixed ^ mixed >>> 16) & Vector128.Create(0xFFFFu)).AsInt32()) / 65535f;
        float u = Eased(x - left);
        return float.Lerp(float.Lerp(around[0], around[1], u), float.Lerp(around[2], around[3], u), Eased(y - top));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static float Eased(float way) => way * way * (3 - 2 * way);

    /// <summary>The soft noise along a line on which x stays the same: from one place to the next most of it is known already.</summary>
    public struct Line(float x) {
        readonly int left = (int)MathF.Floor(x);
        readonly float u = Eased(x - (int)MathF.Floor(x));
        int top = int.MinValue;
        float from, to;

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        public float At(float y) {
            int now = (int)MathF.Floor(y);
            if (now != top) Turn(now);
            return float.Lerp(from, to, Eased(y - now));
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Turn(int now) {
            top = now;
            from = float.Lerp(Noise.At(left, top), Noise.At(left + 1, top), u);
            to = float.Lerp(Noise.At(left, top + 1), Noise.At(left + 1, top + 1), u);
        }
    }
}
