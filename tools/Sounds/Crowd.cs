using static OrvoFootball.Tools.Sounds.Signal;

namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// Sixty thousand people, in stereo: noise with the spectrum of voices, a few hundred single voices, and a stadium that
/// echoes for two seconds.
/// </summary>
static class Crowd {
    /// <summary>
    /// Plays each call five times from different seats, which is enough to sound like many people. `near` is the first
    /// row that calls.
    /// </summary>
    public static void People(Mix mix, int calls, Func<double> when, Func<Signal> call, double dB = 0,
        double near = 1) {
        while (calls-- > 0) {
            var voice = call().Normalize();
            for (int seat = 0; seat < 5; seat++) {
                double row = Random(near, 9);
                // Far rows lose their high tones.
                if (seat == 3) voice.Low(2600);
                double pan = Random(-.95, .95);
                mix.Sum(when(), voice, Gain(dB) / row, pan);
            }
        }
    }

    /// <summary>
    /// The tens of thousands farther away: five bands of noise around f Hz. swell(t), t from 0 to 1, sets the level.
    /// </summary>
    public static void Sea(Mix mix, double f, double dB, Func<double, double> swell) {
        (double f, double q, double dB)[] bands = [
            (f, .8, 0),
            (f * 2.1, .9, -4),
            (f * 4.6, .8, -11),
            (f * 9, .8, -19),
            (f * .42, .9, -10),
        ];
        foreach (double[] side in new[] { mix.Left.Samples, mix.Right.Samples }) {
            foreach (var band in bands) {
                int count = side.Length;
                int seam = 19200;
                var noise = Noise(count / PerMs + 400).Band(band.f, band.q);
                double phase = Random(0, 6.28);
                double gain = Gain(dB + band.dB);
                int waves = 2 + (int)Random(0, 5);
                for (int i = 0; i < count; i++) {
                    double t = (double)i / count;
                    double breath = 1 + .16 * Math.Sin(6.2832 * waves * t + phase);
                    // The end of a loop fades into its start, so that no seam is heard.
                    double here = i < seam ? Math.Sqrt((double)i / seam) : 1;
                    double end = i < seam ? Math.Sqrt(1 - (double)i / seam) : 0;
                    side[i] += gain * swell(t) * breath
                        * (here * noise.Samples[i] + end * noise.Samples[count + i % seam]);
                }
            }
        }
    }

    public static Signal Clap() => Noise(45).Band(Random(650, 1700), Random(1.4, 3)).Envelope(.4, 0, Random(20, 42));

    /// <summary>Somebody talks for about a second. No words can be made out.</summary>
    static Signal Talk() {
        string[] vowels = ["a", "e", "i", "o", "uh", "u", "ae"];
        double pitch = Random(0, 1) < .6 ? Random(105, 160) : Random(185, 260);
        double size = (pitch > 180 ? 1.17 : 1) * Random(.9, 1.12);
        double at = 0;
        var talk = new Signal(1500);
        while (at < 1150) {
            double ms = Random(90, 230);
            string syllable = vowels[(int)Random(0, 7)] + "-" + vowels[(int)Random(0, 7)];
            var voice = Voice(ms + 60, t => pitch * (1.1 - .2 * t), syllable, size, .15, .35);
            talk.Put(at, voice.Envelope(20, ms * .5, ms), Random(.4, 1));
            at += ms + Random(10, 90);
        }
        return talk;
    }

    /// <summary>Picks a vowel, so that not everybody shouts the same.</summary>
    static string PickVowel(params string[] vowels) => vowels[(int)Random(0, vowels.Length)];

    static Signal Shout(string vowels, double low, double high, double ms, double bend) {
        double pitch = Random(low, high);
        double size = (pitch > 290 ? 1.17 : 1.03) * Random(.9, 1.12);
        return Voice(ms, t => pitch * (1 + bend * t - .25 * bend * t * t), vowels, size, .2, .85)
            .Envelope(70, ms * .4, ms * .75);
    }

    static Signal FingerWhistle() {
        double f = Random(1700, 2500);
        double up = Random(1.15, 1.4);
        return Tone(520, f, f * up, 90).Envelope(25, 260, 200);
    }

    /// <summary>Talk, with a call now and then.</summary>
    public static Mix Murmur() {
        const double ms = 37000;
        var mix = new Mix(ms, isLoop: true);
        double When() => Random(0, ms);
        Sea(mix, 430, -7, _ => 1);
        People(mix, 150, When, Talk, 6, 4);
        People(mix, 10, When, () => Shout("e-ae", 190, 330, 700, .1), -3, 6);
        People(mix, 70, When, Clap, -7, 4);
        return mix.Hall(1.9, 2.4, 3600, .5, .3);
    }

    /// <summary>A long "oh" of suspense.</summary>
    public static Mix Swell() {
        const double ms = 29000;
        var mix = new Mix(ms, isLoop: true);
        Sea(mix, 520, 0, _ => 1);
        People(mix, 150, () => Random(0, ms),
            () => Shout(PickVowel("o-a-o", "a-o", "u-o", "uh-o", "o-uh", "ae-o"), 150, 330, Random(1200, 2600), .12),
            5, 4);
        return mix.Hall(2.1, 2.4, 4200, .5, .3);
    }

    /// <summary>Noise that drowns out a visiting quarterback.</summary>
    public static Mix Roar() {
        const double ms = 23000;
        var mix = new Mix(ms, isLoop: true);
        double When() => Random(0, ms);
        Sea(mix, 640, 2, _ => 1);
        People(mix, 170, When,
            () => Shout(PickVowel("a", "ae-a", "ae", "uh-a", "a-uh", "e-ae"), 220, 480, Random(700, 1900), .06), 6, 4);
        People(mix, 220, When, Clap, -2, 3);
        People(mix, 9, When, FingerWhistle, -13, 5);
        // Feet stomp on the stands.
        People(mix, 50, When, () => Tone(160, 92, 55, 18).Envelope(2, 10, 140), -4, 3);
        return mix.Hall(2.1, 2.4, 4800, .5, .3);
    }

    /// <summary>A random delay between early and late. Most people react early.</summary>
    static double ReactionDelay(double early, double late) => early + (late - early) * Math.Pow(Random(0, 1), 2.2);

    /// <summary>A breath, an outburst after a third of a second, then long cheering.</summary>
    public static Mix Cheer() {
        const double ms = 8200;
        var mix = new Mix(ms);
        Sea(mix, 640, 0, u => {
            double t = u * ms / 1000;
            return t < .12 ? 0 : Math.Min(1, Math.Pow((t - .12) / .55, 2)) * Math.Exp(-Math.Max(0, t - 2.4) / 2);
        });
        People(mix, 110, () => ReactionDelay(120, 7000),
            () => Shout(Random(0, 1) < .6 ? "e-ae-a" : "a", 210, 430, Random(900, 2100), .2), 2);
        People(mix, 40, () => ReactionDelay(250, 6800), () => Shout("u-o-u", 330, 560, Random(600, 1300), .35), -2);
        People(mix, 260, () => ReactionDelay(500, 7400), Clap, 1);
        People(mix, 9, () => ReactionDelay(700, 4200), FingerWhistle, -15, 3);
        return mix.Hall(2.1, 2.4, 4800, .55, .28).FadeOut(5000);
    }

    readonly record struct Sorrow(double Ms, string Vowels, double Low, double High, double CallMs, double Bend);

    /// <summary>Reactions of a disappointed crowd: a falling "oh", a short wince, a long groan, boos.</summary>
    static readonly Sorrow[] Sorrows = [
        new(3400, "a-o-u", 170, 320, 1500, -.42),
        new(2300, "o-a", 210, 380, 650, -.18),
        new(4100, "a-o", 130, 260, 2200, -.45),
        new(4300, "u-o", 125, 230, 2300, -.12),
    ];

    public static Mix Disappointed(int n) {
        var (ms, vowels, low, high, callMs, bend) = Sorrows[n - 1];
        bool boos = n == 4;
        double rise = boos ? .7 : .22;
        var mix = new Mix(ms);
        Sea(mix, boos ? 360 : 520, -4, u => {
            double t = u * ms / 1000;
            return Math.Min(1, Math.Pow(t / rise, 2))
                * Math.Exp(-Math.Max(0, t - rise - callMs / 2600) / (callMs / 2100));
        });
        People(mix, 120, () => ReactionDelay(40, boos ? 1300 : 420),
            () => Shout(vowels, low, high, callMs * Random(.7, 1.2), bend), 3);
        if (boos) People(mix, 4, () => ReactionDelay(900, 2400), FingerWhistle, -18, 3);
        return mix.Hall(1.8, 2.4, 4200, .55, .28).FadeOut(700);
    }
}
