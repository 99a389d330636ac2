namespace Bexa;

public readonly record struct GenericParamArg(string key, object? value);

/// <summary>Values of any type, by name.</summary>
public class GenericParams : Dictionary<string, object?> {
    public GenericParams(params IReadOnlyList<GenericParamArg> args) : base(args.Count) {
        foreach (var arg in args) Add(arg.key, arg.value);
    }

    /// <summary>Null for an unknown name.</summary>
    public new object? this[string key] {
        get => base.TryGetValue(key, out object? value) ? value : null;
        set => base[key] = value;
    }

    /// <summary>Throws if the value has another type.</summary>
    public T? GetValue<T>(string key) => this[key] is { } value ? (T)value : default;

    public bool TryGetValue<T>(string key, out T? value) {
        value = GetValue<T>(key);
        return ContainsKey(key);
    }
}
