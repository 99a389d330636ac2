/*
 * Runs the game's window on a fresh save folder: both Run overloads lead to With, which reads the
 * options, opens log and window, and hands the window to a callback.
 */
using OrvoFootball.Desktop;

namespace OrvoFootball.Tools.Studio;

/// <summary>Opens the game's own window for a tool, with a temporary folder for saves.</summary>
static class ViewWindow {
    internal static int Run(string view, string[] words) => Run(words, world => world.Show(view));

    internal static int Run(string[] words, Action<World> show) => With(words, window => {
        show(window.World);
        window.Run();
    });

    internal static int With(string[] words, Action<GameWindow> use) {
        string saves = Directory.CreateTempSubdirectory("orvo-view-").FullName;
        try {
            if (Options.Read(["--saves", saves, .. words]) is not { } options) return Fail(Options.Usage);
            if (Screen.Missing() is { } missing) return Fail(missing);
            // Log and window are disposed at the end of the try block, the window first, so both
            // are closed before the finally block deletes the folder.
            using var log = new LogFile(options.SaveFolder);
            using var window = new GameWindow(options with { Scene = Scenes.Transition }, log);
            use(window);
            return 0;
        } finally {
            Directory.Delete(saves, recursive: true);
        }
    }

    internal static int Fail(string message) {
        Console.Error.WriteLine(message);
        return 2;
    }
}
