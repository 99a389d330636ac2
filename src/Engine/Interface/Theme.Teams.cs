using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>How the colors of teams are used, so that texts stay readable and two teams apart.</summary>
public static partial class Theme {
    const float Readable = 4.5f, Visible = 1.5f;
    /// <summary>
    /// How far apart two colors lie that nobody takes for the same, even in the corner of his eye: blue and violet do, two reds don't. The eye remembers
    /// which color a team has, and hardly how light it is: a dark green beside a light one is still the green team.
    /// </summary>
    const float Apart = 0.088f, LightCounts = 0.5f;

    /// <summary>A team's color as the ground of a text, and the text's color. A ground on which neither white nor dark can be read is darkened.</summary>
    public static (Color Ground, Color Ink) TextOn(Color team) {
        if (Contrast(White, team) >= Readable) return (team, White);
        if (Contrast(Night, team) >= Readable) return (team, Night);
        while (Contrast(White, team) < Readable) team = new(team.R * 0.94f, team.G * 0.94f, team.B * 0.94f, team.A);
        return (team, White);
    }

    /// <summary>A team's color as a bar that can be told from the night around it.</summary>
    public static Color BarOnNight(Color team) {
        while (Contrast(team, Night) < Visible) team = Color.Lerp(team, White.WithAlpha(team.A), 0.1f);
        return team;
    }

    /// <summary>
    /// What the away team wears on the screen beside the home team: its own color, unless one could take it for the other's. Then it is its second one,
    /// and where that is no better, its first one paler, or darker beside a pale one.
    /// </summary>
    public static Color AwayBeside(Color home, Color away, Color awaySecond) {
        if (Distance(home, away) >= Apart) return away;
        if (Distance(home, awaySecond) >= Apart) return awaySecond;
        var to = Luminance(home) < 0.4f ? White : Night;
        float share = 0.1f;
        while (share < 1 && Distance(home, Color.Lerp(away, to, share)) < 2 * Apart) share += 0.1f;
        return Color.Lerp(away, to, share);
    }

    /// <summary>How well two colors can be told apart: from 1, not at all, to 21, black and white.</summary>
    public static float Contrast(Color a, Color b) {
        float first = Luminance(a), second = Luminance(b);
        return (Math.Max(first, second) + 0.05f) / (Math.Min(first, second) + 0.05f);
    }

    /// <summary>How light a color is to the eye: 0 is black, 1 is white.</summary>
    public static float Luminance(Color color) => 0.2126f * Linear(color.R) + 0.7152f * Linear(color.G) + 0.0722f * Linear(color.B);
    static float Linear(float channel) => channel <= 0.03928f ? channel / 12.92f : MathF.Pow((channel + 0.055f) / 1.055f, 2.4f);

    /// <summary>How different two colors are to who looks at something else.</summary>
    static float Distance(Color a, Color b) => ((Seen(a) - Seen(b)) * new Vector3(LightCounts, 1, 1)).Length();

    /// <summary>A color as the eye takes it (Oklab): how light it is, how red or green, how yellow or blue.</summary>
    static Vector3 Seen(Color color) {
        float r = Linear(color.R), g = Linear(color.G), b = Linear(color.B);
        float l = MathF.Cbrt(0.41222f * r + 0.53633f * g + 0.05145f * b), m = MathF.Cbrt(0.21190f * r + 0.68070f * g + 0.10740f * b),
            s = MathF.Cbrt(0.08830f * r + 0.28172f * g + 0.62998f * b);
        return new(0.21045f * l + 0.79362f * m - 0.00407f * s, 1.97800f * l - 2.42859f * m + 0.45059f * s, 0.02590f * l + 0.78277f * m - 0.80868f * s);
    }
}
