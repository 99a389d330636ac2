/*
 * Maps the name of each part of the band to the function that plays its notes and to its place in
 * the mix. Pitched parts go through one helper that turns a note's pitch into a frequency, while
 * drums take from the note only what they need, such as force, length or nothing.
 */
namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// One part of the band: level in dB, pan from -1 to 1, share of the hall's echo, and the middle note of its range (0
/// for a drum).
/// </summary>
sealed record Player(Func<Note, Signal> Play, double DB, double Pan, double Hall, int Middle = 0) {
    /// <summary>
    /// Middle doubles as the mark of a drum, so a pitched part must have a middle note other than
    /// 0.
    /// </summary>
    public bool IsDrum => Middle == 0;
}

static class Band {
    public static readonly IReadOnlyDictionary<string, Player> Players = new Dictionary<string, Player> {
        ["trumpet"] = Pitched(Instruments.Trumpet, -11, .12, .26, 72),
        ["horns"] = Pitched(Instruments.Horns, -11, -.28, .32, 62),
        ["trombone"] = Pitched(Instruments.Trombone, -12, .3, .24, 52),
        ["strings"] = Pitched(Instruments.Strings, -17, -.12, .34, 66),
        ["violins"] = Pitched(Instruments.Spiccato, -15, -.42, .2, 69),
        ["cellos"] = Pitched(Instruments.Spiccato, -14, .36, .18, 50),
        ["bass"] = Pitched(Instruments.Bass, -9.5, 0, .02, 36),
        ["pluck"] = Pitched(Instruments.Pluck, -16, .25, .3, 72),
        ["choir"] = Pitched(Instruments.Choir, -18, .05, .4, 62),
        ["timpani"] = Pitched(Instruments.Timpani, -14, -.15, .3, 43),
        ["kick"] = new(note => Drums.Kick(note.Force), -4, 0, .02),
        ["snare"] = new(note => Drums.Snare(note.Force), -3.5, .05, .16),
        ["march"] = new(note => Drums.March(note.Force), -9, -.2, .2),
        ["hat"] = new(note => Drums.Hat(note.IsOpen), -15, .3, .04),
        ["tomh"] = new(_ => Drums.Tom(172), -7, -.35, .16),
        ["toml"] = new(_ => Drums.Tom(104), -6, .3, .16),
        ["crash"] = new(_ => Drums.Crash(), -11, -.25, .25),
        ["claps"] = new(_ => Drums.Claps(), -8, 0, .3),
        ["rise"] = new(note => Drums.Rise(note.Ms), -21, 0, .3),
    };

    /// <summary>
    /// Pitch 69 is 440 Hz and 12 steps make an octave, so 72 gives 440 * 2^(3/12), about 523 Hz.
    /// The 12.0 keeps the fraction even when the pitch is a whole number.
    /// </summary>
    static Player Pitched(Func<double, double, double, Signal> play, double dB, double pan, double hall, int middle) =>
        new(note => play(440 * Math.Pow(2, (note.Pitch - 69) / 12.0), note.Ms, note.Force), dB, pan, hall, middle);
}
