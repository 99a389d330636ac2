using OrvoFootball.Tests;

namespace OrvoFootball.Benchmarks;

/// <summary>A whole league after five seasons, with every game of the sixth.</summary>
static class FranchiseBudgets {
    const int Teams = 36, Weeks = 16, Seasons = 5;

    internal static IReadOnlyList<Budget> All => [
        new("saving a franchise of five seasons", 150, "ms", () => InGame(manager => Budget.Milliseconds(() => manager.SaveFranchiseData()))),
        new("loading it", 150, "ms", () => InGame(manager => {
            manager.SaveFranchiseData();
            return Budget.Milliseconds(manager.LoadFranchiseData);
        })),
    ];

    static double InGame(Func<SavedGameManager, double> measure) {
        using var game = Scenes.Headless();
        PersistentData.saveSlot = "0";
        var franchise = SavedGameManager.self.franchiseData;
        (franchise.UsesTierSystem, franchise.scoresByWeek_tier1) = (true, new GameSummary?[Weeks, Teams]);
        for (int i = 0; i < Teams; i++) franchise.SaveTeamData(WithPast(game.Dice, i), i);
        for (int week = 0; week < Weeks; week++)
            for (int i = 0; i < Teams; i++) franchise.scoresByWeek_tier1[week, i] = Play(game.Dice, franchise.GetTeamData(i));
        return measure(SavedGameManager.self);
    }

    static TeamData WithPast(Dice dice, int index) {
        var team = DataTeam.Make(dice);
        team.TeamIndex = index;
        team.AllSeasonStats = [.. Enumerable.Range(0, Seasons).Select(_ => new TeamSeasonStats { passYards = dice.Int(2000, 5000), pointsScored = dice.Int(200, 500) })];
        foreach (var player in team.MainRoster.GetPlayers()) {
            for (int season = 0; season < Seasons; season++) {
                player!.CurrentSeasonStats = Invent(dice, new(2022 + season, $"T{index}"));
                player.AddSeasonStatsToCareerStats();
            }
            player!.CreateNewPlayerStatsForSeason(2022 + Seasons, $"T{index}");
        }
        return team;
    }

    static GameSummary Play(Dice dice, TeamData team) {
        team.CreateNewTeamGameStats();
        foreach (var player in team.MainRoster.GetPlayers()) {
            player!.CurrentGameStats = Invent(dice, new());
            player.AddStatsFromGameToSeasonTotal();
        }
        var summary = new GameSummary { TeamIndex = team.TeamIndex, TeamGameStats = team.CurrentGameStats };
        summary.RecordPlayerStats(team);
        return summary;
    }

    /// <summary>Nobody does everything: a few counters of each kind.</summary>
    static PlayerStats Invent(Dice dice, PlayerStats stats) {
        (stats.Tackles, stats.Sacks, stats.Penalties) = (dice.Int(0, 12), dice.Int(0, 3), dice.Int(0, 2));
        (stats.RushAttempts, stats.RushYards, stats.LongestRush) = (dice.Int(0, 25), dice.Int(0, 140), dice.Int(0, 60));
        (stats.Targets, stats.Receptions, stats.ReceivingYards) = (dice.Int(0, 12), dice.Int(0, 9), dice.Int(0, 150));
        return stats;
    }
}
