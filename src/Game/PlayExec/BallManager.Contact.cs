namespace OrvoFootball;

// Whom it touches, and what comes of it: catches, drops, deflections, interceptions and recoveries.
public partial class BallManager {
    /// <summary>Also says whether a miss was a drop.</summary>
    public bool DetermineSuccessfulCatch(PlayerAI player) => false;

    void OnTouched(PlayerAI player) { }
}
