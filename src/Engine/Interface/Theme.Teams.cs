namespace OrvoFootball.Engine;

/// <summary>How the colors of teams are used, so that texts stay readable and two teams apart.</summary>
public static partial class Theme {
    const float Readable = 4.5f, Visible = 1.5f, Apart = 160;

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

    /// <summary>What the away team wears on the screen beside the home team: its second color, or a light one, when they are too much alike.</summary>
    public static Color AwayBeside(Color home, Color away, Color awaySecond) =>
        Distance(home, away) >= Apart ? away : Distance(home, awaySecond) >= Apart ? awaySecond : Hex(0xE9EEF4);

    /// <summary>How well two colors can be told apart: from 1, not at all, to 21, black and white.</summary>
    public static float Contrast(Color a, Color b) {
        float first = Luminance(a), second = Luminance(b);
        return (Math.Max(first, second) + 0.05f) / (Math.Min(first, second) + 0.05f);
    }

    /// <summary>How light a color is to the eye: 0 is black, 1 is white.</summary>
    public static float Luminance(Color color) => 0.2126f * Linear(color.R) + 0.7152f * Linear(color.G) + 0.0722f * Linear(color.B);
    static float Linear(float channel) => channel <= 0.03928f ? channel / 12.92f : MathF.Pow((channel + 0.055f) / 1.055f, 2.4f);

    static float Distance(Color a, Color b) {
        float r = a.R - b.R, g = a.G - b.G, blue = a.B - b.B;
        return 255 * MathF.Sqrt(2 * r * r + 4 * g * g + 3 * blue * blue);
    }
}
