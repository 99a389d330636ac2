namespace OrvoFootball;

/// <summary>The colors of a selectable element by its state.</summary>
public readonly record struct ColorBlock(Color Normal, Color Highlighted, Color Pressed, Color Selected, Color Disabled,
    float Multiplier, float Fade);

/// <summary>The interface's own colors.</summary>
public static class OrvoFootballColors {
    public static readonly Color brightBlue = Theme.Blue;
    public static readonly Color mediumBlue = Theme.Deep;
    public static readonly Color darkBlue = Theme.Night;
    public static readonly Color green = Theme.Good;
    public static readonly Color red = Theme.Bad;
    public static readonly Color yellow = Theme.Warn;
    public static readonly Color orange = Color.FromBytes(255, 128, 0);
    public static readonly Color darkGreen = Color.FromBytes(40, 178, 15);
    public static readonly Color lightGray = Color.FromBytes(142, 142, 147);
    public static readonly Color mediumGray = Color.FromBytes(100, 100, 100);
    public static readonly Color darkGray = Color.FromBytes(51, 51, 51);

    /// <summary>The colors of a rating's bar, from low to high.</summary>
    public static readonly IReadOnlyList<Color> barFillColor = Theme.Ratings;
    /// <summary>The color of a facility, by its condition.</summary>
    public static readonly IReadOnlyList<Color> facilityConditions = [lightGray, red, orange, yellow, green, darkGreen];

    public const string RedHex = "#ED435B";
    public const string GreenHex = "#7ED321";

    sealed class Statics { public ColorBlock normal, white, highlighted; }
    public static ref ColorBlock normalButtonColorBlock => ref Shared<Statics>.Value.normal;
    public static ref ColorBlock whiteButtonColorBlock => ref Shared<Statics>.Value.white;
    public static ref ColorBlock highlightedButtonColorBlock => ref Shared<Statics>.Value.highlighted;

    public static void Init() {
        normalButtonColorBlock = ButtonColorsFrom(Color.Clear);
        whiteButtonColorBlock = ButtonColorsFrom(Color.White);
        highlightedButtonColorBlock = ButtonColorsFrom(darkBlue);
    }

    static ColorBlock ButtonColorsFrom(Color normal) => new(normal, brightBlue, darkBlue, darkBlue, Color.Clear, 1, 0);

    public static Color GetMainUIColor() => brightBlue;
    /// <summary>The color of a rating's bar: below 60 the first one, from 90 the last.</summary>
    public static Color GetBarColor(int value) => barFillColor[Math.Clamp((value - 50) / 10, 0, 4)];
    public static Color GetBarColor_0to100(int value) => barFillColor[Math.Clamp(value / 20, 0, 4)];
}
