namespace OrvoFootball;

/// <summary>
/// Plays the same situation again and again, fast and without a user, and logs the results. A scenario starts it.
/// </summary>
public sealed class SpeedSimulationManager : Component {
    public static SpeedSimulationManager instance {
        get => Door<SpeedSimulationManager>.Value;
        private set => Door<SpeedSimulationManager>.Value = value;
    }

    /// <summary>The results of all plays of one kind.</summary>
    sealed class Tally(string name, bool isPass, params PlayConcept[] concepts) {
        internal readonly string Name = name;
        internal readonly bool IsPass = isPass;
        internal readonly PlayConcept[] Concepts = concepts;
        internal int Plays, FirstDowns, Incompletions, Touchdowns;
        internal float Yards;

        internal void Add(float yards, bool isFirstDown, bool isIncomplete, bool isTouchdown) {
            Plays++;
            Yards += yards;
            if (isFirstDown) FirstDowns++;
            if (isIncomplete) Incompletions++;
            if (isTouchdown) Touchdowns++;
        }
    }

    const string Separator = "-------------------------------------------------------------";

    public bool allowScores, allowPenalties, showPlayers;
    public float simulationSpeed = 5;
    /// <summary>Plays to run before the results are reported.</summary>
    public int numberOfPlaysToRun = 1000;

    public bool IsRunning { get; set; }
    /// <summary>The seconds before each snap.</summary>
    public float TimeBeforeSnap { get; private set; }
    public float YardsGainedOnPlay { get; private set; }
    public int TotalPlaysRun => runs.Plays + passes.Plays;

    readonly Tally runs = new("Rush", false), passes = new("Pass", true);
    readonly Tally[] conceptTallies = [
        new("Inside Run", false, PlayConcept.Inside_Run, PlayConcept.Inside_Run_With_Pulling_OL),
        new("Outside Run", false, PlayConcept.Outside_Run, PlayConcept.Outside_Run_With_Pulling_OL),
        new("Misdirection", false, PlayConcept.Misdirection, PlayConcept.Misdirection_With_Pulling_OL),
        new("Short Pass", true, PlayConcept.Short_Pass),
        new("Mid Pass", true, PlayConcept.Mid_Pass),
        new("Deep Pass", true, PlayConcept.Deep_Pass),
        new("Screen Pass", true, PlayConcept.Screen_Pass),
        new("Play Action", true, PlayConcept.Play_Action),
    ];

    protected override void Created() => instance = this;

    public void Init() {
        IsRunning = true;
        if (!showPlayers) PlayersManager.instance.ForAll(man => man.HidePlayerAvatar());
        TimeBeforeSnap = 1.2f;
        MatchManager.instance.endOfPlayDelay_WFS = Wait.RealSeconds(0.1f);
        PersistentData.instance.SetTimeScale(simulationSpeed);
        PlayerAI.playStartRadiusOfSatisfaction = 0.3f;
        PlayerAI.prePlayTurnSpeed = 20;
    }

    protected override void Frame() {
        if (!IsRunning || !World.Current.Input.WentDown(0, 'r')) return;
        ResetPlay();
        PlayManager.instance.PickPlaysForAI_SpectateMode();
        PlayersManager.instance.PutAllPlayersInPlayStartPosition();
    }

    public void SetYardsGainedOnPlay(float yardsGained) => YardsGainedOnPlay = yardsGained;

    static (float Spot, float LineToGain) Situation {
        get {
            var data = PersistentData.instance;
            bool isOnOwnSide = data.scenarioOwnSideOfField;
            return (
                FieldManager.GetFieldLocationByYardline(data.scenarioLineOfScrimmageYardline, isOnOwnSide),
                FieldManager.GetFieldLocationByYardline(data.scenarioFirstDownYardline, isOnOwnSide));
        }
    }

    /// <summary>Adds the play to the results, and reports them after the final play.</summary>
    public void CompileStatistics() {
        var play = PlayManager.instance;
        var log = World.Current.Log;
        bool isTouchdown = Game.PET_IsTouchdown;
        var (spot, lineToGain) = Situation;
        bool isFirstDown = isTouchdown || YardsGainedOnPlay >= MathF.Abs(lineToGain - spot) / FieldManager.ONE_YARD;
        var kind = Array.Find(conceptTallies, tally => tally.Concepts.Contains(play.savedOffPlay.playConcept));
        foreach (var tally in new[] { Game.IsRun ? runs : passes, kind })
            tally?.Add(YardsGainedOnPlay, isFirstDown, Game.PET_IsIncomplete, isTouchdown);
        log.Info($"Total Plays Run: {TotalPlaysRun}");
        if (TotalPlaysRun != numberOfPlaysToRun) return;
        foreach (string text in Report()) log.Info(text);
        GUIManager.instance.PauseGame();
    }

    IEnumerable<string> Report() {
        float all = TotalPlaysRun;
        int rush = (int)MathF.Round(runs.Yards);
        int pass = (int)MathF.Round(passes.Yards);
        string Percent(float share) => $"{share * 100:F1}%";
        yield return Separator;
        yield return $"Total Rush Yards: {rush}";
        yield return $"Total Pass Yards: {pass}";
        yield return $"Total Rush Plays: {runs.Plays}";
        yield return $"Total Pass Plays: {passes.Plays}";
        yield return $"Average Rush Yards Gained: {rush / (float)runs.Plays}";
        yield return $"Average Pass Yards Gained: {pass / (float)passes.Plays}";
        yield return $"Total Average Yards Gained: {(rush + pass) / all}";
        yield return $"Total Pass TDs: {passes.Touchdowns}";
        yield return $"Total Rush TDs: {runs.Touchdowns}";
        yield return Separator;
        foreach (var kind in conceptTallies) {
            string space = kind.Name == "Misdirection" ? " " : "";
            float completions = kind.Plays - kind.Incompletions;
            yield return $"{kind.Name} Percentage of Total Plays:{space}\t\t{Percent(kind.Plays / all)}";
            yield return $"{kind.Name} Yards Per Play:\t\t\t{kind.Yards / kind.Plays}";
            yield return $"{kind.Name} First Down Percentage:\t\t{Percent(kind.FirstDowns / (float)kind.Plays)}";
            if (kind.IsPass) yield return $"{kind.Name} Completion Percentage:\t\t{Percent(completions / kind.Plays)}";
        }
        yield return Separator;
        yield return $"Rushing Conversions: {runs.FirstDowns / (float)runs.Plays}";
        yield return $"Passing Conversions: {passes.FirstDowns / (float)passes.Plays}";
        yield return $"Successful Conversions: {(runs.FirstDowns + passes.FirstDowns) / all}";
    }

    /// <summary>Puts the situation back, with player one's side on offense.</summary>
    public void ResetPlay() {
        var match = MatchManager.instance;
        var men = PlayersManager.instance;
        var field = FieldManager.instance;
        match.ResetPlay();
        // If the play was still live, its carrier would keep the ball from the center.
        men.ballHolderScript = null;
        if (Sides.Defense.IsUser) match.ChangePossession(ChangePosType.AtPos, flipField: true, FieldManager.MIDFIELD);
        YardsGainedOnPlay = 0;
        men.ForAll(man => man.anim.SetInteger(PlayerAI.hash.forceIdleBool, 1));
        var (spot, lineToGain) = Situation;
        match.turnover = false;
        match.runningPat = false;
        match.down = PersistentData.instance.scenarioDown;
        match.ballOn = spot;
        match.savedLineOfScrim = spot;
        match.firstDown = lineToGain;
        match.ballHashPosition = 0;
        GUIManager.instance.playbookP1.SetToOffense();
        field.SetLineOfScrimmageLine();
        field.SetFirstDownLine();
        TimeManager.ResetGameClock();
        BallManager.instance.SetPosition(new(0, BallManager.BALL_ON_GROUND_HEIGHT, spot));
        men.SetAfterPlayActionsForAllPlayers();
    }
}
