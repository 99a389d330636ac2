using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Makes mipmaps: smaller copies of a picture, which are drawn where it is small. Each is half as large as the one
/// before, and follows it in memory. The graphics card could make them, but would first finish all earlier drawing.
/// </summary>
static class Mipmaps {
    /// <summary>How many pixels of a mipmap are made in one go.</summary>
    const int PixelsAtOnce = 4;

    /// <summary>How many pixels the picture and all its mipmaps have.</summary>
    internal static int PixelsOf(int width, int height) {
        int pixels = width * height;
        while (width > 1 || height > 1) {
            (width, height) = HalfSize(width, height);
            pixels += width * height;
        }
        return pixels;
    }

    /// <summary>Number of mipmaps, counting the picture itself.</summary>
    internal static int CountOf(int width, int height) => 1 + (int)Math.Log2(Math.Max(width, height));

    /// <summary>Makes the mipmaps behind the picture.</summary>
    internal static void Fill(Span<Pixel> pixels, int width, int height) {
        while (width > 1 || height > 1) {
            var (halfWidth, halfHeight) = HalfSize(width, height);
            int count = width * height;
            Halve(pixels[..count], pixels.Slice(count, halfWidth * halfHeight), width, height, halfWidth);
            pixels = pixels[count..];
            width = halfWidth;
            height = halfHeight;
        }
    }

    static (int Width, int Height) HalfSize(int width, int height) => (Math.Max(1, width / 2), Math.Max(1, height / 2));

    /// <summary>Runs rarely but for long, so it is optimized from the first call.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static void Halve(ReadOnlySpan<Pixel> from, Span<Pixel> to, int width, int height, int halfWidth) {
        int right = width > 1 ? 1 : 0;
        int below = height > 1 ? width : 0;
        for (int i = 0, row = 0; i < to.Length; row += 2 * width) {
            int at = row;
            int end = i + halfWidth;
            ref byte first = ref Unsafe.As<Pixel, byte>(ref MemoryMarshal.GetReference(from));
            ref byte made = ref Unsafe.As<Pixel, byte>(ref MemoryMarshal.GetReference(to));
            for (; right > 0 && i + PixelsAtOnce <= end; i += PixelsAtOnce, at += 2 * PixelsAtOnce) {
                ref byte upper = ref Unsafe.Add(ref first, at * 4);
                ref byte lower = ref Unsafe.Add(ref upper, below * 4);
                var firstTwo = Mean(ref upper, ref lower);
                var lastTwo = Mean(ref Unsafe.Add(ref upper, 16), ref Unsafe.Add(ref lower, 16));
                Vector128.Narrow(firstTwo, lastTwo).StoreUnsafe(ref made, (nuint)i * 4);
            }
            for (; i < end; i++, at += 2) {
                Pixel a = from[at];
                Pixel b = from[at + right];
                Pixel c = from[at + below];
                Pixel d = from[at + below + right];
                to[i] = new(
                    (byte)(a.R + b.R + c.R + d.R + 2 >> 2),
                    (byte)(a.G + b.G + c.G + d.G + 2 >> 2),
                    (byte)(a.B + b.B + c.B + d.B + 2 >> 2),
                    (byte)(a.A + b.A + c.A + d.A + 2 >> 2));
            }
        }
    }

    /// <summary>Averages four pixels and the four below them into two.</summary>
    static Vector128<ushort> Mean(ref byte upper, ref byte lower) {
        var (a, b) = Vector128.Widen(Vector128.LoadUnsafe(ref upper));
        var (c, d) = Vector128.Widen(Vector128.LoadUnsafe(ref lower));
        a += c;
        b += d;
        var sum = Vector128.Create(a.GetLower(), b.GetLower()) + Vector128.Create(a.GetUpper(), b.GetUpper());
        return sum + Vector128.Create((ushort)2) >> 2;
    }
}
