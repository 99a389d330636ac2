namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// A stereo mix. In a loop, sound that runs past the end continues at the start, so there is no seam.
/// </summary>
sealed class Mix(double ms, bool isLoop = false) {
    public Signal Left = new(ms), Right = new(ms);

    public bool IsLoop => isLoop;
    public int Count => Left.Count;

    /// <summary>
    /// Adds a signal at a peak of `dB`, no matter how much its filters took away. Pan goes from -1, left, to 1, right.
    /// </summary>
    public Mix Add(double at, Signal signal, double dB, double pan = 0) {
        signal.Normalize();
        return Sum(at, signal, Signal.Gain(dB), pan);
    }

    public Mix Sum(double at, Signal signal, double gain, double pan) {
        double left = gain * Math.Cos((pan + 1) * Math.PI / 4);
        double right = gain * Math.Sin((pan + 1) * Math.PI / 4);
        int count = Count;
        int start = (int)(at * Signal.PerMs);
        for (int i = 0; i < signal.Count; i++) {
            int j = start + i;
            if (isLoop) j = (j % count + count) % count;
            else if (j < 0 || j >= count) continue;
            Left.Samples[j] += left * signal.Samples[i];
            Right.Samples[j] += right * signal.Samples[i];
        }
        return this;
    }

    public Mix Each(Action<Signal> change) {
        change(Left);
        change(Right);
        return this;
    }

    /// <summary>Fades out the last `ms` evenly.</summary>
    public Mix FadeOut(double ms) {
        double end = Count / Signal.PerMs;
        return Each(side => side.Each((x, i) => x * Math.Min(1, (end - i / Signal.PerMs) / ms)));
    }

    /// <summary>Fades the last 8 ms to 0, so that no clip ends in a click.</summary>
    public Mix FadeToSilence() => Each(side => side.Each((x, i) => x * Math.Min(1, (Count - 1 - i) / 384.0)));

    public Mix FoldToMono() {
        Left.Each((x, i) => (x + Right.Samples[i]) * .7071);
        Right.Each((_, _) => 0);
        return this;
    }

    static readonly double[] HallDelays = [29.7, 37.1, 41.9, 53.3, 61.7, 71.3, 83.9, 97.1];

    /// <summary>
    /// Echo of a hall, made of eight delay lines that feed each other. It falls by 60 dB in `seconds`; size 1 is a
    /// room, 2.4 a stadium. Walls absorb tones above `tone` Hz. A loop is played twice and the second time kept, so
    /// that it starts with the echo of its end.
    /// </summary>
    public Mix Hall(double seconds, double size, double tone, double dry, double wet, double before = 0) {
        int count = Count;
        int pre = (int)(before * Signal.PerMs);
        int lines = HallDelays.Length;
        double[][] delay = [.. HallDelays.Select(ms => new double[(int)(ms * size * Signal.PerMs)])];
        double[] gain = [.. delay.Select(line => Math.Pow(10, -3 * line.Length / Signal.Rate / seconds))];
        double[] damped = new double[lines];
        double[] echo = new double[lines];
        double[] left = new double[count];
        double[] right = new double[count];
        double damping = 1 - Math.Exp(-2 * Math.PI * tone / Signal.Rate);
        for (int i = isLoop ? -count : 0; i < count; i++) {
            double sum = 0;
            for (int k = 0; k < lines; k++) {
                damped[k] += damping * (delay[k][(i + count) % delay[k].Length] - damped[k]);
                echo[k] = damped[k] * gain[k];
                sum += echo[k];
            }
            int from = isLoop ? (i - pre + 2 * count) % count : i - pre;
            double inLeft = from < 0 ? 0 : Left.Samples[from];
            double inRight = from < 0 ? 0 : Right.Samples[from];
            for (int k = 0; k < lines; k++)
                delay[k][(i + count) % delay[k].Length] = echo[k] - sum / 4 + (k % 2 == 0 ? inLeft : inRight);
            if (i < 0) continue;
            left[i] = echo[0] - echo[2] + echo[4] - echo[6];
            right[i] = echo[1] - echo[3] + echo[5] - echo[7];
        }
        Left.Each((x, i) => dry * x + wet * left[i]);
        Right.Each((x, i) => dry * x + wet * right[i]);
        return this;
    }
}
