/*
 * Builds each percussion sound by layering tones, rings and filtered noise, each with its own
 * envelope. The first signal is the body, Put mixes further layers onto it at a time and a gain,
 * and Drive, where used, comes last so that it shapes the sum. The force v changes only a noise
 * layer, in its gain or its length.
 */
using static OrvoFootball.Tools.Sounds.Signal;

namespace OrvoFootball.Tools.Sounds;

/// <summary>Instruments without a pitch. v is the force, from 0 to 1.</summary>
static class Drums {
    public static Signal Kick(double v) =>
        Tone(300, 172, 49, 15).Envelope(.5, 34, 250)
            .Put(0, Tone(70, 330, 120, 8).Envelope(.3, 2, 55), .45)
            .Put(0, Noise(9).Band(3200, .8).Envelope(.2, 0, 8), .22 * v)
            .Drive(1.7);

    public static Signal Snare(double v) =>
        Ring((188, 150, 0), (331, 110, -4), (472, 60, -10))
            .Put(0, Noise(300).High(1300).Low(9500).Envelope(.3, 8, 280), 1.1)
            .Put(0, Noise(20).Band(2400, .7).Envelope(.2, 0, 16), .8 * v)
            .Drive(1.5);

    /// <summary>The high, tight drum of a marching band.</summary>
    public static Signal March(double v) =>
        Ring((342, 60, 0), (575, 42, -4), (910, 24, -9))
            .Put(0, Noise(170).Band(4200, .45).Envelope(.2, 1, 90 + 70 * v), 1.5);

    public static Signal Tom(double f) =>
        Tone(340, 1.7 * f, f, 24).Envelope(.6, 20, 290)
            .Put(0, Noise(40).Band(900, .8).Envelope(.3, 0, 34), .35);

    public static Signal Hat(bool isOpen) {
        double ms = isOpen ? 420 : 85;
        return Noise(ms + 20).High(6800).Low(12500).Envelope(.4, 0, ms);
    }

    public static Signal Crash() {
        var crash = new Signal(2100);
        for (int k = 0; k < 14; k++) {
            // Partials climb by a factor of about 1.31, from 380 Hz to some 12,700 Hz at k = 13,
            // each detuned by up to 3 %.
            double f = 380 * Math.Pow(1.31, k) * Random(.97, 1.03);
            // Put changes crash itself, so its result can be dropped here. Higher partials get
            // shorter envelopes, 2400 down to 1230.
            crash.Put(0, Tone(2100, f, f).Envelope(2, 0, 2400 - 90 * k), .05);
        }
        return crash.Put(0, Noise(2100).High(3000).Low(11500).Envelope(1.5, 20, 1750), .6);
    }

    /// <summary>The clapping hands of a whole stand.</summary>
    public static Signal Claps() {
        var claps = new Signal(260);
        // Every third clap may come up to 55 ms later still, so the last starts before 79 ms.
        for (int k = 0; k < 46; k++)
            claps.Put(Random(0, 24) + (k % 3 == 0 ? Random(0, 55) : 0), Crowd.Clap(), Random(.2, 1));
        return claps;
    }

    /// <summary>A rising whoosh that leads into the next section.</summary>
    public static Signal Rise(double ms) =>
        Noise(ms).Band(i => 300 * Math.Pow(14, i / PerMs / ms), 1.4).Each((x, i) => x * Math.Pow(i / PerMs / ms, 2.2));
}
