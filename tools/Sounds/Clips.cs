namespace OrvoFootball.Sounds;

/// <summary>The list of all clips, with the figures that each must meet.</summary>
static class Clips {
    public static List<Clip> All() => [
        Button("toggle", Interface.Toggle, 42, -26, 1, 0),
        Button("click", Interface.Click, 95, -25, 1, 30),
        Button("back", Interface.Back, 90, -26, 1, 0),
        Button("swipe", Interface.TabSwipe, 130, -26, 15, 0),
        Button("pick", Interface.DraftPick, 950, -17, 1, 30),
    ];

    static Clip Button(string name, Func<Mix> make, double ms, double lufs, double start, double bass) =>
        new($"interface/{name}.wav", $"ui_{name}/01", false, new((ms, ms), lufs, start, (0, bass), (0, 7)), make);
}
