using static OrvoFootball.Tools.Sounds.Signal;

namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// Instruments with a pitch. Each plays a note of f Hz and `ms`, with force v from 0 to 1. No two notes sound alike.
/// </summary>
static class Instruments {
    static double CentsToRatio(double cents) => Math.Pow(2, cents / 1200);

    /// <summary>
    /// Several players on one note, up to `cents` out of tune either way. Vibrato starts after a moment; a scoop slides
    /// up into the note.
    /// </summary>
    static Signal Saws(double f, double ms, int players, double cents, double vibrato, double scoop = 0) {
        var all = new Signal(ms);
        for (int k = 0; k < players; k++) {
            double spread = players == 1 ? Random(-2, 2) : cents * (2.0 * k / (players - 1) - 1) + Random(-1, 1);
            double own = f * CentsToRatio(spread);
            double speed = Random(4.8, 5.8) * 6.2832 / 1000;
            double phase = Random(0, 6);
            all.Put(0, Saw(ms, t => {
                double at = t * ms;
                double depth = vibrato * Math.Min(1, Math.Max(0, at - 220) / 300);
                return own * CentsToRatio(depth * Math.Sin(speed * at + phase) - scoop * Math.Exp(-at / 28));
            }, .0006), 1.0 / players);
        }
        return all;
    }

    /// <summary>
    /// Louder notes are also brighter, which makes it sound like brass. `body` is the resonance of the bell in Hz.
    /// </summary>
    static Signal Brass(double f, double ms, double v, double body, int players) {
        double open = 600 + 2.4 * f + 5200 * v * v;
        double Lips(int i) {
            double t = i / PerMs;
            return 200 + open * (1 - Math.Exp(-t / 20)) * (.6 + .4 * Math.Exp(-t / 170));
        }
        var note = Saws(f, ms + 160, players, 7, 9, 45).Low(Lips, .8).Low(i => 1.5 * Lips(i), .6);
        var bell = note.Copy();
        return note.High(body > 1000 ? 1.5 * f : .8 * f)
            .Put(0, bell.Copy().Band(body, 1), 1.5)
            .Put(0, bell.Band(2.1 * body, 1.1), 1.2 * v)
            .Envelope(16 + 14 * (1 - v), Math.Max(10, ms - 40), 330);
    }

    public static Signal Trumpet(double f, double ms, double v) => Brass(f, ms, v, 1250, 3);
    public static Signal Horns(double f, double ms, double v) => Brass(f, ms, .72 * v, 520, 4);
    public static Signal Trombone(double f, double ms, double v) => Brass(f, ms, .85 * v, 620, 3);

    /// <summary>Strings with long bow strokes.</summary>
    public static Signal Strings(double f, double ms, double v) {
        var note = Saws(f, ms + 260, 5, 11, 11).High(Math.Min(f * .8, 220)).Low(2800 + 3600 * v + f);
        var wood = note.Copy();
        return note.Put(0, wood.Copy().Band(620, .9), .3).Put(0, wood.High(1400), .9)
            .Envelope(85, Math.Max(10, ms - 60), 620);
    }

    /// <summary>Strings with short bow strokes, which drive a track.</summary>
    public static Signal Spiccato(double f, double ms, double v) {
        var note = Saws(f, 260, 4, 9, 0).Low(i => 1300 + f + (4600 * v + 1400) * Math.Exp(-i / PerMs / 55), .8);
        return note.Put(0, note.Copy().High(1300), .8)
            .Put(0, Noise(24).Band(2300, 1).Envelope(2, 4, 22), .12)
            .Envelope(7, Math.Min(70, ms * .5), 210);
    }

    public static Signal Bass(double f, double ms, double v) =>
        Saws(f, ms + 60, 2, 4, 0).Low(i => 170 + f + (500 + 900 * v) * Math.Exp(-i / PerMs / 110), 1)
            .Put(0, Tone(ms + 60, f, f).Envelope(4, ms + 60, 999), .55)
            .Drive(1.7).Envelope(5, Math.Max(10, ms - 25), 150);

    /// <summary>A plucked string, between a muted piano and a harp.</summary>
    public static Signal Pluck(double f, double ms, double v) =>
        Ring((f, 900, 0), (2 * f, 620, -5), (3 * f, 400, -11), (4.02 * f, 260, -16), (6.1 * f, 90, -20))
            .Put(0, Noise(14).Band(1800, 1).Envelope(.5, 0, 12), .12);

    public static Signal Choir(double f, double ms, double v) {
        var choir = new Signal(ms + 320);
        for (int k = 0; k < 5; k++) {
            double own = f * Random(.994, 1.006);
            double late = Random(0, 25);
            double size = Random(.95, 1.15);
            double Pitch(double t) => own * (1 + .004 * Math.Sin(t * ms * .033 + k));
            choir.Put(late, Voice(ms + 290, Pitch, "o-a-a", size, .06, .35), .2);
        }
        return choir.Envelope(110, Math.Max(10, ms - 60), 700);
    }

    public static Signal Timpani(double f, double ms, double v) =>
        Ring((f, 1100, 0), (1.5 * f, 800, -4), (1.99 * f, 560, -8), (2.44 * f, 380, -13))
            .Put(0, Noise(30).Band(420, .8).Envelope(.6, 0, 26), .35);
}
