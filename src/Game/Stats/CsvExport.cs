using Orvo;

namespace OrvoFootball;

public sealed class CsvRow {
    public List<CsvCell> Cells { get; set; } = [];
}

/// <summary>A table exported for other programs. Its heading comes from the first row.</summary>
public sealed class CsvExport(string delimeter) {
    public readonly string delimeter = delimeter;
    public readonly List<CsvRow> rows = [];

    public void AddRow(List<CsvCell> cells) => rows.Add(new() { Cells = cells });

    /// <summary>Writes the table to a file, unless it has no rows.</summary>
    public void WriteToFile(string folderUnderMods, string filenameWithExtension) {
        if (rows.Count == 0) return;
        string heading = string.Join(delimeter, rows[0].Cells.Select(cell => cell.Name));
        ModManager.SaveLinesToTextFile(folderUnderMods, filenameWithExtension,
            [heading, .. rows.Select(row => string.Join(delimeter, row.Cells))]);
    }
}
