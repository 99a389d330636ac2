using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace OrvoFootball.Engine;

/// <summary>A fault in a motion text. The message begins with the file and the line.</summary>
public sealed class MotionException(string message) : Exception(message);

/// <summary>One line of a motion text, cut into words.</summary>
sealed record MotionLine(string File, int Number, string[] Words) {
    public string Rest(int from = 1) => string.Join(' ', Words[from..]);

    public MotionException Wrong(string why) => new($"{File}:{Number}: {why}");

    public float Float(int word) => word < Words.Length ? Float(Words[word]) : throw Wrong("a number is missing");

    public float Float(string word) {
        bool isNumber = float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out float value);
        return isNumber && float.IsFinite(value) ? value : throw Wrong($"'{word}' is not a number");
    }

    /// <summary>Up to three numbers, separated by slashes; missing ones are 0.</summary>
    public Vector3 Triple(string word) {
        var numbers = word.Split('/');
        if (numbers.Length > 3) throw Wrong($"'{word}' has more than three numbers");
        float NumberAt(int index) => index < numbers.Length ? Float(numbers[index]) : 0;
        return new(NumberAt(0), NumberAt(1), NumberAt(2));
    }
}

/// <summary>A line at the margin, such as <c>clip NAME</c>, and the indented lines below it.</summary>
sealed record MotionBlock(MotionLine Head, List<MotionLine> Members) {
    public string Kind => Head.Words[0];
    public string Name => Head.Rest();
}

/// <summary>
/// Reads motion texts. A block begins at the margin; its members are indented or separated by two
/// spaces; # begins a comment.
/// </summary>
static partial class MotionText {
    public static List<MotionBlock> Read(string file, string text) {
        var blocks = new List<MotionBlock>();
        int number = 0;
        foreach (var raw in text.Split('\n')) {
            number++;
            int end = raw.IndexOf('#');
            string content = end < 0 ? raw : raw[..end];
            if (string.IsNullOrWhiteSpace(content)) continue;
            var members = Member().Split(content.Trim())
                .Select(text => new MotionLine(file, number, Space().Split(text)));
            if (!char.IsWhiteSpace(content[0])) blocks.Add(new(members.First(), [.. members.Skip(1)]));
            else if (blocks.Count > 0) blocks[^1].Members.AddRange(members);
            else throw members.First().Wrong("this line belongs to nothing");
        }
        return blocks;
    }

    [GeneratedRegex(@"\s+")]
    private static partial Regex Space();

    /// <summary>
    /// Two spaces separate the members on a line, but not before a number, which belongs to the member before it.
    /// </summary>
    [GeneratedRegex(@"\s{2,}(?![-.@0-9\s])")]
    private static partial Regex Member();
}
