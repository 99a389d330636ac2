using OrvoFootball.Desktop;

if (args is ["--men", .. var men]) return MenViewer.Run(men);
if (args is ["--stadium", .. var stadium]) return StadiumViewer.Run(stadium);
if (args is ["--match", .. var match]) return MatchViewer.Run(match);
if (Options.Read(args) is not { } options) {
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
if (Screen.Missing() is { } missing) {
    Console.Error.WriteLine(missing);
    return 1;
}
using var log = new LogFile(options.Saves);
try {
    using var window = new GameWindow(options, log);
    window.Run();
    return 0;
} catch (Exception failure) {
    log.Write($"Error: The game had to end. {failure}");
    return 1;
}
