namespace OrvoFootball.Engine;

/// <summary>
/// How a text is set: its size and line height in units of the interface, and the space between letters.
/// </summary>
public sealed record TextStyle(FontFace Face, float Size, float Line, float Spacing = 0, bool IsCapitals = true) {
    static readonly float[] Sizes = [96, 64, 56, 48, 40, 34, 28, 24, 22, 20, 18, 16, 15, 14];

    /// <summary>Whether all digits are equally wide, so that they keep their places when a number changes.</summary>
    public bool HasEvenDigits { get; init; }
    /// <summary>How far the text is raised above the middle of its line, in units of the interface.</summary>
    public float Rise { get; init; }

    /// <summary>Distance from the middle of a line down to the baseline, so that capitals are centered.</summary>
    public float Baseline => Size * 0.357f - Rise;
    /// <summary>The next smaller size, for a text that is too long. The line height stays the same.</summary>
    public TextStyle? Smaller =>
        Array.Find(Sizes, s => s < Size) is var size and > 0 ? this with { Size = size } : null;

    public float Width(char letter) =>
        (HasEvenDigits && char.IsAsciiDigit(letter) ? Face.Width('0') : Face.Width(letter)) * Size + Spacing;
    public string Spell(string text) => IsCapitals ? text.ToUpperInvariant() : text;
}
