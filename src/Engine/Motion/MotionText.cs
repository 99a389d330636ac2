using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace OrvoFootball.Engine;

/// <summary>A motion text that cannot be used. The message begins with the file and the line.</summary>
public sealed class MotionException(string message) : Exception(message);

/// <summary>One line of a motion text, cut into words.</summary>
sealed record MotionLine(string File, int Number, string[] Words) {
    public string Rest(int from = 1) => string.Join(' ', Words[from..]);

    public MotionException Wrong(string why) => new($"{File}:{Number}: {why}");

    public float Float(int word) => word < Words.Length ? Float(Words[word]) : throw Wrong("a number is missing");

    public float Float(string word) => float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value) && float.IsFinite(value)
        ? value : throw Wrong($"'{word}' is not a number");

    /// <summary>Up to three numbers parted by slashes; what is left out is 0.</summary>
    public Vector3 Triple(string word) {
        var numbers = word.Split('/');
        if (numbers.Length > 3) throw Wrong($"'{word}' has more than three numbers");
        return new(Float(numbers[0]), numbers.Length > 1 ? Float(numbers[1]) : 0, numbers.Length > 2 ? Float(numbers[2]) : 0);
    }
}

/// <summary>A line that begins a thing, and the lines set in below it.</summary>
sealed record MotionBlock(MotionLine Head, List<MotionLine> Members) {
    public string Kind => Head.Words[0];
    public string Name => Head.Rest();
}

/// <summary>Reads motion texts: a thing begins at the margin, its members are set in, # begins a comment.</summary>
static partial class MotionText {
    public static List<MotionBlock> Read(string file, string text) {
        var blocks = new List<MotionBlock>();
        int number = 0;
        foreach (var raw in text.Split('\n')) {
            number++;
            int end = raw.IndexOf('#');
            string content = end < 0 ? raw : raw[..end];
            var words = Space().Split(content.Trim());
            if (words[0] == "") continue;
            var line = new MotionLine(file, number, words);
            if (!char.IsWhiteSpace(content[0])) blocks.Add(new(line, []));
            else if (blocks.Count > 0) blocks[^1].Members.Add(line);
            else throw line.Wrong("this line belongs to nothing");
        }
        return blocks;
    }

    [GeneratedRegex(@"\s+")]
    private static partial Regex Space();
}
