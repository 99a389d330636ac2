using OrvoFootball.Tests;

namespace OrvoFootball.Benchmarks;

/// <summary>A franchise of 36 teams after five seasons, with every game of the sixth.</summary>
static class FranchiseBudgets {
    internal static IReadOnlyList<Budget> All => [
        new("saving a franchise of five seasons", 150, "ms", () => InGame(manager => Budget.Milliseconds(() => manager.SaveFranchiseData()))),
        new("loading it", 150, "ms", () => InGame(manager => {
            manager.SaveFranchiseData();
            return Budget.Milliseconds(() => manager.LoadFranchiseData());
        })),
    ];

    static double InGame(Func<SavedGameManager, double> measure) {
        using var game = Scenes.Headless();
        PersistentData.saveSlot = "0";
        SavedGameManager.self.franchiseData = InventedFranchise.Make(5, game.Dice);
        return measure(SavedGameManager.self);
    }
}
