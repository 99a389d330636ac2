using System.Runtime.CompilerServices;

namespace OrvoFootball.Desktop;

/// <summary>Colors of several pixels that are computed at once, with a vector for each channel.</summary>
readonly struct PixelColors(Vector<float> red, Vector<float> green, Vector<float> blue) {
    internal readonly Vector<float> Red = red, Green = green, Blue = blue;

    /// <summary>The same color for each pixel.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static PixelColors Of(Vector3 color) => new(new(color.X), new(color.Y), new(color.Z));

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static PixelColors Gray(Vector<float> brightness) => new(brightness, brightness, brightness);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static PixelColors operator +(PixelColors a, PixelColors b) =>
        new(a.Red + b.Red, a.Green + b.Green, a.Blue + b.Blue);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static PixelColors operator *(PixelColors a, PixelColors b) =>
        new(a.Red * b.Red, a.Green * b.Green, a.Blue * b.Blue);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static PixelColors operator *(PixelColors colors, Vector<float> factor) => colors * Gray(factor);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public static PixelColors operator *(PixelColors colors, float factor) => colors * new Vector<float>(factor);

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static PixelColors Lerp(PixelColors from, PixelColors to, Vector<float> share) =>
        new(Vector.Lerp(from.Red, to.Red, share),
            Vector.Lerp(from.Green, to.Green, share),
            Vector.Lerp(from.Blue, to.Blue, share));

    /// <summary>Takes each pixel from one of two colors.</summary>
    /// <param name="mask">-1 for the first color, 0 for the second.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static PixelColors Select(Vector<int> mask, PixelColors first, PixelColors second) =>
        new(Vector.ConditionalSelect(mask, first.Red, second.Red),
            Vector.ConditionalSelect(mask, first.Green, second.Green),
            Vector.ConditionalSelect(mask, first.Blue, second.Blue));

    /// <summary>The highest channel of each pixel.</summary>
    internal Vector<float> Most {
        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        get => Vector.Max(Red, Vector.Max(Green, Blue));
    }
}
