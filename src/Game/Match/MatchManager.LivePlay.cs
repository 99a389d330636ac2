namespace OrvoFootball;

// What happens in a fixed step, and what ends a play.
public partial class MatchManager {
    // Kept from step to step, so that nothing is allocated in one.
    readonly List<Penalty> _penalties = [];
    readonly List<int> _closeEnough = [];

    public void RunBeforePlayActionsForAllPlayers() { }
    public void RunActivePlayActionsForAllPlayers() { }
    public void RunAfterPlayActionsForAllPlayers() { }

    /// <summary>Whether the user hurries his men to the line.</summary>
    public void CheckForRunningToLineOfScrimmage() { }
    public void CheckForEndOfPlayScenarios() { }
    /// <param name="ballHolderZ">Where the carrier is, or where he was stopped.</param>
    public void CheckForTouchdown(float ballHolderZ) { }
}
