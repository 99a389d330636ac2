namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// A mono signal at 48 kHz. Every method changes it in place and returns it, so that calls can be chained.
/// </summary>
sealed partial class Signal(double ms) {
    public const double Rate = 48000;
    public const double PerMs = 48;
    const double Tau = Math.PI * 2;

    /// <summary>
    /// Random numbers for the sound that this thread makes. They start anew with each clip and note, so that each
    /// always sounds the same.
    /// </summary>
    [ThreadStatic] public static Random Chance = null!;

    public readonly double[] Samples = new double[Math.Max(1, (int)(ms * PerMs))];

    public int Count => Samples.Length;

    public static double Random(double from, double to) => from + (to - from) * Chance.NextDouble();

    public static double Gain(double dB) => Math.Pow(10, dB / 20);

    /// <summary>Replaces each sample by change(sample, index).</summary>
    public Signal Each(Func<double, int, double> change) {
        for (int i = 0; i < Samples.Length; i++) Samples[i] = change(Samples[i], i);
        return this;
    }

    public Signal Copy() => new Signal(Count / PerMs + .01).Put(0, this, 1);

    /// <summary>Adds another signal, starting at `at` ms. Sound past the end is cut.</summary>
    public Signal Put(double at, Signal other, double gain) {
        int start = (int)(at * PerMs);
        for (int i = 0; i < other.Count && start + i < Count; i++) Samples[start + i] += gain * other.Samples[i];
        return this;
    }

    public Signal Low(double f, double q = .707) => Filter(_ => f, q, Pass.Low);
    public Signal Low(Func<int, double> f, double q = .707) => Filter(f, q, Pass.Low);
    public Signal Band(double f, double q = 1) => Filter(_ => f, q, Pass.Band);
    public Signal Band(Func<int, double> f, double q = 1) => Filter(f, q, Pass.Band);
    public Signal High(double f, double q = .707) => Filter(_ => f, q, Pass.High);

    enum Pass { Low, Band, High }

    /// <summary>A state-variable filter with a moving frequency, updated every 32 samples.</summary>
    Signal Filter(Func<int, double> f, double q, Pass pass) {
        double s1 = 0;
        double s2 = 0;
        double g = 0;
        double k = 1 / q;
        double h = 0;
        return Each((x, i) => {
            if (i % 32 == 0) {
                g = Math.Tan(Math.PI * Math.Min(f(i), 21000) / Rate);
                h = 1 / (1 + g * (g + k));
            }
            double band = h * (s1 + g * (x - s2));
            double low = s2 + g * band;
            s1 = 2 * band - s1;
            s2 = 2 * low - s2;
            return pass switch {
                Pass.Low => low,
                Pass.Band => k * band,
                _ => x - k * band - low,
            };
        });
    }

    /// <summary>Fades in for `attack` ms, stays for `hold` ms, then falls by 60 dB in `fade` ms.</summary>
    public Signal Envelope(double attack, double hold, double fade) => Each((x, i) => {
        double t = i / PerMs;
        double level = t < attack
            ? .5 - .5 * Math.Cos(Math.PI * t / attack)
            : Math.Exp(-6.91 * Math.Max(0, t - attack - hold) / fade);
        return x * level;
    });

    /// <summary>Distorts loud samples, like an amplifier or a throat at its limit.</summary>
    public Signal Drive(double force) {
        Normalize();
        return Each((x, _) => Math.Tanh(force * x) / Math.Tanh(force));
    }

    public Signal Normalize() {
        double peak = Samples.Max(Math.Abs) + 1e-12;
        return Each((x, _) => x / peak);
    }
}
