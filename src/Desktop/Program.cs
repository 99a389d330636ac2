using OrvoFootball;
using OrvoFootball.Desktop;

if (Options.Read(args) is not { } options) {
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
if (Screen.Missing() is { } missing) {
    Console.Error.WriteLine(missing);
    return 1;
}
using var saves = new SaveLock(options.SaveFolder);
if (!saves.IsTaken) return Play(options);

Console.Error.WriteLine("The game is already running.");
string aside = Directory.CreateTempSubdirectory("orvo-second-").FullName;
try {
    Play(options with { SaveFolder = aside, Scene = Scenes.AlreadyRuns, Size = options.Size ?? (960, 540) });
    return 1;
} finally {
    Directory.Delete(aside, recursive: true);
}

static int Play(Options options) {
    using var log = new LogFile(options.SaveFolder);
    try {
        using var window = new GameWindow(options, log);
        window.Run();
        return 0;
    } catch (Exception failure) {
        log.Write($"Error: The game has crashed. {failure}");
        return 1;
    }
}
