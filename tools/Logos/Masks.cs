namespace OrvoFootball.Tools.Logos;

/// <summary>
/// Draws the logos and end zones from which players choose for teams of their own: masks with hard edges, which the game fills with a
/// team's colors. Logos are twice as large as they are shown.
/// </summary>
static class Masks {
    const int LogoSize = 512;

    public static void Make(string art, string content) {
        foreach (string category in Directory.GetDirectories(Path.Combine(art, "logos")))
            DrawAll(category, Path.Combine(content, "custom_logos", Path.GetFileName(category)), LogoSize, LogoSize);
        // In end zones the second color takes the place of green, and the third that of blue; the drawings have them the other way round.
        DrawAll(Path.Combine(art, "end-zones"), Path.Combine(content, "custom_endzones"), 1024, 194, exchangesColors: true);
        var letters = CityNames.ReadLetters(Path.Combine(art, "logos", "letters.txt"));
        foreach (string city in Directory.GetDirectories(Path.Combine(content, "teams")).Select(CityOf).Distinct()) {
            string name = city.ToLowerInvariant().Replace(' ', '_').Replace(".", "");
            foreach (var (category, isArched) in ((string, bool)[])[("locations_1", false), ("locations_2", true)]) {
                string folder = Path.Combine(content, "custom_logos", category);
                Painter.Save(CityNames.Write(letters, city.ToUpperInvariant(), isArched), Path.Combine(folder, name + ".png"), LogoSize, LogoSize,
                    isMask: true);
            }
        }
    }

    static string CityOf(string team) =>
        File.ReadLines(Path.Combine(team, "TEAM.txt")).First(line => line.StartsWith("TeamCity="))["TeamCity=".Length..].Trim();

    static void DrawAll(string from, string to, int width, int height, bool exchangesColors = false) {
        Directory.CreateDirectory(to);
        Parallel.ForEach(Directory.GetFiles(from, "*.svg"), file => {
            string text = File.ReadAllText(file);
            if (exchangesColors) text = text.Replace("#0000FF", "#swap").Replace("#00FF00", "#0000FF").Replace("#swap", "#00FF00");
            Painter.Save(text, Path.Combine(to, Path.GetFileNameWithoutExtension(file) + ".png"), width, height, isMask: true);
        });
    }
}
