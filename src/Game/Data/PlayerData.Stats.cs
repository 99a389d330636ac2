namespace OrvoFootball;

// A player's statistics, from the game to the career.
public sealed partial class PlayerData {
    public void CreateNewPlayerStatsForGame() => CurrentGameStats = new PlayerStats();
    public void CreateNewPlayerStatsForSeason(int year, string teamAbbreviation) =>
        CurrentSeasonStats = new PlayerStats(year, teamAbbreviation);

    /// <summary>
    /// After a move during the season, adds the new team to the player's record, unless his last team signs him again.
    /// </summary>
    public void UpdateSeasonStatsWithNewTeamName(string newTeamName) {
        if (CurrentSeasonStats is { StatYearTeam: { Length: > 0 } team } season && team.Split(',')[^1] != newTeamName)
            season.StatYearTeam = $"{team},{newTeamName}";
    }

    /// <summary>Gives a team its new name in his record of this season.</summary>
    internal void RenameTeamInSeasonStats(string before, string now) {
        if (CurrentSeasonStats is not { StatYearTeam: { Length: > 0 } names } season) return;
        season.StatYearTeam = string.Join(',', names.Split(',').Select(team => team == before ? now : team));
    }

    /// <summary>Whether he was with the team of that abbreviation in any season.</summary>
    internal bool HasPlayedFor(string team) =>
        (CareerStats ?? []).Append(CurrentSeasonStats)
            .Any(season => season is not null && season.StatYearTeam.Split(',').Contains(team));

    public void CreateCareerStats() {
        CareerStats = [];
        TotalCareerStats = new PlayerStats();
    }

    /// <summary>Adds the last game to the season, and to the career totals.</summary>
    public void AddStatsFromGameToSeasonTotal() {
        if (CurrentSeasonStats is null) World.Current.Log.Warning("Season stats are null " + FullName);
        if (CurrentGameStats is null) World.Current.Log.Warning("Game Stats are null " + FullName);
        if (CareerStats is null) CreateCareerStats();
        if (CurrentGameStats is null) return;
        CurrentSeasonStats?.AddToStats(CurrentGameStats);
        (TotalCareerStats ??= new()).AddToStats(CurrentGameStats);
    }

    /// <summary>Adds the finished season to the career: the record itself, not a copy.</summary>
    public void AddSeasonStatsToCareerStats() {
        if (CareerStats is null) CreateCareerStats();
        if (CurrentSeasonStats is not null) CareerStats!.Add(CurrentSeasonStats);
    }
}
