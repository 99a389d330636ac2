using System.Collections.Immutable;
using System.Runtime.InteropServices;

namespace OrvoFootball;

/// <summary>What an offensive player's assignment is about; the first value of its route.</summary>
public enum OffensiveAssignment { PassRoute, BlockNearBallHolder, StandStill, PassBlock, QBHandoff, PassBlockIdle }

/// <summary>What a defender's assignment is about; the first value of its route.</summary>
public enum DefensiveAssignment { SpyCoverage, ManCoverage, ZoneCoverage, Blitz, PuntKickReceive, KickReturnBlocker, TackleBallCarrier }

/// <summary>By what a defender chooses among several receivers in his zone: the deepest, the shallowest, and so on.</summary>
public enum ZoneCoveragePrecedence { High, Low, Inside, Outside, Closest, None }

/// <summary>
/// A point of a route in yards: toward the ball from the player's own spot, downfield from the line of scrimmage, and the
/// change of speed on the way to it in tenths.
/// </summary>
public readonly record struct RoutePoint(float xPos, float zPos, float routeSpeedModifier);

/// <summary>
/// One player's assignment. Many plays share one object, so nobody ever changes it: who needs another path copies the points.
/// </summary>
public sealed class RouteData(RouteGraphicData data, ImmutableArray<float> route, ZoneCoveragePrecedence primary, ZoneCoveragePrecedence secondary) {
    /// <summary>Where a zone's home spot stands among its values: after the code and four corners.</summary>
    const int HomeX = 9, HomeZ = 10;
    public const int ZoneValues = 11;

    /// <summary>
    /// The assignment's code, then the values of its kind: nothing for man coverage and the spy, four corners and a home spot for a
    /// zone, and points for everything else.
    /// </summary>
    public readonly ImmutableArray<float> route = route;
    public readonly RouteGraphicData routeGraphicData = data;
    public readonly ZoneCoveragePrecedence primaryZoneCoveragePrecedence = primary;
    public readonly ZoneCoveragePrecedence secondaryZoneCoveragePrecedence = secondary;

    /// <summary>The points of a route, block, rush or return.</summary>
    public ReadOnlySpan<RoutePoint> Points => MemoryMarshal.Cast<float, RoutePoint>(route.AsSpan()[1..]);

    public ImmutableArray<float> GetRoutePoints() => route;
    /// <summary>An <see cref="OffensiveAssignment"/> of an offensive player, a <see cref="DefensiveAssignment"/> of a defender.</summary>
    public int GetAssignmentType() => (int)route[0];
    public RouteGraphicData GetRouteGraphicData() => routeGraphicData;
    public ZoneCoveragePrecedence GetPrimaryZoneCoveragePrecedence() => primaryZoneCoveragePrecedence;
    public ZoneCoveragePrecedence GetSecondaryZoneCoveragePrecedence() => secondaryZoneCoveragePrecedence;
    public float GetHomePosition_X() => OfZone(HomeX);
    public float GetHomePosition_Z() => OfZone(HomeZ);

    float OfZone(int value) {
        if (primaryZoneCoveragePrecedence != ZoneCoveragePrecedence.None) return route[value];
        World.Current.Log.Warning("Attempting to get home zone position of a non-zone route data object");
        return 0;
    }
}
