namespace OrvoFootball;

/// <summary>What remains of a match: one side of it.</summary>
public sealed class GameSummary {
    public int TeamIndex;
    public TeamGameStats TeamGameStats = new();
    /// <summary>By roster slot, as the players were then; none for an empty slot.</summary>
    public PlayerData_Basic?[] PlayerData = [];
    public PlayerStats?[] PlayerStats = [];

    /// <summary>The players' own records: their next game starts new ones.</summary>
    public void RecordPlayerStats(TeamData team) {
        var players = team.MainRoster.GetPlayers();
        PlayerStats = [.. players.Select(player => player?.CurrentGameStats)];
        PlayerData = [.. players.Select(player => player?.CreatePlayerData_Basic())];
    }
}
