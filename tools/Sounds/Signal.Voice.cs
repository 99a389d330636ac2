namespace OrvoFootball.Tools.Sounds;

/// <summary>A human voice: pulses of the vocal cords through three moving resonances of the mouth.</summary>
sealed partial class Signal {
    static readonly Dictionary<string, double[]> Vowels = new() {
        ["i"] = [300, 2250, 2950],
        ["e"] = [530, 1840, 2480],
        ["ae"] = [700, 1720, 2410],
        ["a"] = [760, 1150, 2440],
        ["o"] = [570, 880, 2410],
        ["u"] = [330, 870, 2240],
        ["uh"] = [640, 1190, 2390],
        ["n"] = [250, 1200, 2200],
    };

    /// <summary>
    /// "a-o" glides from a to o. Size 1 is a man's mouth, 1.17 a woman's, 1.3 a child's; press 0 is soft, 1 shouted.
    /// </summary>
    public static Signal Voice(double ms, Func<double, double> pitch, string vowels, double size = 1,
        double breath = .1, double press = .5) {
        double[][] shapes = [.. vowels.Split('-').Select(v => Vowels[v])];
        var folds = Saw(ms, pitch, .009);
        int count = folds.Count;
        folds.Each((x, _) => x + breath * Random(-1, 1));
        if (press < 1) folds.Low(600 + 5000 * press, .5);

        double Formant(int k, int i) {
            if (shapes.Length == 1) return size * shapes[0][k];
            double place = (double)i / count * (shapes.Length - 1);
            int from = Math.Min((int)place, shapes.Length - 2);
            return size * (shapes[from][k] + (place - from) * (shapes[from + 1][k] - shapes[from][k]));
        }

        var voice = new Signal(ms);
        double[] gains = [1, .5 + .5 * press, .25 + .8 * press];
        double[] sharpness = [5, 9, 12];
        for (int k = 0; k < 3; k++) {
            int formant = k;
            var throughMouth = new Signal(ms);
            Array.Copy(folds.Samples, throughMouth.Samples, count);
            voice.Put(0, throughMouth.Band(i => Formant(formant, i), sharpness[k]), gains[k]);
        }
        return voice;
    }
}
