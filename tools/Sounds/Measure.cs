using System.Numerics;

namespace OrvoFootball.Tools.Sounds;

/// <summary>Measures finished sounds, so that a clip that no longer meets its limits is reported.</summary>
static class Measure {
    /// <summary>Everything that is wrong with a clip.</summary>
    public static IEnumerable<string> Faults(Clip clip, Mix mix) {
        var wanted = clip.Wanted;
        double ms = mix.Count / Signal.PerMs;
        if (ms < wanted.Ms.From - 1 || ms > wanted.Ms.To + 1) yield return $"lasts {ms:0} ms";
        double lufs = Loudness.Loudest(mix.Left, mix.Right, mix.IsLoop ? mix.Count : Loudness.Window);
        if (Math.Abs(lufs - wanted.Lufs) > .5) yield return $"is at {lufs:0.0} LUFS, not {wanted.Lufs}";
        double peak = TruePeak(mix);
        if (peak > -1) yield return $"peaks at {peak:0.0} dB";
        if (!mix.IsLoop && Loudest(mix, mix.Count - 1) > 1e-5) yield return "does not end in silence";
        double start = mix.IsLoop ? 0 : Start(mix);
        if (start > wanted.Start + .5) yield return $"starts after {start:0.0} ms, not {wanted.Start}";
        var (bass, treble) = Shares(mix);
        if (bass < wanted.Bass.From - 1 || bass > wanted.Bass.To + 1)
            yield return $"has {bass:0} % of its energy below 150 Hz";
        if (treble < wanted.Treble.From - 1 || treble > wanted.Treble.To + 1)
            yield return $"has {treble:0} % of its energy above 2.5 kHz";
        if (mix.IsLoop && !IsSeamless(mix)) yield return "has a seam";
    }

    /// <summary>
    /// Music must last two to three minutes, have no sudden loud moments, and lose little when played in mono.
    /// </summary>
    public static IEnumerable<string> Faults(Song song, Mix mix) {
        double seconds = mix.Count / Signal.Rate;
        double lufs = Master.Whole(mix);
        double range = Master.Range(mix);
        double peak = TruePeak(mix);
        if (seconds is < 120 or > 180) yield return $"lasts {seconds:0} s";
        if (Math.Abs(lufs - Song.Lufs) > .2) yield return $"is at {lufs:0.0} LUFS, not {Song.Lufs}";
        if (peak > -1) yield return $"peaks at {peak:0.0} dB";
        if (range is < 3 or > 7) yield return $"has a range of {range:0.0} dB";
        double both = 0, folded = 0;
        for (int i = 0; i < mix.Count; i++) {
            double left = mix.Left.Samples[i];
            double right = mix.Right.Samples[i];
            both += left * left + right * right;
            folded += (left + right) * (left + right) / 2;
        }
        double loss = 10 * Math.Log10(both / folded);
        if (loss > 1) yield return $"loses {loss:0.0} dB when folded to mono";
        foreach (string clash in song.Clashes) yield return $"clashes in {clash}";
    }

    /// <summary>
    /// Whether the jump from a loop's last sample to its first is an ordinary one: more than one in a thousand others
    /// are as large.
    /// </summary>
    static bool IsSeamless(Mix mix) => new[] { mix.Left.Samples, mix.Right.Samples }.All(x => {
        double seam = Math.Abs(x[0] - x[^1]);
        return Enumerable.Range(1, x.Length - 1).Count(i => Math.Abs(x[i] - x[i - 1]) >= seam) > x.Length / 1000;
    });

    static double Start(Mix mix) {
        double tenth = .1 * Enumerable.Range(0, mix.Count).Max(i => Loudest(mix, i));
        return Enumerable.Range(0, mix.Count).First(i => Loudest(mix, i) >= tenth) / Signal.PerMs;
    }

    static double Loudest(Mix mix, int i) => Math.Max(Math.Abs(mix.Left.Samples[i]), Math.Abs(mix.Right.Samples[i]));

    /// <summary>
    /// Highest peak in dB, including the wave between two samples: measured at four times the sample rate.
    /// </summary>
    static double TruePeak(Mix mix) {
        const int reach = 12, steps = 4;
        double peak = 0;
        foreach (double[] x in new[] { mix.Left.Samples, mix.Right.Samples }) {
            for (int step = 0; step < steps; step++) {
                double[] weights = [.. Enumerable.Range(1 - reach, 2 * reach)
                    .Select(k => Weight(k - (double)step / steps, reach))];
                for (int i = reach; i < x.Length - reach; i++) {
                    double sum = 0;
                    for (int k = 0; k < weights.Length; k++) sum += weights[k] * x[i + k + 1 - reach];
                    peak = Math.Max(peak, Math.Abs(sum));
                }
            }
        }
        return 20 * Math.Log10(peak + 1e-12);
    }

    static double Weight(double t, int reach) =>
        t == 0 ? 1 : Math.Sin(Math.PI * t) / (Math.PI * t) * (.5 + .5 * Math.Cos(Math.PI * t / reach));

    /// <summary>Percentage of the energy below 150 Hz and above 2.5 kHz.</summary>
    static (double Bass, double Treble) Shares(Mix mix) {
        int size = (int)BitOperations.RoundUpToPowerOf2((uint)mix.Count);
        var wave = new Complex[size];
        for (int i = 0; i < mix.Count; i++) wave[i] = new(mix.Left.Samples[i], mix.Right.Samples[i]);
        Fourier.Transform(wave);
        double all = 0, bass = 0, treble = 0;
        for (int i = 0; i < size; i++) {
            double f = Math.Min(i, size - i) * Signal.Rate / size;
            double energy = wave[i].Real * wave[i].Real + wave[i].Imaginary * wave[i].Imaginary;
            all += energy;
            if (f < 150) bass += energy;
            if (f > 2500) treble += energy;
        }
        return (100 * bass / all, 100 * treble / all);
    }
}
