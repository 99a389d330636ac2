namespace OrvoFootball.Engine;

// Text styles.
public static partial class Theme {
    static readonly Dictionary<string, TextStyle> Styles = new() {
        ["n96"] = Number(96, 88, -1),
        ["n64"] = Number(64, 60),
        ["t56"] = Title(56, 56),
        ["t40"] = Title(40, 44),
        ["t28"] = Title(28, 32),
        ["t22"] = Title(22, 28, 0.2f),
        ["t18"] = Small(18, 24, 0.3f),
        ["t15"] = Small(15, 20, 0.6f),
        ["b16"] = new(FontFace.Regular, 16, 24, 0, IsCapitals: false),
        ["b14"] = new(FontFace.SemiBold, 14, 20, 0, IsCapitals: false),
        // These styles are named after what they are for.
        ["title"] = Title(40, 44),
        ["heading"] = Title(28, 32),
        ["caption"] = Small(16, 24, 0.6f),
        ["label"] = Small(15, 20, 0.6f),
        ["body"] = new(FontFace.Regular, 16, 24, 0, IsCapitals: false),
        ["help"] = new(FontFace.SemiBold, 14, 20, 0, IsCapitals: false),
        ["button"] = Small(20, 28, 0.2f),
        ["tab"] = Small(20, 40, 0.3f),
        ["legend"] = Small(17, 26, 0.3f),
        ["row"] = Small(18, 24),
        ["value"] = Title(24, 28) with { HasEvenDigits = true },
        ["entry"] = Small(20, 28, 0.2f) with { IsCapitals = false },
        ["pad"] = Title(17, 26),
        ["key"] = Title(15, 26) with { Rise = 1.5f },
    };

    /// <summary>
    /// A text style by its name, or by its typeface and size: "h24" is heavy and 24 high ("n24" without
    /// capitals), "c20" condensed ("m20" without capitals), "r16" regular, "s14" semi-bold. With "#" at the end,
    /// all digits are equally wide.
    /// </summary>
    public static TextStyle Style(string name) {
        if (name.EndsWith('#')) return Style(name[..^1]) with { HasEvenDigits = true };
        if (Styles.TryGetValue(name, out var style)) return style;
        if (name.Length < 2 || !int.TryParse(name.AsSpan(1), out int size))
            throw new ArgumentException($"The theme has no text style '{name}'.");
        return name[0] switch {
            'n' => Number(size, MathF.Ceiling(size * 1.1f)),
            'h' => Title(size, MathF.Ceiling(size * 1.1f)),
            'c' => Small(size, MathF.Ceiling(size * 1.3f), 0.3f),
            'm' => Small(size, MathF.Ceiling(size * 1.3f), 0.3f) with { IsCapitals = false },
            'r' => new(FontFace.Regular, size, size * 1.5f, 0, IsCapitals: false),
            's' => new(FontFace.SemiBold, size, size * 1.4f, 0, IsCapitals: false),
            _ => throw new ArgumentException($"The theme has no text style '{name}'."),
        };
    }

    static TextStyle Number(float size, float line, float spacing = 0) =>
        new(FontFace.Heavy, size, line, spacing, IsCapitals: false);
    static TextStyle Title(float size, float line, float spacing = 0) => new(FontFace.Heavy, size, line, spacing);
    static TextStyle Small(float size, float line, float spacing = 0) => new(FontFace.Bold, size, line, spacing);
}
