using OrvoFootball;

namespace Orvo;

/// <summary>A playbook that a user wrote as a file: a name, and formations from the game's own plays.</summary>
public partial class CustomPlaybook {
    const int LongestName = 25, PrefixLength = 2;

    public string Name { get; set; } = "";
    public bool IsOffense { get; set; }
    public List<FormationData> Playbook { get; set; } = [];

    public CustomPlaybook() { }

    /// <summary>
    /// Builds a playbook from the keys and values of its file. If the playbook is incomplete or wrong, throws a
    /// FormatException with the reason.
    /// </summary>
    public CustomPlaybook(IReadOnlyList<(string Key, string Value)> pairs) {
        if (pairs.GroupBy(pair => pair.Key).FirstOrDefault(same => same.Count() > 1) is { } repeated)
            throw new FormatException($"{repeated.Key} stands there twice");
        string name = Find("Name");
        Name = (name.Length > LongestName ? name[..LongestName] : name).Trim();
        IsOffense = Find("Type").Equals("offense", StringComparison.OrdinalIgnoreCase);

        string[] lines = [.. pairs
            .Where(pair => pair.Key.StartsWith("Formation", StringComparison.Ordinal))
            .Select(pair => pair.Value)];
        int fewestLines = IsOffense ? 1 : 2;
        if (lines.Length < fewestLines) {
            string side = IsOffense ? "offense" : "defense";
            throw new FormatException($"There were not enough formations specified for {side}");
        }
        CheckForDuplicates(lines);

        var plays = Plays.self;
        var codes = lines.SelectMany(line => line.Split(',')).Select(code => code.Trim());
        if (IsOffense) {
            Playbook = [
                plays.goallinePlays_Heavy,
                .. codes.Select(ParseOffensiveSubFormation),
                plays.hailMaryPlays_Normal,
                plays.clockManagementPlays,
                plays.specialOffPlays,
            ];
        } else {
            Playbook = [
                plays.sixTwoPlays,
                .. codes.Select(ParseDefensiveSubFormation),
                plays.dimePlays,
                plays.specialDefPlays,
            ];
        }

        string Find(string key) =>
            pairs.FirstOrDefault(pair => pair.Key == key).Value ?? throw new FormatException($"{key} is missing");
    }

    /// <summary>
    /// Throws a FormatException unless each line lists different formations of one family, and no family has two lines.
    /// </summary>
    public static void CheckForDuplicates(IEnumerable<string> lines) {
        HashSet<string> prefixes = [];
        HashSet<string> codes = [];
        foreach (string line in lines) {
            string[] items = line.Split(',');
            if (!prefixes.Add(PrefixOf(items[0])))
                throw new FormatException("Found two of the same formation across lines");
            foreach (string item in items) {
                if (!PrefixOf(item).Equals(PrefixOf(items[0]), StringComparison.OrdinalIgnoreCase))
                    throw new FormatException("Found two different prefixes within the same line");
                if (!codes.Add(item))
                    throw new FormatException("Found two of the same sub-formation within the same line");
            }
        }

        static string PrefixOf(string item) {
            if (item.Length < PrefixLength) throw new FormatException($"'{item}' is no formation");
            return item[..PrefixLength];
        }
    }
}
