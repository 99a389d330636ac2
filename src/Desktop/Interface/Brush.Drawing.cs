using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

// Drawings: lines, ovals and triangles, each with a soft edge one pixel wide.
sealed partial class Brush {
    const int OvalSides = 28;

    internal void Draw(Drawing drawing, Matrix3x2 placed, float alpha) {
        if (drawing.Parts.Count == 0) return;
        float scale = MathF.Sqrt(MathF.Abs(placed.GetDeterminant()));
        Begin(atlas.Id);
        foreach (var part in drawing.Parts) {
            var color = part.Color.WithAlpha(part.Color.A * alpha);
            if (color.A <= 0) continue;
            var a = Vector2.Transform(part.A, placed);
            if (part.Kind == DrawnKind.Line) Line(a, Vector2.Transform(part.B, placed), part.Width * scale, color);
            else if (part.Kind == DrawnKind.Oval) Oval(a, part.B * scale, part.Width * scale, color);
            else Triangle(a, Vector2.Transform(part.B, placed), Vector2.Transform(part.C, placed), color);
        }
        Rlgl.End();
    }

    static void Line(Vector2 a, Vector2 b, float width, Color color) {
        if (a == b) return;
        var along = Vector2.Normalize(b - a);
        Vector2 aside = new(-along.Y, along.X);
        Vector2 inner = aside * MathF.Max(0, width / 2 - 0.5f);
        Vector2 outer = aside * (width / 2 + 0.5f);
        var clear = color.WithAlpha(0);
        TwoSidedQuad(a - inner, a + inner, b + inner, b - inner, color, color, color, color);
        TwoSidedQuad(a + inner, a + outer, b + outer, b + inner, color, clear, clear, color);
        TwoSidedQuad(a - outer, a - inner, b - inner, b - outer, clear, color, color, clear);
    }

    static void Oval(Vector2 middle, Vector2 radii, float ring, Color color) {
        var clear = color.WithAlpha(0);
        Vector2 soft = new(0.5f);
        Vector2 full = radii - soft;
        Vector2 within = ring > 0 ? radii - new Vector2(ring) : default;
        var last = Vector2.UnitX;
        for (int i = 1; i <= OvalSides; i++) {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / OvalSides);
            var next = new Vector2(cos, sin);
            Band(full, radii + soft, color, clear);
            if (ring == 0) {
                TwoSidedQuad(middle, middle + last * full, middle + next * full, middle, color, color, color, color);
            } else {
                Band(within + soft, full, color, color);
                Band(within - soft, within + soft, clear, color);
            }
            last = next;

            void Band(Vector2 inner, Vector2 outer, Color innerColor, Color outerColor) =>
                TwoSidedQuad(middle + last * inner, middle + last * outer, middle + next * outer, middle + next * inner,
                    innerColor, outerColor, outerColor, innerColor);
        }
    }

    static void Triangle(Vector2 a, Vector2 b, Vector2 c, Color color) {
        TwoSidedQuad(a, b, c, c, color, color, color, color);
        Line(a, b, 1, color);
        Line(b, c, 1, color);
        Line(c, a, 1, color);
    }

    /// <summary>Draws four corners in either order: a mirrored shape would be invisible otherwise.</summary>
    static void TwoSidedQuad(Vector2 a, Vector2 b, Vector2 c, Vector2 d, Color ca, Color cb, Color cc, Color cd) {
        Vector2 first = c - a;
        Vector2 second = d - b;
        if (first.X * second.Y - first.Y * second.X <= 0) Quad(a, b, c, d, ca, cb, cc, cd);
        else Quad(d, c, b, a, cd, cc, cb, ca);
    }
}
