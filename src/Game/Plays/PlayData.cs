using System.Collections.Immutable;

namespace OrvoFootball;

/// <summary>The kind of a play. The computer calls plays by it.</summary>
public enum PlayConcept {
    Inside_Run, Outside_Run, Reverse, Misdirection,
    Short_Pass, Mid_Pass, Deep_Pass, Hail_Mary, Screen_Pass, Play_Action,
    Man_Coverage, Man_Zone_Double, Cover_Two, Cover_Three, Cover_Four, Man_Blitz, Zone_Blitz,
    Kickoff, Kick_Return, Special_Teams,
    Inside_Run_With_Pulling_OL, Outside_Run_With_Pulling_OL, Misdirection_With_Pulling_OL,
    Clock_Control, QB_Run,
}

/// <summary>A play of either side: eleven assignments by line-up slot, and where the eleven line up.</summary>
public class PlayData(FormationPositions f, string playN, PlayConcept concept) {
    public ImmutableArray<RouteData> routes { get; protected init; } = [];
    public readonly string playName = playN;
    public readonly FormationPositions formation = f;
    public readonly PlayConcept playConcept = concept;

    public ImmutableArray<float> GetRoute(int i) => routes[i].route;
    public RouteData GetRouteData(int i) => routes[i];
    public RouteGraphicData GetRouteGraphicData(int i) => routes[i].routeGraphicData;
    /// <summary>
    /// The job of slot i: an <see cref="OffensiveAssignment"/> or a <see cref="DefensiveAssignment"/>, depending on the
    /// side of the play.
    /// </summary>
    public int GetAssignmentType(int i) => routes[i].GetAssignmentType();
    public FormationPositions GetFormation() => formation;
    public string GetPlayName() => playName;
    public PlayConcept GetPlayConcept() => playConcept;
    public string GetPlayConceptString() => Common.EnumToString(playConcept.ToString());

    /// <summary>Not for use: only offensive plays have a type, and their method hides this one.</summary>
    public PlayType GetPlayType() {
        World.Current.Log.Warning("Calling Play Type On PlayData Object. Find the call and typecast to PlayDataOff");
        return (PlayType)99;
    }
}

/// <summary>A defensive or return play.</summary>
public sealed class PlayDataDef : PlayData {
    public PlayDataDef(FormationPositionsDef f, string playN, PlayConcept concept,
        RouteData p1Route, RouteData p2Route, RouteData p3Route, RouteData p4Route, RouteData p5Route,
        RouteData p6Route, RouteData p7Route, RouteData p8Route, RouteData p9Route, RouteData p10Route,
        RouteData p11Route)
        : base(f, playN, concept) =>
        routes = [p1Route, p2Route, p3Route, p4Route, p5Route, p6Route, p7Route, p8Route, p9Route, p10Route, p11Route];

    public new FormationPositionsDef GetFormation() => (FormationPositionsDef)formation;
}
