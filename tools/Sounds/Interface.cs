using static OrvoFootball.Tools.Sounds.Signal;

namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// Sounds of buttons and of a draft pick: dry knocks whose pitch slides by a fourth (4:3) within 12 ms: up when the
/// user goes forward, down when he goes back. Those of buttons are short: the sound of a moved highlight or of going
/// back is dropped while another still plays.
/// </summary>
static class Interface {
    static Signal Knock(double from, double to, double ms) =>
        Tone(ms, from, to, 5).Envelope(.8, 1, ms * .8)
            .Put(0, Tone(ms, 2.76 * from, 2.76 * to, 5).Envelope(.5, 0, ms * .3), .28);

    public static Mix Toggle() => new Mix(42)
        .Add(0, Knock(620, 827, 38), 0)
        .Add(0, Noise(9).Band(2100, 1).Envelope(.4, 0, 7), -14);

    public static Mix Click() => new Mix(95)
        .Add(0, Knock(392, 523, 80), 0)
        .Add(0, Noise(20).Band(1500, .9).Envelope(.3, 0, 14), -9)
        .Add(16, Knock(588, 784, 60), -4)
        .Add(0, Tone(70, 150, 98, 9).Envelope(1, 2, 60), -7);

    public static Mix Back() => new Mix(90)
        .Add(0, Knock(523, 392, 70), 0)
        .Add(0, Noise(18).Band(1200, .9).Envelope(.3, 0, 12), -11)
        .Add(15, Knock(392, 294, 70), -4);

    public static Mix TabSwipe() => new Mix(130)
        .Add(0, Noise(110).Band(i => 700 * Math.Pow(3.2, i / 5280.0), 1.6).Envelope(34, 6, 85), -1)
        .Add(40, Knock(466, 622, 60), -4);

    /// <summary>
    /// "The pick is in": two sliding knocks, then a fifth with the octave, like the jingle of a TV studio.
    /// </summary>
    public static Mix DraftPick() => new Mix(950)
        .Add(0, Knock(294, 392, 120), -5)
        .Add(110, Knock(294, 392, 120), -4)
        .Add(220, Tone(300, 130, 73, 20).Envelope(1, 12, 260), -2)
        .Add(220, Horn(146.8, 620), -4)
        .Add(220, Horn(220, 620), -6)
        .Add(220, Horn(293.7, 620), -6);

    static Signal Horn(double f, double ms) =>
        Voice(ms + 90, _ => f, "o-a-o", 1.05, .02, .8).Envelope(22, ms * .35, ms * .8);
}
