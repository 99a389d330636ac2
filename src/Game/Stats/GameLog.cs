namespace OrvoFootball;

/// <summary>Log of a match, play by play.</summary>
public sealed class GameLog {
    /// <summary>Finished plays.</summary>
    public readonly List<PlayLog> plays = [];
    public PlayLog currentPlay = new();

    public void BeginNewPlay() {
        plays.Add(currentPlay);
        currentPlay = new();
    }

    public void AddToPlayLog(string log) => currentPlay.Add(log);
    public string CurrentPlayToString() => currentPlay.ToString();
}
