namespace OrvoFootball;

// From the whistle to the choice of the next play.
public partial class MatchManager {
    /// <summary>The resolution that runs. No quarter ends before it has.</summary>
    Routine? resolution;

    /// <summary>The only way in which a play ends.</summary>
    public void EndPlay(PlayEndType playEndType) { }

    /// <summary>Lets one man finish a moment after the whistle.</summary>
    public Routine DelayPlayOver(PlayerAI p) => StartRoutine(Nothing());
    public Routine FinishEndOfPlay() => StartRoutine(Nothing());
    /// <summary>Penalties, spot, down and figures, then the clean-up.</summary>
    public Routine ResolvePlay() => resolution = StartRoutine(Nothing());

    static IEnumerator<Wait> Nothing() { yield break; }

    /// <summary>After a penalty that wiped the play.</summary>
    public void ChooseNewPlay() { }
}
