namespace OrvoFootball.Tests;

static class LogExtensions {
    /// <summary>The warnings and errors.</summary>
    public static List<string> Complaints(this World game) =>
        [.. game.Log.Lines.Where(line => line.StartsWith("Warning: ", StringComparison.Ordinal) || line.StartsWith("Error: ", StringComparison.Ordinal))];
}
