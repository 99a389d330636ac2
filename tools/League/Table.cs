/*
 * Reads tab-separated tables into rows whose cells are looked up by column name and parsed only
 * when asked for, so a bad number fails at its use, not in Read. All rows of a table share one
 * dictionary of columns. The dice helpers turn plain draws into bell-shaped values and random
 * picks.
 */
using System.Globalization;

namespace OrvoFootball.Tools;

/// <summary>One row of a table whose first line names the columns; cells stand between tabs.</summary>
sealed class Row(IReadOnlyDictionary<string, int> columns, string[] cells) {
    public string this[string column] => cells[columns[column]];
    public int Int(string column) => int.Parse(this[column], CultureInfo.InvariantCulture);
    public float Float(string column) => float.Parse(this[column], CultureInfo.InvariantCulture);
    public string[] Words(string column) => this[column].Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public static Row[] Read(string file) {
        string[][] lines = [.. File.ReadAllLines(Path.Combine(AppContext.BaseDirectory, file)).Select(line => line.Split('\t'))];
        var columns = lines[0].Select((name, i) => (name, i)).ToDictionary(column => column.name, column => column.i);
        // A blank line between others still becomes a row, with one empty cell.
        return [.. lines.Skip(1).Select(cells => new Row(columns, cells))];
    }
}

/// <summary>"SPD+6": a name and what is added to it.</summary>
readonly record struct Change(string Name, int Amount) {
    public static Change Parse(string text) {
        // The sign stays with the number, so "SPD-6" gives "SPD" and -6. Text without a sign
        // throws.
        int sign = text.LastIndexOfAny(['+', '-']);
        return new(text[..sign], int.Parse(text[sign..], CultureInfo.InvariantCulture));
    }
}

static class DiceExtensions {
    /// <summary>Mostly near the middle, never farther than three times the spread.</summary>
    public static float Around(this Dice dice, float middle, float spread) {
        float sum = 0;
        for (int i = 0; i < 6; i++) sum += dice.Float(-1, 1);
        // Six even draws from -1 to 1 have a variance of 2, so dividing by its root makes the
        // spread a standard deviation.
        return middle + Math.Clamp(sum / 1.414f, -3, 3) * spread;
    }

    public static T Pick<T>(this Dice dice, IReadOnlyList<T> list) => list[dice.Int(0, list.Count)];

    public static T Pick<T>(this Dice dice, IReadOnlyList<T> list, Func<T, float> weight) {
        // With weights 1 and 3, a draw of 2.5 leaves 1.5 after the first item and -1.5 after the
        // second, which is returned.
        float draw = dice.Float(0, list.Sum(weight));
        foreach (var item in list)
            if ((draw -= weight(item)) <= 0) return item;
        // Reached only if rounding leaves a little of the draw over.
        return list[^1];
    }
}
