namespace OrvoFootball;

/// <summary>The man with the ball: the hole at the line, the open field, and his moves.</summary>
public partial class PlayerAI {
    /// <summary>He has picked his hole.</summary>
    public bool foundHole;
    public bool isDiving, isSliding;

    /// <summary>In each step of a play, for the man of the offence who has the ball.</summary>
    public void RunOffenseBH() { }
    public Vector3 FindHoleInLineOfScrimmage() => target;
    public void RunOpenFieldBallHolderAvoidance() { }
    public PlayerAI? FindPotentialTacklers() => null;
    public bool ShouldRunnerGoOutOfBounds() => false;

    public Vector3 GetNextPointInPath() => target;
    public bool IsThereAnotherPointInPath() => false;
    public Vector3 GetPointInPathAfterCurrent() => target;

    public void DoQBSlide() { }
    /// <summary>Ends the move that he was told to make, after that many seconds.</summary>
    public Routine _ResetRunnerAction(float delay) => StartRoutine(Nothing());
}
