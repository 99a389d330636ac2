using System.Diagnostics;
using OrvoFootball.Tests;

namespace OrvoFootball.Tools.Balance;

/// <summary>How a league stood after one of its seasons.</summary>
readonly record struct SeasonResult(double Rating, int UserRating, double YardsAPass, bool IsUserChampion, int Champion,
    int Tier, int Funds, double Seconds);

sealed record CareerResult(int Number, bool Tiers, UserKind User) {
    public readonly List<SeasonResult> Seasons = [];
    public List<string> Faults = [];
    /// <summary>Milliseconds of each week and of each save.</summary>
    public readonly List<double> Weeks = [], Saves = [];
    public int SaveSize;
}

/// <summary>Careers of thirty seasons, with everything checked after each step.</summary>
static class Careers {
    const int SeasonsOfCareer = 30, WeeksBetweenSaves = 3;

    public static CareerResult Live(int seed, int number) {
        var result = new CareerResult(number, number % 2 == 0,
            number / 2 % 2 == 0 ? UserKind.Passive : UserKind.Active);
        ulong dice = (ulong)seed * 7919 + (ulong)number;
        using var game = FranchiseWorld.Start(result.Tiers, dice, userTeam: 3 + number % 30);
        var checks = new FranchiseChecks();
        var franchise = FranchiseManager.self;
        var league = franchise.franchiseData;
        for (int season = 0; season < SeasonsOfCareer && checks.Faults.Count == 0; season++) {
            double seconds = 0;
            while (!franchise.IsSeasonOver()) {
                int week = league.currentWeek;
                seconds += Time(result.Weeks, () => franchise.SimulateWeek(true));
                checks.AfterWeek(week);
                if (week % WeeksBetweenSaves != 0) continue;
                franchise.SetFranchiseNeedsToSave();
                Time(result.Saves, () => franchise.SaveIfNeeded());
            }
            var played = Read(franchise);
            // Timed without the checks, which the game itself does not run.
            seconds += Time([], () => FranchiseWorld.PassSpring(user: result.User));
            checks.AfterNewSeason();
            result.Seasons.Add(played with { Seconds = seconds });
        }
        checks.AfterSaving();
        result.SaveSize = Graph.Write(league).Length;
        result.Faults = [.. checks.Faults, .. game.Log.Problems];
        return result;
    }

    /// <summary>Does the work, adds its milliseconds to the list, and returns its seconds.</summary>
    static double Time(List<double> noted, Action work) {
        var time = Stopwatch.StartNew();
        work();
        noted.Add(time.Elapsed.TotalMilliseconds);
        return noted[^1] / 1000;
    }

    static SeasonResult Read(FranchiseManager franchise) {
        var league = franchise.franchiseData;
        var teams = league.TeamIndexMasterList.Select(franchise.GetTeamData).ToList();
        var passers = teams.SelectMany(team => team.MainRoster.GetPlayers())
            .Select(man => man?.CurrentSeasonStats)
            .OfType<PlayerStats>()
            .ToList();
        int[] champions = league.UsesTierSystem
            ? [league.champion_tier1, league.champion_tier2, league.champion_tier3]
            : [league.leagueChampion];
        int tier = league.UsesTierSystem ? league.UsersConference : 0;
        return new(
            Rating: teams.Average(team => team.GetTeamRating_OVR()),
            UserRating: franchise.userTeamData.GetTeamRating_OVR(),
            YardsAPass: (double)passers.Sum(stats => stats.QBPassYards) / passers.Sum(stats => stats.QBAttempts),
            IsUserChampion: champions[Math.Max(0, tier - 1)] == league.UserTeamIndex,
            Champion: champions[0],
            Tier: tier,
            Funds: league.availableFunds,
            Seconds: 0);
    }

    /// <summary>
    /// Prints a line for the first year, the fifth, the tenth and so on, with the averages over all careers of a kind.
    /// </summary>
    public static void Print(IReadOnlyList<CareerResult> careers) {
        foreach (var kind in careers.GroupBy(career => (career.Tiers, career.User))
            .OrderByDescending(kind => kind.Key.Tiers)
            .ThenBy(kind => kind.Key.User)) {
            var all = kind.ToList();
            string league = kind.Key.Tiers ? "Tiers" : "Conferences";
            string user = $"{kind.Key.User}".ToLowerInvariant();
            double titles = all.Average(career => career.Seasons.Count(season => season.IsUserChampion));
            double champions = all.Average(career => career.Seasons.DistinctBy(season => season.Champion).Count());
            Console.WriteLine($"\n{league}, {user} user, {all.Count} careers: "
                + $"{titles:0.0} titles, {champions:0.0} different champions");
            Console.WriteLine("year   league   user  yards a pass  tier  funds in millions");
            for (int year = 0; year < SeasonsOfCareer; year += year == 0 ? 4 : 5) {
                var seasons = all.Where(career => career.Seasons.Count > year)
                    .Select(career => career.Seasons[year])
                    .ToList();
                if (seasons.Count == 0) break;
                Console.WriteLine($"{year + 1,4}"
                    + $"{seasons.Average(s => s.Rating),9:0.0}{seasons.Average(s => s.UserRating),7:0.0}"
                    + $"{seasons.Average(s => s.YardsAPass),14:0.00}"
                    + $"{seasons.Average(s => s.Tier),6:0.0}{seasons.Average(s => s.Funds) / 1e6,19:0}");
            }
        }
        Console.WriteLine();
        PrintTimes("week", "ms", careers.SelectMany(career => career.Weeks));
        PrintTimes($"save of {careers.Max(career => career.SaveSize) / 1e6:0.00} MB", "ms",
            careers.SelectMany(career => career.Saves));
        PrintTimes("season with its offseason", "s",
            careers.SelectMany(career => career.Seasons.Select(season => season.Seconds)));
    }

    static void PrintTimes(string what, string unit, IEnumerable<double> times) {
        double[] all = [.. times];
        if (all.Length == 0) return;
        double[] sorted = [.. all.Order()];
        double median = sorted[all.Length / 2];
        Console.WriteLine($"A {what} takes {median:0.##} {unit}, "
            + $"the first {all[0]:0.##}, the slowest {sorted[^1]:0.##}");
    }
}
