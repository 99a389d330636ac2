namespace OrvoFootball.Tools.Sounds;

/// <summary>Masters a finished piece of music: tone, loudness and peaks.</summary>
static class Master {
    /// <summary>Loudness of the whole piece in LUFS, without its silent parts (ITU-R BS.1770, gated).</summary>
    public static double Whole(Mix mix) {
        double[] energy = [.. Loudness.Moments(mix)];
        double gate = energy.Where(e => e > 1.2e-7).Average() / 10;
        return -.691 + 10 * Math.Log10(energy.Where(e => e > gate).Average());
    }

    /// <summary>
    /// Difference in dB between soft and loud stretches of three seconds. The most extreme ones don't count.
    /// </summary>
    public static double Range(Mix mix) {
        double[] energy = [.. Loudness.Moments(mix, 3 * (int)Signal.Rate).Where(e => e > 1.2e-7).Order()];
        double gate = energy.Average() / 100;
        energy = [.. energy.Where(e => e > gate)];
        return 10 * Math.Log10(energy[(int)(.95 * energy.Length)] / energy[(int)(.1 * energy.Length)]);
    }

    /// <summary>
    /// Cuts rumble, lifts high tones, brings soft parts halfway up to loud ones and the whole piece to `lufs`, and
    /// limits the peaks.
    /// </summary>
    public static void Finish(Mix mix, double lufs, double peak) {
        mix.Each(side => {
            side.High(32);
            var air = side.Copy();
            side.Put(0, air.Copy().Band(1900, .6), .25).Put(0, air.High(3600), .35);
        });
        EvenOut(mix);
        for (int round = 0; round < 3; round++) {
            double gain = Signal.Gain(lufs - Whole(mix));
            mix.Each(side => side.Each((x, _) => gain * x));
            Limit(mix, Signal.Gain(peak));
        }
    }

    /// <summary>Evens out the loudness like a hand on the fader, within 600 ms.</summary>
    static void EvenOut(Mix mix) {
        double[] left = mix.Left.Samples;
        double[] right = mix.Right.Samples;
        double mean = left.Average(x => x * x) + right.Average(x => x * x);
        double power = mean;
        for (int i = 0; i < left.Length; i++) {
            power += (left[i] * left[i] + right[i] * right[i] - power) / 28800;
            double gain = Math.Pow((power + .03 * mean) / mean, -.22);
            left[i] *= gain;
            right[i] *= gain;
        }
    }

    /// <summary>
    /// Keeps peaks within `top`, an amplitude from 0 to 1: turns down within 4 ms before a peak, and up again within
    /// 250 ms after it.
    /// </summary>
    static void Limit(Mix mix, double top) {
        double[] left = mix.Left.Samples;
        double[] right = mix.Right.Samples;
        var gain = new double[left.Length];
        for (int i = 0; i < gain.Length; i++)
            gain[i] = Math.Min(1, top / Math.Max(1e-9, Math.Max(Math.Abs(left[i]), Math.Abs(right[i]))));
        for (int i = gain.Length - 2; i >= 0; i--) gain[i] = Math.Min(gain[i], gain[i + 1] + 1 / 192.0);
        for (int i = 1; i < gain.Length; i++) gain[i] = Math.Min(gain[i], gain[i - 1] + 1 / 12000.0);
        mix.Each(side => side.Each((x, i) => x * gain[i]));
    }
}
