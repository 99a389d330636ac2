namespace OrvoFootball;

/// <summary>The offence without the ball: routes, kick coverage, the passer's drop and the faked hand-off.</summary>
public partial class PlayerAI {
    public OffensiveAssignment offensiveAssignment;
    public RouteData? playRouteData;
    /// <summary>The assignment's code, then x, z and a change of speed for each point of the field.</summary>
    public float[] path = [];
    /// <summary>Where the present point begins in <see cref="path"/>.</summary>
    public int pathIndex;
    public bool qbIsDroppingBack;

    public void SetToOffense() {
        onOffense = true;
        Set(hash.onOffenseBool, true);
    }

    /// <summary>Gives him his part in the called play.</summary>
    public void SetupOffPlay(RouteData routeData, int flip, Position formPosition) { }
    /// <summary>A hot route.</summary>
    public void SetPlayRouteData(RouteData routeData) { }
    public void SetPlayerRoutePath(float originX, bool forceFlipRoute) { }
    public void SetNextPointInPathAsTarget() { }
    public bool IsPullingLineman() => indexInFormation < 5 && path.Length > 4;
    public void SetTEPassBlock() { }
    public void SetTERunRoute() { }

    /// <summary>In each step of a play, for a man of the offence without the ball.</summary>
    public void RunOffense() { }
    public bool ShouldKickCoverageStayInLane(Vector3 pursuitPoint) => false;
    public void SetKickCoverageLaneTarget(Vector3 pursuitPoint) { }
    /// <summary>Units a second.</summary>
    public float GetPlayerMaxVelocity() => speedAttribute / 99 * 6.08f;
    /// <summary>Where to meet a man who runs on.</summary>
    public Vector3 GetPlayerPursuitAngle(PlayerAI target) =>
        target.trans.Position + target.trans.Forward * (0.4f * Vector3.Distance(trans.Position, target.trans.Position));
    public void FindNewTargetForOOBReceiver() { }
    public bool IsRB() => playerPosition == Position.RB;
    public bool IsFB() => playerPosition == Position.FB;

    public Routine BeginDropback() => StartRoutine(Nothing());
    public void BeginPlayActionSequence() { }
    public Routine OneHandedPlayActionSequence() => StartRoutine(Nothing());
    public Routine TwoHandedPlayActionSequence() => StartRoutine(Nothing());
    public Routine FinishPlayActionSequence() => StartRoutine(Nothing());
}
