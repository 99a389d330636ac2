namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// Limits for a clip. Lufs: loudness of its loudest 400 ms, or of a whole loop. Start: ms until the sound first passes
/// a tenth of its peak. Bass and Treble: percentage of the energy below 150 Hz and above 2.5 kHz.
/// </summary>
sealed record ClipLimits((double From, double To) Ms, double Lufs, double Start, (double From, double To) Bass,
    (double From, double To) Treble);

/// <summary>
/// One sound file, named without its ending. Name also seeds the random numbers: the same name gives the same clip.
/// </summary>
sealed record Clip(string File, string Name, bool IsStereo, ClipLimits Wanted, Func<Mix> Make) {
    const double PeakDB = -1;

    public Mix Render() {
        Signal.Chance = new Random(Seed(Name));
        var mix = Make();
        Loudness.Finish(mix, Wanted.Lufs, PeakDB, IsStereo);
        return mix;
    }

    public Signal[] Channels(Mix mix) => IsStereo ? [mix.Left, mix.Right] : [mix.Left];

    static int Seed(string name) => name.Aggregate(17, (hash, letter) => unchecked(hash * 31 + letter));
}
