namespace OrvoFootball.Tools.Uniforms;

/// <summary>Picks colors that stand out from their background.</summary>
sealed class Palette(Kit kit) {
    static readonly Vector3 White = new(0.957f, 0.957f, 0.94f), Red = new(0.80f, 0.19f, 0.16f);

    /// <summary>The team's color, nearly black, for edges and belts.</summary>
    public Vector3 Dark { get; } = kit.Primary * 0.28f;
    /// <summary>Color of the away jersey, and of the pants at home.</summary>
    public Vector3 Light { get; } = new[] { kit.Secondary, kit.Alternate, White }
        .Where(color => Luminance(color) > 0.62f)
        .OrderBy(Colorfulness)
        .FirstOrDefault(White);

    public Vector3 this[char name, Vector3 background] => name switch {
        'P' => kit.Primary,
        'S' => kit.Secondary,
        'A' => kit.Alternate,
        'W' => White,
        'R' => Red,
        'D' => Dark,
        'T' => Strongest(background, kit.Secondary, kit.Primary),
        'U' => Strongest(background, kit.Alternate, kit.Secondary, Dark),
        _ => throw new InvalidDataException($"'{name}' is no color of a kit"),
    };

    /// <summary>This color, or another one if it would be hard to see on the background.</summary>
    public Vector3 Visible(char name, Vector3 background) {
        var color = this[name, background];
        return Contrast(color, background) >= 1.25f
            ? color
            : Strongest(background, kit.Secondary, kit.Primary, Dark);
    }

    static Vector3 Strongest(Vector3 background, params ReadOnlySpan<Vector3> colors) {
        foreach (var color in colors) {
            if (Contrast(color, background) >= 1.6f) return color;
        }
        return colors[^1];
    }

    public static float Contrast(Vector3 a, Vector3 b) => Theme.Contrast(Color(a), Color(b));
    static float Luminance(Vector3 c) => Theme.Luminance(Color(c));
    static Color Color(Vector3 c) => new(c.X, c.Y, c.Z);
    static float Colorfulness(Vector3 c) => MathF.Max(c.X, MathF.Max(c.Y, c.Z)) - MathF.Min(c.X, MathF.Min(c.Y, c.Z));
}
