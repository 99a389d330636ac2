namespace OrvoFootball.Engine;

/// <summary>
/// The assets of one folder, by name without ending: text (<c>string</c>), <see cref="Picture"/>, <see cref="Sound"/>,
/// and records (<c>.json</c>) of any other class.
/// </summary>
public sealed class Bundle {
    readonly string folder;
    readonly Log log;
    readonly Dictionary<(Type, string), object?> loaded = [];
    readonly string[] files;

    internal Bundle(string name, string folder, Log log) {
        Name = name;
        this.folder = folder;
        this.log = log;
        files = [.. Directory.GetFiles(folder).Select(Path.GetFileName)!];
    }

    public string Name { get; }

    public T? Load<T>(string asset) where T : class => throw new NotImplementedException();

    /// <summary>All assets of a kind, in the natural order of their names.</summary>
    public IReadOnlyList<T> LoadAll<T>() where T : class => throw new NotImplementedException();
}
