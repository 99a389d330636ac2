using System.Collections.Immutable;
using System.Runtime.InteropServices;

namespace OrvoFootball;

/// <summary>The kind of an assignment on offense. It is stored as the first value of the route.</summary>
public enum OffensiveAssignment { PassRoute, BlockNearBallHolder, StandStill, PassBlock, QBHandoff, PassBlockIdle }

/// <summary>The kind of an assignment on defense. It is stored as the first value of the route.</summary>
public enum DefensiveAssignment {
    SpyCoverage, ManCoverage, ZoneCoverage, Blitz, PuntKickReceive, KickReturnBlocker, TackleBallCarrier
}

/// <summary>Which of several receivers in his zone a defender covers: the deepest, the shallowest, and so on.</summary>
public enum ZoneCoveragePrecedence { High, Low, Inside, Outside, Closest, None }

/// <summary>
/// A point of a route, in yards. x counts from the man's own spot toward the ball; on defense, from the ball to the
/// offense's right. z counts downfield from the line of scrimmage. The last value changes his speed on the way there,
/// in tenths.
/// </summary>
public readonly record struct RoutePoint(float xPos, float zPos, float routeSpeedModifier);

/// <summary>
/// One man's assignment. Many plays share it, so it never changes: for another path, copy the points.
/// </summary>
public sealed class RouteData(RouteGraphicData data, ImmutableArray<float> route, ZoneCoveragePrecedence primary,
    ZoneCoveragePrecedence secondary) {
    /// <summary>Indexes of a zone's home spot in its route, after the kind and the four corners.</summary>
    const int HomeXIndex = 9, HomeZIndex = 10;
    public const int ZoneValues = 11;

    /// <summary>
    /// The kind of the assignment, then its values: none for man coverage and the spy, four corners and a home spot for
    /// a zone, and points for everything else.
    /// </summary>
    public readonly ImmutableArray<float> route = route;
    public readonly RouteGraphicData routeGraphicData = data;
    public readonly ZoneCoveragePrecedence primaryZoneCoveragePrecedence = primary;
    public readonly ZoneCoveragePrecedence secondaryZoneCoveragePrecedence = secondary;

    /// <summary>The points of a route, block, rush or return.</summary>
    public ReadOnlySpan<RoutePoint> Points => MemoryMarshal.Cast<float, RoutePoint>(route.AsSpan()[1..]);

    public ImmutableArray<float> GetRoutePoints() => route;
    /// <summary>
    /// An <see cref="OffensiveAssignment"/> on offense, a <see cref="DefensiveAssignment"/> on defense.
    /// </summary>
    public int GetAssignmentType() => (int)route[0];
    public RouteGraphicData GetRouteGraphicData() => routeGraphicData;
    public ZoneCoveragePrecedence GetPrimaryZoneCoveragePrecedence() => primaryZoneCoveragePrecedence;
    public ZoneCoveragePrecedence GetSecondaryZoneCoveragePrecedence() => secondaryZoneCoveragePrecedence;
    public float GetHomePosition_X() => ZoneValue(HomeXIndex);
    public float GetHomePosition_Z() => ZoneValue(HomeZIndex);

    float ZoneValue(int value) {
        if (primaryZoneCoveragePrecedence != ZoneCoveragePrecedence.None) return route[value];
        World.Current.Log.Warning("Attempting to get home zone position of a non-zone route data object");
        return 0;
    }
}
