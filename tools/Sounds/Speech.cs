using System.Globalization;
using static OrvoFootball.Tools.Sounds.Signal;

namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// Speaks words written as phones: "b l u:240" is "blue" with a vowel of 240 ms. The mouth moves from phone to phone
/// and shapes the sound of vocal cords, breath, and air that hisses between teeth and lips.
/// </summary>
static class Speech {
    /// <summary>
    /// One position of the mouth: its three resonances in Hz, the loudness of vocal cords, breath and hiss, and the
    /// frequency of the hiss.
    /// </summary>
    readonly record struct Phone(double Ms, double F1, double F2, double F3, double Folds, double Breath = 0,
        double Hiss = 0, double HissAt = 4000) {
        public bool IsPause { get; init; }
    }

    static readonly Dictionary<string, Phone[]> Phones = new() {
        // vowels of a shout: the mouth is wide open
        ["ee"] = [new(150, 330, 2250, 2950, 1)],
        ["i"] = [new(90, 420, 2000, 2600, 1)],
        ["e"] = [new(150, 520, 1880, 2550, 1)],
        ["ae"] = [new(170, 780, 1680, 2450, 1)],
        ["a"] = [new(150, 830, 1200, 2450, 1)],
        ["uh"] = [new(140, 650, 1260, 2450, 1)],
        ["ey"] = [new(110, 520, 1980, 2600, 1)],
        ["er"] = [new(170, 520, 1350, 1700, 1)],
        ["u"] = [new(180, 360, 950, 2250, 1)],
        ["o"] = [new(150, 600, 920, 2450, 1)],
        ["ow"] = [new(150, 480, 1020, 2350, 1)],
        ["w"] = [new(80, 320, 700, 2150, .7)],
        ["l"] = [new(70, 380, 1050, 2800, .6)],
        ["r"] = [new(75, 350, 1080, 1450, .6)],
        ["n"] = [new(95, 260, 1450, 2500, .45)],
        ["h"] = [new(80, 600, 1350, 2450, .08, .25)],
        ["f"] = [new(100, 350, 950, 2200, 0, 0, .3, 6500)],
        ["v"] = [new(70, 300, 950, 2200, .35, 0, .05, 6000)],
        ["th"] = [new(100, 350, 1400, 2550, 0, 0, .25, 5500)],
        ["s"] = [new(125, 350, 1700, 2600, 0, 0, .9, 6000)],
        ["z"] = [new(80, 300, 1700, 2600, .35, 0, .3, 6300)],
        // stops: the mouth closes, bursts open and breathes
        ["b"] = [new(55, 220, 800, 2200, .12), new(8, 300, 900, 2200, .3, .3, .25, 900)],
        ["d"] = [new(35, 250, 1750, 2650, .2), new(8, 300, 1750, 2650, .4, .2, .3, 4200)],
        ["g"] = [new(55, 220, 1950, 2300, .12), new(20, 300, 1800, 2100, .3, .3, .8, 1700)],
        ["p"] = [
            new(70, 300, 800, 2200, 0),
            new(10, 350, 900, 2200, 0, .4, .4, 900),
            new(35, 500, 1000, 2300, 0, .4),
        ],
        ["t"] = [
            new(55, 300, 1750, 2650, 0),
            new(14, 350, 1750, 2650, 0, .3, 1, 4300),
            new(35, 450, 1750, 2600, 0, .3, .25, 4500),
        ],
        ["k"] = [
            new(55, 300, 1900, 2350, 0),
            new(18, 350, 1900, 2350, 0, .4, .7, 2000),
            new(38, 500, 1800, 2400, 0, .4, .1, 2300),
        ],
        ["ch"] = [new(60, 300, 1800, 2600, 0), new(95, 350, 1900, 2600, 0, .1, 1.2, 3100)],
        ["."] = [new(100, 500, 1500, 2500, 0) { IsPause = true }],
    };

    /// <summary>
    /// "/1.1" sets the pitch that the voice has reached at that point, as a multiple of `pitch` in Hz. Size 1 is a man,
    /// 1.17 a woman.
    /// </summary>
    public static Signal Say(string phones, double pitch = 1, double size = 1) {
        var spoken = new List<Phone>();
        var pitches = new List<(int Ms, double Hz)>();
        foreach (string word in phones.Split(' ', StringSplitOptions.RemoveEmptyEntries)) {
            if (word[0] == '/') pitches.Add(((int)spoken.Sum(p => p.Ms), pitch * Number(word[1..])));
            else spoken.AddRange(Read(word));
        }

        // One value for each ms. The mouth moves slowly, air and vocal cords quickly.
        double[] Track(Func<Phone, double> of, int moves) =>
            Smooth([.. spoken.SelectMany(p => Enumerable.Repeat(of(p), (int)p.Ms))], moves);
        double[] f1 = Track(p => size * p.F1, 65);
        double[] f2 = Track(p => size * p.F2, 55);
        double[] f3 = Track(p => size * p.F3, 55);
        double[] folds = Smooth(LetGo(spoken), 18);
        double[] breath = Track(p => p.Breath, 14);
        double[] hiss = Track(p => p.Hiss, 8);
        double[] hissAt = Track(p => p.HissAt, 8);
        int ms = folds.Length;
        double At(double[] track, int i) => track[Math.Min(ms - 1, (int)(i / PerMs))];

        // A real voice never holds a note exactly: its pitch drifts by a few hundredths and trembles.
        double[] Drift(int width) => Smooth([.. Enumerable.Range(0, ms).Select(_ => Random(-1, 1))], width);
        double[] wander = Drift(40);
        double[] shake = Drift(9);
        var voice = Saw(ms,
            t => Pitch(pitches, t * ms) * (1 + .09 * wander[(int)(t * ms)] + .01 * shake[(int)(t * ms)]), .008);
        voice.Each((x, i) => At(folds, i) * ((1 + .5 * At(shake, i)) * x + .16 * Random(-1, 1))
            + At(breath, i) * Random(-.6, .6));

        // The three resonances in a row, as in a throat: each filter passes the tones below its own.
        voice.Low(i => At(f1, i), 8)
            .Low(i => At(f2, i), 15)
            .Low(i => At(f3, i), 18)
            .Low(3600 * size, 11)
            .Low(4700 * size, 10)
            .Low(6100 * size, 5);
        // A shout is bright.
        voice.Put(0, voice.Copy().High(1500, .5), 3);
        var air = new Signal(ms).Each((_, i) => At(hiss, i) * Random(-1, 1)).Band(i => At(hissAt, i), 1.6);
        return voice.Put(0, air, 4);
    }

    /// <summary>
    /// Loudness of the vocal cords in each ms. Before a pause they take a tenth of a second to fall silent.
    /// </summary>
    static double[] LetGo(List<Phone> spoken) {
        const int fallMs = 100;
        double[] folds = [.. spoken.SelectMany(p => Enumerable.Repeat(p.Folds, (int)p.Ms))];
        for (int k = 0, end = 0; k < spoken.Count; k++) {
            end += (int)spoken[k].Ms;
            if (k + 1 < spoken.Count && !spoken[k + 1].IsPause) continue;
            for (int i = Math.Max(0, end - fallMs); i < end; i++) folds[i] *= Math.Pow((end - i) / (double)fallMs, 1.5);
        }
        return folds;
    }

    static double Pitch(List<(int Ms, double Hz)> pitches, double at) {
        int next = pitches.FindIndex(p => p.Ms > at);
        if (next <= 0) return pitches[next < 0 ? ^1 : 0].Hz;
        var from = pitches[next - 1];
        var to = pitches[next];
        return from.Hz + (to.Hz - from.Hz) * (at - from.Ms) / (to.Ms - from.Ms);
    }

    static Phone[] Read(string word) {
        string[] parts = word.Split(':');
        var phone = Phones[parts[0]];
        return parts.Length == 1 ? phone : [phone[0] with { Ms = Number(parts[1]) }, .. phone[1..]];
    }

    static double Number(string text) => double.Parse(text, CultureInfo.InvariantCulture);

    /// <summary>Smooths a track: each value becomes the mean of `width` values around it.</summary>
    static double[] Smooth(double[] track, int width) {
        var smooth = new double[track.Length];
        for (int i = 0; i < track.Length; i++) {
            int from = Math.Max(0, i - width / 2);
            int to = Math.Min(track.Length, i + width / 2 + 1);
            smooth[i] = track.AsSpan(from, to - from).ToArray().Average();
        }
        return smooth;
    }
}
