namespace OrvoFootball.Tools.Sounds;

/// <summary>Loudness as people hear it, by ITU-R BS.1770, and the last step of every clip.</summary>
static class Loudness {
    const int SamplesPerHop = 480;

    /// <summary>Samples in 400 ms.</summary>
    public const int Window = 19200;

    /// <summary>Loudness of the loudest `window` samples, in LUFS.</summary>
    public static double Loudest(Signal left, Signal right, int window = Window) {
        double[] l = Energy(left);
        double[] r = Energy(right);
        int count = left.Count;
        double most = 0;
        for (int i = 0; i < Math.Max(1, count - window + 1); i += SamplesPerHop) {
            int end = Math.Min(count, i + window);
            most = Math.Max(most, (l[end] - l[i] + r[end] - r[i]) / window);
        }
        return -.691 + 10 * Math.Log10(most + 1e-12);
    }

    /// <summary>Energy of stretches of `window` samples. Ten stretches start each second.</summary>
    public static IEnumerable<double> Moments(Mix mix, int window = Window) {
        double[] l = Energy(mix.Left);
        double[] r = Energy(mix.Right);
        for (int i = 0; i + window <= mix.Count; i += 4800)
            yield return (l[i + window] - l[i] + r[i + window] - r[i]) / window;
    }

    /// <summary>Running sum of the energy, after the two filters of ITU-R BS.1770.</summary>
    static double[] Energy(Signal signal) {
        double a = 0, b = 0, c = 0, d = 0, sum = 0;
        var energy = new double[signal.Count + 1];
        for (int i = 0; i < signal.Count; i++) {
            double v = signal.Samples[i] + 1.69065929318241 * a - .73248077421585 * b;
            double head = 1.53512485958697 * v - 2.69169618940638 * a + 1.19839281085285 * b;
            b = a;
            a = v;
            v = head + 1.99004745483398 * c - .99007225036621 * d;
            double ear = v - 2 * c + d;
            d = c;
            c = v;
            energy[i + 1] = sum += ear * ear;
        }
        return energy;
    }

    /// <summary>
    /// Cuts rumble, fades the last 8 ms and brings the loudest 400 ms (or a whole loop) to `lufs`. Peaks above `peak`
    /// dB are rounded off.
    /// </summary>
    public static void Finish(Mix mix, double lufs, double peak, bool isStereo) {
        if (!mix.IsLoop) mix.Each(side => side.High(28)).FadeToSilence();
        if (!isStereo) mix.FoldToMono();
        double top = Signal.Gain(peak);
        double knee = .6 * top;
        for (int round = 0; round < 4; round++) {
            double gain = Signal.Gain(lufs - Loudest(mix.Left, mix.Right, mix.IsLoop ? mix.Count : Window));
            mix.Each(side => side.Each((x, _) => {
                double y = Math.Abs(x * gain);
                return Math.Sign(x) * (y < knee ? y : knee + (top - knee) * Math.Tanh((y - knee) / (top - knee)));
            }));
        }
    }
}
