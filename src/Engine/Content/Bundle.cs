using System.Text.Json;
using System.Text.RegularExpressions;

namespace OrvoFootball.Engine;

/// <summary>
/// The assets of one folder, found by name, with or without extension, in upper or lower case: text (<c>string</c>),
/// <see cref="Picture"/>, <see cref="Sound"/>, and records (<c>.json</c>) of any other class.
/// </summary>
public sealed partial class Bundle {
    static readonly JsonSerializerOptions JsonOptions = new() {
        IncludeFields = true,
        PropertyNameCaseInsensitive = true
    };
    static readonly string[] TextEndings = [".txt", ".csv", ".tsv"];
    static readonly string[] PictureEndings = [".png"];
    static readonly string[] SoundEndings = [".wav", ".ogg"];
    static readonly string[] RecordEndings = [".json"];

    readonly Log log;
    readonly Dictionary<(Type, string), object?> loaded = [];
    readonly string[] paths;

    internal Bundle(string name, string folder, Log log) {
        Name = name;
        this.log = log;
        paths = [.. Directory.GetFiles(folder)
            .OrderBy(p => SortKey(Path.GetFileNameWithoutExtension(p)), StringComparer.Ordinal)];
    }

    public string Name { get; }

    /// <summary>Reads an asset. If it is missing or unreadable: null, and a line in the log.</summary>
    public T? Load<T>(string asset) where T : class {
        string[] endings = EndingsOf<T>();
        string? path = Array.Find(paths, p => IsNamed(Path.GetFileName(p), asset) && HasEnding(endings, p))
            ?? Array.Find(paths, p => IsNamed(Path.GetFileNameWithoutExtension(p), asset) && HasEnding(endings, p));
        if (path is not null) return Read<T>(path);

        log.Warning($"The content '{Name}' has no '{asset}'.");
        return null;
    }

    /// <summary>All assets of a kind, in the natural order of their names: 2 before 10.</summary>
    public IReadOnlyList<T> LoadAll<T>() where T : class {
        string[] endings = EndingsOf<T>();
        return [.. paths.Where(p => HasEnding(endings, p)).Select(Read<T>).OfType<T>()];
    }

    T? Read<T>(string path) where T : class {
        if (loaded.TryGetValue((typeof(T), path), out object? known)) return (T?)known;
        object? read = null;
        try {
            string name = Path.GetFileNameWithoutExtension(path);
            if (typeof(T) == typeof(string)) read = File.ReadAllText(path);
            else if (typeof(T) == typeof(Picture)) read = Png.Open(path, failure => LogFailure(path, failure));
            else if (typeof(T) == typeof(Sound)) read = new Sound(name, path, SoundLength.Of(path));
            else read = JsonSerializer.Deserialize<T>(File.ReadAllText(path), JsonOptions);
        } catch (Exception failure) when (Png.IsUnreadable(failure) || failure is JsonException) {
            LogFailure(path, failure);
        }
        loaded[(typeof(T), path)] = read;
        return (T?)read;
    }

    internal void ForgetPixels() {
        foreach (object? thing in loaded.Values) (thing as Picture)?.Forget();
    }

    void LogFailure(string path, Exception failure) =>
        log.Error($"Cannot read {Name}/{Path.GetFileName(path)}: {failure.Message}");

    static string[] EndingsOf<T>() {
        if (typeof(T) == typeof(string)) return TextEndings;
        if (typeof(T) == typeof(Picture)) return PictureEndings;
        return typeof(T) == typeof(Sound) ? SoundEndings : RecordEndings;
    }

    static bool IsNamed(string name, string asset) => name.Equals(asset, StringComparison.OrdinalIgnoreCase);
    static bool HasEnding(string[] endings, string path) =>
        endings.Contains(Path.GetExtension(path), StringComparer.OrdinalIgnoreCase);

    /// <summary>Numbers in a name get leading zeros, so that names sort as a person counts.</summary>
    static string SortKey(string name) => Digits().Replace(name.ToLowerInvariant(), m => m.Value.PadLeft(9, '0'));

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
