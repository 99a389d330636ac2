namespace OrvoFootball;

/// <summary>A dial with five fields in a half circle. Its needle shows how hard the team practices.</summary>
sealed class PracticeDial {
    /// <summary>Measures for a dial 200 pixels wide. Angles are in degrees from straight up.</summary>
    const float OwnWidth = 200, Outer = 92, Inner = 66, Step = 30, FieldAngle = 27, NeedleLength = 78, NeedleFoot = 6, NeedleTip = 1.5f, Hub = 9;
    const int Pieces = 9;
    static readonly Vector2 middle = new(100, 112);

    readonly float scale;
    readonly Drawing drawing;

    internal Element Element { get; }

    internal PracticeDial(Layout ui, float width) {
        scale = width / OwnWidth;
        Element = ui.Drawn(out drawing).Sized(width, 124 * scale);
    }

    internal void Show(int intensity) {
        drawing.Clear();
        for (int field = 0; field < PracticeStrategyManager.practiceIntensityWords.Length; field++) {
            float from = -75 + field * Step;
            var color = field == intensity ? Theme.Blue : Theme.KeyBackground;
            for (int i = 0; i < Pieces; i++) {
                float a = from + FieldAngle * i / Pieces, b = from + FieldAngle * (i + 1) / Pieces;
                FillQuad(PointAt(a, Outer), PointAt(b, Outer), PointAt(b, Inner), PointAt(a, Inner), color);
            }
        }
        float angle = (intensity - 2) * Step;
        Vector2 tip = PointAt(angle, NeedleLength), side = PointAt(angle + 90, 1) - PointAt(0, 0);
        FillQuad(PointAt(0, 0) - side * NeedleFoot, tip - side * NeedleTip, tip + side * NeedleTip, PointAt(0, 0) + side * NeedleFoot, Theme.White);
        drawing.Disc(PointAt(0, 0), Hub * scale, Theme.White);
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
