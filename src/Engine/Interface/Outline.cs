using System.Globalization;
using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// The closed lines around a letter or a drawn shape, curves already broken into short lines. Y points down.
/// </summary>
public sealed class Outline {
    const int LinesPerCurve = 8;

    readonly List<Vector2[]> contours = [];
    readonly List<Vector2> openContour = [];

    public IReadOnlyList<Vector2[]> Contours => contours;

    internal void MoveTo(Vector2 point) {
        Close();
        openContour.Add(point);
    }

    internal void LineTo(Vector2 point) => openContour.Add(point);

    internal void CurveTo(Vector2 control, Vector2 end) {
        var from = openContour[^1];
        for (int i = 1; i <= LinesPerCurve; i++) {
            float t = i / (float)LinesPerCurve;
            openContour.Add(Vector2.Lerp(Vector2.Lerp(from, control, t), Vector2.Lerp(control, end, t), t));
        }
    }

    internal void CurveTo(Vector2 control1, Vector2 control2, Vector2 end) {
        var from = openContour[^1];
        for (int i = 1; i <= 2 * LinesPerCurve; i++) {
            float t = i / (2f * LinesPerCurve);
            float u = 1 - t;
            openContour.Add(u * u * u * from + 3 * u * u * t * control1 + 3 * u * t * t * control2 + t * t * t * end);
        }
    }

    internal void Close() {
        if (openContour.Count > 1) contours.Add([.. openContour]);
        openContour.Clear();
    }

    /// <summary>The shape that a pen of this width draws along the lines, with round corners.</summary>
    internal Outline Stroked(float width) {
        const int cornerSides = 16;
        var stroked = new Outline();
        float half = width / 2;
        foreach (var line in contours) {
            for (int i = 1; i < line.Length; i++) {
                Vector2 a = line[i - 1];
                Vector2 b = line[i];
                if (a == b) continue;
                var along = Vector2.Normalize(b - a) * half;
                var aside = new Vector2(-along.Y, along.X);
                stroked.contours.Add([a - aside, b - aside, b + aside, a + aside]);
                if (i + 1 == line.Length && line[0] != b) continue;
                var corner = new Vector2[cornerSides];
                for (int k = 0; k < cornerSides; k++) {
                    float angle = MathF.Tau * k / cornerSides;
                    corner[k] = b + half * new Vector2(MathF.Cos(angle), MathF.Sin(angle));
                }
                stroked.contours.Add(corner);
            }
        }
        return stroked;
    }

    void AddCircle(Vector2 middle, float radius) {
        // With control points at this distance, four curves look like a circle.
        float c = radius * 0.5523f;
        MoveTo(middle + new Vector2(radius, 0));
        CurveTo(middle + new Vector2(radius, c), middle + new Vector2(c, radius), middle + new Vector2(0, radius));
        CurveTo(middle + new Vector2(-c, radius), middle + new Vector2(-radius, c), middle + new Vector2(-radius, 0));
        CurveTo(middle + new Vector2(-radius, -c), middle + new Vector2(-c, -radius), middle + new Vector2(0, -radius));
        CurveTo(middle + new Vector2(c, -radius), middle + new Vector2(radius, -c), middle + new Vector2(radius, 0));
        Close();
    }

    internal void Add(Outline other, Matrix3x2 placed) {
        foreach (var contour in other.contours) contours.Add([.. contour.Select(p => Vector2.Transform(p, placed))]);
    }

    /// <summary>
    /// Reads a vector path: M, L, H, V, Q, C and Z with absolute coordinates, and O for a circle, with its middle and
    /// radius. An inner shape drawn in the opposite direction is a hole.
    /// </summary>
    public static Outline Parse(string path) {
        var outline = new Outline();
        var words = path.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries);
        int i = 0;
        char command = 'M';
        float Number() => float.Parse(words[i++], CultureInfo.InvariantCulture);
        Vector2 Point() => new(Number(), Number());
        var at = Vector2.Zero;
        while (i < words.Length) {
            if (char.IsLetter(words[i][0])) command = words[i++][0];
            switch (command) {
                case 'M':
                    at = Point();
                    outline.MoveTo(at);
                    command = 'L';
                    break;
                case 'L':
                    at = Point();
                    outline.LineTo(at);
                    break;
                case 'H':
                    at.X = Number();
                    outline.LineTo(at);
                    break;
                case 'V':
                    at.Y = Number();
                    outline.LineTo(at);
                    break;
                case 'Q':
                    var control = Point();
                    at = Point();
                    outline.CurveTo(control, at);
                    break;
                case 'C':
                    var control1 = Point();
                    var control2 = Point();
                    at = Point();
                    outline.CurveTo(control1, control2, at);
                    break;
                case 'O': outline.AddCircle(Point(), Number()); break;
                case 'Z':
                    outline.LineTo(outline.openContour[0]);
                    outline.Close();
                    break;
                default: throw new FormatException($"A drawing has the word '{command}'.");
            }
        }
        outline.Close();
        return outline;
    }
}
