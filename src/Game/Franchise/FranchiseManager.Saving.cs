namespace OrvoFootball;

// When the franchise is saved.
public partial class FranchiseManager {
    /// <summary>
    /// Saves the franchise if it has changed. If that fails, returns false: the franchise stays marked as changed, the
    /// old file is intact, and <see cref="SavedGameManager.TakeTrouble"/> has a message for the user.
    /// </summary>
    public bool SaveIfNeeded() {
        hasNewChanges = false;
        if (saveOnExitNeeded) saveOnExitNeeded = !SavedGameManager.self.SaveFranchiseData();
        hasWarnedOfLoss &= saveOnExitNeeded;
        return !saveOnExitNeeded;
    }

    /// <summary>
    /// Saves new changes in the next frame. A save takes up to a tenth of a second: by then the screen has already
    /// begun to answer the user's press.
    /// </summary>
    internal void SaveSoon() {
        if (hasNewChanges) RunNextFrame(() => SaveIfNeeded());
    }

    /// <summary>
    /// Whether anything has changed since the last attempt to save. While the disk is full, a user who only looks
    /// around gets no further warnings.
    /// </summary>
    bool hasNewChanges;
    /// <summary>Whether the user was warned that closing the game loses changes.</summary>
    bool hasWarnedOfLoss;

    /// <summary>
    /// Whether the game may close now. If the franchise cannot be saved, the first try only warns the user, who can
    /// free some space. The second try closes the game.
    /// </summary>
    public bool AllowEnd() {
        if (SaveIfNeeded() || hasWarnedOfLoss) return true;
        hasWarnedOfLoss = true;
        WarningWindowManager.instance.ShowWindow(
            $"{SavedGameManager.self.TakeTrouble()} Close the game again to quit without saving.");
        return false;
    }

    /// <summary>
    /// Saves a match at its final whistle, with both teams. It is recorded when the franchise opens again.
    /// </summary>
    public static void SaveFinishedMatch() {
        if (!PersistentData.IsMatchOfFranchise) return;
        SavedGameManager.self.franchiseData.playedMatch = PlayedMatch.Last();
        SavedGameManager.self.SaveFranchiseData();
    }

    /// <summary>
    /// Records a finished match before the program closes, even if the user has not left the field yet.
    /// </summary>
    public static void RecordLastMatch() {
        if (Game.IsSeasonMode && MatchManager.instance is { isDecided: true } && !PersistentData.showFranchise)
            GUIManager.instance.ExitGame();
        bool isReturningToHub = PersistentData.showFranchise && PersistentData.IsMatchOfFranchise;
        if (isReturningToHub) World.Current.RunUntil(() => self is { franchiseTabsManager.IsOpen: true }, seconds: 20);
    }

    /// <summary>The user may close the program at any time.</summary>
    protected override void Destroyed() => SaveIfNeeded();
}
