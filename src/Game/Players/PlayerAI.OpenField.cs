namespace OrvoFootball;

// Blocks beyond the line: whom a free blocker takes, and where he runs beside the carrier if there is nobody to block.
public partial class PlayerAI {
    /// <summary>Number of his spot beside the carrier in the open field; -1 if he has none.</summary>
    public int posInBlockForm = -1;
    /// <summary>The last blocker who set out to block this man.</summary>
    PlayerAI? comingBlocker;
    /// <summary>Whether he is near the carrier, and not in a block.</summary>
    public bool inBlockZone = true;

    public void CheckBlockZone(Vector3 ballHolderPosition) {
        const float unitsAheadOfCarrier = 2, zoneRadius = 15;
        var center = ballHolderPosition + new Vector3(0, 0, unitsAheadOfCarrier * Game.OffensiveFieldDirection);
        inBlockZone = !isEngagedInBlock
            && Vector3.DistanceSquared(trans.Position, center) < zoneRadius * zoneRadius;
    }

    /// <summary>
    /// Whether he counts as a pass rusher, whatever his assignment, because a user has him near or past the line.
    /// Blockers pick their men at the snap, so he counts even before his user sends him.
    /// </summary>
    bool IsSentAtPasser {
        get {
            const float mostYardsPastLine = 3;
            return Game.IsPass
                && Game.BallIsNotThrownOrKicked
                && Side.IsSteered
                && Side.SteeredMan == this
                && !FieldManager.FurtherDownfield(trans.Position.Z,
                    MatchManager.instance.ballOn + mostYardsPastLine * FieldManager.ONE_YARD_FORWARD);
        }
    }

    /// <summary>Picks the man he should block, and returns where to meet him; zero if there is nobody.</summary>
    public Vector3 FindBlockTarget() {
        bool isTurnover = Game.IsTurnover;
        bool takesAnybody = Game.IsRun || PlayersManager.instance.convergeOnBall;
        float best = Game.IsKickoff ? 12 : 100;
        bool protects = PasserMayThrow;
        var place = trans.Position;
        blockTarget = null;

        foreach (var man in isTurnover ? Game.OffensivePlayers : Game.DefensivePlayers) {
            if (!man.inBlockZone && !isTurnover) continue;
            if (man.isEngagedInBlock || man.isTackling || man == inBlockWith) continue;
            bool isSent = !takesAnybody && man.IsSentAtPasser;
            if (!takesAnybody && !isSent && !man.IsRushing) continue;
            float distance = Vector3.Distance(place, man.trans.Position);
            if (distance >= best || !man.IsInLocomotion() && !man.IsInDefenderStrafe()) continue;
            if (isTurnover) {
                if (!CanStopPursuer(man, distance)) continue;
            } else if (!isSent) {
                bool isLeftToOther = protects ? IsTaken(man, distance) : distance >= man.distanceToBlocker;
                if (isLeftToOther) continue;
            }
            best = distance;
            blockTarget = man;
        }

        if (blockTarget is not { } found) return default;
        found.distanceToBlocker = best;
        found.comingBlocker = this;
        bool stands = !found.IsInLocomotion()
            && found.anim.GetFloat(hash.rightMovementFloat) <= 0.1f
            && found.anim.GetFloat(hash.forwardMovementFloat) <= 0.1f;
        float leadShare = stands ? 0 : 0.8f;
        if (isTurnover) leadShare = 0.5f;
        else if (protects) leadShare = 0.6f;
        return found.trans.Position + found.trans.Forward * (best * leadShare);
    }

    /// <summary>
    /// Whether he can block this pursuer: not from behind, not a man the carrier has left behind, and not another
    /// blocker's man.
    /// </summary>
    bool CanStopPursuer(PlayerAI man, float distance) {
        const float mostYardsBehind = 3;
        if (Vector3.Dot(man.trans.Position - trans.Position, man.trans.Forward) > 0) return false;
        if (PlayersManager.instance.ballHolderScript is { } carrier
            && FieldManager.FurtherDownfield(carrier.trans.Position.Z,
                man.trans.Position.Z + mostYardsBehind * FieldManager.ONE_YARD_FORWARD)) {
            return false;
        }
        return !IsTaken(man, distance);
    }

    /// <summary>Whether another blocker is on his way to that man, and nearer.</summary>
    bool IsTaken(PlayerAI man, float distance) =>
        man.comingBlocker is { isEngagedInBlock: false } other && other != this && other.blockTarget == man
        && Vector3.DistanceSquared(other.trans.Position, man.trans.Position) < distance * distance;

    /// <summary>
    /// Whether he rushes the passer. Once through the line a blitzer gets another assignment, but still counts.
    /// </summary>
    bool IsRushing => defensiveAssignment == DefensiveAssignment.Blitz
        || defensiveAssignment == DefensiveAssignment.TackleBallCarrier
            && Game.IsPass
            && FieldManager.IsBehindLineOfScrimmage(trans.Position.Z);

    public void RunOpenFieldBlockingLogic() {
        var men = PlayersManager.instance;
        if (men.ballHolderScript is not { } carrier) {
            reachedGoal = false;
            SetTarget(ballManager.GetPosition() with { Y = 0 });
            return;
        }
        if (posInBlockForm < 0) {
            reachedGoal = false;
            SetTarget(carrier.trans.Position + new Vector3(0, 0, 5 * FieldManager.ONE_YARD_FORWARD));
            posInBlockForm = men.blockScript.FindBlockPosition(trans.Position);
            return;
        }

        var spot = men.blockScript.blockPos[posInBlockForm];
        var place = spot.Position;
        var ahead = spot.Forward;
        float x = Math.Clamp(place.X, -FieldManager.OUT_OF_BOUNDS, FieldManager.OUT_OF_BOUNDS);
        SetTarget(new Vector3(x + 2 * ahead.X, 0, place.Z + 2 * ahead.Z));
        // A blocker in front of a returner keeps ahead of him, does not run back into him, and stops at the end line.
        if (Game.IsTurnover && (trans.Position.Z - target.Z) * CarrierDirection > 0) {
            float back = FieldManager.DEFENSIVE_BACK_OF_ENDZONE;
            float further = trans.Position.Z + CarrierDirection;
            SetTarget(target with { Z = (further - back) * CarrierDirection > 0 ? back : further });
        }

        float distanceSquared = Vector3.DistanceSquared(target, trans.Position);
        if (distanceSquared < radiusOfSatisfaction * radiusOfSatisfaction && !reachedGoal) {
            Stand();
            ResetSpeedFloat();
            anim.SetFloat(hash.angleFloat, 0);
            SetRotation(Game.IsTurnover
                ? FieldManager.DEFENSE_TOWARDS_LOS_QUATERNION
                : FieldManager.OFFENSE_TOWARDS_LOS_QUATERNION);
        } else if (distanceSquared > 1) reachedGoal = false;
    }

    void LeaveBlockSpot() {
        if (posInBlockForm >= 0) PlayersManager.instance.blockScript.blockPosFilled[posInBlockForm] = false;
        posInBlockForm = -1;
    }
}
