using System.Runtime.CompilerServices;

namespace OrvoFootball.Engine;

/// <summary>Chance that belongs to a place: who asks again hears the same. From 0 to 1.</summary>
public static class Noise {
    public static float At(int x, int y) {
        uint mixed = (uint)x * 374761393 + (uint)y * 668265263;
        mixed = (mixed ^ mixed >> 13) * 1274126177;
        return ((mixed ^ mixed >> 16) & 0xFFFF) / 65535f;
    }

    /// <summary>
    /// Noise that passes softly from each whole place to the next. Pictures ask for it millions of times at the start, so it is compiled well at once.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static float Soft(float x, float y) {
        int left = (int)MathF.Floor(x), top = (int)MathF.Floor(y);
        float u = x - left, v = y - top;
        u = u * u * (3 - 2 * u);
        v = v * v * (3 - 2 * v);
        return float.Lerp(float.Lerp(At(left, top), At(left + 1, top), u), float.Lerp(At(left, top + 1), At(left + 1, top + 1), u), v);
    }
}
