namespace OrvoFootball;

// A team's statistics, and those of its players.
public sealed partial class TeamData {
    public void CreateNewTeamGameStats() => CurrentGameStats = new TeamGameStats();
    public void CreateNewTeamSeasonStats() => CurrentSeasonStats = new TeamSeasonStats();
    public void AddLastYearsStatsToTotals() => (AllSeasonStats ??= []).Add(CurrentSeasonStats);

    public void CreateNewSeasonStatsForAllPlayers(int seasonYear) {
        foreach (var player in GetAllPlayers()) player.CreateNewPlayerStatsForSeason(seasonYear, GetAbbreviation());
    }

    public void AddPlayerStatsFromGame() {
        foreach (var player in PlayersOf(MainRoster)) player.AddStatsFromGameToSeasonTotal();
    }

    public PlayerData? GetPlayerWithMost_PassYards() => PlayerWithMost(season => season.QBPassYards);
    public PlayerData? GetPlayerWithMost_RushYards() => PlayerWithMost(season => season.RushYards);
    public PlayerData? GetPlayerWithMost_ReceivingYards() => PlayerWithMost(season => season.ReceivingYards);

    /// <summary>
    /// The player with the most yards this season; the first of equals, and null before the first season.
    /// </summary>
    PlayerData? PlayerWithMost(Func<PlayerStats, int> yards) =>
        PlayersOf(MainRoster).Where(player => player.CurrentSeasonStats is not null)
            .MaxBy(player => yards(player.CurrentSeasonStats!));
}
