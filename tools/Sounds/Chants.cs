using static OrvoFootball.Tools.Sounds.Signal;

namespace OrvoFootball.Tools.Sounds;

/// <summary>Chants of the crowd while the visitors have the ball.</summary>
static class Chants {
    /// <summary>Length of a beat in ms: 94 beats a minute.</summary>
    const double BeatMs = 640;

    public static Mix Defense(int n) => n switch {
        // "De-fense!"
        1 => Song((mix, t, _) => {
            Sing(mix, t, 15, "d ee:380");
            Sing(mix, t + BeatMs, 12, "f e:260 n:75 s:80");
            Claps(mix, t + 2 * BeatMs);
            Claps(mix, t + 3 * BeatMs);
        }),
        // "Hold that line!"
        2 => Song((mix, t, _) => {
            Sing(mix, t, 12, "h ow:200 u:60 l:110 d");
            Sing(mix, t + BeatMs, 12, "th:60 ae:230 t");
            Sing(mix, t + 2 * BeatMs, 15, "l a:330 i:180 n:130");
            Claps(mix, t + 3 * BeatMs);
            Claps(mix, t + 3.5 * BeatMs);
        }),
        // A song without words, which ends lower in its second round.
        3 => Song((mix, t, round) => {
            (double Beat, double Length, int Note)[] tune =
                [(0, 1.4, 0), (1.5, .45, 3), (2, .9, 7), (3, .45, 5), (3.5, .45, 3)];
            foreach (var (beat, length, note) in tune) {
                int lower = round == 1 && beat > 2 ? 2 : 0;
                Sing(mix, t + beat * BeatMs, note - lower, $"o:{length * BeatMs:0}");
            }
        }),
        4 => RunawayClaps(),
        _ => RisingOh(),
    };

    static Mix Song(Action<Mix, double, int> round) {
        var mix = Stand(12.2 * BeatMs + 1500);
        for (int k = 0; k < 3; k++) round(mix, 150 + 4 * k * BeatMs, k);
        return Bowl(mix);
    }

    static Mix RunawayClaps() {
        var mix = Stand(7600);
        for (double t = 200, gap = 620; t < 6600; t += gap, gap = Math.Max(170, gap * .925))
            Claps(mix, t, -12 + t / 2200);
        return Bowl(mix);
    }

    /// <summary>"Ohhh ... hey!"</summary>
    static Mix RisingOh() {
        var mix = Stand(7600);
        Crowd.People(mix, 120, () => Random(100, 900), () => {
            double pitch = Random(120, 170);
            return Voice(4900, t => pitch * (1 + 1.1 * t * t), "u-o-a", 1.05, .15, .6).Envelope(2600, 1900, 300);
        }, 0, 1.5);
        Sing(mix, 5350, 15, "h ey:230 ee:150", 12);
        return Bowl(mix);
    }

    static Mix Stand(double ms) {
        var mix = new Mix(ms);
        Crowd.Sea(mix, 560, -13, t => Math.Min(1, 6 * t) * Math.Min(1, 5 * (1 - t)));
        return mix;
    }

    static Mix Bowl(Mix mix) => mix.Hall(1.9, 2.4, 4200, .6, .22).FadeOut(700);

    /// <summary>
    /// One syllable by 26 voices, heard from five seats each, all a little late and a little out of tune. The note
    /// counts half tones from A2. Men sing there, the others an octave higher.
    /// </summary>
    static void Sing(Mix mix, double at, double note, string phones, double dB = 0) =>
        Crowd.People(mix, 26, () => at + Random(-20, 40), () => {
            double f = 110 * Math.Pow(2, (note + Random(-.6, .6)) / 12) * (Random(0, 1) < .3 ? 2 : 1);
            double size = (f > 240 ? 1.15 : 1) * Random(.93, 1.08);
            // Air swallows high tones.
            return Speech.Say($"/1.03 {phones} /.98 .:40", f, size).Low(4000);
        }, dB, 1.5);

    static void Claps(Mix mix, double at, double dB = 0) {
        Crowd.People(mix, 45, () => at + 70 + Random(-16, 30), Crowd.Clap, dB + 5, 1.5);
        Crowd.People(mix, 6, () => at + 70 + Random(-8, 14), () => Tone(190, 112, 62, 20).Envelope(2, 4, 120),
            dB - 5, 2);
    }
}
