/*
 * Reads a table of team uniforms into Kit objects. ReadAll goes through it line by line: a line
 * that starts with a digit opens a new Kit, and the lines after it add font, colors and bands to
 * that latest Kit, so a team's line has to come first. The three team colors come from the team's
 * TEAM.txt instead.
 */
using System.Globalization;

namespace OrvoFootball.Tools.Uniforms;

/// <summary>Parts of a uniform that can have bands.</summary>
enum Place { Sleeve, Sock, Pants, Chest, Collar, Helmet, Right }

/// <summary>A band of one color. The top of kits.txt explains its numbers.</summary>
sealed record Band(Place Place, float From, float To, char Color, string Shape, float Size, float Length) {
    /// <summary>
    /// Place, From, To and color are required; what is missing after them becomes 0 or an empty
    /// shape. "Sock 10 20 W" gives From 10, To 20, Color 'W', Size 0 and Length 0.
    /// </summary>
    public static Band Read(string text) {
        string[] words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        float Number(int i) => i < words.Length ? float.Parse(words[i], CultureInfo.InvariantCulture) : 0;
        return new(Enum.Parse<Place>(words[0], ignoreCase: true), Number(1), Number(2), words[3][0],
            words.ElementAtOrDefault(4) ?? "", Number(5), Number(6));
    }
}

/// <summary>A team's uniform: its colors, and the bands that make it unique.</summary>
sealed class Kit {
    public required int Team { get; init; }
    public required string Mark { get; init; }
    public required Vector3 Primary { get; init; }
    public required Vector3 Secondary { get; init; }
    public required Vector3 Alternate { get; init; }
    /// <summary>
    /// Colors that differ from the usual ones: "jersey", "pants" and "number" at home, and "helmet" of both uniforms.
    /// </summary>
    public Dictionary<string, char> OwnColors { get; } = [];
    public FontType Font { get; private set; }
    /// <summary>
    /// Kept in the order of the table, which matters: Cut.Band picks the last band that covers a
    /// spot.
    /// </summary>
    public List<Band> Bands { get; } = [];

    public static List<Kit> ReadAll(string table, string teams) {
        var kits = new List<Kit>();
        foreach (string line in File.ReadLines(table)) {
            if (line.StartsWith('#') || line.Trim() == "") continue;
            string[] words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (char.IsDigit(line[0])) {
                var team = File.ReadLines(Path.Combine(teams, $"team_{words[0]}", "TEAM.txt"))
                    .Select(l => l.Split('='))
                    .Where(p => p.Length == 2)
                    .ToDictionary(p => p[0], p => p[1]);
                kits.Add(new() {
                    Team = int.Parse(words[0]),
                    Mark = words[1],
                    Primary = Color(team["PrimaryColor"]),
                    Secondary = Color(team["SecondaryColor"]),
                    Alternate = Color(team["AlternateColor"])
                });
            } else if (words is ["font", var font]) {
                kits[^1].Font = Enum.Parse<FontType>(font);
            } else if (words is [_, [var color]]) {
                kits[^1].OwnColors[words[0]] = color;
            } else {
                kits[^1].Bands.AddRange(line.Split(';').Select(Band.Read));
            }
        }
        return kits;
    }

    /// <summary>
    /// Scales channels from 0 to 255 down to 0 to 1: "255,128,0" becomes about (1, 0.5, 0). With
    /// fewer than three channels, the Vector3 constructor throws.
    /// </summary>
    static Vector3 Color(string text) {
        float[] channels = [.. text.Split(',').Select(n => int.Parse(n, CultureInfo.InvariantCulture) / 255f)];
        return new(channels);
    }
}
