using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Code is slow when it runs for the first time, and a match would stutter. So a hidden match is played from the coin
/// toss through some plays, on another thread, while the user is still in the menus.
/// </summary>
static class DryRun {
    /// <summary>Game time that is long enough for a play from scrimmage, even after a false start.</summary>
    internal const double Seconds = 110;

    /// <summary>One dry run is enough for all matches.</summary>
    static readonly Lazy<Thread> thread = new(() => new(Play) {
        IsBackground = true,
        Priority = ThreadPriority.BelowNormal,
        Name = "dry run"
    });

    internal static void Begin() {
        if (!thread.IsValueCreated) thread.Value.Start();
    }

    static void Play() {
        try {
            using var world = Open();
            world.RunFor(Seconds);
        } catch (Exception) {
            // Nothing depends on the dry run: if something is broken, the real match reports it.
        }
    }

    /// <summary>A match of the computer against itself, just before the toss.</summary>
    internal static World Open() {
        var world = Scenes.Headless();
        PersistentData.startedFromGameScene = true;
        PersistentData.SetGameMode(GameMode.Spectate);
        PersistentData.instance.scenarioDoCoinToss = true;
        world.Load(Scenes.MatchScene);
        return world;
    }
}
