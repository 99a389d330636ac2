using System.Diagnostics;
using OrvoFootball.Desktop;

namespace OrvoFootball.Benchmarks;

/// <summary>These need a screen; a virtual one will do.</summary>
static class WindowBudgets {
    internal static IReadOnlyList<Budget> All => Environment.GetEnvironmentVariable("DISPLAY") is null or "" ? [] : [
        new("start of the program to the first picture, saved", 1000, "ms", () => Budget.Milliseconds(() => Start("--after", "0"), tries: 5)),
        new("a picture of a full menu, drawn without a graphics card", 8, "ms", () => Draw("Kit Sheet")),
    ];

    static double Draw(string scene) {
        string folder = Directory.CreateTempSubdirectory("orvo-benchmark-").FullName;
        using var log = new LogFile(folder);
        using var window = new GameWindow(new Options { Saves = folder, Scene = scene, Size = (1280, 720) }, log);
        // Until all has faded in, and every letter has been drawn once.
        for (int i = 0; i < 60; i++) window.Picture(1);
        return Budget.Milliseconds(() => { for (int i = 0; i < 20; i++) window.Picture(0); }) / 20;
    }

    static void Start(params string[] options) {
        string folder = Directory.CreateTempSubdirectory("orvo-benchmark-").FullName;
        string program = Path.Combine(AppContext.BaseDirectory, "OrvoFootball.Desktop");
        using var run = Process.Start(program, ["--saves", folder, "--picture", Path.Combine(folder, "picture.png"), .. options]);
        run.WaitForExit();
        Directory.Delete(folder, recursive: true);
    }
}
