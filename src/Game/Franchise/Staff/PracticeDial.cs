namespace OrvoFootball;

/// <summary>A dial with five fields in a half circle. Its needle shows how hard the team practices.</summary>
sealed class PracticeDial {
    /// <summary>Measures for a dial 200 pixels wide. Angles are in degrees from straight up.</summary>
    const float UnscaledWidth = 200, OuterRadius = 92, InnerRadius = 66, DegreesToNextField = 30, FieldDegrees = 27,
        NeedleLength = 78, HalfNeedleFoot = 6, HalfNeedleTip = 1.5f, HubRadius = 9;
    const int PiecesInField = 9;
    static readonly Vector2 middle = new(100, 112);

    readonly float scale;
    readonly Drawing drawing;

    internal Element Element { get; }

    internal PracticeDial(Layout ui, float width) {
        scale = width / UnscaledWidth;
        Element = ui.Drawn(out drawing).Sized(width, 124 * scale);
    }

    internal void Show(int intensity) {
        drawing.Clear();
        for (int field = 0; field < PracticeStrategyManager.practiceIntensityWords.Length; field++) {
            float from = -75 + field * DegreesToNextField;
            var color = field == intensity ? Theme.Blue : Theme.KeyBackground;
            for (int i = 0; i < PiecesInField; i++) {
                float start = from + FieldDegrees * i / PiecesInField;
                float end = from + FieldDegrees * (i + 1) / PiecesInField;
                FillQuad(
                    PointAt(start, OuterRadius), PointAt(end, OuterRadius),
                    PointAt(end, InnerRadius), PointAt(start, InnerRadius), color);
            }
        }
        float angle = (intensity - 2) * DegreesToNextField;
        Vector2 hub = PointAt(0, 0);
        Vector2 tip = PointAt(angle, NeedleLength);
        Vector2 side = PointAt(angle + 90, 1) - hub;
        FillQuad(
            hub - side * HalfNeedleFoot, tip - side * HalfNeedleTip,
            tip + side * HalfNeedleTip, hub + side * HalfNeedleFoot, Theme.White);
        drawing.Disc(hub, HubRadius * scale, Theme.White);
    }

    Vector2 PointAt(float degrees, float away) {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        return (middle + new Vector2(sin, -cos) * away) * scale;
    }

    void FillQuad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color color) {
        drawing.Triangle(a, b, c, color);
        drawing.Triangle(a, c, d, color);
    }
}
