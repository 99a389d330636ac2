namespace OrvoFootball.Benchmarks;

/// <summary>The library of plays is built once per process, so this must run before anything starts a game.</summary>
static class PlaysBudgets {
    internal static IReadOnlyList<Budget> All => [
        new("building the play library", 50, "ms", () => {
            var host = new Host(Path.GetTempPath(), Content.FindFolder(), () => DateTime.Now, () => { });
            using var world = new World(host, 1, _ => { }, new Dictionary<string, Action<Scene>>());
            return Budget.Milliseconds(() => world.Always.Add(new Plays()), tries: 1);
        }),
    ];
}
