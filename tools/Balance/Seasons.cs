using OrvoFootball.Tests;

namespace OrvoFootball.Tools.Balance;

/// <summary>Results of one season of a league, as a fan sees them.</summary>
/// <param name="Best">The most valuable player.</param>
/// <param name="Passing">Passing yards of the league's leader.</param>
sealed record SeasonOfLeague(string Best, string Champion, int Passing,
    (int Team, int Wins, int Yards, int Sacks)[] Teams);

/// <summary>
/// The first season of a new league, many times with other dice: it shows what every new career has in common, since
/// only the teams that come with the game decide it.
/// </summary>
static class Seasons {
    /// <summary>
    /// Seasons that are counted together for champions and best players, and the number of teams that count as the best
    /// and as the worst.
    /// </summary>
    const int SeasonsTogether = 24, TeamsAtEachEnd = 5;

    static SGD_FranchiseData League => FranchiseManager.self.franchiseData;

    public static SeasonOfLeague Play(int seed, int number, bool tiers) {
        using var game = FranchiseWorld.Start(tiers, (ulong)seed * 7919 + (ulong)number, userTeam: 3 + number % 30);
        while (FranchiseManager.self.InRegularSeason()) FranchiseWorld.PlayWeek();
        var teams = League.TeamIndexMasterList.Select(FranchiseManager.self.GetTeamData).ToList();
        int passing = teams.SelectMany(team => team.MainRoster.GetPlayers())
            .Max(man => man?.CurrentSeasonStats?.QBPassYards ?? 0);
        (int, int, int, int)[] all = [.. teams.Select(team => (
            team.TeamIndex,
            team.CurrentSeasonStats.GetRegularSeasonWins(),
            team.CurrentSeasonStats.totalYards,
            team.CurrentSeasonStats.sacks))];
        FranchiseWorld.PlaySeason();
        var champion = FranchiseManager.self.GetTeamData(tiers ? League.champion_tier1 : League.leagueChampion);
        string best = $"{League.mvp!.playerFullName} {League.mvp.teamAbbreviation}";
        return new(best, champion.GetAbbreviation(), passing, all);
    }

    public static IEnumerable<Stat> Of(IReadOnlyList<SeasonOfLeague> seasons) {
        var spans = seasons.Chunk(SeasonsTogether).Where(span => span.Length == SeasonsTogether).ToList();
        Stat OfSpans(string what, Func<SeasonOfLeague[], double> of, double least, double most) =>
            Stats.Mean(what, spans, of, least, most);
        yield return OfSpans($"Different champions in {SeasonsTogether} seasons",
            span => span.DistinctBy(season => season.Champion).Count(), 9, SeasonsTogether);
        yield return OfSpans($"Most times one man is MVP in {SeasonsTogether}",
            span => span.CountBy(season => season.Best).Max(best => best.Value), 1, 5);
        yield return Stats.Mean("Yards of the passing leader", seasons, season => season.Passing, 4300, 5500);
        var teams = seasons.SelectMany(season => season.Teams).ToList();
        yield return Stats.Share("Teams with 2,500 to 6,800 yards, %", teams,
            team => team.Yards is >= 2500 and <= 6800, 99, 100);
        yield return Stats.Share("Teams with 10 to 65 sacks, %", teams, team => team.Sacks is >= 10 and <= 65, 99, 100);
        var (worst, best) = WinsAtEnds(teams);
        yield return new($"Wins between the {TeamsAtEachEnd} best and the {TeamsAtEachEnd} worst", best - worst, 3, 8,
            seasons.Count);
    }

    /// <summary>Average wins a season of the worst teams and of the best.</summary>
    static (double Worst, double Best) WinsAtEnds(IEnumerable<(int Team, int Wins, int Yards, int Sacks)> teams) {
        double[] wins = [.. teams.GroupBy(team => team.Team).Select(all => all.Average(team => team.Wins)).Order()];
        return (wins.Take(TeamsAtEachEnd).Average(), wins.TakeLast(TeamsAtEachEnd).Average());
    }

    /// <summary>Prints the champions and best players, and how far apart the teams are.</summary>
    public static void Print(IReadOnlyList<SeasonOfLeague> seasons) {
        var teams = seasons.SelectMany(season => season.Teams).ToList();
        var (worst, best) = WinsAtEnds(teams);
        Console.WriteLine($"Yards {teams.Min(team => team.Yards)} to {teams.Max(team => team.Yards)}, "
            + $"sacks {teams.Min(team => team.Sacks)} to {teams.Max(team => team.Sacks)}, "
            + $"wins of the {TeamsAtEachEnd} worst {worst:0.0}, of the {TeamsAtEachEnd} best {best:0.0}");
        Console.WriteLine("Best players: " + MostFrequent(seasons.CountBy(season => season.Best)));
        Console.WriteLine("Champions: " + MostFrequent(seasons.CountBy(season => season.Champion)));
    }

    static string MostFrequent(IEnumerable<KeyValuePair<string, int>> counts) =>
        string.Join(", ", counts.OrderByDescending(one => one.Value).Take(12).Select(one => $"{one.Key} {one.Value}"));
}
