using System.Text.RegularExpressions;

namespace OrvoFootball.Engine;

enum Test : byte { Is, IsNot, Below, UpTo, Above, From }

/// <summary>One question about a parameter, such as <c>Speed&lt;.1</c>; with <see cref="OrNext"/> the next one may hold in its place.</summary>
readonly record struct Condition(short Parameter, Test Test, float Value, bool OfSize, bool OrNext) {
    public const short Time = -1;

    public bool Holds(float value) {
        if (OfSize) value = MathF.Abs(value);
        return Test switch {
            Test.Is => value == Value,
            Test.IsNot => value != Value,
            Test.Below => value < Value,
            Test.UpTo => value <= Value,
            Test.Above => value > Value,
            _ => value >= Value,
        };
    }
}

/// <summary>Reads conditions: <c>PlayActive !PlayOver Speed&gt;=.1 |Angle|&gt;60 A/B</c>, with terms that stand for others.</summary>
sealed partial class ConditionReader(Func<string, int> parameter, IReadOnlyDictionary<string, string[]> terms) {
    public Condition[] Read(MotionLine line, IEnumerable<string> words) {
        var all = new List<Condition>();
        foreach (string word in words) {
            if (terms.TryGetValue(word, out var meaning)) {
                all.AddRange(Read(line, meaning));
                continue;
            }
            var choices = word.Split('/');
            for (int i = 0; i < choices.Length; i++) all.Add(ReadOne(line, choices[i]) with { OrNext = i < choices.Length - 1 });
        }
        return [.. all];
    }

    Condition ReadOne(MotionLine line, string word) {
        var read = Form().Match(word);
        if (!read.Success) throw line.Wrong($"'{word}' is no condition");
        string name = read.Groups["name"].Value;
        int at = name == "time" ? Condition.Time : parameter(name);
        if (at < 0 && name != "time") throw line.Wrong($"there is no parameter '{name}'");
        if (read.Groups["test"].Value == "") return new((short)at, read.Groups["not"].Value == "" ? Test.IsNot : Test.Is, 0, false, false);
        var test = read.Groups["test"].Value switch {
            "=" => Test.Is,
            "!=" => Test.IsNot,
            "<" => Test.Below,
            "<=" => Test.UpTo,
            ">" =>
            Test.Above,
            _ => Test.From
        };
        return new((short)at, test, line.Float(read.Groups["value"].Value), read.Groups["size"].Value != "", false);
    }

    [GeneratedRegex(@"^(?<not>!?)(?<size>\|?)(?<name>[A-Za-z]+)\|?(?<test><=|>=|!=|=|<|>)?(?<value>.*)$")]
    private static partial Regex Form();
}
