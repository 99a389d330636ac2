namespace OrvoFootball.Tools.Sounds.Vorbis;

/// <summary>What an ear cannot hear beside the louder things around it.</summary>
sealed class Masking {
    const double HalfBark = .5;

    readonly int[] edges;                                       // of bands half a critical band wide
    readonly double[] hearing;                                  // the energy that is heard in silence, for each band
    readonly double[] below;                                    // how many dB noise must lie below noise that hides it

    public Masking(int size) {
        var starts = new List<int> { 0 };
        double Hertz(int i) => (i + .5) * Signal.Rate / 2 / size;
        for (int i = 1; i < size; i++) if (Bark(Hertz(i)) - Bark(Hertz(starts[^1])) >= HalfBark) starts.Add(i);
        edges = [.. starts, size];
        below = [.. starts.Select(i => 8 + 14 / (1 + Math.Pow(Hertz(i) / 1500, 2)))];
        hearing = [.. starts.Select(i => Math.Pow(10, (-96 + Math.Max(0, Hertz(i) - 15500) / 60) / 10))];
    }

    static double Bark(double f) => 13 * Math.Atan(.00076 * f) + 3.5 * Math.Atan(f / 7500 * (f / 7500));

    /// <summary>The size of the steps in which each line of the spectrum may be written.</summary>
    public double[] Steps(double[] spectrum) {
        int bands = edges.Length - 1;
        double[] energy = new double[bands], hidden = new double[bands], steps = new double[spectrum.Length];
        for (int b = 0; b < bands; b++) {
            var lines = spectrum.AsSpan(edges[b], edges[b + 1] - edges[b]);
            double sum = 1e-20, logs = 0;
            foreach (double x in lines) {
                sum += x * x;
                logs += Math.Log(x * x + 1e-20);
            }
            energy[b] = sum / lines.Length;
            // Noise hides more than a tone does. Few lines cannot tell which it is: then it is taken for a tone.
            double flat = Math.Exp(logs / lines.Length) / energy[b], tone = lines.Length < 4 ? 1 : Math.Clamp(-Math.Log10(flat / .28), 0, 1);
            hidden[b] = energy[b] * Math.Pow(10, -(below[b] + 9 * tone) / 10);
        }
        // A sound hides its neighbours too, the higher ones more than the lower.
        for (int b = 1; b < bands; b++) hidden[b] = Math.Max(hidden[b], hidden[b - 1] * .2);
        for (int b = bands - 2; b >= 0; b--) hidden[b] = Math.Max(hidden[b], hidden[b + 1] * .04);
        for (int b = 0; b < bands; b++) steps.AsSpan(edges[b], edges[b + 1] - edges[b]).Fill(Math.Sqrt(12 * Math.Max(hidden[b], hearing[b])));
        return steps;
    }
}
