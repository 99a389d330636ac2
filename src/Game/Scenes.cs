namespace OrvoFootball;

/// <summary>The scenes of the game: a line for each component, in the order of creation, start and ticks.</summary>
public static partial class Scenes {
    public static readonly IReadOnlyDictionary<string, Action<Scene>> All = new Dictionary<string, Action<Scene>> {
        ["Empty Transition Scene"] = scene => { },
    };

    /// <summary>Made once, never left.</summary>
    public static void Always(Scene scene) { }

    /// <summary>A game without a window: the built-in content, an empty save folder, and nothing loaded yet.</summary>
    public static World Headless(ulong seed = 1, string? saves = null, DateTime? today = null) {
        var now = today ?? new DateTime(2026, 9, 6, 12, 0, 0);
        var host = new Host(saves ?? Directory.CreateTempSubdirectory("orvo-").FullName, Content.FindFolder(), () => now, () => { }) { FailuresEndTheRun = true };
        return new World(host, seed, Always, All);
    }
}
