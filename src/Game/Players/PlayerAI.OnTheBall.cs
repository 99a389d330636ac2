namespace OrvoFootball;

// Whether a defender goes for the ball or for the receiver, and what follows a drop, a deflection or a catch.
public partial class PlayerAI {
    public bool hasDeflectedPass, hasAttemptedCatch;
    /// <summary>Whether he has just dropped a pass.</summary>
    public bool droppedPass;

    /// <summary>
    /// Whether he goes for the ball. He leaves it alone only if the receiver would catch it higher up than he could.
    /// </summary>
    public bool ShouldDefenderMakeAPlayOnTheBall() {
        var destination = ballManager.passDestination;
        if (PlayersManager.instance.intendedReceiver is not { } receiver
            || FieldManager.FurtherDownfield(destination.Z, FieldManager.OFFENSIVE_GOAL_LINE)
            || IsApproachDeep) {
            return true;
        }
        int depth = FieldManager.ConvertDistanceToYards(MathF.Abs(destination.Z - MatchManager.instance.ballOn));
        if (coverageOn == receiver && depth >= 16) return true;
        return receiver.catchHeightType switch {
            CatchHeightType.Mid => catchHeightType != CatchHeightType.Low,
            CatchHeightType.High or CatchHeightType.Jump =>
                catchHeightType is not (CatchHeightType.Low or CatchHeightType.Mid),
            _ => true,
        };
    }

    public bool ShouldDefenderSwatBall() => World.Current.Dice.Float(0, 1) < (IsApproachDeep ? 0.1f : 0.5f);

    public void SetDefenderToPursueToIntendedReceiver(float stepsBallIsAheadOfDefender) {
        var place = PlayersManager.instance.intendedReceiver?.target ?? Destination;
        float beyond = stepsBallIsAheadOfDefender < 0
            ? 1
            : (float)World.FrameSeconds * GetPlayerMaxVelocity() * stepsBallIsAheadOfDefender;
        SetTarget(place + new Vector3(0, 0, beyond * FieldManager.ONE_YARD_FORWARD));
    }

    /// <summary>Lets a man whom a user steers begin his catch when its time has come.</summary>
    public void CheckForInt() {
        if (allowRotation) CheckForCatchAnimation();
        else if (Game.BS_IsOnGround && anim.GetInteger(hash.catchAnimationInt) != 0) {
            anim.SetInteger(hash.catchAnimationInt, 0);
            reachedGoal = true;
        }
    }

    public Routine SetDroppedPass() {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            droppedPass = true;
            PlayManager.instance.droppedPassTimer = MatchManager.instance.playTimer;
            yield return Wait.Seconds(0.5f);
            droppedPass = false;
        }
    }

    public void RunPlayerCaughtPass() {
        justCaughtPass = true;
        ResetJustCaughtPass();
    }

    public Routine ResetJustCaughtPass() {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            yield return Wait.Seconds(1);
            justCaughtPass = false;
        }
    }

    /// <summary>Keeps him from turning after a catch, until he has looked the ball into his hands.</summary>
    public Routine DisableRotationUntilCatchIsFinished() {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            allowRotation = false;
            for (int i = 0; i < 10; i++) yield return Wait.GameFrame;
            while (Game.IsPlayActive && !IsInLocomotion()) yield return Wait.GameFrame;
            allowRotation = true;
        }
    }

    public Routine DisableRotationUntilLocomotion() {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            allowRotation = false;
            while (Game.IsPlayActive && !IsInLocomotion() && !IsInIdle()) yield return Wait.GameFrame;
            allowRotation = true;
        }
    }

    public static void NotifyAllPlayersOfDeflectedPass() {
        foreach (var side in Sides.All) foreach (var man in side.Men) man.NotifyPlayerOfDeflectedPass();
    }

    public void NotifyPlayerOfDeflectedPass() {
        if (Vector3.Distance(trans.Position, ballManager.GetPosition()) <= 7 * FieldManager.ONE_YARD)
            ReactToDeflectedPass(World.Current.Dice.Int(0, 5));
    }

    public Routine ReactToDeflectedPass(int framesToWait) {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            for (int i = 0; i < framesToWait; i++) yield return Wait.GameFrame;
            if (Game.IsPlayInactive) yield break;
            reachedGoal = false;
            allowRotation = true;
            isGoingForThrownBall = true;
            TempIncreaseTurnSpeed(multiplier: 3, durationInFrames: 30);
            anim.SetFloat(hash.speedFloat, 1);
            SetAllowPivot(false);
        }
    }
}
