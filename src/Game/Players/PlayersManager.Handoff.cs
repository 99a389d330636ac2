namespace OrvoFootball;

/// <summary>The ball goes from the passer to a back: hand to hand or as a pitch, and in time.</summary>
public partial class PlayersManager {
    const float handoffFailSafe = 1.5f;

    /// <summary>The back was told to take it, and gets it if they miss each other.</summary>
    public bool hasStartedHandoffFailsafe;
    /// <summary>How far apart they were when it began.</summary>
    public float closestDistanceToHandoffTarget;

    /// <summary>In each step of a play.</summary>
    public void CheckForHandOffInit() { }
    public void HandOffBall(bool toss) { }
    /// <summary>Hands over what is not handed over a while after the snap.</summary>
    public Routine BeginHandoffFailSafe() => StartRoutine(Nothing());
    public Routine EnableQBColliderAfterHandoff() => StartRoutine(Nothing());

    /// <summary>Stands in for the routines that are not there yet.</summary>
    static IEnumerator<Wait> Nothing() { yield break; }
}
