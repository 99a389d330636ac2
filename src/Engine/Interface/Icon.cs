namespace OrvoFootball.Engine;

/// <summary>
/// A drawn shape, since the fonts have no arrows, balls or check marks. Its path is drawn on a square of 24 by 24,
/// unless <see cref="Side"/> differs.
/// </summary>
public sealed class Icon {
    public static readonly Icon Left = new("M 17 5 L 17 19 L 6 12 Z");
    public static readonly Icon Right = new("M 7 5 L 18 12 L 7 19 Z");
    public static readonly Icon Up = new("M 12 6 L 19 17 L 5 17 Z");
    public static readonly Icon Down = new("M 5 7 L 19 7 L 12 18 Z");
    public static readonly Icon Check = new("M 3 12 L 6 9 L 10 13 L 18 5 L 21 8 L 10 19 Z");
    public static readonly Icon Cross =
        new("M 5 8 L 8 5 L 12 9 L 16 5 L 19 8 L 15 12 L 19 16 L 16 19 L 12 15 L 8 19 L 5 16 L 9 12 Z");
    public static readonly Icon Ball = new("M 1.2 22.8 C 0 9.6 9.6 0 22.8 1.2 C 24 14.4 14.4 24 1.2 22.8 Z");

    readonly Lazy<Outline> outline;

    public Icon(string path, float side = 24) {
        outline = new(() => Outline.Parse(path));
        Side = side;
    }

    /// <summary>Draws the path with lines of that width, and does not fill it.</summary>
    public Icon(string path, float side, float lineWidth) {
        outline = new(() => Outline.Parse(path).Stroked(lineWidth));
        Side = side;
    }

    /// <summary>Side length of the square on which the path is drawn.</summary>
    public float Side { get; }

    public Outline Shape => outline.Value;
}
