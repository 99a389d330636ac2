namespace OrvoFootball;

// The ball's path in each step: in the air, over the grass, and to the man who waits for a snap or a pitch.
public partial class BallManager {
    /// <summary>The share of its speed that the ball keeps at a bounce: upward, and along the grass.</summary>
    const float BounceSpeedKeptUp = 0.45f, BounceSpeedKeptAlong = 0.6f;
    /// <summary>The share of its speed that the ball keeps after a second of rolling.</summary>
    const float RollSpeedKeptPerSecond = 0.3f;
    /// <summary>A ball that falls slower than this, in units a second, does not bounce.</summary>
    const float LeastBounceSpeed = 0.6f;
    const float MostDeflectedSpeed = 3, MostLooseSpeed = 7, DeflectedFallPerStep = 0.1f;

    /// <summary>
    /// Distance that the ball has to cover before men can touch it, in units, and the point from which it is measured.
    /// </summary>
    float untouchableDistance;
    Vector3 untouchableOrigin;

    /// <summary>Units between a snap or a pitch and the man who waits for it, in the last step.</summary>
    float lastDistanceToWaitingMan;

    bool IsFree =>
        Node.Parent is null
        && ballState is not (BallState.InAirSnap
            or BallState.OnTee
            or BallState.InCentersHandsBeforeSnap
            or BallState.PlayersHands);

    protected override void FixedStep() {
        placeOnHand = null;
        Node.BeginStep(World.Current.Clock.Steps);
        if (isJustReleased) LeaveHand();
        ActByState();
        var from = Node.Parent is null ? Node.Position : default;
        if (IsFree) MoveFreeBall();
        if (ballState is BallState.InAirSnap or BallState.InAirToss) BringToWaitingMan();
        if (untouchableDistance > 0) AllowTouchWhenClear();
        if (isTouchable && Node.Parent is null) MeetMen(from);
    }

    void ActByState() {
        switch (ballState) {
            case BallState.InAirPass:
                framesBallHasBeenInAir++;
                // The nose comes down with the ball.
                float dip = framesToGetBallToDestination == 0
                    ? 0
                    : 2 * (passAngle / framesToGetBallToDestination) * framesBallHasBeenInAir - passAngle;
                SetRotation_X(dip);
                break;
            case BallState.Kick:
                if (Game.IsKickoff && velocity.Y < 0 && Node.Position.Y < 5 && !Men.hasNotifiedBlockersToTurn)
                    TurnBlockers();
                break;
            case BallState.InAirDeflected:
                ClampVelocity(MostDeflectedSpeed);
                Node.Position -= new Vector3(0, DeflectedFallPerStep, 0);
                break;
            case BallState.OnGround:
                ClampVelocity(MostLooseSpeed);
                break;
            case BallState.InCentersHandsBeforeSnap:
                velocity = spin = default;
                if (Node.Parent is not null) SetGrip(PlayersManager.snapPosition, PlayersManager.snapRotation);
                break;
            default:
                if (Game.IsPlayCleanedUp) FreezeAfterPlay();
                break;
        }
    }

    void TurnBlockers() {
        Men.hasNotifiedBlockersToTurn = true;
        foreach (var man in Game.DefensivePlayers) man.anim.SetInteger(PlayerAI.hash.kickReturnTurnToBlockTrigger, 1);
    }

    /// <summary>Limits the ball's speed along each axis, without changing its direction.</summary>
    void ClampVelocity(float mostSpeed) {
        float greatest = MathF.Max(MathF.Abs(velocity.X), MathF.Max(MathF.Abs(velocity.Y), MathF.Abs(velocity.Z)));
        if (greatest > mostSpeed) velocity *= mostSpeed / greatest;
    }

    void MoveFreeBall() {
        const float step = World.StepSeconds;
        if (FieldManager.instance.areFieldGoalCollidersOn) MeetNet(Node.Position + velocity * step);
        var place = Node.Position + velocity * step;
        if (place.Y > BALL_ON_GROUND_HEIGHT || velocity.Y > 0) {
            place.Y -= gravity * step * step / 2;
            velocity.Y -= gravity * step;
        }
        if (place.Y <= BALL_ON_GROUND_HEIGHT) {
            place.Y = BALL_ON_GROUND_HEIGHT;
            gravity = PassGravity;
            if (velocity.Y < -LeastBounceSpeed) {
                velocity *= new Vector3(BounceSpeedKeptAlong, -BounceSpeedKeptUp, BounceSpeedKeptAlong);
            } else {
                velocity = velocity with { Y = 0 } * MathF.Pow(RollSpeedKeptPerSecond, step);
                spin = default;
            }
        }
        Node.Position = place;
        if (spin != default) SetAngles(angles + spin * step);
    }

    /// <summary>
    /// Lets nobody touch the ball until it is this far away, or near the man who waits for it. Otherwise the man who
    /// let go would touch it.
    /// </summary>
    void AvoidCollisions(float distance) {
        isTouchable = false;
        untouchableDistance = distance;
        untouchableOrigin = Node.Position;
    }

    void AllowTouchWhenClear() {
        var place = Node.Position;
        bool isClear = Vector3.DistanceSquared(place, untouchableOrigin) >= untouchableDistance * untouchableDistance;
        if (isClear || tossTarget is { } waiting && IsAtChestOf(waiting)) EnableCollider();

        bool IsAtChestOf(PlayerAI man) {
            const float chestHeight = 0.7f, chestRadius = 0.15f;
            var chest = man.trans.Position + new Vector3(0, chestHeight, 0);
            return Vector3.DistanceSquared(place, chest) < chestRadius * chestRadius;
        }
    }

    void PrepareWaitingMan() {
        lastDistanceToWaitingMan = 100;
        if (tossTarget is not { } waiting) return;
        waiting.ActivateCatchColliders();
        if (ballState == BallState.InAirSnap) SetRotation_Y(0);
    }

    /// <summary>
    /// Brings a snap or a pitch to the man who waits for it, and gives him the ball once it has reached or passed him.
    /// </summary>
    void BringToWaitingMan() {
        if (tossTarget is not { } waiting || !Game.IsPlayActive) {
            // With nobody to catch it, or after the end of the play, the ball falls.
            gravity = PassGravity;
            return;
        }

        const float snapSpeed = 12, puntSnapSpeed = 15;
        bool isSnap = ballState == BallState.InAirSnap;
        var hands = (waiting.rightHandFinger.Position + waiting.leftHandFinger.Position) / 2;
        var way = hands - Node.Position;
        float length = way.Length();
        float speed = velocity.Length();
        if (isSnap) speed = Game.IsPunt ? puntSnapSpeed : snapSpeed;
        float step = speed * World.StepSeconds;
        bool hasPassed = length > lastDistanceToWaitingMan
            && Vector3.Distance(Node.Position, Game.OffensiveQB.trans.Position) > 3 * FieldManager.ONE_YARD;
        lastDistanceToWaitingMan = length;
        if (length > step && !hasPassed) {
            if (isSnap) Node.Position += way * (step / length);
            else velocity = PitchVelocity(waiting, way);
            return;
        }

        if (isSnap) Men.SetBallHolder(Game.IsPunt ? Game.Punter : Game.OffensiveQB);
        else Men.SetBallHolder(Play.handOffTargetIndex, Sides.Offense.IsUser);
    }
}
