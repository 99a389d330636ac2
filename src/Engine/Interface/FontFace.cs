namespace OrvoFootball.Engine;

/// <summary>One of the fonts that come with the game.</summary>
public sealed class FontFace {
    public static readonly FontFace Heavy = new("Condensed-ExtraBold");
    public static readonly FontFace Bold = new("Condensed-Bold");
    public static readonly FontFace Regular = new("Regular");
    public static readonly FontFace SemiBold = new("SemiBold");

    readonly Lazy<(FontFile File, float[] Widths)> font;

    FontFace(string name) => font = new(() => Load(name));

    /// <summary>Width of a letter at text size 1.</summary>
    public float Width(char letter) => font.Value.Widths[letter];
    /// <summary>Shape of a letter at text size 1, from the left end of its baseline.</summary>
    public Outline Outline(char letter) => font.Value.File.Outline(letter);

    static (FontFile, float[]) Load(string name) {
        using var stream = typeof(FontFace).Assembly.GetManifestResourceStream($"fonts/{name}.ttf")
            ?? throw new InvalidOperationException($"The font {name} is missing in the program.");
        var bytes = new byte[stream.Length];
        stream.ReadExactly(bytes);
        var file = new FontFile(bytes);
        var widths = new float[0x10000];
        for (int letter = 0; letter < widths.Length; letter++) widths[letter] = file.Width((char)letter);
        return (file, widths);
    }
}
