namespace OrvoFootball.Tools.Sounds;

/// <summary>Sources of sound: noise, tones, struck bodies, grains and saw waves.</summary>
sealed partial class Signal {
    public static Signal Noise(double ms) => new Signal(ms).Each((_, _) => Random(-1, 1));

    /// <summary>A sine that slides from f0 to f1 Hz. After `glide` ms it has gone 63 % of the way.</summary>
    public static Signal Tone(double ms, double f0, double f1, double glide = 20) {
        double phase = 0;
        return new Signal(ms).Each((_, i) => {
            phase += Tau * (f1 + (f0 - f1) * Math.Exp(-i / PerMs / glide)) / Rate;
            return Math.Sin(phase);
        });
    }

    /// <summary>A struck body. Each of its tones fades by 60 dB within its own `ms`.</summary>
    public static Signal Ring(params (double f, double ms, double dB)[] modes) {
        var ring = new Signal(modes.Max(m => m.ms));
        foreach (var mode in modes) {
            double gain = Gain(mode.dB);
            double step = Tau * mode.f / Rate;
            double fade = -6.91 / PerMs / mode.ms;
            ring.Each((x, i) => x + gain * Math.Exp(fade * i) * Math.Sin(step * i));
        }
        return ring;
    }

    /// <summary>
    /// `count` ticks near f Hz that fade out over `ms`. With `early` above 1, more of them come at the start.
    /// </summary>
    public static Signal Grains(double ms, int count, double f, double early = 1) {
        var grains = new Signal(ms);
        while (count-- > 0) {
            double at = ms * Math.Pow(Random(0, 1), early);
            double gain = Random(.2, 1) * (1 - at / ms);
            grains.Put(at, Noise(12).Band(f * Random(.6, 1.6), 2).Envelope(.3, 0, Random(5, 12)), gain);
        }
        return grains;
    }

    /// <summary>
    /// A saw wave with rounded edges, which avoids false tones (aliasing). pitch(t) in Hz, t from 0 to 1.
    /// </summary>
    public static Signal Saw(double ms, Func<double, double> pitch, double wobble = 0) {
        double phase = Random(0, 1);
        double jitter = 0;
        double step = 0;
        var saw = new Signal(ms);
        int count = saw.Count;
        return saw.Each((_, i) => {
            if (i % 24 == 0) {
                jitter = .8 * jitter + Random(-wobble, wobble);
                step = pitch((double)i / count) * (1 + jitter) / Rate;
            }
            phase += step;
            if (phase >= 1) phase--;
            double edge = 0;
            if (phase < step) edge = 2 * phase / step - phase * phase / step / step - 1;
            else if (phase > 1 - step) edge = ((phase - 1) / step + 2) * (phase - 1) / step + 1;
            return 2 * phase - 1 - edge;
        });
    }
}
