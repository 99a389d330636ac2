namespace OrvoFootball;

/// <summary>The record that is kept of one side of a match.</summary>
public sealed class GameSummary {
    public int TeamIndex;
    public TeamGameStats TeamGameStats = new();
    /// <summary>The players as they were in the match, by roster slot; null for an empty slot.</summary>
    public PlayerData_Basic?[] PlayerData = [];
    public PlayerStats?[] PlayerStats = [];

    /// <summary>Stores the players' own stats, not copies, since their next game starts new ones.</summary>
    public void RecordPlayerStats(TeamData team) {
        var players = team.MainRoster.GetPlayers();
        PlayerStats = [.. players.Select(player => player?.CurrentGameStats)];
        PlayerData = [.. players.Select(player => player?.CreatePlayerData_Basic())];
    }
}
