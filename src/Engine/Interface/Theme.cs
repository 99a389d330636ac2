using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>All colors, type styles, measures and times of the interface, each named once.</summary>
public static partial class Theme {
    // ---- ground
    public static readonly Color Night = Hex(0x0B1016), Bar = Hex(0x070B10), Panel = Hex(0x101B28), Raised = Hex(0x17273A), Deep = Hex(0x082A3F), Line = Hex(0x2C435B);
    // ---- accent; sky is blue as text
    public static readonly Color Blue = Hex(0x0A7CBA), Sky = Hex(0x58BEF5);
    // ---- text: first, second, labels, and what is off
    public static readonly Color White = Color.White, Soft = Hex(0xBAC8D6), Dim = Hex(0x98AABC), Off = Hex(0x6B7C8E);
    // ---- meaning
    public static readonly Color Good = Hex(0x7ED321), Bad = Hex(0xED435B), Warn = Hex(0xF1C40F);
    /// <summary>Fills of badges and gauges, from worst to best; text on them is night.</summary>
    public static readonly IReadOnlyList<Color> Ratings = [Hex(0xF5291F), Hex(0xF7AB1E), Hex(0xF8E71C), Hex(0xBDD817), Hex(0x51D816)];

    /// <summary>What is slanted leans so far for each unit up.</summary>
    public const float Slant = 0.25f;
    public const float Margin = 48, Gutter = 16, BottomBar = 56;
    /// <summary>Of the focus, and of a window that fades.</summary>
    public const float ColorSeconds = 0.1f, WindowSeconds = 0.15f, SectionSeconds = 0.3f;
    public static readonly Vector2 Screen = new(1280, 720);

    public static readonly IReadOnlyDictionary<string, TextStyle> Styles = MakeStyles();

    /// <summary>By its name; also "title", "heading", "label", "body" and "help".</summary>
    public static TextStyle Style(string name) =>
        Styles.TryGetValue(name, out var style) ? style : throw new ArgumentException($"The theme has no text style '{name}'.");

    static Dictionary<string, TextStyle> MakeStyles() {
        var styles = new Dictionary<string, TextStyle>();
        TextStyle Add(TextStyle style) => styles[style.Name] = style;
        var t15 = Add(new("t15", FontFace.Bold, 15, 20, 0.6f));
        var t18 = Add(new("t18", FontFace.Bold, 18, 24, 0.3f) { Smaller = t15 });
        var t22 = Add(new("t22", FontFace.Heavy, 22, 28, 0.2f) { Smaller = t18 });
        var t28 = Add(new("t28", FontFace.Heavy, 28, 32) { Smaller = t22 });
        var t40 = Add(new("t40", FontFace.Heavy, 40, 44) { Smaller = t28 });
        Add(new("t56", FontFace.Heavy, 56, 56) { Smaller = t40 });
        var n64 = Add(new("n64", FontFace.Heavy, 64, 60, 0, IsCapitals: false) { Smaller = t40 });
        Add(new("n96", FontFace.Heavy, 96, 88, -1, IsCapitals: false) { Smaller = n64 });
        var b14 = Add(new("b14", FontFace.SemiBold, 14, 20, 0, IsCapitals: false));
        Add(new("b16", FontFace.Regular, 16, 24, 0, IsCapitals: false) { Smaller = b14 });
        // Buttons, tabs and rows of the menus.
        Add(new("button", FontFace.Bold, 20, 28, 0.2f) { Smaller = t18 });
        Add(new("tab", FontFace.Bold, 20, 40, 0.3f) { Smaller = t18 });
        Add(new("legend", FontFace.Bold, 17, 26, 0.3f) { Smaller = t15 });
        foreach (var (other, name) in (ReadOnlySpan<(string, string)>)[("title", "t40"), ("heading", "t28"), ("label", "t15"), ("body", "b16"), ("help", "b14")])
            styles[other] = styles[name];
        return styles;
    }

    static Color Hex(int rgb) => Color.FromBytes(rgb >> 16, rgb >> 8 & 255, rgb & 255);
}
