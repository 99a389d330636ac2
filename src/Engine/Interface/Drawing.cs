using System.Numerics;

namespace OrvoFootball.Engine;

public enum DrawnKind { Line, Oval, Triangle }

/// <summary>
/// A part of a drawing. A line goes from A to B; an oval has its middle in A and half its width and height in B.
/// </summary>
public readonly record struct DrawnPart(DrawnKind Kind, Vector2 A, Vector2 B, Vector2 C, float Width, Color Color);

/// <summary>
/// Lines and shapes in the coordinates of the element that shows them. Unlike icons, drawings can change at any time.
/// </summary>
public sealed class Drawing {
    readonly List<DrawnPart> parts = [];

    public IReadOnlyList<DrawnPart> Parts => parts;

    public void Clear() => parts.Clear();
    public void Line(Vector2 from, Vector2 to, float width, Color color) =>
        parts.Add(new(DrawnKind.Line, from, to, default, width, color));
    public void Disc(Vector2 middle, float radius, Color color) => Oval(middle, new(radius), color);
    public void Oval(Vector2 middle, Vector2 radii, Color color) =>
        parts.Add(new(DrawnKind.Oval, middle, radii, default, 0, color));
    /// <summary>Only the outline of an oval. The line lies inside the radii.</summary>
    public void Ring(Vector2 middle, Vector2 radii, float width, Color color) =>
        parts.Add(new(DrawnKind.Oval, middle, radii, default, width, color));
    public void Triangle(Vector2 a, Vector2 b, Vector2 c, Color color) =>
        parts.Add(new(DrawnKind.Triangle, a, b, c, 0, color));
}
