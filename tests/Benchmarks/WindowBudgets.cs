using System.Diagnostics;

namespace OrvoFootball.Benchmarks;

/// <summary>These need a screen; a virtual one will do.</summary>
static class WindowBudgets {
    internal static IReadOnlyList<Budget> All => Environment.GetEnvironmentVariable("DISPLAY") is null or "" ? [] : [
        new("start of the program to the first picture, saved", 1000, "ms", () => Budget.Milliseconds(() => Start("--after", "0"), tries: 5)),
    ];

    static void Start(params string[] options) {
        string folder = Directory.CreateTempSubdirectory("orvo-benchmark-").FullName;
        string program = Path.Combine(AppContext.BaseDirectory, "OrvoFootball.Desktop");
        using var run = Process.Start(program, ["--saves", folder, "--picture", Path.Combine(folder, "picture.png"), .. options]);
        run.WaitForExit();
        Directory.Delete(folder, recursive: true);
    }
}
