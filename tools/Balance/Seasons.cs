using OrvoFootball.Tests;

namespace OrvoFootball.Tools.Balance;

/// <summary>How first seasons end that differ by their dice alone: who wins, who is honoured, and what the teams did.</summary>
static class Seasons {
    /// <summary>As many are looked at together: in that many years a fan has seen his league.</summary>
    const int Span = 24, FirstWeekOfPlayoffs = 17;

    sealed record Season(bool Tiers, int Champion, string BestPlayer, int PassingLeader, List<(int Team, int Wins, int Yards, int Sacks)> Teams);

    /// <param name="count">Every other one in a league of tiers.</param>
    public static IEnumerable<Figure> Play(int count, int seed) {
        var seasons = Many.Run(Enumerable.Range(0, count), number => Live(seed, number));
        foreach (var (name, all) in new[] { ("conferences", seasons.Where(s => !s.Tiers)), ("tiers", seasons.Where(s => s.Tiers)) }) {
            var spans = all.Chunk(Span).Where(span => span.Length == Span).ToList();
            yield return Figures.Mean($"Different champions in {Span} years, {name}", spans, span => span.DistinctBy(s => s.Champion).Count(), 9, Span);
            yield return Figures.Mean($"Years of the same best player, {name}", spans, span => span.CountBy(s => s.BestPlayer).Max(man => man.Value), 0, 5);
            var wins = all.SelectMany(s => s.Teams).GroupBy(team => team.Team).Select(team => team.Average(t => t.Wins)).Order().ToList();
            yield return Figures.Mean($"Wins of the five best teams, {name}", wins.TakeLast(5), w => w);
            yield return Figures.Mean($"Wins of the five worst teams, {name}", wins.Take(5), w => w);
        }
        var teams = seasons.SelectMany(s => s.Teams).ToList();
        yield return Figures.Mean("Passing leader, yards", seasons, s => s.PassingLeader, 4300, 5500);
        yield return Figures.Share("Teams with 2,500 to 6,800 yards, %", teams, team => team.Yards is >= 2500 and <= 6800, 99, 100);
        yield return Figures.Mean("  fewest yards of a team", [teams.Min(team => team.Yards)], yards => yards);
        yield return Figures.Mean("  most yards of a team", [teams.Max(team => team.Yards)], yards => yards);
        yield return Figures.Share("Teams with 10 to 65 sacks, %", teams, team => team.Sacks is >= 10 and <= 65, 99, 100);
        yield return Figures.Mean("  fewest sacks of a team", [teams.Min(team => team.Sacks)], sacks => sacks);
        yield return Figures.Mean("  most sacks of a team", [teams.Max(team => team.Sacks)], sacks => sacks);
    }

    static Season Live(int seed, int number) {
        bool tiers = number % 2 == 1;
        using var game = FranchiseWorld.Start(tiers, (ulong)seed * 7919 + (ulong)number, userTeam: 3 + number % 30);
        var franchise = FranchiseManager.self;
        var league = franchise.franchiseData;
        // Figures are those of the sixteen matches that all have.
        FranchiseWorld.PlayUntil(FirstWeekOfPlayoffs);
        var teams = league.TeamIndexMasterList.Select(franchise.GetTeamData).ToList();
        int passingLeader = teams.SelectMany(team => team.MainRoster.GetPlayers()).Max(man => man?.CurrentSeasonStats?.QBPassYards ?? 0);
        var figures = teams.Select(team => (team.TeamIndex, team.CurrentSeasonStats.GetRegularSeasonWins(), team.CurrentSeasonStats.totalYards,
            team.CurrentSeasonStats.sacks)).ToList();
        FranchiseWorld.PlaySeason();
        return new(tiers, tiers ? league.champion_tier1 : league.leagueChampion, $"{league.mvp?.playerFullName} {league.mvp?.teamAbbreviation}",
            passingLeader, figures);
    }
}
