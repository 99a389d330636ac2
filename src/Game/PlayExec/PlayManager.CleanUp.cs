namespace OrvoFootball;

// After each play: figures, log, and what comes next.
public partial class PlayManager {
    /// <summary>Cleans up, once a play, at the end of its resolution.</summary>
    public void CleanUpPlay() { }

    public void BeginNewPlay() => GameLog.BeginNewPlay();
    public void AddToCurrentPlayLog(string log) => GameLog.AddToPlayLog(log);

    /// <summary>Books what this play was worth, and starts anew.</summary>
    public void ApplyCurrentPlayStatsToPlayers() { }
}
