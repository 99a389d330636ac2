using System.Buffers.Binary;

namespace OrvoFootball.Sounds;

/// <summary>
/// Packs long sounds to a fifth of a wave file, in the Quite OK Audio format: a predictor that learns as it goes, and three bits
/// for what it missed. Twenty samples share one of sixteen step sizes.
/// </summary>
static class QoaFile {
    const int SliceSamples = 20, FrameSlices = 256, FrameSamples = SliceSamples * FrameSlices;

    static readonly int[] Steps = [.. Enumerable.Range(1, 16).Select(n => (int)Math.Round(Math.Pow(n, 2.75)))];
    static readonly double[] Misses = [.75, -.75, 2.5, -2.5, 4.5, -4.5, 7, -7];
    /// <summary>What each three-bit code stands for at each step size.</summary>
    static readonly int[][] Decoded = [.. Steps.Select(step => Misses.Select(m => (int)Math.Round(m * step, MidpointRounding.AwayFromZero)).ToArray())];

    public static void Write(string path, Signal[] channels) {
        short[][] sounds = [.. channels.Select(c => c.Samples.Select(WaveFile.ToShort).ToArray())];
        var predictors = channels.Select(_ => Predictor.New).ToArray();
        int count = channels[0].Count;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Create(path);
        file.Write("qoaf"u8);
        Put(file, (ulong)count, 4);
        for (int from = 0; from < count; from += FrameSamples) WriteFrame(file, sounds, predictors, from, Math.Min(FrameSamples, count - from));
    }

    static void WriteFrame(Stream file, short[][] sounds, Predictor[] predictors, int from, int count) {
        int slices = (count + SliceSamples - 1) / SliceSamples;
        Put(file, (ulong)sounds.Length, 1);
        Put(file, (ulong)Signal.Rate, 3);
        Put(file, (ulong)count, 2);
        Put(file, (ulong)(8 + sounds.Length * (16 + 8 * slices)), 2);
        foreach (var predictor in predictors) predictor.Write(file);
        for (int slice = 0; slice < slices; slice++)
            for (int c = 0; c < sounds.Length; c++) {
                int at = slice * SliceSamples;
                Put(file, Pack(sounds[c].AsSpan(from + at, Math.Min(SliceSamples, count - at)), ref predictors[c]), 8);
            }
    }

    /// <summary>Tries all step sizes and keeps the one that comes nearest to the sound.</summary>
    static ulong Pack(ReadOnlySpan<short> sound, ref Predictor predictor) {
        long least = long.MaxValue;
        ulong best = 0;
        var after = predictor;
        for (int step = 0; step < Steps.Length; step++) {
            var trial = predictor;
            long error = 0;
            ulong packed = (ulong)step;
            foreach (short wanted in sound) {
                int predicted = trial.Next(), code = Nearest(wanted - predicted, step);
                int heard = Math.Clamp(predicted + Decoded[step][code], short.MinValue, short.MaxValue);
                long miss = wanted - heard, unrest = trial.Unrest;
                error += miss * miss + unrest * unrest;
                if (error >= least) break;
                trial.Learn(heard, Decoded[step][code]);
                packed = packed << 3 | (uint)code;
            }
            if (error >= least) continue;
            (least, best, after) = (error, packed << 3 * (SliceSamples - sound.Length), trial);
        }
        predictor = after;
        return best;
    }

    static int Nearest(int miss, int step) {
        int[] decoded = Decoded[step];
        int code = miss < 0 ? 1 : 0;
        while (code < 6 && Math.Abs(miss - decoded[code + 2]) < Math.Abs(miss - decoded[code])) code += 2;
        return code;
    }

    static void Put(Stream file, ulong value, int bytes) {
        Span<byte> all = stackalloc byte[8];
        BinaryPrimitives.WriteUInt64BigEndian(all, value);
        file.Write(all[^bytes..]);
    }

    /// <summary>Guesses a sample from the four before it. The player of the file runs the same one, so both always agree.</summary>
    struct Predictor {
        int h0, h1, h2, h3, w0, w1, w2, w3;

        public static Predictor New => new() { w2 = -(1 << 13), w3 = 1 << 14 };

        public readonly int Next() => (h0 * w0 + h1 * w1 + h2 * w2 + h3 * w3) >> 13;

        /// <summary>Grows when the weights are about to run away; such a choice is a bad one however near it comes.</summary>
        public readonly long Unrest => Math.Max(0, (((long)w0 * w0 + (long)w1 * w1 + (long)w2 * w2 + (long)w3 * w3) >> 18) - 0x8ff);

        public void Learn(int heard, int miss) {
            int delta = miss >> 4;
            w0 += h0 < 0 ? -delta : delta;
            w1 += h1 < 0 ? -delta : delta;
            w2 += h2 < 0 ? -delta : delta;
            w3 += h3 < 0 ? -delta : delta;
            (h0, h1, h2, h3) = (h1, h2, h3, heard);
        }

        public readonly void Write(Stream file) {
            foreach (int value in new[] { h0, h1, h2, h3, w0, w1, w2, w3 }) Put(file, (ulong)value, 2);
        }
    }
}
