using static OrvoFootball.CatchAnimation;

namespace OrvoFootball;

// How a man chooses his catch from CatchTable.
public partial class PlayerAI {
    int HeightIndex => Math.Clamp((int)catchHeightType - 1, 0, 3);
    int DepthIndex => (int)catchDepthType;
    bool IsFromRight =>
        catchApproachType is CatchApproachType.BallOnRight or CatchApproachType.AwayFromBallRight
            or CatchApproachType.DeepBallRight or CatchApproachType.TowardsBallRight;

    /// <param name="right">
    /// The family for a ball from the right. In the enum, the one for a ball from the left follows it.
    /// </param>
    CatchFamily FamilyForBallSide(CatchFamily right) => IsFromRight ? right : right + 1;

    /// <summary>
    /// Column in <see cref="CatchTable"/> for a ball from the side: 0 if it comes behind him, 1 if level with him, 2 if
    /// ahead of him.
    /// </summary>
    static int Column(int ahead, int center) {
        if (ahead < -15) return 0;
        return ahead < center ? 1 : 2;
    }

    /// <param name="ahead">Steps by which the ball arrives before him; negative if he is earlier.</param>
    CatchAnimation ChooseSideCatch(int ahead, bool isNearBoundary) {
        ReadOnlySpan<int> centers = [-2, 2, 6, 2];
        int height = HeightIndex;
        int column = Column(ahead, centers[height]);
        int stepsTooFar = height == 3 && !IsFromRight ? 16 : 18;
        if (ahead >= stepsTooFar) return height switch {
            0 => IsFromRight ? BallRight_Low_TooFarForward : BallLeft_Low_TooFarForward,
            3 => IsFromRight ? BallRight_High_TooFarForward : BallLeft_High_TooFarForward,
            _ => IsFromRight ? BallRight_Mid_TooFarForward : BallLeft_Mid_TooFarForward,
        };
        var kind = isNearBoundary && column > 0 ? CatchKind.Sideline : CatchKind.Catch;
        return CatchTable.Find(FamilyForBallSide(CatchFamily.Right), kind, height, column);
    }

    void ChooseSideCatchAsDefender(int ahead, bool isClose) {
        if (IsReceivingKick) {
            ChangeCatchApproachTypeToWaitForBall();
            return;
        }
        SetIntendedCatchAnimation(None);
        if (!isClose && !ShouldDefenderMakeAPlayOnTheBall()) return;
        if (ahead <= -26 || isClose) {
            if (catchHeightType == CatchHeightType.Jump) catchHeightType = CatchHeightType.High;
            ChangeCatchApproachTypeToWaitForBall();
            return;
        }
        ReadOnlySpan<int> centers = [-4, 0, 4, 0];
        int height = HeightIndex;
        int column = Column(ahead, centers[height]);
        int stepsTooFar = height == 3 ? 11 : 13;
        if (IsFromRight) stepsTooFar = 14;
        if (ahead > stepsTooFar) return;
        // For a ball ahead of him, or behind him from the left, a leaping defender makes a receiver's catch.
        bool isLikeReceiver = height == 3 && (column == 2 || column == 0 && !IsFromRight);
        var kind = isLikeReceiver ? CatchKind.Catch : CatchKind.Intercept;
        if (ShouldDefenderSwatBall()) kind = CatchKind.Swat;
        SetIntendedCatchAnimation(CatchTable.Find(FamilyForBallSide(CatchFamily.Right), kind, height, column));
    }

    void ChooseCatch(int margin, bool isNearBoundary, bool runsToBall) {
        if (runsToBall) {
            (catchHeightType, bool waits) = margin switch {
                < -40 => (CatchHeightType.High, true),
                < -35 => (CatchHeightType.Mid, true),
                < -30 => (CatchHeightType.Low, true),
                < -15 => (CatchHeightType.High, false),
                < 0 => (CatchHeightType.Mid, false),
                _ => (CatchHeightType.Low, false),
            };
            if (waits) {
                ChangeCatchApproachTypeToWaitForBall();
                return;
            }
            var fromFront = FamilyForBallSide(CatchFamily.FrontRight);
            SetIntendedCatchAnimation(CatchTable.Find(fromFront, CatchKind.Catch, HeightIndex, DepthIndex));
            return;
        }

        // If he is half a second early he waits, too, so as not to run past the ball.
        if (margin < -25) {
            catchHeightType = CatchHeightType.High;
            ChangeCatchApproachTypeToWaitForBall();
            return;
        }

        bool isDeep = IsApproachDeep;
        if (margin < -15) catchHeightType = CatchHeightType.Low;
        else catchHeightType = margin < (isDeep ? -3 : -6) ? CatchHeightType.Mid : CatchHeightType.High;
        int mostMargin = isDeep && !(IsFromRight && catchDepthType == CatchDepthType.Inside) ? 31 : 27;
        if (margin > mostMargin) {
            SetIntendedCatchAnimation(IsFromRight ? DeepBallRight_TooHigh : DeepBallLeft_TooHigh);
            return;
        }
        var family = FamilyForBallSide(isDeep ? CatchFamily.DeepRight : CatchFamily.BehindRight);
        var kind = isNearBoundary ? CatchKind.Sideline : CatchKind.Catch;
        SetIntendedCatchAnimation(CatchTable.Find(family, kind, HeightIndex, DepthIndex));
    }

    void ChooseCatchAsDefender(int margin, bool runsToBall) {
        SetIntendedCatchAnimation(None);
        if (runsToBall) ChooseFrontCatchAsDefender(margin);
        else ChooseBackCatchAsDefender(margin);
    }

    void ChooseBackCatchAsDefender(int margin) {
        if (margin >= 28) return;
        var receiversHeight = PlayersManager.instance.intendedReceiver?.catchHeightType ?? CatchHeightType.High;
        bool isReceiverHigh = receiversHeight is not (CatchHeightType.Low or CatchHeightType.Mid);
        catchHeightType = margin switch {
            < -35 => CatchHeightType.Jump,
            < -30 => CatchHeightType.High,
            < -15 when !isReceiverHigh => CatchHeightType.Low,
            < -6 when !isReceiverHigh => CatchHeightType.Mid,
            _ => CatchHeightType.High,
        };
        if (!ShouldDefenderMakeAPlayOnTheBall()) return;
        if (margin < -30) {
            ChangeCatchApproachTypeToWaitForBall();
            return;
        }
        var family = CatchFamily.BehindRight;
        var kind = CatchKind.Intercept;
        if (ShouldDefenderSwatBall()) kind = CatchKind.Swat;
        else if (IsApproachDeep) {
            family = CatchFamily.DeepRight;
            kind = CatchKind.Catch;
        }
        SetIntendedCatchAnimation(CatchTable.Find(FamilyForBallSide(family), kind, HeightIndex, DepthIndex));
    }

    void ChooseFrontCatchAsDefender(int margin) {
        if (margin > 14) return;
        bool isCenter = catchDepthType == CatchDepthType.Center;
        bool leaps = isCenter && IsFromRight && margin is >= -40 and < -32;
        bool stretches = isCenter && margin < -23;
        int waitsBelow = isCenter && IsFromRight ? -40 : -30;
        catchHeightType = margin switch {
            < -40 => CatchHeightType.High,
            _ when leaps => CatchHeightType.Jump,
            < -35 when waitsBelow > -40 => CatchHeightType.Mid,
            < -30 when waitsBelow > -40 => CatchHeightType.Low,
            < -15 => CatchHeightType.High,
            < 0 => CatchHeightType.Mid,
            _ => CatchHeightType.Low,
        };
        if (!ShouldDefenderMakeAPlayOnTheBall()) return;
        if (margin < waitsBelow) {
            ChangeCatchApproachTypeToWaitForBall();
            return;
        }
        var family = FamilyForBallSide(CatchFamily.FrontRight);
        SetIntendedCatchAnimation(stretches && !leaps
            ? CatchTable.FindStretched(family)
            : CatchTable.Find(family, CatchKind.Intercept, HeightIndex, DepthIndex));
    }

    /// <summary>Makes a man who gets there before the ball stand and wait for it.</summary>
    public void ChangeCatchApproachTypeToWaitForBall() {
        var dice = World.Current.Dice;
        int draw = dice.Int(0, 100);
        int side = dice.Int(0, 2);
        catchApproachType = CatchApproachType.WaitForBall;
        while (true) {
            SetIntendedCatchAnimation(ChooseStandingCatch(draw, side));
            if (intendedCatchAnimation == None
                || FieldManager.IsObjectInBounds(GetCatchAnimationOffsetPosition(intendedCatchAnimation))) {
                return;
            }
            // That catch would be out of bounds: take the ball higher, and so earlier.
            if (catchHeightType is not (CatchHeightType.Low or CatchHeightType.Mid or CatchHeightType.High)) {
                SetIntendedCatchAnimation(None);
                return;
            }
            catchHeightType++;
        }
    }

    /// <summary>
    /// Chooses a standing man's catch. The more aware he is, the more often the ball is right in front of his chest,
    /// and not to one side.
    /// </summary>
    CatchAnimation ChooseStandingCatch(int draw, int side) {
        if (IsReceivingKick) return StandingStill_KickPunt;
        if (catchHeightType == 0) return intendedCatchAnimation;
        bool isCenter = draw < awareness;
        int column = isCenter ? 1 : 2 * side;
        if (onOffense) return CatchTable.Find(CatchFamily.Standing, CatchKind.Catch, Math.Min(2, HeightIndex), column);
        if (catchHeightType == CatchHeightType.Jump) return StandingStill_Jump_Center_INT;
        if (catchHeightType == CatchHeightType.High && isCenter && draw % 2 == 1)
            return CatchTable.FindStretched(CatchFamily.Standing);
        return CatchTable.Find(CatchFamily.Standing, CatchKind.Intercept, HeightIndex, column);
    }
}
