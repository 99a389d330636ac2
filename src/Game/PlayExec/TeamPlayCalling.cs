using System.Globalization;

namespace OrvoFootball;

/// <summary>How a team's computer calls plays: percentages by down and distance.</summary>
public sealed class TeamPlayCalling {
    public static readonly IReadOnlyList<string> downString = ["1stAnd", "2ndAnd", "3rdAnd", "4thAnd"];
    public static readonly IReadOnlyList<string> distanceString = ["Close_", "Short_", "Medium_", "Long_"];

    /// <summary>Yards to go below which a distance counts as close, short or medium.</summary>
    public const int CLOSE = 4, SHORT = 8, MEDIUM = 12;

    /// <summary>
    /// The groups whose percentages add up to 100, in the order of the files. The defaults replace invalid groups.
    /// </summary>
    public static readonly IReadOnlyList<IReadOnlyList<(string Name, int Default)>> Groups = [
        [("Run", 50), ("Pass", 50)],
        [("InsideRun", 50), ("OutsideRun", 50)],
        [("ShortPass", 20), ("MidPass", 20), ("DeepPass", 20), ("ScreenPass", 20), ("PlayAction", 20)],
        [
            ("ManCoverage", 30), ("ManZoneDouble", 10),
            ("CoverTwo", 15), ("CoverThree", 15), ("CoverFour", 10),
            ("ManBlitz", 10), ("ZoneBlitz", 10),
        ],
    ];

    static readonly PlayConcept[] Passes = [
        PlayConcept.Short_Pass, PlayConcept.Mid_Pass, PlayConcept.Deep_Pass,
        PlayConcept.Screen_Pass, PlayConcept.Play_Action,
    ];
    internal static readonly PlayConcept[] Coverages = [
        PlayConcept.Man_Coverage, PlayConcept.Man_Zone_Double,
        PlayConcept.Cover_Two, PlayConcept.Cover_Three, PlayConcept.Cover_Four,
        PlayConcept.Man_Blitz, PlayConcept.Zone_Blitz,
    ];

    Dictionary<string, int> nameValuePairs = [];

    /// <summary>Adds a percentage. A key that is there already keeps its first value.</summary>
    public void AddNameValuePair(string name, int value) {
        if (!nameValuePairs.TryAdd(name, value))
            World.Current.Log.Warning($"A repeated play-calling key was skipped: {name}");
    }

    public int LoadValue(string key) {
        if (nameValuePairs.TryGetValue(key, out int value)) return value;
        World.Current.Log.Warning("No value found for key: " + key);
        return 0;
    }

    public void SetValue(string key, int value) => nameValuePairs[key] = value;

    public static string BuildKey(int downIndex, int distanceIndex) =>
        downString[downIndex] + distanceString[distanceIndex];

    /// <summary>The key of a down from 1 to 4 and the yards to go.</summary>
    public static string BuildDownAndDistanceKey(int down, int distance) {
        int distanceIndex = distance switch {
            < CLOSE => 0,
            < SHORT => 1,
            < MEDIUM => 2,
            _ => 3,
        };
        return BuildKey(down - 1, distanceIndex);
    }

    /// <summary>Every down with every distance, in the order of the files.</summary>
    public static IEnumerable<string> AllKeys() =>
        downString.SelectMany(down => distanceString.Select(distance => down + distance));

    /// <summary>Whether no percentage is missing or outside 0 to 100.</summary>
    internal bool IsComplete =>
        nameValuePairs is not null && AllKeys().All(key => Groups.All(group => Has(key, group)));

    bool Has(string key, IReadOnlyList<(string Name, int)> group) =>
        group.All(item => nameValuePairs.TryGetValue(key + item.Name, out int value) && value is >= 0 and <= 100);

    /// <summary>Restores the defaults of each group of percentages in which one is missing or impossible.</summary>
    internal void Mend() {
        nameValuePairs ??= [];
        foreach (string key in AllKeys()) {
            foreach (var group in Groups) {
                if (Has(key, group)) continue;
                foreach (var (name, value) in group) SetValue(key + name, value);
            }
        }
    }

    /// <summary>Sets each group that doesn't add up to 100 back to its defaults.</summary>
    public void ValidateDefaultValues() {
        foreach (string key in AllKeys()) {
            foreach (var group in Groups) {
                if (group.Sum(item => LoadValue(key + item.Name)) == 100) continue;
                foreach (var (name, value) in group) SetValue(key + name, value);
            }
        }
    }

    public PlayConcept SelectPlayConcept_Offense(int down, int distance) {
        string key = BuildDownAndDistanceKey(down, distance);
        var dice = World.Current.Dice;
        if (dice.Int(0, 100) < LoadValue(key + "Run"))
            return dice.Int(0, 100) >= LoadValue(key + "InsideRun") ? PlayConcept.Outside_Run : PlayConcept.Inside_Run;
        return DrawConcept(key, Groups[2], Passes);
    }

    public PlayConcept SelectPlayConcept_Defense(int down, int distance) =>
        DrawConcept(BuildDownAndDistanceKey(down, distance), Groups[3], Coverages);

    /// <summary>
    /// Picks one of a group at random, by the percentages. The last one gets what the others leave of 100.
    /// </summary>
    PlayConcept DrawConcept(string key, IReadOnlyList<(string Name, int)> group, PlayConcept[] concepts) {
        int draw = World.Current.Dice.Int(0, 100);
        int sum = 0;
        for (int i = 0; i < concepts.Length - 1; i++) {
            sum += LoadValue(key + group[i].Name);
            if (draw < sum) return concepts[i];
        }
        return concepts[^1];
    }

    /// <summary>The lines of a team's play-calling file.</summary>
    public IEnumerable<string> ToLines() {
        yield return "# Close in 0-3 yards";
        yield return "# Short is 4-7 yards";
        yield return "# Medium is 8-12 yards";
        yield return "# Long is 12+ yards";
        yield return "";
        yield return "# OFFENSIVE PLAYCALLING WEIGHTS";
        foreach (string line in ValueLines(Groups.Take(3))) yield return line;
        yield return "";
        yield return "# DEFENSIVE PLAYCALLING WEIGHTS";
        foreach (string line in ValueLines(Groups.Skip(3))) yield return line;
    }

    IEnumerable<string> ValueLines(IEnumerable<IReadOnlyList<(string Name, int)>> groups) =>
        AllKeys()
            .SelectMany(key => groups.SelectMany(items => items).Select(item => key + item.Name))
            .Select(key => string.Create(CultureInfo.InvariantCulture, $"{key}={LoadValue(key)}"));
}
