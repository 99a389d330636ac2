namespace OrvoFootball;

// The catch itself: when it begins, and where he stands for it. The numbers come from the motion library.
public partial class PlayerAI {
    /// <summary>The catch that he has planned, and the one that he is making.</summary>
    public CatchAnimation intendedCatchAnimation, currentCatchAnimation;
    /// <summary>Steps from the start of the catch to the ball's arrival.</summary>
    public int catchAnimationLeadTime;

    public void SetIntendedCatchAnimation(CatchAnimation catchAnim) {
        intendedCatchAnimation = catchAnim;
        catchAnimationLeadTime = GetCatchAnimationLeadTime(catchAnim);
    }

    public CatchAnimation GetIntendedCatchAnimation() => intendedCatchAnimation;

    public void SetCatchAnimation(CatchAnimation catchAnimation) {
        currentCatchAnimation = catchAnimation;
        if (catchAnimation == CatchAnimation.None) return;
        // A catch that has begun is not given up for another.
        if (anim.GetInteger(hash.catchAnimationInt) is 0 or (int)CatchAnimation.WaitingForBall) {
            anim.SetInteger(hash.catchAnimationInt, (int)catchAnimation);
            if (catchAnimation != CatchAnimation.WaitingForBall) ResetCatchType();
        }
        ActivateCatchColliders();
        if (Game.IsNotRun) allowRotation = false;
    }

    /// <summary>Begins the catch when its time has come.</summary>
    public void CheckForCatchAnimation() {
        bool isTime = intendedCatchAnimation != CatchAnimation.None && StepsUntilBall < catchAnimationLeadTime;
        if (catchApproachType == CatchApproachType.WaitForBall) {
            float distance = Vector2.Distance(GetPosition_XZ(), GetTarget_XZ());
            if (isTime && onOffense && MustCatchOnTheWay(distance))
                catchApproachType = CatchApproachType.StandingStill;
            else {
                if (distance < 0.5f * FieldManager.ONE_YARD) SetCatchAnimation(CatchAnimation.WaitingForBall);
                return;
            }
        }
        if (isTime) SetCatchAnimation(intendedCatchAnimation);
    }

    /// <summary>
    /// Whether a receiver who comes late to the spot where he wanted to wait raises his hands on the way. If he ran on
    /// until he is there, the ball would hit him first. Defenders don't: they would reach more passes than they should.
    /// </summary>
    /// <param name="distance">What is left of his way, in units.</param>
    bool MustCatchOnTheWay(float distance) {
        const int stepsToRaiseHands = 12;
        float steps = StepsUntilBall;
        return steps < stepsToRaiseHands || distance < FastestSlideToCatch * steps * World.StepSeconds;
    }

    public static int GetCatchAnimationLeadTime(CatchAnimation catchAnimation) =>
        catches.Row((int)catchAnimation) is { } row && row.Has("lead") ? (int)row["lead"] : 23;

    /// <summary>
    /// Where a man stands for this catch, in units from where the ball comes down: x to the offense's right, y along
    /// the ball's path.
    /// </summary>
    public static Vector2 GetReceiverCatchPositionOffset(CatchAnimation catchAnimation) =>
        ReadSpot(catches, (int)catchAnimation, "right", "along")
        ?? LogMissingSpot($"receiver offset found for catch animation: {catchAnimation}");

    /// <summary>
    /// Where the hands meet the ball in this catch, in units: x beyond its landing spot, y above the ground.
    /// </summary>
    public static Vector2 GetBallCatchPositionOverride(CatchAnimation catchAnimation) =>
        ReadSpot(catches, (int)catchAnimation, "depth", "height")
        ?? LogMissingSpot($"ball catch position offset found for catch animation: {catchAnimation}");

    /// <summary>Where on the field he has to stand to catch the current pass or kick in this way.</summary>
    public Vector3 GetCatchAnimationOffsetPosition(CatchAnimation catchAnimation) {
        var offset = GetReceiverCatchPositionOffset(catchAnimation) * verticalPassAngleAdjust;
        return Destination
            + new Vector3(offset.X * Game.OffensiveFieldDirection, 0, 0)
            + DirectionToDestination * offset.Y;
    }

    /// <summary>Whether he tries to catch the ball, rather than swat it away.</summary>
    public bool IsIntAnimation() =>
        currentCatchAnimation != CatchAnimation.None && !CatchTable.IsSwat(currentCatchAnimation);

    /// <summary>Allows the next catch once his body is done with this one.</summary>
    public Routine ResetCatchType() {
        return StartRoutine(Steps());
        IEnumerator<Wait> Steps() {
            for (int i = 0; i < 20; i++) yield return Wait.GameFrame;
            while (!IsInIdle() && !IsInLocomotion()) yield return Wait.GameFrame;
            anim.SetInteger(hash.catchAnimationInt, 0);
            allowRotation = true;
        }
    }

    static Vector2 LogMissingSpot(string what) {
        World.Current.Log.Info($"No {what}. Using Vector2.zero.");
        return default;
    }
}
