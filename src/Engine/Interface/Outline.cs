using System.Globalization;
using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>The closed lines around a letter or a drawn shape, curves already broken into short lines. Y grows downwards.</summary>
public sealed class Outline {
    const int CurveSteps = 8;

    readonly List<Vector2[]> contours = [];
    readonly List<Vector2> pen = [];

    public IReadOnlyList<Vector2[]> Contours => contours;

    internal void MoveTo(Vector2 point) {
        Close();
        pen.Add(point);
    }

    internal void LineTo(Vector2 point) => pen.Add(point);

    internal void CurveTo(Vector2 control, Vector2 end) {
        var from = pen[^1];
        for (int i = 1; i <= CurveSteps; i++) {
            float t = i / (float)CurveSteps;
            pen.Add(Vector2.Lerp(Vector2.Lerp(from, control, t), Vector2.Lerp(control, end, t), t));
        }
    }

    internal void CurveTo(Vector2 control1, Vector2 control2, Vector2 end) {
        var from = pen[^1];
        for (int i = 1; i <= 2 * CurveSteps; i++) {
            float t = i / (2f * CurveSteps), u = 1 - t;
            pen.Add(u * u * u * from + 3 * u * u * t * control1 + 3 * u * t * t * control2 + t * t * t * end);
        }
    }

    internal void Close() {
        if (pen.Count > 2) contours.Add([.. pen]);
        pen.Clear();
    }

    internal void Add(Outline other, Matrix3x2 placed) {
        foreach (var contour in other.contours) contours.Add([.. contour.Select(p => Vector2.Transform(p, placed))]);
    }

    /// <summary>
    /// From the words of a vector drawing: M, L, H, V, Q, C and Z with absolute places. What goes around the other way is a hole.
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
                case 'M': outline.MoveTo(at = Point()); command = 'L'; break;
                case 'L': outline.LineTo(at = Point()); break;
                case 'H': outline.LineTo(at = at with { X = Number() }); break;
                case 'V': outline.LineTo(at = at with { Y = Number() }); break;
                case 'Q': outline.CurveTo(Point(), at = Point()); break;
                case 'C': outline.CurveTo(Point(), Point(), at = Point()); break;
                case 'Z': outline.Close(); break;
                default: throw new FormatException($"A drawing has the word '{command}'.");
            }
        }
        outline.Close();
        return outline;
    }
}
