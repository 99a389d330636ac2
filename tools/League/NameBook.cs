namespace OrvoFootball.Tools.League;

/// <summary>
/// Names of many origins. No full name appears twice in the league, and no first or last name twice in a team. The last names are rare ones: the
/// game combines them with any first name for decades, and the result must never be the name of a known athlete.
/// </summary>
sealed class NameBook {
    readonly Row[] origins = Row.Read("names/origins.tsv");
    readonly Dictionary<string, string[]> first = ReadPools("names/first.txt"), last = ReadPools("names/last.txt");
    readonly HashSet<string> taken = [];
    readonly Dictionary<string, int> bearers = [];
    readonly HashSet<string> inTeam = [];

    public IEnumerable<string> FirstNames => Bank(first);
    public IEnumerable<string> LastNames => Bank(last);
    static IEnumerable<string> Bank(Dictionary<string, string[]> pools) => pools.Values.SelectMany(pool => pool).Distinct().Order(StringComparer.Ordinal);

    public void StartTeam() => inTeam.Clear();

    /// <summary>A name with a matching skin tone from 1 to 6. Origins that are common around the team's city come up more often.</summary>
    public (string First, string Last, int Skin) Next(Dice dice, string[] atHome) {
        while (true) {
            var origin = dice.Pick(origins, o => o.Float("share") * (atHome.Contains(o["origin"]) ? 4 : 1));
            string firstName = dice.Pick(first[dice.Pick(origin.Words("first"))]), lastName = dice.Pick(last[origin["last"]]);
            int skin = dice.Int(origin.Int("lightest"), origin.Int("darkest") + 1);
            if (bearers.GetValueOrDefault(lastName) == 4 || inTeam.Contains(firstName) || inTeam.Contains(lastName) || !taken.Add(firstName + " " + lastName))
                continue;
            bearers[lastName] = bearers.GetValueOrDefault(lastName) + 1;
            inTeam.Add(firstName);
            inTeam.Add(lastName);
            return (firstName, lastName, skin);
        }
    }

    /// <summary>Reads the pools of names in a file. Each pool starts with its own name in brackets.</summary>
    static Dictionary<string, string[]> ReadPools(string file) =>
        File.ReadAllText(Path.Combine(AppContext.BaseDirectory, file)).Split('[', StringSplitOptions.RemoveEmptyEntries).Select(pool => pool.Split(']'))
            .ToDictionary(pool => pool[0], pool => pool[1].ToUpperInvariant().Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries));
}
