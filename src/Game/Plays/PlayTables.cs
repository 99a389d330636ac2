using System.Globalization;

namespace OrvoFootball;

/// <summary>
/// Reads the play library from its tables. Each table may use the records of those before it. The README beside the
/// tables says how they are written.
/// </summary>
sealed partial class PlayTables {
    /// <summary>Every record by its name, in the order of the tables.</summary>
    readonly Dictionary<string, object> records = [];

    /// <summary>Reads all records, by name. Names that start with a _ only serve the tables.</summary>
    public static IReadOnlyDictionary<string, object> Read(string folder) {
        var tables = new PlayTables();
        void ForEachRow(string table, Action<string[]> row) => ReadRows(Path.Combine(folder, table + ".txt"), row);

        ForEachRow("run-positions", row => tables.Add(row[0], WholeNumber(row[1])));
        ForEachRow("diagrams", row => tables.Add(row[0], ReadDiagram(row)));
        ForEachRow("assignments", row => tables.Add(row[0], tables.ReadAssignment(row)));
        ForEachRow("formations-offense",
            row => tables.AddFormation(row, (personnel, b, s) => new FormationPositions(personnel, b, s)));
        ForEachRow("formations-defense",
            row => tables.AddFormation(row, (personnel, b, s) => new FormationPositionsDef(personnel, b, s)));
        string[] playTables = [
            "goal-line", "i-form", "strong-i", "weak-i", "split-back", "single-back", "empty", "pistol", "shotgun",
            "hail-mary", "defense", "special-teams",
        ];
        foreach (string family in playTables) {
            tables.currentLists.Clear();
            ForEachRow(family, tables.AddPlays);
        }
        ForEachRow("playbooks", tables.AddPlaybook);
        return tables.records;
    }

    void Add(string name, object record) => records.Add(name, record);

    T Find<T>(string name) where T : class =>
        records.GetValueOrDefault(name) as T ?? throw new FormatException($"nothing that fits here is named '{name}'");

    /// <summary>Reads a table row by row. An error names the table and the line, for whoever edits it.</summary>
    static void ReadRows(string path, Action<string[]> read) {
        int number = 0;
        foreach (string line in File.ReadLines(path)) {
            number++;
            string[] words = Words(line);
            if (words.Length == 0) continue;
            try {
                read(words);
            } catch (Exception fault) when (fault is FormatException or ArgumentException or IndexOutOfRangeException) {
                string what = fault is IndexOutOfRangeException or ArgumentOutOfRangeException
                    ? "the number of words is wrong"
                    : fault.Message;
                throw new InvalidDataException($"{Path.GetFileName(path)}, line {number}: {what}", fault);
            }
        }
    }

    static readonly char[] Blanks = [' ', '\t'];

    /// <summary>A text in quotes is one word and keeps its first quote, so that it can be told from a name.</summary>
    static string[] Words(string line) {
        var words = new List<string>(24);
        for (int at = 0; at < line.Length && line[at] != '#';) {
            if (line[at] is ' ' or '\t') {
                at++;
                continue;
            }
            int end = line[at] == '"' ? line.IndexOf('"', at + 1) : line.IndexOfAny(Blanks, at);
            if (end < 0) end = line.Length;
            words.Add(line[at..end]);
            at = end + 1;
        }
        return [.. words];
    }

    static bool IsText(string word) => word[0] == '"';
    static string Text(string word) =>
        IsText(word) ? word[1..] : throw new FormatException($"{word} must stand in quotes");
    static bool IsNameOf<T>(string word) where T : struct, Enum => Enum.IsDefined(typeof(T), word);
    /// <summary>
    /// Avoids <c>Enum.Parse&lt;T&gt;</c>, which the runtime would compile for each of a dozen enumerations.
    /// </summary>
    static T Value<T>(string word) where T : struct, Enum =>
        char.IsAsciiLetter(word[0]) && Enum.TryParse(typeof(T), word, out object? value)
            ? (T)value
            : throw new FormatException($"there is no {typeof(T).Name} '{word}'");
    static float Number(string word) => float.Parse(word, CultureInfo.InvariantCulture);
    static int WholeNumber(string word) => int.Parse(word, CultureInfo.InvariantCulture);
    static int Slot(string word) =>
        WholeNumber(word) is >= 0 and < PlayerCount and var slot
            ? slot
            : throw new FormatException($"there is no slot {word}");
}
