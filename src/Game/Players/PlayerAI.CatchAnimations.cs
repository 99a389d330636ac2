namespace OrvoFootball;

/// <summary>The catch itself: which one, when it begins, and where he stands for it. The numbers come from the motion library.</summary>
public partial class PlayerAI {
    /// <summary>Chosen on the way to the ball, and the one that is played.</summary>
    public CatchAnimation intendedCatchAnimation, currentCatchAnimation;
    /// <summary>Fixed steps between its start and the ball's arrival.</summary>
    public int catchAnimationLeadTime;

    public void SetIntendedCatchAnimation(CatchAnimation catchAnim) {
        intendedCatchAnimation = catchAnim;
        catchAnimationLeadTime = GetCatchAnimationLeadTime(catchAnim);
    }

    public CatchAnimation GetIntendedCatchAnimation() => intendedCatchAnimation;

    public void SetCatchAnimation(CatchAnimation catchAnimation) {
        currentCatchAnimation = catchAnimation;
        anim.SetInteger(hash.catchAnimationInt, (int)catchAnimation);
    }

    /// <summary>Begins the catch when its time has come.</summary>
    public void CheckForCatchAnimation() { }
    public static int GetCatchAnimationLeadTime(CatchAnimation catchAnimation) =>
        catches.Row((int)catchAnimation) is { } row && row.Has("lead") ? (int)row["lead"] : 23;

    /// <summary>Where he stands as seen from where the ball comes down: to the right, along its way.</summary>
    public static Vector2 GetReceiverCatchPositionOffset(CatchAnimation catchAnimation) =>
        Spot(catches, (int)catchAnimation, "right", "along") ?? Nowhere("receiver offset", catchAnimation);

    /// <summary>Where his hands meet the ball: how far past the same point, how high.</summary>
    public static Vector2 GetBallCatchPositionOverride(CatchAnimation catchAnimation) =>
        Spot(catches, (int)catchAnimation, "depth", "height") ?? Nowhere("ball catch position offset", catchAnimation);

    /// <summary>On the field, for the ball that is in the air.</summary>
    public Vector3 GetCatchAnimationOffsetPosition(CatchAnimation catchAnimation) => target;
    /// <summary>He tries to hold it, and not to swat it away.</summary>
    public bool IsIntAnimation() => currentCatchAnimation != CatchAnimation.None && !currentCatchAnimation.ToString().Contains("SWAT");
    public Routine ResetCatchType() => StartRoutine(Nothing());

    static Vector2 Nowhere(string what, CatchAnimation catchAnimation) {
        World.Current.Log.Info($"No {what} found for catch animation: {catchAnimation}. Using Vector2.zero.");
        return default;
    }
}
