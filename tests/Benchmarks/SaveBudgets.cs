using OrvoFootball.Tests;

namespace OrvoFootball.Benchmarks;

/// <summary>A franchise of 36 teams after five seasons, in the middle of its sixth.</summary>
static class SaveBudgets {
    internal static IReadOnlyList<Budget> All => [
        new("saving a franchise of five seasons", 150, "ms", () => InFolder((path, franchise) =>
            Budget.Milliseconds(() => SaveFile.Write(path, franchise, franchise.SlotCard())))),
        new("loading it", 150, "ms", () => InFolder((path, franchise) => {
            SaveFile.Write(path, franchise, "");
            return Budget.Milliseconds(() => SaveFile.Read<SGD_FranchiseData>(path));
        })),
    ];

    static double InFolder(Func<string, SGD_FranchiseData, double> measure) {
        using var game = Scenes.Headless();
        string folder = Directory.CreateTempSubdirectory("orvo-benchmark-").FullName;
        double measured = measure(Path.Combine(folder, "Franchise.dat"), InventedFranchise.Make(5, new Dice(1)));
        Directory.Delete(folder, recursive: true);
        return measured;
    }
}
