namespace OrvoFootball;

/// <summary>The symbol at the end of a diagram's last segment.</summary>
public enum LineEndType { Blank, Arrow, Block }

public enum ZoneType {
    Deep1of2, Deep2of2, Deep1of3, Deep2of3, Deep3of3, Deep1of4, Deep2of4, Deep3of4, Deep4of4,
    Mid1of2, Mid2of2, Mid1of3, Mid2of3, Mid3of3, Mid1of4, Mid2of4, Mid3of4, Mid4of4,
    FlatLeft, FlatRight, None,
}

/// <summary>
/// The gap that a blitz aims at, by its place on the diagram: odd holes left of the ball, even ones right of it.
/// </summary>
public enum BlitzType {
    Hole9 = -5, Hole7, Hole5, Hole3, Hole1, Hole0, Hole2, Hole4, Hole6, Hole8, Hole10,
    None, Lineman,
}

/// <summary>
/// How an assignment is drawn: up to three segments in a row, a zone, or a blitz. Lengths are in units of the diagram.
/// The first angle counts from straight upfield, each later one from the segment before it; positive turns left.
/// Segments are meant for a man left of the ball, and mirrored for one right of it.
/// </summary>
public sealed class RouteGraphicData {
    public readonly int lineLength_1, lineLength_2, lineLength_3;
    public readonly int lineAngle_1, lineAngle_2, lineAngle_3;
    public readonly LineEndType lineEndType;
    public readonly ZoneType zoneType = ZoneType.None;
    public BlitzType blitzType { get; init; } = BlitzType.None;

    public RouteGraphicData() { }
    public RouteGraphicData(BlitzType blitz) => blitzType = blitz;
    public RouteGraphicData(ZoneType zone) => zoneType = zone;
    public RouteGraphicData(int length1, int angle1, LineEndType end) : this(length1, angle1, 0, 0, end) { }
    public RouteGraphicData(int length1, int angle1, int length2, int angle2, LineEndType end)
        : this(length1, angle1, length2, angle2, 0, 0, end) { }

    public RouteGraphicData(int length1, int angle1, int length2, int angle2, int length3, int angle3,
        LineEndType end) {
        lineLength_1 = length1;
        lineLength_2 = length2;
        lineLength_3 = length3;
        lineAngle_1 = angle1;
        lineAngle_2 = angle2;
        lineAngle_3 = angle3;
        lineEndType = end;
    }
}
