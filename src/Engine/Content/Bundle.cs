using System.Text.Json;
using System.Text.RegularExpressions;

namespace OrvoFootball.Engine;

/// <summary>
/// The assets of one folder, found by name, with or without extension, in upper or lower case: text (<c>string</c>), <see cref="Picture"/>,
/// <see cref="Sound"/>, and records (<c>.json</c>) of any other class.
/// </summary>
public sealed partial class Bundle {
    static readonly JsonSerializerOptions Json = new() { IncludeFields = true, PropertyNameCaseInsensitive = true };
    static readonly string[] Texts = [".txt", ".csv", ".tsv"], Pictures = [".png"], Sounds = [".wav", ".ogg"], Records = [".json"];

    readonly Log log;
    readonly Dictionary<(Type, string), object?> loaded = [];
    readonly string[] paths;

    internal Bundle(string name, string folder, Log log) {
        Name = name;
        this.log = log;
        paths = [.. Directory.GetFiles(folder).OrderBy(p => Natural(Path.GetFileNameWithoutExtension(p)), StringComparer.Ordinal)];
    }

    public string Name { get; }

    /// <summary>Reads an asset. If it is missing or unreadable: null, and a line in the log.</summary>
    public T? Load<T>(string asset) where T : class {
        string[] endings = EndingsOf<T>();
        string? path = Array.Find(paths, p => Is(Path.GetFileName(p), asset) && Has(endings, p))
            ?? Array.Find(paths, p => Is(Path.GetFileNameWithoutExtension(p), asset) && Has(endings, p));
        if (path is not null) return Read<T>(path);
        log.Warning($"The content '{Name}' has no '{asset}'.");
        return null;
    }

    /// <summary>All assets of a kind, in the natural order of their names: 2 before 10.</summary>
    public IReadOnlyList<T> LoadAll<T>() where T : class {
        string[] endings = EndingsOf<T>();
        return [.. paths.Where(p => Has(endings, p)).Select(Read<T>).OfType<T>()];
    }

    T? Read<T>(string path) where T : class {
        if (loaded.TryGetValue((typeof(T), path), out object? known)) return (T?)known;
        object? read = null;
        try {
            string name = Path.GetFileNameWithoutExtension(path);
            if (typeof(T) == typeof(string)) read = File.ReadAllText(path);
            else if (typeof(T) == typeof(Picture)) read = Png.Open(path, failure => Refuse(path, failure));
            else if (typeof(T) == typeof(Sound)) read = new Sound(name, path, SoundLength.Of(path));
            else read = JsonSerializer.Deserialize<T>(File.ReadAllText(path), Json);
        } catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or InvalidDataException or JsonException) {
            Refuse(path, failure);
        }
        loaded[(typeof(T), path)] = read;
        return (T?)read;
    }

    internal void ForgetPixels() {
        foreach (object? thing in loaded.Values) (thing as Picture)?.Forget();
    }

    void Refuse(string path, Exception failure) => log.Error($"Cannot read {Name}/{Path.GetFileName(path)}: {failure.Message}");

    static string[] EndingsOf<T>() => typeof(T) == typeof(string) ? Texts : typeof(T) == typeof(Picture) ? Pictures
        : typeof(T) == typeof(Sound) ? Sounds : Records;

    static bool Is(string name, string asset) => name.Equals(asset, StringComparison.OrdinalIgnoreCase);
    static bool Has(string[] endings, string path) => endings.Contains(Path.GetExtension(path), StringComparer.OrdinalIgnoreCase);

    /// <summary>Numbers in a name get leading zeros, so that names sort as a person counts.</summary>
    static string Natural(string name) => Digits().Replace(name.ToLowerInvariant(), m => m.Value.PadLeft(9, '0'));

    [GeneratedRegex("[0-9]+")]
    private static partial Regex Digits();
}
