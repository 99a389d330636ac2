namespace OrvoFootball.Engine;

/// <summary>How a text is set: its size and line height in units of the interface, and the space between letters.</summary>
public sealed record TextStyle(string Name, FontFace Face, float Size, float Line, float Spacing = 0, bool IsCapitals = true) {
    /// <summary>From the middle of a line down to where its letters stand, so that capitals lie in the middle.</summary>
    public float Baseline => Size * (IsCapitals || Face == FontFace.Heavy || Face == FontFace.Bold ? 0.357f : 0.35f);
    /// <summary>What a text that is too long falls back to.</summary>
    public TextStyle? Smaller { get; init; }
    /// <summary>Digits keep their places when a number changes.</summary>
    public bool HasEvenDigits { get; init; }

    public float Width(char letter) => (HasEvenDigits && char.IsAsciiDigit(letter) ? Face.Width('0') : Face.Width(letter)) * Size + Spacing;
    public string Spell(string text) => IsCapitals ? text.ToUpperInvariant() : text;
}
