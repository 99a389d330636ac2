namespace OrvoFootball;

/// <summary>Who plays the ball and who the man; what a drop, a deflection and a catch leave behind.</summary>
public partial class PlayerAI {
    public bool hasDeflectedPass, hasAttemptedCatch;
    /// <summary>He has just dropped it.</summary>
    public bool droppedPass;

    public bool ShouldDefenderMakeAPlayOnTheBall() => false;
    public bool ShouldDefenderSwatBall() => false;
    public void SetDefenderToPursueToIntendedReceiver(float stepsBallIsAheadOfDefender) { }
    /// <summary>A user's defender near the ball tries to catch it.</summary>
    public void CheckForInt() { }
    public Routine SetDroppedPass() => StartRoutine(Nothing());

    public void RunPlayerCaughtPass() { }
    public Routine ResetJustCaughtPass() => StartRoutine(Nothing());
    public Routine DisableRotationUntilCatchIsFinished() => StartRoutine(Nothing());
    public Routine DisableRotationUntilLocomotion() => StartRoutine(Nothing());

    public static void NotifyAllPlayersOfDeflectedPass() { }
    public void NotifyPlayerOfDeflectedPass() { }
    public Routine ReactToDeflectedPass(int framesToWait) => StartRoutine(Nothing());
}
