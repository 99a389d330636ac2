namespace OrvoFootball.Tools.League;

/// <summary>
/// Names of many origins. No full name appears twice in the league, and no first or last name twice in a team. The last
/// names are rare ones: the game combines them with any first name for decades, and the result must never be the name
/// of a known athlete.
/// </summary>
sealed class NameBook {
    readonly Row[] origins = Row.Read("names/origins.tsv");
    readonly Dictionary<string, string[]> first = ReadPools("names/first.txt"), last = ReadPools("names/last.txt");
    readonly HashSet<string> usedNames = [];
    readonly Dictionary<string, int> timesLastNameUsed = [];
    readonly HashSet<string> namesInTeam = [];

    public IEnumerable<string> FirstNames => AllNames(first);
    public IEnumerable<string> LastNames => AllNames(last);
    static IEnumerable<string> AllNames(Dictionary<string, string[]> pools) =>
        pools.Values.SelectMany(pool => pool).Distinct().Order(StringComparer.Ordinal);

    public void StartTeam() => namesInTeam.Clear();

    /// <summary>
    /// A name with a matching skin tone from 1 to 6. Origins that are common around the team's city come up more often.
    /// </summary>
    public (string First, string Last, int Skin) Next(Dice dice, string[] atHome) {
        while (true) {
            var origin = dice.Pick(origins, o => o.Float("share") * (atHome.Contains(o["origin"]) ? 4 : 1));
            string firstName = dice.Pick(first[dice.Pick(origin.Words("first"))]);
            string lastName = dice.Pick(last[origin["last"]]);
            int skin = dice.Int(origin.Int("lightest"), origin.Int("darkest") + 1);
            if (timesLastNameUsed.GetValueOrDefault(lastName) == 4
                || namesInTeam.Contains(firstName)
                || namesInTeam.Contains(lastName)
                || !usedNames.Add(firstName + " " + lastName)) {
                continue;
            }
            timesLastNameUsed[lastName] = timesLastNameUsed.GetValueOrDefault(lastName) + 1;
            namesInTeam.Add(firstName);
            namesInTeam.Add(lastName);
            return (firstName, lastName, skin);
        }
    }

    /// <summary>Reads the pools of names in a file. Each pool starts with its own name in brackets.</summary>
    static Dictionary<string, string[]> ReadPools(string file) =>
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, file))
            .Split('[', StringSplitOptions.RemoveEmptyEntries)
            .Select(pool => pool.Split(']'))
            .ToDictionary(pool => pool[0],
                pool => pool[1].ToUpperInvariant().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
}
