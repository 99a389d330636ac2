using System.Globalization;
using Bexa;

namespace OrvoFootball;

// How the text files of teams, uniforms and mods are read.
public partial class AssetManager {
    static readonly char[] Blanks = ['\t', ' ', '\r', '\n', '"'];

    public static string TrimString(string s) => s.Trim(Blanks);
    public static string RemoveWhitespace(string s) => s.RemoveWhitespace();
    public static string[] SplitTextFile(string contents) => contents.Split('\n');
    /// <summary>The lines of a text, trimmed, without the empty ones.</summary>
    public static string[] SplitAndTrimTextFile(string contents) =>
        [.. contents.Split('\n').Select(TrimString).Where(line => line.Length > 0)];

    /// <summary>
    /// Keys and values of a uniform's text. Lines without "=" and repeated keys are skipped and logged.
    /// </summary>
    public static Dictionary<string, string> ReadProperties(string contents) {
        var properties = new Dictionary<string, string>();
        foreach (string line in SplitAndTrimTextFile(contents)) {
            string[] parts = line.Split('=');
            if (parts.Length < 2) World.Current.Log.Warning($"A line without '=' was skipped: {line}");
            else if (!properties.TryAdd(TrimString(parts[0]), TrimString(parts[1])))
                World.Current.Log.Warning($"A repeated key was skipped: {line}");
        }
        return properties;
    }

    /// <summary>
    /// The "key=value" pairs of a team's text, in order, one per line. Skips lines that start with "#", have more or
    /// less than one "=", or an empty side.
    /// </summary>
    public static IEnumerable<(string Key, string Value)> ReadPairs(IEnumerable<string> lines) {
        foreach (string line in lines) {
            if (line.StartsWith('#') || line.Split('=') is not [string left, string right]) continue;
            string key = TrimString(left);
            string value = TrimString(right);
            if (key.Length > 0 && value.Length > 0) yield return (key, value);
        }
    }

    /// <summary>A whole number as files write it, whatever the user's language.</summary>
    public static bool TryParseInt(string? text, out int value) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out value);

    /// <summary>Reads "r, g, b" with whole numbers from 0 to 255.</summary>
    public static bool TryConvertToColor(string? s, out Color color) {
        color = new Color(1, 0, 1);
        string[] parts = (s ?? "").Trim('\t', ' ').Split(',');
        if (parts.Length < 3
            || !TryParseInt(parts[0], out int r)
            || !TryParseInt(parts[1], out int g)
            || !TryParseInt(parts[2], out int b)) {
            return false;
        }
        color = Color.FromBytes(r, g, b);
        return true;
    }

    /// <summary>The color that a text names. If it names none, the color is magenta, and the log says so.</summary>
    public static Color ConvertToColor(string? s) {
        if (!TryConvertToColor(s, out var color)) World.Current.Log.Warning($"'{s}' is no color.");
        return color;
    }

    public static string ConvertColorToRGB(Color color) {
        static int Byte(float channel) => (int)MathF.Round(channel * 255);
        return string.Create(CultureInfo.InvariantCulture, $"{Byte(color.R)}, {Byte(color.G)}, {Byte(color.B)}");
    }
}
