using OrvoFootball.Desktop;

if (Options.Read(args) is not { } options) {
    Console.Error.WriteLine(Options.Usage);
    return 2;
}
if (Screen.Missing() is { } missing) {
    Console.Error.WriteLine(missing);
    return 1;
}
try {
    using var window = new GameWindow(options);
    window.Run();
    return 0;
} catch (Exception failure) {
    Console.Error.WriteLine($"The game had to end: {failure}");
    return 1;
}
