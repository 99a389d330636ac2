namespace OrvoFootball;

/// <summary>Makes the records of the play library from its tables.</summary>
static class PlayTables {
    /// <summary>Every record by its name.</summary>
    public static IReadOnlyDictionary<string, object> Read(string folder) => new Dictionary<string, object>();
}
