namespace OrvoFootball;

/// <summary>Plays the same situation again and again, fast and without a user, and reports what came of it.</summary>
public partial class SpeedSimulationManager : Component {
    public static SpeedSimulationManager instance { get => Door<SpeedSimulationManager>.Value; private set => Door<SpeedSimulationManager>.Value = value; }

    public bool allowScores, allowPenalties, showPlayers;
    public float simulationSpeed = 5;
    /// <summary>How many plays it runs before it reports.</summary>
    public int numberOfPlaysToRun = 1000;

    public bool IsRunning { get; set; }
    /// <summary>The seconds before each snap.</summary>
    public float TimeBeforeSnap { get; set; }
    public float YardsGainedOnPlay { get; set; }

    public int TotalPlaysRun, RunPlaysRun, PassPlaysRun, TotalRushYards, TotalPassYards, RushTDs, PassTDs, TotalTDs, RushingFirstDowns, PassingFirstDowns,
        TotalFirstDowns;

    // How many plays of each kind there were.
    public int InsideRunPlays, OutsideRunPlays, MisdirectionPlays, ShortPassPlays, MidPassPlays, DeepPassPlays, ScreenPassPlays, PlayActionPlays;
    public float InsideRunYards, OutsideRunYards, MisdirectionYards, ShortPassYards, MidPassYards, DeepPassYards, ScreenPassYards, PlayActionYards;
    public float InsideRunFirstDowns, OutsideRunFirstDowns, MisdirectionFirstDowns, ShortPassFirstDowns, MidPassFirstDowns, DeepPassFirstDowns,
        ScreenPassFirstDowns, PlayActionFirstDowns;
    public float ShortPassIncompletePasses, MidPassIncompletePasses, DeepPassIncompletePasses, ScreenPassIncompletePasses, PlayActionIncompletePasses;

    protected override void Created() => instance = this;

    public void Init() { }
    public void SetYardsGainedOnPlay(float yardsGained) => YardsGainedOnPlay = yardsGained;
    /// <summary>Adds up what a play brought, after each.</summary>
    public void CompileStatistics() { }
    /// <summary>Puts the situation back.</summary>
    public void ResetPlay() { }
}
