namespace OrvoFootball;

// When the franchise is written.
public partial class FranchiseManager {
    /// <summary>
    /// Writes the franchise if it has changed. False when that failed: it stays marked, the file is as it was, and the player is told by
    /// <see cref="SavedGameManager.TakeTrouble"/>.
    /// </summary>
    public bool SaveIfNeeded() {
        if (saveOnExitNeeded) saveOnExitNeeded = !SavedGameManager.self.SaveFranchiseData();
        return !saveOnExitNeeded;
    }

    /// <summary>The game may be closed at any time.</summary>
    protected override void Destroyed() => SaveIfNeeded();
}
