using OrvoFootball.Tests;

namespace OrvoFootball.Tools.Balance;

/// <summary>
/// The history of one league, season by season, as a fan would read it: champions, leaders, salaries, and what became
/// of the teams.
/// </summary>
static class Almanac {
    /// <summary>File of the first slot for franchises.</summary>
    const string FirstSlotFile = "FranchiseData0.dat";

    static FranchiseManager Franchise => FranchiseManager.self;
    static SGD_FranchiseData League => Franchise.franchiseData;

    static readonly (string What, Func<PlayerStats, int> Of)[] stats = [
        ("passing yards", s => s.QBPassYards),
        ("passing TDs", s => s.QBPassTDs),
        ("thrown INTs", s => s.QBInts),
        ("rushing yards", s => s.RushYards),
        ("rushing TDs", s => s.RushTDs),
        ("receptions", s => s.Receptions),
        ("receiving yards", s => s.ReceivingYards),
        ("tackles", s => s.Tackles),
        ("sacks", s => s.Sacks), ("interceptions", s => s.Interceptions), ("field goals", s => s.FGMade),
    ];

    /// <param name="folder">Folder where the franchise is kept, so that it can be opened in the game; null keeps
    /// nothing.</param>
    public static void Write(int seed, bool usesTierSystem, int seasons, string? folder) {
        using var game = FranchiseWorld.Start(usesTierSystem, (ulong)seed, userTeam: 3 + seed % 30);
        var wins = League.TeamIndexMasterList.ToDictionary(team => team, _ => new List<string>());
        for (int season = 0; season < seasons; season++) {
            FranchiseWorld.PlaySeason();
            WriteSeason();
            foreach (var (team, all) in wins)
                all.Add($"{Franchise.GetTeamData(team).CurrentSeasonStats
                    .GetRegularSeasonWins(),2}/{Franchise.GetTeamData(team).GetTeamRating_OVR()}");
            FranchiseWorld.PassSpring();
        }
        if (folder is not null && SavedGameManager.self.SaveFranchiseData()) {
            Directory.CreateDirectory(folder);
            File.Copy(Path.Combine(game.Host.SaveFolder, FirstSlotFile), Path.Combine(folder, FirstSlotFile), true);
        }
        Console.WriteLine("\nWins / rating of each team");
        foreach (var (team, all) in wins.OrderBy(pair => pair.Key != League.UserTeamIndex))
            Console.WriteLine(
                $"{NameOf(team),-6}{(team == League.UserTeamIndex ? "*" : " ")} {string.Join("  ", all)}");
    }

    static string NameOf(int team) => Franchise.GetTeamData(team).GetAbbreviation();

    static void WriteSeason() {
        var teams = League.TeamIndexMasterList.Select(Franchise.GetTeamData).ToList();
        var men = teams.SelectMany(team => team.MainRoster.GetPlayers().OfType<PlayerData>()
            .Select(man => (Team: team, Man: man))).ToList();
        string champions = League.UsesTierSystem
            ? $"{NameOf(League.champion_tier1)}, {NameOf(League.champion_tier2)}, {NameOf(League.champion_tier3)}"
            : NameOf(League.leagueChampion);
        int games = teams.Sum(team => team.CurrentSeasonStats.GetTotalSeasonWins()
            + team.CurrentSeasonStats.GetTotalSeasonLosses());
        Console.WriteLine($"\n{Franchise.GetCurrentYear()}: {champions}. The user's {NameOf(League.UserTeamIndex)} "
            + $"{Franchise.userTeamData.CurrentSeasonStats.GetRegularSeasonRecordString()}, {League.availableFunds
                / 1e6:0} million, "
            + $"morale {League.teamMoraleValue
                * 100:0}. Points a team {teams.Sum(team => team.CurrentSeasonStats.pointsScored) / (double)games:0.0}, "
            + $"yards {teams.Sum(team => team.CurrentSeasonStats.totalYards) / (double)games:0}");
        foreach (var (what, of) in stats) {
            var best = men.Where(m => m.Man.CurrentSeasonStats is not null)
                .OrderByDescending(m => of(m.Man.CurrentSeasonStats!))
                .Take(4);
            Console.WriteLine($"  {what,-16}" + string.Join("  ", best.Select(m =>
                $"{of(m.Man.CurrentSeasonStats!),5} {m.Man.LastName} {m.Team.GetAbbreviation()} {m.Man.PlayerPosition} {m.Man.Age} {m.Man.GetOverall()}")));
        }
        var stars = men.Where(m => m.Team != Franchise.userTeamData).OrderByDescending(m => m.Man.GetOverall()).Take(8);
        Console.WriteLine("  stars           " + string.Join("  ", stars.Select(m =>
            $"{m.Man.PlayerPosition} {m.Man.GetOverall()} at {m.Man.Age}: {m.Man.Salary
                / 1e6:0.0} for {m.Man.YearsRemainingOnContract}")));
        Console.WriteLine(
            "  position  " + string.Join("", TeamData.ALL_GENERIC_POSITIONS.Select(position => $"{position,12}")));
        void Line(string what, Func<List<PlayerData>, string> of) => Console.WriteLine($"  {what,-10}" + string.Join("",
            TeamData.ALL_GENERIC_POSITIONS.Select(position => $"{of([.. men.Select(m => m.Man)
                .Where(man => man.PlayerPosition == position)]),12}")));
        Line("a team", all => {
            int[] counts = [.. teams.Where(team => team.TeamIndex != League.UserTeamIndex)
                .Select(team => team.MainRoster.FindNumberOfPlayersAtPosition(all[0].PlayerPosition))];
            return $"{counts.Min()} {counts.Max()} ({Franchise.userTeamData.MainRoster.FindNumberOfPlayersAtPosition(all[0].PlayerPosition)})";
        });
        Line("OVR, best", all => $"{all.Average(man => man.GetOverall()):0} {all.Max(man => man.GetOverall())}");
        Line("age, most", all => $"{all.Average(man => man.Age):0.0} {all.Max(man => man.Age)}");
        Line("pay, best", all => $"{all.Average(man => man.Salary) / 1e6:0.0} {all.Max(man => man.Salary) / 1e6:0.0}");
    }
}
