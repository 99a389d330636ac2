using System.Numerics;

namespace OrvoFootball.Tools.Sounds.Vorbis;

/// <summary>A piece of the sound that becomes one packet.</summary>
readonly record struct Block(int Centre, bool IsLong, bool AfterLong, bool BeforeLong);

/// <summary>Cuts a sound into overlapping blocks: long ones, and eight short ones in a row where something strikes.</summary>
static class Blocks {
    public const int Long = 2048, Short = 256;
    const int Slot = Long / 2, Part = 128;

    public static List<Block> Cut(double[][] channels) {
        int count = channels[0].Length, slots = (count + Slot - 1) / Slot + 1;
        bool[] strikes = Strikes(channels);
        bool IsStruck(int slot) => strikes.Skip((slot - 1) * Slot / Part).Take(2 * Slot / Part).Contains(true);
        // The game's decoder gives up on a sound whose first block is long and whose second is short.
        bool IsLong(int slot) => slot <= 1 || slot == slots - 1 || !IsStruck(slot);
        bool[] isLong = [.. Enumerable.Range(0, slots).Select(IsLong)];
        var blocks = new List<Block>();
        for (int slot = 0; slot < slots; slot++) {
            if (isLong[slot]) blocks.Add(new(slot * Slot, true, slot == 0 || isLong[slot - 1], slot == slots - 1 || isLong[slot + 1]));
            else for (int k = 0; k < 8; k++) blocks.Add(new(slot * Slot + (2 * k - 7) * Short / 4, false, false, false));
        }
        return blocks;
    }

    /// <summary>Where the high part of the sound is suddenly ten times as strong as just before.</summary>
    static bool[] Strikes(double[][] channels) {
        var strikes = new bool[channels[0].Length / Part];
        foreach (double[] x in channels) {
            double before = 1e-6;
            for (int part = 0; part < strikes.Length; part++) {
                double energy = 0;
                for (int i = Math.Max(2, part * Part); i < (part + 1) * Part; i++) energy += Math.Pow(x[i] - 2 * x[i - 1] + x[i - 2], 2);
                if (energy > 10 * before && energy > 1e-4) strikes[part] = true;
                before = Math.Max(1e-6, .7 * before + .3 * energy);
            }
        }
        return strikes;
    }

    /// <summary>The spectrum of a block: half as many lines as it has samples.</summary>
    public static double[] Spectrum(double[] sound, Block block) {
        int size = block.IsLong ? Long : Short, from = block.Centre - size / 2;
        var wave = new Complex[size];
        for (int i = 0; i < size; i++) {
            int at = from + i;
            if (at < 0 || at >= sound.Length) continue;
            double window = i < size / 2 ? Slope(i, size, block.AfterLong) : Slope(size - 1 - i, size, block.BeforeLong);
            wave[i] = Complex.FromPolarCoordinates(sound[at] * window, -Math.PI * i / size);
        }
        Fourier.Transform(wave);
        double turn = -2 * Math.PI / size * (.5 + size / 4.0);
        return [.. Enumerable.Range(0, size / 2).Select(k => (wave[k] * Complex.FromPolarCoordinates(4.0 / size, turn * (k + .5))).Real)];
    }

    /// <summary>The rising half of a window; beside a short block it rises as steeply as that one.</summary>
    static double Slope(int i, int size, bool besideLong) {
        int overlap = size == Long && besideLong ? Long / 2 : Short / 2, at = i - (size / 4 - overlap / 2);
        if (at < 0) return 0;
        if (at >= overlap) return 1;
        double sine = Math.Sin(Math.PI / 2 * (at + .5) / overlap);
        return Math.Sin(Math.PI / 2 * sine * sine);
    }
}
