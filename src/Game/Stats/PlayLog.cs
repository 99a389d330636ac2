namespace OrvoFootball;

/// <summary>Log of one play, with a line for each event.</summary>
public sealed class PlayLog {
    public readonly List<string> events = [];

    public void Clear() => events.Clear();
    public void Add(string newEvent) => events.Add(newEvent);

    /// <summary>All lines as one text. The separator also follows the last one.</summary>
    public static string PlayLogToString(List<string> logs, string separator) =>
        string.Concat(logs.Select(line => line + separator));
    public override string ToString() => PlayLogToString(events, "\n");
}
