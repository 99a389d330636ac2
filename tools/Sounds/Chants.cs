using static OrvoFootball.Sounds.Signal;

namespace OrvoFootball.Sounds;

/// <summary>What the stands shout together while the visitors have the ball.</summary>
static class Chants {
    /// <summary>94 beats a minute.</summary>
    const double Beat = 640;

    public static Mix Defense(int n) => n switch {
        1 => Song((mix, t, _) => {                                                  // "De-fense!"
            Sing(mix, t, 430, 15, "i-e", "d");
            Sing(mix, t + Beat, 380, 12, "ae-e-n", "f", "s");
            Claps(mix, t + 2 * Beat);
            Claps(mix, t + 3 * Beat);
        }),
        2 => Song((mix, t, _) => {                                                  // "Hold that line!"
            Sing(mix, t, 400, 12, "o-u");
            Sing(mix, t + Beat, 330, 12, "ae", "d");
            Sing(mix, t + 2 * Beat, 700, 15, "a-i-n");
            Claps(mix, t + 3 * Beat);
            Claps(mix, t + 3.5 * Beat);
        }),
        3 => Song((mix, t, round) => {                                              // a song without words
            foreach (var (beat, length, note) in new[] { (0, 1.4, 0), (1.5, .45, 3), (2, .9, 7), (3, .45, 5), (3.5, .45, 3) })
                Sing(mix, t + beat * Beat, length * Beat, note + (round == 1 && beat > 2 ? -2 : 0), "o");
        }),
        4 => RunawayClaps(),
        _ => RisingOh(),
    };

    static Mix Song(Action<Mix, double, int> round) {
        var mix = Stand(12.2 * Beat + 1500);
        for (int k = 0; k < 3; k++) round(mix, 150 + 4 * k * Beat, k);
        return Bowl(mix);
    }

    static Mix RunawayClaps() {
        var mix = Stand(7600);
        for (double t = 200, gap = 620; t < 6600; t += gap, gap = Math.Max(170, gap * .925)) Claps(mix, t, -12 + t / 2200);
        return Bowl(mix);
    }

    /// <summary>"Ohhh ... hey!"</summary>
    static Mix RisingOh() {
        var mix = Stand(7600);
        Crowd.People(mix, 120, () => Random(100, 900), () => {
            double pitch = Random(120, 170);
            return Voice(4900, t => pitch * (1 + 1.1 * t * t), "u-o-a", 1.05, .15, .6).Envelope(2600, 1900, 300);
        }, 0, 1.5);
        Sing(mix, 5350, 420, 15, "e-i");
        return Bowl(mix);
    }

    static Mix Stand(double ms) {
        var mix = new Mix(ms);
        Crowd.Sea(mix, 560, -13, t => Math.Min(1, 6 * t) * Math.Min(1, 5 * (1 - t)));
        return mix;
    }

    static Mix Bowl(Mix mix) => mix.Hall(1.9, 2.4, 4200, .6, .22).FadeOut(700);

    /// <summary>One syllable from 26 voices in five seats each, every one a little late and a little off. The note counts in half tones
    /// from A2; men sing there, others an octave higher. `before` and `after` are the consonants around it.</summary>
    static void Sing(Mix mix, double at, double ms, double note, string vowels, string before = "", string after = "") =>
        Crowd.People(mix, 26, () => at + Random(-28, 45), () => {
            double f = 110 * Math.Pow(2, (note + Random(-.35, .35)) / 12) * (Random(0, 1) < .3 ? 2 : 1);
            double size = (f > 240 ? 1.15 : 1) * Random(.93, 1.08);
            var syllable = new Signal(ms + 420);
            if (before == "f") syllable.Put(0, Noise(90).Band(4200, .7).Envelope(20, 40, 50), .1);
            if (before == "d") syllable.Put(60, Noise(25).Band(2600, 1).Envelope(.5, 0, 18), .5);
            syllable.Put(70, Voice(ms + 60, t => f * (1.03 - .05 * t), vowels, size, .12, .8).Envelope(28, ms * .72, ms * .4), 1);
            if (after == "s") syllable.Put(70 + ms * .8, Noise(170).Band(5200, 1.1).Envelope(30, 60, 100), .16);
            return syllable;
        }, 0, 1.5);

    static void Claps(Mix mix, double at, double dB = 0) {
        Crowd.People(mix, 45, () => at + 70 + Random(-16, 30), Crowd.Clap, dB + 5, 1.5);
        Crowd.People(mix, 6, () => at + 70 + Random(-8, 14), () => Tone(190, 112, 62, 20).Envelope(2, 4, 120), dB - 5, 2);
    }
}
