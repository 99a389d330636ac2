using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// Whatever code runs for the first time takes long, and in a match one would see the picture stop for it. So a match of its own that nobody sees is played
/// from the toss through some plays, beside the window's thread, while the player is still busy in the menus.
/// </summary>
static class DryRun {
    /// <summary>Long enough for a play from the line, also when a false start comes before it.</summary>
    internal const double Seconds = 110;

    /// <summary>Once is enough for all matches that follow.</summary>
    static readonly Lazy<Thread> run = new(() => new(Play) { IsBackground = true, Priority = ThreadPriority.BelowNormal, Name = "dry run" });

    internal static void Begin() {
        if (!run.IsValueCreated) run.Value.Start();
    }

    static void Play() {
        try {
            using var world = Open();
            world.RunFor(Seconds);
        } catch (Exception) {
            // Nothing hangs on it: the match itself tells what is wrong.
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
