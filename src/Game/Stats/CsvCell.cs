namespace Orvo;

public enum CsvCellType { Number, String }

/// <summary>One cell of an exported table.</summary>
public sealed class CsvCell {
    public CsvCellType Type { get; set; }
    /// <summary>The heading of its column.</summary>
    public required string Name { get; set; }
    public required object Value { get; set; }

    /// <summary>Quotes within a text are doubled, as other programs expect it.</summary>
    public override string ToString() =>
        Type == CsvCellType.String ? $"\"{$"{Value}".Replace("\"", "\"\"")}\"" : $"{Value}";
}

/// <summary>An object that can be exported as a row of a table.</summary>
public interface ICsvRow {
    List<CsvCell> GetCsvRow();
}
