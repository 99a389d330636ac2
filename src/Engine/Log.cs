namespace OrvoFootball.Engine;

/// <summary>Messages for the game's developers, never for its players.</summary>
public sealed class Log(Action<string>? echo = null) {
    /// <summary>Maximum number of lines. When the log is full, the older half is dropped.</summary>
    const int MostLines = 10_000;

    readonly List<string> lines = [];

    public IReadOnlyList<string> Lines => lines;
    /// <summary>The lines that are warnings or errors.</summary>
    public IEnumerable<string> Problems =>
        lines.Where(l => l.StartsWith("Warning: ", StringComparison.Ordinal)
            || l.StartsWith("Error: ", StringComparison.Ordinal));

    public void Info(string text) => Add(text);
    public void Warning(string text) => Add("Warning: " + text);
    public void Error(string text) => Add("Error: " + text);

    void Add(string line) {
        if (lines.Count == MostLines) lines.RemoveRange(0, MostLines / 2);
        lines.Add(line);
        echo?.Invoke(line);
    }
}
