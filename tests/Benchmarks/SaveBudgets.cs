namespace OrvoFootball.Benchmarks;

/// <summary>A record of the size of a franchise: 576 games, the 53 players of each with 43 counters.</summary>
static class SaveBudgets {
    internal static IReadOnlyList<Budget> All => [
        new("a franchise's record, written and packed", 50, "ms", () => InFolder((path, season) => Budget.Milliseconds(() => SaveFile.Write(path, season, "")))),
        new("the same, unpacked and read", 50, "ms", () => InFolder((path, season) => {
            SaveFile.Write(path, season, "");
            return Budget.Milliseconds(() => SaveFile.Read<Season>(path));
        })),
    ];

    sealed class Season { public Game[] Games = []; }
    sealed class Game { public string Home = ""; public List<Line> Players = []; }
    sealed class Line { public string Name = ""; public int Number; public int[] Counters = []; }

    static double InFolder(Func<string, Season, double> measure) {
        var dice = new Dice(1);
        var season = new Season {
            Games = [.. Enumerable.Range(0, 576).Select(g => new Game {
                Home = $"Team {g % 36}",
                Players = [.. Enumerable.Range(0, 53).Select(n => new Line {
                    Name = $"Player {dice.Int(0, 1900)}",
                    Number = n,
                    Counters = [.. Enumerable.Range(0, 43).Select(_ => dice.Int(0, 5) == 0 ? dice.Int(0, 300) : 0)],
                })],
            })],
        };
        string folder = Directory.CreateTempSubdirectory("orvo-benchmark-").FullName;
        double measured = measure(Path.Combine(folder, "season.sav"), season);
        Directory.Delete(folder, recursive: true);
        return measured;
    }
}
