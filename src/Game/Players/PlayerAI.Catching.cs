namespace OrvoFootball;

/// <summary>The way to a thrown ball: where he meets it, how high, and from which side.</summary>
public partial class PlayerAI {
    public bool isGoingForThrownBall;
    public CatchApproachType catchApproachType;
    public CatchHeightType catchHeightType;
    public CatchDepthType catchDepthType;
    /// <summary>The angle at which he sees the ball's way to where it comes down; in degrees, clockwise.</summary>
    public float ballApproachAngle;
    /// <summary>A steep ball is met on a shorter stretch.</summary>
    public float verticalPassAngleAdjust = 1;
    /// <summary>Where his hands will meet it.</summary>
    public Vector3 ballCatchPosition;

    static readonly float[] catchDepths = [lowCatchDepth, midCatchDepth, highCatchDepth, jumpCatchDepth],
        catchHeights = [lowCatchHeight, midCatchHeight, highCatchHeight, jumpCatchHeight];
    static readonly float[] catchPlacements = [insideCatchPosition, centerCatchPosition, outsideCatchPosition];

    bool IsReceivingKick => !onOffense && (Game.IsPunt || Game.IsKickoff);
    bool IsApproachDeep => catchApproachType is CatchApproachType.DeepBallLeft or CatchApproachType.DeepBallRight;

    /// <summary>A defender turns to the ball after his reaction time.</summary>
    public Routine NotifyDefenderOfThrownBall() {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            var receiver = PlayersManager.instance.intendedReceiver;
            bool covers = receiver is not null && coverageOn == receiver;
            float level = GetSlownessAgainstUser();
            // He sees the receiver look up, and has to look round himself.
            const float looksRound = 27;
            float quick = (looksRound + (100 - Alertness) * 0.25f) * level, delay = GetReactionToThrownBall(receiver) * (covers ? 0.6f : 1) * level;
            if (Game.IsPunt && !onOffense && defensiveAssignment != DefensiveAssignment.PuntKickReceive) delay = World.Current.Dice.Int(90, 116);
            for (; delay > 0; delay--) {
                // Whom he covers tells him where the ball goes.
                if (covers && receiver!.isGoingForThrownBall) delay = MathF.Min(delay, quick);
                yield return Wait.GameFrame;
            }
            GotoCatchPosition();
        }
    }

    /// <summary>
    /// Against a user's pass the computer's defenders need a quarter longer on the easiest level and a quarter less on the hardest. The second one
    /// is the measure. The score of a match moves the level between them.
    /// </summary>
    static float GetSlownessAgainstUser() {
        const float rookie = 10, pro = 7, legend = 1, quarter = 0.25f;
        if (!Sides.Offense.IsSteered || Game.Is2PMatch) return 1;
        float level = Math.Clamp(PersistentData.offDifficulty, legend, rookie) - pro;
        return 1 + quarter * level / (level > 0 ? rookie - pro : pro - legend);
    }

    /// <summary>How many frames he needs to react: whoever sees the ball or the receiver is quicker.</summary>
    float GetReactionToThrownBall(PlayerAI? receiver) {
        float Sees(Vector3 point) => Vector3.Dot(Unit(point - trans.Position), trans.Forward);
        return MathF.Max(Sees(ballManager.GetPosition()), receiver is null ? -1 : Sees(receiver.trans.Position)) switch {
            < -0.5f => 170 - Alertness,
            < 0 => 150 - Alertness,
            < 0.5f => 130 - Alertness,
            _ => (100 - Alertness) * 0.75f + 10,
        };
    }

    public Routine GotoCatchPosition() {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            yield return Wait.GameFrame;
            if (Game.IsPlayInactive) yield break;
            reachedGoal = false;
            isGoingForThrownBall = true;
            SetAllowPivot(false);
            if (MathF.Abs(anim.GetFloat(hash.angleFloat)) < 70 && !IsInPivot()) allowRotation = true;
            EnableMainCollider();
            ResetSpeedModifier();
            if (Game.IsPass || defensiveAssignment == DefensiveAssignment.PuntKickReceive && !onOffense) RunCatchApproachSequence();
            else if (Game.IsPunt || Game.IsKickoff) SetTarget((ballManager.passDestination + BallWay) with { Y = 0 });
        }
    }

    /// <summary>The ball's heading along its flight.</summary>
    static Vector3 BallWay => Unit(ballManager.GetVelocity());
    static Vector3 Destination => ballManager.passDestination with { Y = 0 };
    /// <summary>From the ball to where it comes down, over the ground.</summary>
    static Vector3 WayToDestination => Unit(Destination - ballManager.GetPosition() with { Y = 0 });

    public void RunCatchApproachSequence() {
        Vector3 place = trans.Position, ball = ballManager.GetPosition() - place, landing = Destination - place;
        SetBallApproachAngleAndCatchApproachType(
            MathF.IEEERemainder(float.RadiansToDegrees(MathF.Atan2(landing.X, landing.Z) - MathF.Atan2(ball.X, ball.Z)), 360));
        SetVerticalPassAngleAdjust();
        if (catchApproachType is CatchApproachType.BallOnLeft or CatchApproachType.BallOnRight) SetApproachPosition_BallLeftRight(Destination);
        else SetApproachPosition_BallFrontBack(Destination);
    }

    public void SetBallApproachAngleAndCatchApproachType(float approachAngle) {
        ballApproachAngle = approachAngle;
        bool isDeep = ballManager.passAngle >= VERTICAL_ANGLE_THRESHOLD_FOR_DEEP_BALL, isRight = approachAngle < 0;
        catchApproachType = approachAngle switch {
            >= -50 and < 50 => isRight ? CatchApproachType.TowardsBallRight : CatchApproachType.TowardsBallLeft,
            >= -135 and < -45 => CatchApproachType.BallOnRight,
            >= 45 and < 135 => CatchApproachType.BallOnLeft,
            _ when isDeep => isRight ? CatchApproachType.DeepBallRight : CatchApproachType.DeepBallLeft,
            _ => isRight ? CatchApproachType.AwayFromBallRight : CatchApproachType.AwayFromBallLeft,
        };
    }

    public void SetVerticalPassAngleAdjust() => verticalPassAngleAdjust = 1 + (ballManager.passAngle - 17) / -23 * 0.4f;

    /// <summary>Fixed steps that the ball still needs to the point where he meets it.</summary>
    float BallSteps {
        get {
            var ball = ballManager;
            return Vector3.Distance(ball.GetPosition(), ballCatchPosition)
                / (MathF.Max(ball.GetVelocity().Length(), BallManager.MIN_BALL_PASS_VELOCITY) * World.StepSeconds);
        }
    }

    /// <summary>Fixed steps that he needs to a point, and for the turn before he runs.</summary>
    float StepsTo(Vector3 point, float ballSteps) {
        float steps = Vector2.Distance(GetPosition_XZ(), new(point.X, point.Z)) / (MathF.Max(0.5f, GetPlayerMaxVelocity()) * World.StepSeconds);
        float turn = MathF.Abs(anim.GetFloat(hash.angleFloat));
        if (turn <= 70) return steps;
        return steps + (turn > 115 ? 2 : 1) * stepsToPerformPivot - MathF.Max(0, (ballSteps - 50) * 0.5f);
    }

    /// <summary>The ball crosses his way: he meets it where its height fits the crossing, or higher when it needs long.</summary>
    public void SetApproachPosition_BallLeftRight(Vector3 dest) {
        var way = BallWay;
        var crossing = ballManager.GetIntersectionPointWithPass(this);
        if (crossing.LengthSquared() < 1e-10f) crossing = new(dest.X, dest.Z);
        int band = 3;
        for (int i = 2; i >= 0; i--) if (Vector2.Distance(Band(i), crossing) < Vector2.Distance(Band(band), crossing)) band = i;
        float ballSteps, margin;
        for (float most = 70; ; most += 15, band++) {
            var spot = Band(band);
            catchHeightType = (CatchHeightType)(band + 1);
            ballCatchPosition = new(spot.X, catchHeights[band], spot.Y);
            SetTarget(spot);
            ballSteps = BallSteps;
            margin = MathF.Round(StepsTo(target, ballSteps) - ballSteps);
            if (band >= 2 || ballSteps < most) break;
        }
        int ahead = Round((1 - Math.Clamp((ballSteps - 50) * 0.008f, 0, 0.5f)) * margin);
        bool isNearLine = RunsToLine(dest), isClose = IsPlayerAlreadyCloseToPassDestination(new(dest.X, dest.Z), ballSteps);
        if (onOffense) {
            if (ahead <= -26 || isClose) ChangeCatchApproachTypeToWaitForBall();
            else SetIntendedCatchAnimation(ChooseSideCatch(ahead, isNearLine));
        } else ChooseSideCatchAsDefender(ahead, isClose);
        PlaceForCatch(ahead);

        Vector2 Band(int i) => new(dest.X + way.X * catchDepths[i] * verticalPassAngleAdjust, dest.Z + way.Z * catchDepths[i] * verticalPassAngleAdjust);
    }

    /// <summary>Whether the pass comes down near a line, and he runs towards that.</summary>
    bool RunsToLine(Vector3 dest) {
        var way = Unit(dest - trans.Position);
        return MathF.Abs(way.X) > 0.4f && (FieldManager.OUT_OF_BOUNDS - MathF.Abs(dest.X)) * FieldManager.ONE_UNIT_PER_YARD < 3
            || MathF.Abs(way.Z) > 0.4f && MathF.Abs(FieldManager.OFFENSIVE_BACK_OF_ENDZONE - dest.Z) * FieldManager.ONE_UNIT_PER_YARD < 4;
    }

    /// <summary>The ball comes at him or over him.</summary>
    public void SetApproachPosition_BallFrontBack(Vector3 dest) {
        bool isTowards = catchApproachType is CatchApproachType.TowardsBallLeft or CatchApproachType.TowardsBallRight;
        bool isTurned = catchApproachType is CatchApproachType.AwayFromBallLeft or CatchApproachType.DeepBallLeft or CatchApproachType.TowardsBallRight;
        float angle = isTurned ? -ballApproachAngle : ballApproachAngle;
        bool isShort = FieldManager.ConvertDistanceToYards(FieldManager.OUT_OF_BOUNDS - MathF.Abs(dest.X)) <= 20
            && FieldManager.IsBehindLineOfScrimmage(dest.Z - 7 * FieldManager.ONE_YARD_FORWARD);
        catchDepthType = isTowards
            ? angle < 15 ? CatchDepthType.Inside : angle < 30 ? CatchDepthType.Center : CatchDepthType.Outside
            : isShort || angle is >= -170 and < -155 ? CatchDepthType.Center : angle < -170 ? CatchDepthType.Outside : CatchDepthType.Inside;
        float aside = (isTurned ? -1 : 1) * catchPlacements[(int)catchDepthType] * Game.OffensiveFieldDirection,
            depth = midCatchDepth * verticalPassAngleAdjust;
        var way = BallWay;
        ballCatchPosition = new(dest.X + way.X * depth, midCatchHeight, dest.Z + way.Z * depth);
        SetTarget(dest with { X = dest.X + aside });
        float ballSteps = BallSteps, steps = StepsTo(target, ballSteps);
        if (ballSteps > 70 && isTowards) steps -= 0.66f * (ballSteps - 70);
        int margin = Round(steps - ballSteps);
        bool isNearLine = RunsToLine(dest), isClose = IsPlayerAlreadyCloseToPassDestination(new(dest.X, dest.Z), ballSteps);
        if (IsReceivingKick) ChangeCatchApproachTypeToWaitForBall();
        else if (isClose) {
            SetCatchHeightForPlayerAlreadyNearPass(ballSteps);
            ChangeCatchApproachTypeToWaitForBall();
        } else if (onOffense) ChooseCatch(margin, isNearLine, isTowards);
        else ChooseCatchAsDefender(margin, isTowards);
        PlaceForCatch(margin);
    }

    /// <summary>Leads him to the spot that the chosen catch was made for; without one he follows the receiver.</summary>
    void PlaceForCatch(int margin) {
        if (intendedCatchAnimation == CatchAnimation.None) {
            SetDefenderToPursueToIntendedReceiver(margin);
            return;
        }
        var hands = GetBallCatchPositionOverride(intendedCatchAnimation);
        Vector3 spot = GetCatchAnimationOffsetPosition(intendedCatchAnimation), way = WayToDestination, within = WithinLines(spot);
        // Beyond the lines he could not keep it: he takes it earlier.
        SetBallCatchPosition(Destination + way * (hands.X - Vector3.Dot(spot - within, way)) + new Vector3(0, hands.Y, 0));
        SetPlayerCatchPositionTarget(within);
    }

    /// <summary>The same place, or one where both feet are still in the field, for a ball that he can reach from there.</summary>
    static Vector3 WithinLines(Vector3 spot) {
        const float feet = 0.2f, side = FieldManager.OUT_OF_BOUNDS - feet, arms = 0.6f;
        if (MathF.Abs(Destination.X) > side + arms) return spot;
        float end = FieldManager.OFFENSIVE_BACK_OF_ENDZONE - feet * Game.OffensiveFieldDirection;
        return spot with { X = Math.Clamp(spot.X, -side, side), Z = FieldManager.FurtherDownfield(spot.Z, end) ? end : spot.Z };
    }

    public void SetBallCatchPosition(Vector3 pos) => ballCatchPosition = pos;

    public void SetPlayerCatchPositionTarget(Vector3 catchPosition) {
        // With a man on him he misjudges a deep ball a little.
        if (onOffense && IsApproachDeep && PlayersManager.GetNumberOfNearbyOpposingPlayers(this, 3 * FieldManager.ONE_YARD) > 0)
            catchPosition.X += (100 - Alertness) / 10f * FieldManager.ONE_FOOT * World.Current.Dice.Float(-1, 1);
        SetTarget(catchPosition);
    }

    public bool IsPlayerAlreadyCloseToPassDestination(Vector2 passDestination, float ballStepsToDestination) {
        float radius = 4 * FieldManager.ONE_YARD;
        if (!onOffense && coverageOn is null) radius += ballStepsToDestination / 60 * FieldManager.ONE_YARD;
        return Vector2.DistanceSquared(GetPosition_XZ(), passDestination) < radius * radius;
    }

    public void SetCatchHeightForPlayerAlreadyNearPass(float ballStepsToDestination) {
        ReadOnlySpan<CatchAnimation> catches = onOffense
            ? [CatchAnimation.StandingStill_Low_Center_RAC, CatchAnimation.StandingStill_Mid_Center_RAC, CatchAnimation.StandingStill_High_Center_RAC]
            : [CatchAnimation.StandingStill_Low_Center_INT, CatchAnimation.StandingStill_Mid_Center_INT, CatchAnimation.StandingStill_High_Center_INT,
            CatchAnimation.StandingStill_Jump_Center_INT];
        // Who came back for it goes to meet it, and does not stand there until a defender has it before him.
        const int spare = 8;
        if (onOffense && EndsWithTurnToPasser)
            for (int i = catches.Length - 1; i >= 0; i--)
                if (StepsTo(GetCatchAnimationOffsetPosition(catches[i]), ballStepsToDestination) + spare < ballStepsToDestination) {
                    catchHeightType = (CatchHeightType)(i + 1);
                    return;
                }
        float best = float.MaxValue;
        int height = 0;
        for (int i = 0; i < catches.Length; i++)
            if (Vector3.Distance(GetCatchAnimationOffsetPosition(catches[i]), trans.Position) is var distance && distance < best)
                (best, height) = (distance, i + 1);
        // What is still high up when he is there can be met higher.
        int more = (int)MathF.Floor((ballStepsToDestination - 30) / 40);
        catchHeightType = (CatchHeightType)Math.Min((int)CatchHeightType.Jump, height + Math.Max(0, more));
    }

    /// <summary>His hands go to where the ball will come past.</summary>
    void ReachForBall() {
        var (seconds, place) = ballManager.PassBy(ballCatchPosition);
        (anim.Comes, anim.Reach) = (seconds, place);
    }

    public void NudgeTowardsCatchPosition() {
        ReachForBall();
        ComeInTime(3);
    }

    /// <summary>He sees where the ball comes down, and hurries or holds back on his way there: in his last steps it would take more than legs can.</summary>
    void HurryToCatch() {
        // A defender reads it in the receiver's eyes.
        int early = onOffense ? 30 : 55;
        if (intendedCatchAnimation != CatchAnimation.None && currentCatchAnimation == CatchAnimation.None && IsInLocomotion()
            && catchApproachType != CatchApproachType.WaitForBall && BallSteps < catchAnimationLeadTime + early) ComeInTime(1.2f);
    }

    /// <summary>Adds what his own steps will not bring him until the ball is there, and no more than that, in units a second.</summary>
    void ComeInTime(float most) {
        most *= World.StepSeconds;
        var ball = ballManager;
        if (Vector3.Dot(ballCatchPosition - ball.GetPosition(), ball.GetVelocity()) < 0) return;
        // For some steps he gives more than he has, but nobody runs faster than men do.
        const float spurt = 1.2f, fastestMan = 6;
        var wanted = (target - trans.Position) / MathF.Max(1, ball.PassBy(ballCatchPosition).Seconds / World.StepSeconds);
        float fastest = MathF.Min(spurt * GetPlayerMaxVelocity(), fastestMan) * World.StepSeconds;
        if (wanted.Length() > fastest) wanted *= fastest / wanted.Length();
        var missing = (wanted - anim.Velocity * World.StepSeconds) with { Y = 0 };
        float length = missing.Length();
        SetPositionAdditive(length > most ? missing * (most / length) : missing);
    }

    public void GetIntoStandingStillCatchPosition() {
        TurnTowardsObject(Game.OffensiveQB.trans.Position, 10, useLocalAvoidance: false);
        var way = (target - trans.Position) with { Y = 0 };
        if (way.Length() > FieldManager.ONE_FOOT) SetPositionAdditive(Unit(way) * 1.5f * World.StepSeconds);
        else catchApproachType = CatchApproachType.StandingStill;
    }

    /// <summary>How much faster than now he must run to be there with the ball.</summary>
    public float GetRequiredSpeedToReachThrownBall() {
        float step = capCollider.Velocity.Length() * World.StepSeconds, distance = Vector2.Distance(GetPosition_XZ(), GetTarget_XZ());
        return step < 1e-4f ? 1 : distance / step / MathF.Max(1, BallSteps);
    }

    public CatchHeightType GetCatchHeightType() => catchHeightType;
    public void SetCatchApproachType(CatchApproachType type) => catchApproachType = type;
    public void SetCatchHeightType(CatchHeightType type) => catchHeightType = type;
    public void SetCatchDepthType(CatchDepthType type) => catchDepthType = type;
}
