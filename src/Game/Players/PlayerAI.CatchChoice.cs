using static OrvoFootball.CatchAnimation;

namespace OrvoFootball;

/// <summary>
/// Which catch he makes. The values of <see cref="CatchAnimation"/> stand in families by the ball's side; in each the catches are in order
/// of their height, and at each height of where he is then.
/// </summary>
public partial class PlayerAI {
    int Height => Math.Clamp((int)catchHeightType - 1, 0, 3);
    int Depth => (int)catchDepthType;
    bool IsRight => catchApproachType is CatchApproachType.BallOnRight or CatchApproachType.AwayFromBallRight or CatchApproachType.DeepBallRight
        or CatchApproachType.TowardsBallRight;

    /// <summary>The place within a row: behind the ball's way, on it, or ahead of it.</summary>
    static int Column(int ahead, int center) => ahead < -15 ? 0 : ahead < center ? 1 : 2;

    /// <param name="ahead">Fixed steps by which the ball is there before him.</param>
    CatchAnimation ChooseSideCatch(int ahead, bool isNearLine) {
        ReadOnlySpan<int> centers = [-2, 2, 6, 2];
        int height = Height, column = Column(ahead, centers[height]);
        var family = IsRight ? BallRight_Low_Trail_RAC : BallLeft_Low_Trail_RAC;
        int far = height == 3 && !IsRight ? 16 : 18;
        if (ahead >= far) return family + (height switch { 0 => 24, 3 => 26, _ => 25 });
        if (isNearLine && column > 0) return family + 27 + height;
        return family + 3 * height + column;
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
        int height = Height, column = Column(ahead, centers[height]), last = IsRight ? 14 : height == 3 ? 11 : 13;
        if (ahead > last) return;
        var family = IsRight ? BallRight_Low_Trail_RAC : BallLeft_Low_Trail_RAC;
        int plain = 3 * height + column;
        // Nobody leaps for an interception while he runs away from it: then he catches like a receiver.
        bool isLikeReceiver = height == 3 && (column == 2 || column == 0 && !IsRight);
        SetIntendedCatchAnimation(family + (ShouldDefenderSwatBall() ? 31 + plain : isLikeReceiver ? plain : 12 + plain));
    }

    void ChooseCatch(int margin, bool isNearLine, bool isTowards) {
        if (isTowards) {
            (catchHeightType, bool waits) = margin switch {
                < -40 => (CatchHeightType.High, true),
                < -35 => (CatchHeightType.Mid, true),
                < -30 => (CatchHeightType.Low, true),
                < -15 => (CatchHeightType.High, false),
                < 0 => (CatchHeightType.Mid, false),
                _ => (CatchHeightType.Low, false),
            };
            if (waits) ChangeCatchApproachTypeToWaitForBall();
            else SetIntendedCatchAnimation((IsRight ? BallFrontRight_Low_Inside_RAC : BallFrontLeft_Low_Inside_RAC) + 3 * Height + Depth);
            return;
        }
        // Who is half a second early waits as well, and does not run past the ball.
        if (margin < -25) {
            catchHeightType = CatchHeightType.High;
            ChangeCatchApproachTypeToWaitForBall();
            return;
        }
        bool isDeep = IsApproachDeep;
        catchHeightType = margin < -15 ? CatchHeightType.Low : margin < (isDeep ? -3 : -6) ? CatchHeightType.Mid : CatchHeightType.High;
        int most = isDeep && !(IsRight && catchDepthType == CatchDepthType.Inside) ? 31 : 27;
        var deep = IsRight ? DeepBallRight_Low_Inside_RAC : DeepBallLeft_Low_Inside_RAC;
        var family = isDeep ? deep : IsRight ? BallBehindRight_Low_Inside_RAC : BallBehindLeft_Low_Inside_RAC;
        SetIntendedCatchAnimation(margin > most ? deep + 9 : isNearLine ? family + (isDeep ? 11 : 10) + Height
            : family + 3 * Height + Depth);
    }

    void ChooseCatchAsDefender(int margin, bool isTowards) {
        SetIntendedCatchAnimation(None);
        if (isTowards) ChooseFrontCatchAsDefender(margin);
        else ChooseBackCatchAsDefender(margin);
    }

    void ChooseBackCatchAsDefender(int margin) {
        bool isReceiverHigh = (PlayersManager.instance.intendedReceiver?.catchHeightType
            ?? CatchHeightType.High) is not (CatchHeightType.Low or CatchHeightType.Mid);
        if (margin is >= 28) return;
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
        int plain = 3 * Height + Depth;
        var family = IsRight ? BallBehindRight_Low_Inside_RAC : BallBehindLeft_Low_Inside_RAC;
        if (ShouldDefenderSwatBall()) SetIntendedCatchAnimation(family + 22 + plain);
        else if (IsApproachDeep) SetIntendedCatchAnimation((IsRight ? DeepBallRight_Low_Inside_RAC : DeepBallLeft_Low_Inside_RAC) + plain);
        else SetIntendedCatchAnimation(family + 13 + plain);
    }

    void ChooseFrontCatchAsDefender(int margin) {
        if (margin > 14) return;
        bool isCenter = catchDepthType == CatchDepthType.Center, leaps = isCenter && IsRight && margin is >= -40 and < -32,
            stretches = isCenter && margin < -23;
        int waitsBelow = isCenter && IsRight ? -40 : -30;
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
        var family = IsRight ? BallFrontRight_Low_Inside_RAC : BallFrontLeft_Low_Inside_RAC;
        if (margin < waitsBelow) ChangeCatchApproachTypeToWaitForBall();
        else SetIntendedCatchAnimation(family + (leaps ? 19 : stretches ? 18 : 9 + 3 * Height + Depth));
    }

    /// <summary>Lets a man who is there before the ball stand and await it.</summary>
    public void ChangeCatchApproachTypeToWaitForBall() {
        var dice = World.Current.Dice;
        int sure = dice.Int(0, 100), side = dice.Int(0, 2);
        catchApproachType = CatchApproachType.WaitForBall;
        while (true) {
            SetIntendedCatchAnimation(ChooseStandingCatch(sure, side));
            if (intendedCatchAnimation == None || FieldManager.IsObjectInBounds(GetCatchAnimationOffsetPosition(intendedCatchAnimation))) return;
            // Out there he could not keep it: he takes it earlier.
            if (catchHeightType is not (CatchHeightType.Low or CatchHeightType.Mid or CatchHeightType.High)) {
                SetIntendedCatchAnimation(None);
                return;
            }
            catchHeightType++;
        }
    }

    /// <summary>Who is aware has the ball in front of his chest, others beside it.</summary>
    CatchAnimation ChooseStandingCatch(int sure, int side) {
        if (IsReceivingKick) return StandingStill_KickPunt;
        if (catchHeightType == 0) return intendedCatchAnimation;
        bool isCenter = sure < awareness;
        int column = isCenter ? 1 : 2 * side;
        if (onOffense) return StandingStill_Low_Inside_RAC + 3 * Math.Min(2, Height) + column;
        if (catchHeightType == CatchHeightType.Jump) return StandingStill_Jump_Center_INT;
        if (catchHeightType == CatchHeightType.High && isCenter && sure % 2 == 1) return StandingStill_VeryHigh_Center_INT;
        return StandingStill_Low_Inside_INT + 3 * Height + column;
    }
}
