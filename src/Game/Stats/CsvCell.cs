namespace Orvo;

public enum CsvCellType { Number, String }

/// <summary>One cell of an exported table.</summary>
public sealed class CsvCell {
    public CsvCellType Type { get; set; }
    /// <summary>The heading of its column.</summary>
    public string Name { get; set; }
    public object Value { get; set; }

    public override string ToString() => Type == CsvCellType.String ? $"\"{Value}\"" : $"{Value}";
}

/// <summary>What can be a row of an exported table.</summary>
public interface ICsvRow {
    List<CsvCell> GetCsvRow();
}
