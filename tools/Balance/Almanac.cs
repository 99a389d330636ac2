/*
 * Plays one league for a number of seasons and prints a report of each. Write runs the loop: play
 * the season, print it with WriteSeason, note wins and rating of each team, then pass the spring;
 * after the last it can copy the save to a folder, and it prints the table of wins. The helpers
 * read the league from FranchiseManager.self, so they work only while the world that Write has
 * started is alive.
 */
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

    /// <summary>
    /// One line of leaders is printed for each entry, in this order; Of picks the number that men
    /// are ranked by.
    /// </summary>
    static readonly (string What, Func<PlayerStats, int> Of)[] stats = [
        ("passing yards", s => s.QBPassYards),
        ("passing TDs", s => s.QBPassTDs),
        ("thrown INTs", s => s.QBInts),
        ("rushing yards", s => s.RushYards),
        ("rushing TDs", s => s.RushTDs),
        ("receptions", s => s.Receptions),
        ("receiving yards", s => s.ReceivingYards),
        ("tackles", s => s.Tackles),
        ("sacks", s => s.Sacks),
        ("interceptions", s => s.Interceptions),
        ("field goals", s => s.FGMade),
    ];

    /// <param name="folder">Folder where the franchise is saved, to open it in the game; null saves nothing.</param>
    public static void Write(int seed, bool usesTierSystem, int seasons, string? folder) {
        // Seed 42 gives team 3 + 12 = 15; seeds from 0 up give 3 to 32. The world lives until the
        // method ends, so the save file is still there to be copied.
        using var game = FranchiseWorld.Start(usesTierSystem, (ulong)seed, userTeam: 3 + seed % 30);
        var wins = League.TeamIndexMasterList.ToDictionary(team => team, _ => new List<string>());
        for (int season = 0; season < seasons; season++) {
            FranchiseWorld.PlaySeason();
            // Has to come before PassSpring, like the notes of wins below: both read the stats of
            // the current season.
            WriteSeason();
            foreach (var (index, seasonsOfTeam) in wins) {
                var team = Franchise.GetTeamData(index);
                seasonsOfTeam.Add($"{team.CurrentSeasonStats.GetRegularSeasonWins(),2}/{team.GetTeamRating_OVR()}");
            }
            FranchiseWorld.PassSpring();
        }
        // Without a folder the save is not even tried, and after a failed save nothing is copied.
        if (folder is not null && SavedGameManager.self.SaveFranchiseData()) {
            Directory.CreateDirectory(folder);
            string saved = Path.Combine(game.Host.SaveFolder, FirstSlotFile);
            File.Copy(saved, Path.Combine(folder, FirstSlotFile), overwrite: true);
        }
        Console.WriteLine("\nWins / rating of each team");
        // The key is false for the user's team, and false sorts before true, so that team comes
        // first; the others keep their order.
        foreach (var (team, seasonsOfTeam) in wins.OrderBy(pair => pair.Key != League.UserTeamIndex)) {
            string mark = team == League.UserTeamIndex ? "*" : " ";
            Console.WriteLine($"{NameOf(team),-6}{mark} {string.Join("  ", seasonsOfTeam)}");
        }
    }

    static string NameOf(int team) => Franchise.GetTeamData(team).GetAbbreviation();

    static void WriteSeason() {
        var teams = League.TeamIndexMasterList.Select(Franchise.GetTeamData).ToList();
        var men = teams.SelectMany(team => team.MainRoster.GetPlayers().OfType<PlayerData>()
            .Select(man => (Team: team, Man: man))).ToList();
        string champions = League.UsesTierSystem
            ? $"{NameOf(League.champion_tier1)}, {NameOf(League.champion_tier2)}, {NameOf(League.champion_tier3)}"
            : NameOf(League.leagueChampion);
        string record = Franchise.userTeamData.CurrentSeasonStats.GetRegularSeasonRecordString();
        // Each game counts twice here, once for either team, so the quotients are per team and
        // game: a single game of 24 to 10 gives 34 / 2 = 17 points.
        double games = teams.Sum(team => team.CurrentSeasonStats.GetTotalSeasonWins()
            + team.CurrentSeasonStats.GetTotalSeasonLosses());
        double points = teams.Sum(team => team.CurrentSeasonStats.pointsScored) / games;
        double yards = teams.Sum(team => team.CurrentSeasonStats.totalYards) / games;
        Console.WriteLine($"\n{Franchise.GetCurrentYear()}: {champions}. "
            + $"The user's {NameOf(League.UserTeamIndex)} {record}, {League.availableFunds / 1e6:0} million, "
            + $"morale {League.teamMoraleValue * 100:0}. Points a team {points:0.0}, yards {yards:0}");

        foreach (var (what, of) in stats) {
            // Men without stats are dropped first, which lets the rest of the chain use them as
            // non-null.
            var best = men.Where(m => m.Man.CurrentSeasonStats is not null)
                .OrderByDescending(m => of(m.Man.CurrentSeasonStats!))
                .Take(4)
                .Select(m => $"{of(m.Man.CurrentSeasonStats!),5} {m.Man.LastName} {m.Team.GetAbbreviation()} "
                    + $"{m.Man.PlayerPosition} {m.Man.Age} {m.Man.GetOverall()}");
            Console.WriteLine($"  {what,-16}" + string.Join("  ", best));
        }

        var stars = men.Where(m => m.Team != Franchise.userTeamData)
            .OrderByDescending(m => m.Man.GetOverall())
            .Take(8)
            .Select(m => $"{m.Man.PlayerPosition} {m.Man.GetOverall()} at {m.Man.Age}: "
                + $"{m.Man.Salary / 1e6:0.0} for {m.Man.YearsRemainingOnContract}");
        Console.WriteLine("  stars           " + string.Join("  ", stars));
        WritePositions(teams, [.. men.Select(m => m.Man)]);
    }

    /// <summary>Prints a table with a column for each position.</summary>
    static void WritePositions(List<TeamData> teams, List<PlayerData> men) {
        var positions = TeamData.ALL_GENERIC_POSITIONS;
        Console.WriteLine("  position  " + string.Concat(positions.Select(position => $"{position,12}")));
        // The first man of each list tells its position, so the league needs at least one man at
        // each. A cell "2 4 (3)" means that the other teams have 2 to 4 there and the user's team
        // 3.
        Line("a team", all => {
            int CountIn(TeamData team) => team.MainRoster.FindNumberOfPlayersAtPosition(all[0].PlayerPosition);
            int[] others = [.. teams.Where(team => team.TeamIndex != League.UserTeamIndex).Select(CountIn)];
            return $"{others.Min()} {others.Max()} ({CountIn(Franchise.userTeamData)})";
        });
        Line("OVR, best", all => $"{all.Average(man => man.GetOverall()):0} {all.Max(man => man.GetOverall())}");
        Line("age, most", all => $"{all.Average(man => man.Age):0.0} {all.Max(man => man.Age)}");
        Line("pay, best", all => $"{all.Average(man => man.Salary) / 1e6:0.0} {all.Max(man => man.Salary) / 1e6:0.0}");

        // Calls the given function once for each position, with the men who play there; the
        // averages and maximums used above throw on an empty list. Cells are 12 wide like the
        // headings, which keeps the columns in line.
        void Line(string what, Func<List<PlayerData>, string> of) {
            var cells = positions.Select(position => of(men.FindAll(man => man.PlayerPosition == position)));
            Console.WriteLine($"  {what,-10}" + string.Concat(cells.Select(cell => $"{cell,12}")));
        }
    }
}
