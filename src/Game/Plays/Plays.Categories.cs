namespace OrvoFootball;

public partial class Plays {
    enum Kind { InsideRun, OutsideRun, ShortPass, MidPass, DeepPass, ScreenPass, PlayAction }
    enum Distance { Goalline, Close, Short, Medium, Long }

    /// <summary>A front offers no more of its plays than this to the computer.</summary>
    const int PlaysOfAFront = 25;
    const PlayConcept FirstCoverage = PlayConcept.Man_Coverage, LastCoverage = PlayConcept.Zone_Blitz;

    static readonly int Kinds = Enum.GetValues<Kind>().Length, Distances = Enum.GetValues<Distance>().Length;

    /// <summary>By player (one, two), then by kind of play, or by coverage and distance.</summary>
    readonly IReadOnlyList<PlayDataOff>[][] offensiveCategories = [EmptyOffense(), EmptyOffense()];
    readonly IReadOnlyList<PlayDataDef>[][] defensiveCategories = [EmptyDefense(), EmptyDefense()];

    static IReadOnlyList<PlayDataOff>[] EmptyOffense() => [.. Enumerable.Repeat<IReadOnlyList<PlayDataOff>>([], Kinds)];
    static IReadOnlyList<PlayDataDef>[] EmptyDefense() => [.. Enumerable.Repeat<IReadOnlyList<PlayDataDef>>([], (LastCoverage - FirstCoverage + 1) * Distances)];

    static int PlaceOf(PlayConcept coverage, Distance distance) => (coverage - FirstCoverage) * Distances + (int)distance;

    IReadOnlyList<PlayDataOff> Category(Kind kind, bool isPlayerOne) => offensiveCategories[isPlayerOne ? 0 : 1][(int)kind];
    IReadOnlyList<PlayDataDef> Category(PlayConcept coverage, Distance distance, bool isPlayerOne) =>
        defensiveCategories[isPlayerOne ? 0 : 1][PlaceOf(coverage, distance)];

    public void SetPlayCategories_Offense(bool isPlayerOne) { }
    public void SetPlayCategories_Defense(bool isPlayerOne) { }
}
