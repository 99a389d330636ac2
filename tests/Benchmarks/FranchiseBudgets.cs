using OrvoFootball.Tests;

namespace OrvoFootball.Benchmarks;

/// <summary>Times for a franchise of 36 teams.</summary>
static class FranchiseBudgets {
    internal static IReadOnlyList<Budget> All => [
        new("saving a franchise of five seasons", 150, "ms",
            () => InGame(manager => Budget.Milliseconds(() => manager.SaveFranchiseData()))),
        new("loading it", 150, "ms", () => InGame(manager => {
            manager.SaveFranchiseData();
            return Budget.Milliseconds(() => manager.LoadFranchiseData());
        })),
        new("a week of the sixth season, with its save", 100, "ms",
            () => InSixthSeason(franchise => Budget.Milliseconds(() => {
                franchise.SimulateWeek(true);
                franchise.SaveIfNeeded();
            }))),
        new("a simulated game of the league", 0.5, "ms",
            () => InSeason(franchise => Budget.Milliseconds(() => {
                for (int i = 0; i < 100; i++) {
                    int home = i % 6 * 2;
                    int away = home + 1;
                    SimulationManager.SimulateFranchiseGame(home, away, home, away, true, 1);
                }
            }) / 100)),
        new("all records, after a week", 4, "ms",
            () => InSeason(franchise => Budget.Milliseconds(franchise.hallOfRecordsManager.CheckForBrokenRecords))),
            new("the leaders of the league in 43 statistics", 4, "ms",
                () => InSeason(franchise => Budget.Milliseconds(() => {
                    franchise.leagueLeaders.ResetCalculatedStatus();
                    foreach (var category in Enum.GetValues<StatCategory>())
                        franchise.leagueLeaders.LeadersOf(category);
                }))),
            Opening("contracts", franchise => franchise.playerContractsManager),
            Opening("free agency", franchise => franchise.freeAgencyManager),
            Opening("trades", franchise => franchise.tradesManager),
    ];

    static Budget Opening(string name, Func<FranchiseManager, HubWindow> window) =>
            new($"opening {name}", 16, "ms",
                () => InSeason(franchise => Budget.Milliseconds(window(franchise).ShowWindow)));

    /// <summary>Measures in a new franchise, some weeks into its first season.</summary>
    static double InSeason(Func<FranchiseManager, double> measure) {
        using var game = FranchiseWorld.At("week 9");
        return measure(FranchiseManager.self);
    }

    static double InGame(Func<SavedGameManager, double> measure) => InSixthSeason(_ => {
        FranchiseWorld.PlaySeason();
        return measure(SavedGameManager.self);
    });

    static double InSixthSeason(Func<FranchiseManager, double> measure) {
        using var game = FranchiseWorld.Start(tiers: true);
        for (int season = 0; season < 5; season++) {
            FranchiseWorld.PlaySeason();
            FranchiseWorld.PassSpring();
        }
        return measure(FranchiseManager.self);
    }
}
