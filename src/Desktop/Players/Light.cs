namespace OrvoFootball.Desktop;

/// <summary>
/// The light on the men, in linear colors: one sun, the sky above, the ground below, and sometimes a light behind them.
/// </summary>
sealed record Light(Vector3 Sun, Vector3 SunColor, Vector3 Sky, Vector3 Ground, Vector3 RimFrom = default,
    Vector3 RimColor = default) {
    /// <summary>Share of a lamp's light that a shadow takes away.</summary>
    internal float Hardness { get; init; } = 1;
    /// <summary>Directions of the lights that cast shadows: the sun or, at night and indoors, four lamps.</summary>
    internal IReadOnlyList<Vector3> Lamps { get; init; } = [Sun];
    /// <summary>Whether the sun stands so low that it lights the men's edges, not their fronts.</summary>
    internal bool IsSunLow => Lamps[0] == RimFrom;

    /// <summary>
    /// How brightly a man's edges shine in the light's own color. They don't if a low sun is behind the camera: the
    /// whole man would look pale.
    /// </summary>
    /// <param name="ahead">Direction from the camera to the man.</param>
    internal float GlareOf(Vector3 ahead) {
        const float mostGlare = 0.25f;
        // Only the compass direction counts, not how steeply the camera looks down.
        float far = new Vector2(ahead.X, ahead.Z).Length();
        if (!IsSunLow || far == 0) return mostGlare;
        float towardSun = (ahead.X * RimFrom.X + ahead.Z * RimFrom.Z) / far;
        return mostGlare * BodyWeights.SmoothStep(-0.2f, 0.4f, towardSun);
    }

    internal static readonly Light Day = new(
        Vector3.Normalize(new(-0.62f, 0.70f, -0.36f)),
        SunColor: new(2.75f, 2.5f, 2.05f),
        Sky: new(0.42f, 0.55f, 0.78f),
        Ground: new(0.14f, 0.19f, 0.08f));
    internal static readonly Light Night = new(
        Vector3.Normalize(new(-0.30f, 0.86f, -0.38f)),
        SunColor: new(2.1f, 2.25f, 2.45f),
        Sky: new(0.24f, 0.28f, 0.36f),
        Ground: new(0.05f, 0.08f, 0.05f),
        RimFrom: Vector3.Normalize(new(0.7f, 0.5f, 0.5f)),
        RimColor: new(1.2f, 1.3f, 1.5f)) {
        Lamps = [
            LampDirection(-0.62f, -0.40f), LampDirection(0.62f, -0.40f),
            LampDirection(-0.55f, 0.48f), LampDirection(0.55f, 0.48f)
        ],
    };
    /// <summary>A studio: a soft white lamp in front, a cooler one behind.</summary>
    internal static readonly Light Menu = new(
        Vector3.Normalize(new(0.62f, 0.60f, 0.56f)),
        SunColor: new(2.35f, 2.2f, 2.0f),
        Sky: new(0.30f, 0.33f, 0.40f),
        Ground: new(0.10f, 0.10f, 0.11f),
        RimFrom: Vector3.Normalize(new(-0.9f, 0.35f, -0.35f)),
        RimColor: new(2.1f, 2.5f, 3.2f));

    static Vector3 LampDirection(float right, float ahead) => Vector3.Normalize(new(right, 0.66f, ahead));
}
