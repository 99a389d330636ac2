namespace OrvoFootball;

/// <summary>Plays the same situation again and again, fast and without a user, and reports what came of it.</summary>
public partial class SpeedSimulationManager : Component {
    public static SpeedSimulationManager instance { get => Door<SpeedSimulationManager>.Value; private set => Door<SpeedSimulationManager>.Value = value; }

    public bool allowScores, allowPenalties, showPlayers;
    public float simulationSpeed = 5;
    /// <summary>After so many plays it reports.</summary>
    public int numberOfPlaysToRun = 1000;

    public bool IsRunning { get; set; }
    /// <summary>Seconds.</summary>
    public float TimeBeforeSnap { get; set; }
    public float YardsGainedOnPlay { get; set; }

    public int TotalPlaysRun, RunPlaysRun, PassPlaysRun, TotalRushYards, TotalPassYards, RushTDs, PassTDs, TotalTDs, RushingFirstDowns, PassingFirstDowns,
        TotalFirstDowns;

    // By the kind of the play.
    public int InsideRunPlays, OutsideRunPlays, MisdirectionPlays, ShortPassPlays, MidPassPlays, DeepPassPlays, ScreenPassPlays, PlayActionPlays;
    public float InsideRunYards, OutsideRunYards, MisdirectionYards, ShortPassYards, MidPassYards, DeepPassYards, ScreenPassYards, PlayActionYards;
    public float InsideRunFirstDowns, OutsideRunFirstDowns, MisdirectionFirstDowns, ShortPassFirstDowns, MidPassFirstDowns, DeepPassFirstDowns,
        ScreenPassFirstDowns, PlayActionFirstDowns;
    public float ShortPassIncompletePasses, MidPassIncompletePasses, DeepPassIncompletePasses, ScreenPassIncompletePasses, PlayActionIncompletePasses;

    protected override void Created() => instance = this;

    public void Init() { }
    public void SetYardsGainedOnPlay(float yardsGained) => YardsGainedOnPlay = yardsGained;
    /// <summary>After each play.</summary>
    public void CompileStatistics() { }
    /// <summary>Puts the situation back.</summary>
    public void ResetPlay() { }
}
