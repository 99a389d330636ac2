using System.Numerics;

namespace OrvoFootball.Engine;

// Team colors on the screen: texts on them stay readable, and two teams can be told apart.
public static partial class Theme {
    const float ReadableContrast = 4.5f, VisibleContrast = 1.5f;
    /// <summary>
    /// Least distance between two colors that people can tell apart at a glance: blue and violet have it, two reds
    /// don't. Lightness counts only half, because people remember a team's color but not how light it is: dark green
    /// and light green are both "the green team".
    /// </summary>
    const float LeastColorDistance = 0.088f, LightnessWeight = 0.5f;

    /// <summary>
    /// A team's color as a background, and the color of text on it. If neither white nor dark text can be read there,
    /// the background is darkened.
    /// </summary>
    public static (Color Background, Color Ink) TextOn(Color team) {
        if (Contrast(White, team) >= ReadableContrast) return (team, White);
        if (Contrast(Night, team) >= ReadableContrast) return (team, Night);
        while (Contrast(White, team) < ReadableContrast)
            team = new(team.R * 0.94f, team.G * 0.94f, team.B * 0.94f, team.A);
        return (team, White);
    }

    /// <summary>A team's color for a bar, lightened until it stands out from the dark background.</summary>
    public static Color BarOnNight(Color team) {
        while (Contrast(team, Night) < VisibleContrast) team = Color.Lerp(team, White.WithAlpha(team.A), 0.1f);
        return team;
    }

    /// <summary>
    /// The away team's color on the screen beside the home team's: its own, unless the two look alike. Then its second
    /// color, or, if that is no better, its own made lighter, or darker beside a light home color.
    /// </summary>
    public static Color AwayBeside(Color home, Color away, Color awaySecond) {
        if (Distance(home, away) >= LeastColorDistance) return away;
        if (Distance(home, awaySecond) >= LeastColorDistance) return awaySecond;
        var to = Luminance(home) < 0.4f ? White : Night;
        float share = 0.1f;
        while (share < 1 && Distance(home, Color.Lerp(away, to, share)) < 2 * LeastColorDistance) share += 0.1f;
        return Color.Lerp(away, to, share);
    }

    /// <summary>How well two colors can be told apart: from 1, not at all, to 21, black and white.</summary>
    public static float Contrast(Color a, Color b) {
        float first = Luminance(a);
        float second = Luminance(b);
        return (Math.Max(first, second) + 0.05f) / (Math.Min(first, second) + 0.05f);
    }

    /// <summary>How light a color is to the eye: 0 is black, 1 is white.</summary>
    public static float Luminance(Color color) =>
        0.2126f * ToLinear(color.R) + 0.7152f * ToLinear(color.G) + 0.0722f * ToLinear(color.B);
    static float ToLinear(float channel) =>
        channel <= 0.03928f ? channel / 12.92f : MathF.Pow((channel + 0.055f) / 1.055f, 2.4f);

    /// <summary>How different two colors look at a glance; 0 if they are the same.</summary>
    static float Distance(Color a, Color b) =>
        ((ToOklab(a) - ToOklab(b)) * new Vector3(LightnessWeight, 1, 1)).Length();

    /// <summary>A color as the eye sees it (Oklab): lightness, green to red, blue to yellow.</summary>
    static Vector3 ToOklab(Color color) {
        float r = ToLinear(color.R);
        float g = ToLinear(color.G);
        float b = ToLinear(color.B);
        float l = MathF.Cbrt(0.41222f * r + 0.53633f * g + 0.05145f * b);
        float m = MathF.Cbrt(0.21190f * r + 0.68070f * g + 0.10740f * b);
        float s = MathF.Cbrt(0.08830f * r + 0.28172f * g + 0.62998f * b);
        return new(
            0.21045f * l + 0.79362f * m - 0.00407f * s,
            1.97800f * l - 2.42859f * m + 0.45059f * s,
            0.02590f * l + 0.78277f * m - 0.80868f * s);
    }
}
