namespace OrvoFootball.Tools.Sounds;

/// <summary>
/// What a clip must measure. Lufs: its loudest 400 ms, of a loop the whole. Start: the time in ms until the sound first passes a tenth of
/// its peak. Bass and Treble: the share of the energy below 150 Hz and above 2.5 kHz, in per cent.
/// </summary>
sealed record Figures((double From, double To) Ms, double Lufs, double Start, (double From, double To) Bass, (double From, double To) Treble);

/// <summary>One file to make, named without its ending. `Name` seeds its chance: the same name gives the same clip.</summary>
sealed record Clip(string File, string Name, bool IsStereo, Figures Wanted, Func<Mix> Make) {
    const double Peak = -1;

    public Mix Render() {
        Signal.Chance = new Random(Seed(Name));
        var mix = Make();
        Loudness.Finish(mix, Wanted.Lufs, Peak, IsStereo);
        return mix;
    }

    public Signal[] Channels(Mix mix) => IsStereo ? [mix.Left, mix.Right] : [mix.Left];

    static int Seed(string name) => name.Aggregate(17, (hash, letter) => unchecked(hash * 31 + letter));
}
