using OrvoFootball.Engine;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>Draws the shapes that lie behind texts and pictures.</summary>
sealed class PlateView(Atlas atlas, Brush brush) {
    internal Edges Edges { get; set; }

    /// <param name="share">Share of the width that is filled. The rest has the empty color.</param>
    internal void Draw(Plate plate, Color fill, Color emptyColor, Vector2 size, float share, Matrix3x2 placed,
        float alpha) {
        if (plate.Ring > 0) {
            DrawRing(plate.Ring, Faded(fill, alpha), Faded(emptyColor, alpha), size, share, placed);
            return;
        }
        if (placed.M12 != 0 || placed.M21 != 0) {
            Vector2 At(float x, float y) => Vector2.Transform(new(x, y), placed);
            brush.Shape(At(0, 0), At(0, size.Y), At(size.X * share, size.Y), At(size.X * share, 0), Faded(fill, alpha));
            return;
        }

        float scale = placed.M22;
        Vector2 from = Vector2.Transform(-plate.Overhang, placed);
        Vector2 to = Vector2.Transform(size + plate.Overhang, placed);
        if (!Edges.Overlaps(from, to)) return;
        var (drawnFrom, drawnTo) = plate.Radius > 0 ? (from, to) : Edges.Extend(from, to);
        float left = MathF.Round(drawnFrom.X);
        float top = MathF.Round(drawnFrom.Y);
        float right = MathF.Round(drawnTo.X);
        float bottom = MathF.Round(drawnTo.Y);
        if (right <= left || bottom <= top) return;
        var (leanLeft, leanRight) = Leans(plate, bottom - top);
        if (plate.IsSlanted && (drawnFrom, drawnTo) != (from, to)) {
            // A slanted side at the window's edge is moved past it, or its slant would leave a gap there.
            float shift = Shift((from, to), (drawnFrom, drawnTo));
            left += drawnFrom.X < from.X ? -leanLeft : shift;
            right += drawnTo.X > to.X ? leanRight : shift;
        }

        var shadow = plate.Shadow;
        // An opaque plate hides the middle of its shadow, which is the largest part to draw.
        bool isHidden = fill.A * alpha > 0.9f
            && !(plate.FillTo?.A < 0.9f)
            && share >= 1
            && shadow.Blur >= Math.Max(shadow.Down, plate.IsSlanted ? size.Y / 2 : 0);
        float drop = shadow.Down * scale;
        brush.Shadow(left, top + drop, right, bottom + drop, shadow.Blur * scale,
            Color.Black.WithAlpha(shadow.Dark * alpha), isHollow: isHidden);
        if (plate.Radius > 0) {
            DrawRounded(plate, fill, left, top, right, bottom, scale, alpha);
            return;
        }

        Color empty = Faded(emptyColor, alpha);
        if (emptyColor.A > 0) brush.Box(left, top, right, bottom, empty, empty, leanLeft, leanRight);
        Color first = Faded(fill, alpha);
        Color second = Faded(plate.FillTo ?? fill, alpha);
        float end = left + (right - left) * share;
        bool isFilled = share > 0 && (first.A > 0 || second.A > 0);
        if (isFilled && plate.IsSideways) {
            // On an extended plate the gradient stays where it was.
            bool isExtended = (drawnFrom, drawnTo) != (from, to);
            float Share(float own) => isExtended ? (from.X + (to.X - from.X) * own - left) / (right - left) : own;
            brush.SidewaysBox(left, top, end, bottom, first, second, Share(plate.FillStart), Share(plate.FillEnd),
                leanLeft, leanRight);
        } else if (isFilled) {
            brush.Box(left, top, end, bottom, first, second, leanLeft, leanRight);
        }
        DrawLines(plate, left, top, right, bottom, leanLeft, leanRight, scale, alpha);
    }

    void DrawRing(float width, Color color, Color emptyColor, Vector2 size, float share, Matrix3x2 placed) {
        float radius = Math.Min(size.X, size.Y) / 2 * placed.M22;
        float inner = radius - width * placed.M22;
        var middle = Vector2.Transform(size / 2, placed);
        brush.Arc(middle, inner, radius, share, 1, emptyColor);
        brush.Arc(middle, inner, radius, 0, share, color);
    }

    void DrawLines(Plate plate, float left, float top, float right, float bottom, float leanLeft, float leanRight,
        float scale, float alpha) {
        if (plate.TopLine.A > 0) {
            var color = Faded(plate.TopLine, alpha);
            var end = plate.IsTopLineEven ? color : color.WithAlpha(color.A * 0.15f);
            float below = top + Thickness(plate.TopLineHeight, scale);
            brush.Box(left, top, right, below, color, color, end, end);
        }
        if (plate.OutlineWidth > 0 && plate.Outline.A > 0) {
            var color = Faded(plate.Outline, alpha);
            float width = Thickness(plate.OutlineWidth, scale);
            float middle = (top + bottom) / 2;
            float slopeLeft = leanLeft / (bottom - top);
            float slopeRight = leanRight / (bottom - top);
            if (plate.IsOutlineOutside) {
                left -= width;
                top -= width;
                right += width;
                bottom += width;
            }
            Side(left, top, slopeLeft, right, top + width, slopeRight);
            Side(left, bottom - width, slopeLeft, right, bottom, slopeRight);
            Side(left, top + width, slopeLeft, left + width, bottom - width, slopeLeft);
            Side(right - width, top + width, slopeRight, right, bottom - width, slopeRight);

            void Side(float from, float upper, float slopeFrom, float to, float lower, float slopeTo) {
                float up = middle - (upper + lower) / 2;
                float height = lower - upper;
                brush.Box(from + up * slopeFrom, upper, to + up * slopeTo, lower, color, color,
                    height * slopeFrom, height * slopeTo);
            }
        }
        if (plate.Underline.A > 0 && plate.UnderlineHeight > 0) {
            var color = Faded(plate.Underline, alpha);
            float height = Thickness(plate.UnderlineHeight, scale);
            // On a slanted plate the line is the plate's lowest part; on an upright one it lies below the plate.
            if (leanLeft == 0 && leanRight == 0) {
                brush.Box(left, bottom, right, bottom + height, color, color);
            } else {
                float share = height / (bottom - top);
                float lineLeft = left - leanLeft * (1 - share) / 2;
                float lineRight = right - leanRight * (1 - share) / 2;
                brush.Box(lineLeft, bottom - height, lineRight, bottom, color, color,
                    leanLeft * share, leanRight * share);
            }
        }
    }

    internal static (float Left, float Right) Leans(Plate plate, float height) {
        float lean = plate.IsSlanted ? height * Theme.Slant : 0;
        return (plate.Lean == Leaning.Right ? 0 : lean, plate.Lean == Leaning.Left ? 0 : lean);
    }

    /// <summary>
    /// How far the middle of a leaning side moves, in pixels, so that the side stays on its line when it gets longer.
    /// </summary>
    internal static float Shift((Vector2 From, Vector2 To) own, (Vector2 From, Vector2 To) drawn) =>
        (own.From.Y + own.To.Y - drawn.From.Y - drawn.To.Y) / 2 * Theme.Slant;

    void DrawRounded(Plate plate, Color fill, float left, float top, float right, float bottom, float scale,
        float alpha) {
        // A keyboard key has a darker lower edge.
        float edge = plate.UnderlineHeight > 0 ? Thickness(plate.UnderlineHeight, scale) : 0;
        if (edge > 0) Stamp(bottom, plate.Underline);
        Stamp(bottom - edge, fill);

        void Stamp(float until, Color color) {
            float radius = Math.Min(plate.Radius * scale, (until - top) / 2);
            var key = new ShapeKey(this, ' ', right - left, until - top, radius);
            if (!atlas.Has(key, out var spot))
                spot = atlas.Add(key, new Mask(RoundedOutline(key.Width, key.Height, key.Part), Matrix3x2.Identity));
            float x = left + spot.Left;
            float y = top + spot.Top;
            brush.Stamp(spot, new(x, y), new(x, y + spot.Height), new(x + spot.Width, y + spot.Height),
                new(x + spot.Width, y), Faded(color, alpha));
        }
    }

    static Outline RoundedOutline(float w, float h, float r) {
        // With the control points here, the curve is almost a quarter of a circle.
        float c = r * 0.4477f;
        float right = w - r;
        float below = h - r;
        float x = w - c;
        float y = h - c;
        return Outline.Parse(FormattableString.Invariant($"M {r} 0 H {right} C {x} 0 {w} {c} {w} {r} V {below} ")
            + FormattableString.Invariant($"C {w} {y} {x} {h} {right} {h} H {r} C {c} {h} 0 {y} 0 {below} ")
            + FormattableString.Invariant($"V {r} C 0 {c} {c} 0 {r} 0 Z"));
    }

    static float Thickness(float width, float scale) => Math.Max(1, MathF.Round(width * scale));
    static Color Faded(Color color, float alpha) => color.WithAlpha(color.A * alpha);
}
