/*
 * Turns complex samples into their spectrum: reorders them by bit-reversed index, then merges
 * blocks of doubling size in place.
 */
using System.Numerics;

namespace OrvoFootball.Tools.Sounds;

static class Fourier {
    /// <summary>The fast Fourier transform, in place. The length is a power of two.</summary>
    public static void Transform(Complex[] x) {
        int n = x.Length;
        // j is i with its bits reversed: for n = 8 it runs 4, 2, 6, 1, 5, 3, 7.
        for (int i = 1, j = 0; i < n; i++) {
            int bit = n >> 1;
            for (; (j & bit) != 0; bit >>= 1) j ^= bit;
            j ^= bit;
            // Swaps each pair once; a second swap would undo the first.
            if (i < j) (x[i], x[j]) = (x[j], x[i]);
        }
        for (int half = 1; half < n; half *= 2) {
            Complex[] turn = [.. Enumerable.Range(0, half)
                .Select(k => Complex.FromPolarCoordinates(1, -Math.PI * k / half))];
            for (int i = 0; i < n; i += 2 * half) {
                for (int k = 0; k < half; k++) {
                    var a = x[i + k];
                    var b = x[i + k + half] * turn[k];
                    x[i + k] = a + b;
                    x[i + k + half] = a - b;
                }
            }
        }
    }
}
