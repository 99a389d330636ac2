namespace OrvoFootball;

public enum PlayType { Run = 1, Pass, FG, Punt, Kickoff }

public enum PlayTypeSpecific { NormalRun = 1, NormalPass, NormalKick, PlayAction, Draw, QB_Kneel, QB_Spike, QB_Run }

/// <summary>
/// How the quarterback gives the ball to a runner. The number is the kind (1 toss from under center, 2 full handoff, 3
/// toss from the shotgun, 4 one hand) and its sign the side: below 0 is left, except for shotgun tosses.
/// </summary>
public enum HandoffType {
    OneHandedLeftHand = -4, GunTossRight, FullHandoffLeft, UnderCenterTossLeft,
    None,
    UnderCenterTossRight, FullHandoffRight, GunTossLeft, OneHandedRightHand,
}

public enum DropbackType { None, ThreeStep, FiveStep, Shotgun, RolloutLeft, RolloutRight, Kneel, Spike }

/// <summary>An offensive or kicking play.</summary>
public sealed class PlayDataOff : PlayData {
    public readonly PlayType playType;
    public readonly PlayTypeSpecific playTypeSpecific;
    public readonly HandoffType handoffType;
    public readonly DropbackType dropbackType;
    /// <summary>The slot of a run's ball carrier or of a pass's primary receiver.</summary>
    public readonly int targetPlayerIndex;
    /// <summary>The lane that a run or screen aims at, counted from the ball; 0 if the play has none.</summary>
    public readonly int runnerHoleOffset;
    /// <summary>The slot that takes the faked handoff of a play-action pass, else 0.</summary>
    public readonly int playActionTargetIndex;

    /// <param name="rHoleOffsetOrPATarget">
    /// For a play-action pass the slot of the fake, for every other play the hole.
    /// </param>
    public PlayDataOff(FormationPositions f, PlayType pType, PlayTypeSpecific pTypeSpecific, DropbackType dType,
        HandoffType hType, int trgtPlayerIndex, string playN, PlayConcept concept, int rHoleOffsetOrPATarget,
        RouteData p1Route, RouteData p2Route, RouteData p3Route, RouteData p4Route, RouteData p5Route,
        RouteData p6Route, RouteData p7Route, RouteData p8Route, RouteData p9Route, RouteData p10Route,
        RouteData p11Route)
        : base(f, playN, concept) {
        playType = pType;
        playTypeSpecific = pTypeSpecific;
        dropbackType = dType;
        handoffType = hType;
        targetPlayerIndex = trgtPlayerIndex;
        if (pTypeSpecific == PlayTypeSpecific.PlayAction) playActionTargetIndex = rHoleOffsetOrPATarget;
        else runnerHoleOffset = rHoleOffsetOrPATarget;
        routes = [p1Route, p2Route, p3Route, p4Route, p5Route, p6Route, p7Route, p8Route, p9Route, p10Route, p11Route];
    }

    public new PlayType GetPlayType() => playType;
    public PlayTypeSpecific GetPlayTypeSpecific() => playTypeSpecific;
    public HandoffType GetHandoffType() => handoffType;
    public int GetRunnerHoleOffset() => runnerHoleOffset;
    public int GetPlayActionTargetIndex() => playActionTargetIndex;
    public int GetPlayTarget() => targetPlayerIndex;
    public int GetPrimaryReceiver() => targetPlayerIndex;
    public int GetHandoffTarget() =>
        playTypeSpecific == PlayTypeSpecific.PlayAction ? playActionTargetIndex : targetPlayerIndex;

    /// <summary>Whether this man blocks away from the run, so that the defense looks for it there.</summary>
    public bool IsDecoy(int slot) =>
        playConcept is PlayConcept.Misdirection or PlayConcept.Misdirection_With_Pulling_OL && IsSentAwayFromRun(slot);

    /// <summary>
    /// Whether a back beside or in front of the runner leads the run, although his assignment points to the other side.
    /// Some plays share their assignments with formations in which he stands elsewhere.
    /// </summary>
    public bool LeadsAgainstAssignment(int slot) =>
        playType == PlayType.Run
        && formation.positions[slot] is Position.RB or Position.FB
        && GetAssignmentType(slot) == (int)OffensiveAssignment.BlockNearBallHolder
        && formation.zLocations[slot] > formation.zLocations[targetPlayerIndex] - 1
        && IsSentAwayFromRun(slot)
        && !IsDecoy(slot);

    bool IsSentAwayFromRun(int slot) {
        float runnersWay = runnerHoleOffset == 0 ? WayAside(targetPlayerIndex) : runnerHoleOffset;
        return WayAside(slot) * runnersWay < 0;
    }

    /// <summary>Yards to the right at which this man's path ends, counted from his spot.</summary>
    float WayAside(int slot) {
        float towardBall = routes[slot].Points is [.., var end] ? end.xPos : 0;
        return formation.xLocations[slot] > 0 ? -towardBall : towardBall;
    }

    /// <summary>
    /// The drop for the current spot: backed up against his own goal line, a passer takes only three steps.
    /// </summary>
    public DropbackType GetDropbackType() {
        const int backedUpYardLine = 4;
        if (Game.IsPlayAction) return DropbackType.None;
        if (dropbackType is DropbackType.Kneel or DropbackType.Spike || FieldManager.IsBallInOpponentTerritory())
            return dropbackType;
        return FieldManager.GetYardlineFromZPos(MatchManager.instance.ballOn) <= backedUpYardLine
            ? DropbackType.ThreeStep
            : dropbackType;
    }
}
