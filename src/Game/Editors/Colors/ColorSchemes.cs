namespace OrvoFootball;

/// <summary>Three colors that go together, under the name of a city or a country.</summary>
readonly record struct ColorScheme(string Name, Color Primary, Color Secondary, Color Alternate) {
    /// <summary>Reads a scheme from a line such as "#87061A #000000 #FFFFFF ARIZONA".</summary>
    internal static ColorScheme Read(string line) => new(
        Name: line[24..],
        Primary: TeamColorsEditor.ConvertHexToColor(line[..7]),
        Secondary: TeamColorsEditor.ConvertHexToColor(line[8..15]),
        Alternate: TeamColorsEditor.ConvertHexToColor(line[16..23]));
}

/// <summary>The ready-made schemes of a league.</summary>
sealed record ColorLeague(string Name, IReadOnlyList<ColorScheme> Schemes) {
    /// <summary>
    /// Reads all leagues from a file that has each league's name on a line, and its schemes on the lines below.
    /// </summary>
    internal static IReadOnlyList<ColorLeague> LoadAll() {
        var leagues = new List<ColorLeague>();
        List<ColorScheme> schemes = [];
        string text = PersistentData.instance.LoadBundle("editors")?.Load<string>("schemes") ?? "";
        foreach (string line in text.Split('\n', StringSplitOptions.TrimEntries)) {
            if (line is "") continue;
            if (line is ['#', ..]) {
                schemes.Add(ColorScheme.Read(line));
                continue;
            }
            schemes = [];
            leagues.Add(new(line, schemes));
        }
        return leagues;
    }
}
