using System.Xml.Linq;
using SkiaSharp;

namespace OrvoFootball.Tools.Logos;

/// <summary>
/// Draws the logos and end zones for custom teams: masks with hard edges, which the game fills with a team's colors.
/// Logos are twice as large as the game shows them. Each also has a small copy with soft edges for the list of logos.
/// </summary>
static class Masks {
    const int LogoSize = 1024, ChoiceSize = 204;

    public static void Make(string art, string marks, string content) {
        var logos = new Dictionary<(string Category, string Name), string>();
        foreach (string category in Directory.GetDirectories(Path.Combine(art, "logos"))) {
            foreach (string file in Directory.GetFiles(category, "*.svg"))
                logos[(Path.GetFileName(category), Path.GetFileNameWithoutExtension(file))] = File.ReadAllText(file);
        }
        foreach (string line in File.ReadLines(Path.Combine(marks, "areas.txt"))) {
            if (line.Split(' ') is [var mark, var areas])
                logos[("orvo", mark)] = MaskOf(Path.Combine(marks, mark + ".svg"), areas);
        }
        var letters = CityNames.ReadLetters(Path.Combine(art, "logos", "letters.txt"));
        foreach (string city in Directory.GetDirectories(Path.Combine(content, "teams")).Select(CityOf).Distinct()) {
            string name = city.ToLowerInvariant().Replace(' ', '_').Replace(".", "");
            logos[("locations_1", name)] = CityNames.Write(letters, city.ToUpperInvariant(), isArched: false);
            logos[("locations_2", name)] = CityNames.Write(letters, city.ToUpperInvariant(), isArched: true);
        }

        foreach (string category in logos.Keys.Select(logo => logo.Category).Distinct()) {
            Directory.CreateDirectory(Path.Combine(content, "custom_logos", category));
            Directory.CreateDirectory(Path.Combine(content, "logo_choices", category));
        }
        Parallel.ForEach(logos, logo => {
            string file = Path.Combine(logo.Key.Category, logo.Key.Name + ".png");
            Painter.Save(logo.Value, Path.Combine(content, "custom_logos", file), LogoSize, LogoSize, isMask: true);
            Painter.SaveLogo(logo.Value, Path.Combine(content, "logo_choices", file), ChoiceSize, SKColors.White,
                softensEdges: true);
        });
        DrawEndZones(Path.Combine(art, "end-zones"), Path.Combine(content, "custom_endzones"));
    }

    /// <summary>A team's logo as a mask: each path gets the color of its area.</summary>
    static string MaskOf(string mark, string areas) {
        var drawing = XDocument.Load(mark);
        var paths = drawing.Descendants().Where(e => e.Name.LocalName == "path").ToList();
        if (paths.Count != areas.Length)
            throw new InvalidDataException($"{mark} has {paths.Count} paths, and areas for {areas.Length}");
        foreach (var (path, area) in paths.Zip(areas)) {
            string color = area switch {
                'R' => "#FF0000",
                'G' => "#00FF00",
                'B' => "#0000FF",
                _ => "#FFFFFF",
            };
            path.SetAttributeValue("fill", color);
            if (path.Attribute("stroke") is { } stroke) stroke.Value = color;
        }
        drawing.Root!.SetAttributeValue("shape-rendering", "crispEdges");
        return drawing.ToString();
    }

    static string CityOf(string team) =>
        File.ReadLines(Path.Combine(team, "TEAM.txt"))
            .First(line => line.StartsWith("TeamCity="))["TeamCity=".Length..].Trim();

    /// <summary>
    /// In an end zone, the game fills green with the team's second color and blue with the third. The drawings use
    /// these two the other way around.
    /// </summary>
    static void DrawEndZones(string from, string to) {
        Directory.CreateDirectory(to);
        Parallel.ForEach(Directory.GetFiles(from, "*.svg"), file => {
            string drawing = File.ReadAllText(file)
                .Replace("#0000FF", "#swap")
                .Replace("#00FF00", "#0000FF")
                .Replace("#swap", "#00FF00");
            string path = Path.Combine(to, Path.GetFileNameWithoutExtension(file) + ".png");
            Painter.Save(drawing, path, width: 1024, height: 194, isMask: true);
        });
    }
}
