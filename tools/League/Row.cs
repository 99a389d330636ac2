using System.Globalization;

namespace OrvoFootball.Tools.League;

/// <summary>One row of a table. The table's first line names the columns, and tabs separate the cells.</summary>
sealed class Row(IReadOnlyDictionary<string, int> columns, string[] cells) {
    public string this[string column] => cells[columns[column]];
    public int Int(string column) => int.Parse(this[column], CultureInfo.InvariantCulture);
    public float Float(string column) => float.Parse(this[column], CultureInfo.InvariantCulture);
    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static Row[] Read(string file) {
        string[][] lines = [.. File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, file))
            .Select(line => line.Split('\t'))];
        var columns = lines[0].Select((name, i) => (name, i)).ToDictionary(column => column.name, column => column.i);
        return [.. lines.Skip(1).Select(cells => new Row(columns, cells))];
    }
}
