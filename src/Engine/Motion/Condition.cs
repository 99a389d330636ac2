using System.Text.RegularExpressions;

namespace OrvoFootball.Engine;

/// <summary>
/// A test of one parameter, such as <c>Speed&lt;.1</c>: whether it lies between two values, or outside them. Kept
/// small, because hundreds are checked in each step. With <see cref="OrNext"/>, this one or the next has to hold.
/// </summary>
readonly record struct Condition(short Parameter, float From, float To, bool IsOutside, bool OfSize, bool OrNext) {
    public const short Time = -1;

    public bool Holds(float value) {
        if (OfSize) value = MathF.Abs(value);
        return (value >= From & value <= To) != IsOutside;
    }
}

/// <summary>
/// Reads conditions: <c>PlayActive !PlayOver Speed&gt;=.1 |Angle|&gt;60 A/B</c>. A term stands for several of them.
/// </summary>
sealed partial class ConditionReader(Func<string, int> parameter, IReadOnlyDictionary<string, string[]> terms) {
    public Condition[] Read(MotionLine line, IEnumerable<string> words) {
        var all = new List<Condition>();
        foreach (string word in words) {
            if (terms.TryGetValue(word, out var meaning)) {
                all.AddRange(Read(line, meaning));
                continue;
            }
            var choices = word.Split('/');
            for (int i = 0; i < choices.Length; i++)
                all.Add(ReadOne(line, choices[i]) with { OrNext = i < choices.Length - 1 });
        }
        return [.. all];
    }

    Condition ReadOne(MotionLine line, string word) {
        var read = Form().Match(word);
        if (!read.Success) throw line.Wrong($"'{word}' is no condition");
        string name = read.Groups["name"].Value;
        int at = name == "time" ? Condition.Time : parameter(name);
        if (at < 0 && name != "time") throw line.Wrong($"there is no parameter '{name}'");

        string test = read.Groups["test"].Value;
        if (test == "") {
            // Without a test, the parameter has to be anything but 0; with a ! before it, 0.
            bool isNegated = read.Groups["not"].Value != "";
            return new((short)at, From: 0, To: 0, IsOutside: !isNegated, OfSize: false, OrNext: false);
        }

        const float infinity = float.PositiveInfinity;
        float value = line.Float(read.Groups["value"].Value);
        var (from, to, isOutside) = test switch {
            "=" => (value, value, false),
            "!=" => (value, value, true),
            "<" => (value, infinity, true),
            "<=" => (-infinity, value, false),
            ">" => (-infinity, value, true),
            _ => (value, infinity, false),
        };
        return new((short)at, from, to, isOutside, OfSize: read.Groups["size"].Value != "", OrNext: false);
    }

    [GeneratedRegex(@"^(?<not>!?)(?<size>\|?)(?<name>[A-Za-z]+)\|?(?<test><=|>=|!=|=|<|>)?(?<value>.*)$")]
    private static partial Regex Form();
}
