using System.Globalization;

namespace OrvoFootball.Desktop;

/// <summary>The game's command-line options. Nobody needs them to play.</summary>
sealed record Options {
    internal const string Usage = """
        Options:
          --saves FOLDER    the folder for saved games, settings and the log
          --seed NUMBER     the same number gives the same luck
          --scene NAME      starts in this scene
          --size WxH        a window of exactly this size
          --picture FILE    saves a screenshot (.png) and quits
          --after SECONDS   of game time before the screenshot
        """;

    internal string SaveFolder { get; init; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify),
        "OrvoFootball");
    internal ulong Seed { get; init; } = (ulong)Random.Shared.NextInt64();
    internal string Scene { get; init; } = Scenes.First;
    internal (int Width, int Height)? Size { get; init; }
    internal string? ScreenshotPath { get; init; }
    internal double After { get; init; }

    /// <summary>Reads the words after the program's name. Null if they make no sense.</summary>
    internal static Options? Read(string[] words) {
        var options = new Options();
        for (int i = 0; i < words.Length; i += 2) {
            if (i + 1 == words.Length || With(options, words[i], words[i + 1]) is not { } next) return null;
            options = next;
        }
        return options;
    }

    static Options? With(Options options, string name, string value) => name switch {
        "--saves" => options with { SaveFolder = Path.GetFullPath(value) },
        "--seed" when ulong.TryParse(value, out ulong seed) => options with { Seed = seed },
        "--scene" when Scenes.All.ContainsKey(value) => options with { Scene = value },
        "--size" when ReadSize(value) is { } size => options with { Size = size },
        "--picture" => options with { ScreenshotPath = Path.GetFullPath(value) },
        "--after" when double.TryParse(value, CultureInfo.InvariantCulture, out double seconds) =>
            options with { After = seconds },
        _ => null,
    };

    static (int Width, int Height)? ReadSize(string value) {
        if (value.Split('x') is not [var w, var h]) return null;
        if (!int.TryParse(w, out int width) || !int.TryParse(h, out int height)) return null;
        return width > 0 && height > 0 ? (width, height) : null;
    }
}
