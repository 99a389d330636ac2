using static OrvoFootball.Tools.Sounds.Signal;

namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// Sounds of the ball and of bodies, mono and dry, as if recorded close to the play. A hit has four layers: the blow,
/// the weight (a falling tone), the gear (struck shells, tuned by size) and the rattle after it. `n` counts from 1.
/// Tables give each clip its own character, and random numbers vary the rest.
/// </summary>
static class Field {
    /// <summary>
    /// 1 and 2 are caught with both hands, 3 and 4 against the chest, 5 with the fingertips. 6 is a hard, fast catch.
    /// </summary>
    public static Mix BallCaught(int n) {
        double chest = n is 3 or 4 ? 1 : 0;
        double light = n == 5 ? 1 : 0;
        double hard = n == 6 ? 1 : 0;
        return new Mix(230)
            // Palms on leather, one after the other.
            .Add(0, Noise(60).Band(1250 - 450 * chest + Random(-120, 120), 1.1).Envelope(.4, 1, 38 + 14 * hard),
                -3 + 2 * hard)
            .Add(Random(7, 13), Noise(50).Band(1750 - 500 * chest, 1.3).Envelope(.4, 0, 30), -9)
            // The hollow ball rings.
            .Add(0, Ring((232 + Random(-12, 12), 75, 0), (405, 45, -7), (655, 26, -13)), -5 - 6 * light)
            // The pads behind it.
            .Add(1, Tone(130, 150, 88, 14).Envelope(1, 4, 95), -18 + 9 * chest + 3 * hard - 8 * light)
            .Add(1, Noise(70).Band(330, .9).Envelope(.6, 2, 70), -14 + 12 * chest)
            .Add(16, Grains(120, 9 + 6 * (int)chest, 2300, 1.8), -19);
    }

    /// <summary>1 and 2 land on the ball's side, 3 and 4 on its tip, which sounds higher and shorter.</summary>
    public static Mix BallHitGround(int n) => new Mix(330)
        .Add(0, Ring((n > 2 ? 262 : 188 + 9 * n, 120 - 15 * n, 0), (n > 2 ? 447 : 352, 62, -6), (760, 26, -14)), 0)
        // The turf gives way.
        .Add(0, Tone(120, 128, 66, 16).Envelope(.8, 3, 90), -10)
        .Add(0, Noise(70).Band(820, .7).Envelope(.5, 0, 48), -5)
        // Blades of grass and rubber crumbs.
        .Add(9, Grains(230, 42, 3100, 2.2), -15);

    /// <summary>
    /// A long steel pipe hit by something soft: a deep tone that lasts, with higher ones that fade sooner.
    /// </summary>
    public static Mix BallHitPost() => new Mix(1500)
        .Add(0, Ring(
            (171, 1300, 0), (343, 950, -3), (472, 760, -4), (927, 420, -8), (1530, 240, -13), (2290, 130, -19)), 0)
        // The hollow ball rings.
        .Add(0, Ring((205, 90, 0), (400, 50, -6)), -6)
        .Add(0, Noise(50).Band(900, .8).Envelope(.4, 0, 36), -9);

    public static Mix BallKicked() => new Mix(420)
        // The boot's weight.
        .Add(0, Tone(230, 205, 82, 17).Envelope(.6, 4, 130), -5)
        .Add(0, Ring((184, 150, 0), (326, 110, -3), (560, 70, -7), (905, 40, -12)), 0)
        // A slap of leather.
        .Add(0, Noise(80).Band(1150, .7).Envelope(.3, 2, 62), -1)
        .Add(3, Noise(40).Band(2900, 1).Envelope(.3, 0, 30), -9)
        // The ball flies off.
        .Add(25, Noise(330).Band(i => 1500 - i * .055, 1.4).Envelope(70, 10, 300), -25);

    static readonly (double f, double ms, double dB)[] ShellModes =
        [(318, 120, 0), (512, 95, 0), (845, 70, -2), (1290, 46, -5), (1930, 28, -10)];

    /// <summary>The shell of shoulder pads: .8 is light, 1.2 heavy.</summary>
    static Signal Shell(double size) => Ring([.. ShellModes.Select(mode => mode with { f = mode.f / size })]);

    /// <summary>
    /// Shoulder pads pressed against each other. They hardly ring, and every hit sounds a little different.
    /// </summary>
    static Signal Pads(double size) =>
        Ring([.. ShellModes.Select(mode => (
            mode.f / size * Random(.88, 1.12),
            mode.ms * Random(.25, .45),
            mode.dB + Random(-6, 3)))]);

    static Signal Helmet(double size) => Ring(
        (610 / size, 80, -2),
        (1045 / size, 66, 0),
        (1640 / size, 46, -3),
        (2480 / size, 30, -7),
        (3350 / size, 18, -12));

    static Signal Grunt(double pitch, double ms, string vowels) =>
        Voice(ms, t => pitch * (1.12 - .38 * t), vowels, Random(.93, 1.04), .5, .55).Envelope(14, ms * .25, ms * .8);

    /// <summary>Layers of one hit. Grunt is the pitch of a man's voice in Hz; 0 is no grunt.</summary>
    readonly record struct Hit(double Weight, double Helmet, double SecondAfter, double Grunt);

    static readonly Hit[] Blocks = [
        new(.9, 0, 34, 0),
        new(1.1, 0, 152, 118),
        new(1.0, .5, 24, 0),
        new(.85, 0, 110, 0),
        new(1.15, .3, 40, 104),
        new(.95, 0, 68, 131),
        new(1.05, 0, 188, 0),
        new(1.2, .6, 30, 0),
        new(.9, .2, 96, 125),
        new(1.0, 0, 130, 0),
        new(1.1, .4, 20, 110),
        new(.8, 0, 58, 0),
        new(1.0, 0, 206, 137),
        new(1.15, .2, 82, 0),
    ];

    /// <summary>Hands and pads hit, and hit again a moment later.</summary>
    public static Mix Block(int n) {
        var (weight, helmet, second, grunt) = Blocks[n - 1];
        var mix = new Mix(430)
            .Add(0, Noise(110).Band(Random(400, 900) / weight, .5).Low(4000).Envelope(.4, 2, Random(50, 100)), 0)
            // The slap of the hands.
            .Add(0, Noise(40).Band(Random(1200, 1900), 1).Envelope(.3, 0, Random(16, 34)), Random(-22, -14))
            .Add(0, Pads(weight), Random(-6, -1))
            .Add(0, Tone(120, 168, 88 / weight, 13).Envelope(.8, 2, 80), Random(-11, -8))
            .Add(second, Pads(weight * Random(.86, 1.1)), Random(-12, -5))
            .Add(second, Noise(90).Band(Random(330, 700), .5).Low(4000).Envelope(1, 2, Random(45, 85)), Random(-10, -4))
            // Buckles and cloth.
            .Add(second + 6, Grains(200, 20, 1900, 1.6), Random(-20, -14));
        if (helmet > 0) mix.Add(Random(0, 9), Helmet(Random(.92, 1.1)), -14 + 12 * helmet);
        if (grunt > 0) mix.Add(Random(10, 30), Grunt(grunt, 190, n % 2 == 0 ? "uh" : "a-uh"), -11);
        return mix;
    }

    /// <summary>SecondAfter is the time in ms until the bodies land; 0 when the runner stays up.</summary>
    static readonly Hit[] Tackles = [
        new(1.0, .3, 210, 0),
        new(1.2, .8, 260, 112),
        new(.9, 0, 170, 0),
        new(1.1, .5, 300, 0),
        new(1.25, 1.0, 240, 98),
        new(.85, .2, 140, 138),
        new(1.0, 0, 330, 121),
        new(1.15, .6, 190, 0),
        new(.95, 0, 250, 128),
        new(1.05, .9, 280, 0),
        new(1.2, .2, 220, 105),
        new(.9, .4, 360, 0),
        new(1.1, 0, 150, 116),
        new(1.0, .7, 310, 133),
        new(1.3, .5, 270, 92),
        new(.95, .1, 0, 126),
        new(1.15, 1.0, 200, 0),
    ];

    public static Mix Tackle(int n) {
        var (weight, helmet, ground, grunt) = Tackles[n - 1];
        var mix = new Mix(820)
            .Add(0, Noise(130).Band(560 / weight, .5).Envelope(.4, 5, 110), 1)
            .Add(0, Tone(180, 190, 74 / weight, 15).Envelope(.6, 4, 120), -4)
            .Add(0, Shell(weight), 0)
            .Add(Random(5, 12), Shell(weight * Random(.8, .95)), -4)
            .Add(14, Grains(260, 26, 2100, 1.7), -12);
        if (helmet > 0) mix.Add(Random(0, 5), Helmet(Random(.95, 1.12)), -11 + 10 * helmet);
        if (grunt > 0) mix.Add(Random(8, 22), Grunt(grunt, 250, n % 3 == 0 ? "a-uh" : "uh"), -9);
        if (ground == 0) return mix;
        return mix
            .Add(ground, Tone(190, 118, 56, 20).Envelope(2, 4, 130), -17)
            .Add(ground, Noise(150).Band(290, .6).Envelope(3, 6, 120), -14)
            .Add(ground + 2, Shell(weight * 1.1), -17)
            .Add(ground + 8, Grains(330, 60, 2800, 1.5), -16)
            .Add(ground + Random(60, 110), Noise(120).Band(240, .7).Envelope(2, 4, 100), -16);
    }

    /// <summary>
    /// Eight steps of a runner. The loop is 12 ms short, the time it takes the game to start the clip again.
    /// </summary>
    public static Mix RunWithBall() {
        const int steps = 8;
        const double stepMs = 276;
        var mix = new Mix(steps * stepMs - 12);
        for (int k = 0; k < steps; k++) {
            double at = k * stepMs + Random(0, 7);
            double foot = k % 2 == 0 ? 1 : .93;
            mix.Add(at, Tone(100, 118 * foot, 66 * foot, 13).Envelope(1.5, 2, 70), -7 + Random(-1, 1))
                .Add(at, Noise(80).Band(430 * foot, .7).Envelope(.8, 2, 62), -2)
                .Add(at + 4, Grains(110, 26, 2900, 1.4), -11 + Random(-1, 1))
                // The pads settle.
                .Add(at + 95, Shell(.8), -21 + Random(-2, 2));
            var breath = Noise(100).Band(1450, 1.2).Envelope(40, 5, 70);
            if (k % 4 == 0) mix.Add(at + 60, breath, -20);
        }
        return mix;
    }

    /// <summary>
    /// A whistle with a ball in it. Each time the ball rolls past the hole it nearly interrupts the tone, and no two
    /// rounds take equally long. Its two chambers sound 10 to 9, so that the tones beat.
    /// </summary>
    public static Mix Whistle() {
        const double ms = 560;
        const double Out = 500;
        const double second = 10 / 9.0;
        double low = 0, high = 0, turn = .5, turnMs = 0, depth = 0;
        Signal tone = new(ms);
        Signal breath = Noise(ms).Band(3000, .9);
        for (int i = 0; i < tone.Count; i++) {
            double t = i / PerMs;
            if (turnMs == 0 || turn >= 1) {
                turn %= 1;
                turnMs = Random(28, 41);
                depth = Random(17, 22);
            }
            turn += 1 / PerMs / turnMs;
            double cover = .5 + .5 * Math.Cos(2 * Math.PI * turn);
            double open = Gain(-depth * cover * cover);
            double f = 2600 * (1 - .02 * cover - .2 * Math.Exp(-t / 7) - .16 * Math.Max(0, (t - Out) / (ms - Out)));
            low += 2 * Math.PI * f / Rate;
            high += 2 * Math.PI * f * second / Rate;
            tone.Samples[i] = open * (Math.Sin(low) + .12 * Math.Sin(2 * low) + .6 * Math.Sin(high));
            breath.Samples[i] *= .4 + .6 * open;
        }
        return new Mix(ms)
            .Add(0, tone.Envelope(6, Out - 6, 110), 0)
            .Add(0, breath.Envelope(3, Out, 130), -11);
    }
}
