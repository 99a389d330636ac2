using System.Globalization;

namespace OrvoFootball.Engine;

/// <summary>
/// One row of a table: the parameter's value for which it holds, the name of a clip or shape, and numbers by column.
/// </summary>
public sealed class MotionRow {
    readonly Dictionary<string, float> columns;

    internal MotionRow(MotionLine line, int value, string text, Dictionary<string, float> columns) {
        Line = line;
        Value = value;
        Text = text;
        this.columns = columns;
    }

    internal MotionLine Line { get; }
    public int Value { get; }
    public string Text { get; }
    public bool Has(string column) => columns.ContainsKey(column);
    public float this[string column] => columns[column];
}

/// <summary>
/// A table with a row for each value of a parameter. What a family of clips has in common is written once, in the clip;
/// what differs is in the table.
/// </summary>
public sealed class MotionTable {
    readonly SortedDictionary<int, MotionRow> rows = [];

    /// <summary>
    /// Reads lines such as <c>1010 High : end .90 push .10</c>. A row <c>all</c> gives defaults to the rows below it.
    /// </summary>
    internal MotionTable(MotionBlock block) {
        if (block.Head.Words.Length != 3) throw block.Head.Wrong("table NAME PARAMETER");
        Name = block.Head.Words[1];
        Parameter = block.Head.Words[2];
        var common = new Dictionary<string, float>();
        foreach (var line in block.Members) {
            int colon = Array.IndexOf(line.Words, ":");
            int end = colon < 0 ? line.Words.Length : colon;
            var columns = new Dictionary<string, float>(common);
            for (int i = end + 1; i < line.Words.Length; i += 2) columns[line.Words[i]] = line.Float(i + 1);
            if (line.Words[0] == "all") {
                common = columns;
                continue;
            }
            if (!int.TryParse(line.Words[0], CultureInfo.InvariantCulture, out int value))
                throw line.Wrong($"'{line.Words[0]}' is not a whole number");
            if (!rows.TryAdd(value, new(line, value, string.Join(' ', line.Words[1..end]), columns)))
                throw line.Wrong($"{value} is there already");
        }
    }

    public string Name { get; }
    public string Parameter { get; }
    public IReadOnlyCollection<MotionRow> Rows => rows.Values;
    public MotionRow? Row(int value) => rows.GetValueOrDefault(value);
}
