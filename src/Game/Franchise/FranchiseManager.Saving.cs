namespace OrvoFootball;

// When the franchise is written.
public partial class FranchiseManager {
    /// <summary>
    /// Writes the franchise if it has changed. False when that failed: it stays marked, the file is as it was, and the player is told by
    /// <see cref="SavedGameManager.TakeTrouble"/>.
    /// </summary>
    public bool SaveIfNeeded() {
        if (saveOnExitNeeded) saveOnExitNeeded = !SavedGameManager.self.SaveFranchiseData();
        wasHeldBack &= saveOnExitNeeded;
        return !saveOnExitNeeded;
    }

    /// <summary>Whether the player has heard that closing the game loses something.</summary>
    bool wasHeldBack;

    /// <summary>
    /// Whether the player may close the game now. When his franchise cannot be written he is told first, and can make room; when he closes the game
    /// again it ends.
    /// </summary>
    public bool AllowEnd() {
        if (SaveIfNeeded() || wasHeldBack) return true;
        wasHeldBack = true;
        WarningWindowManager.instance.ShowWindow($"{SavedGameManager.self.TakeTrouble()} Close the game again to leave without what is new.");
        return false;
    }

    /// <summary>Writes a match at its last whistle, with the teams as they have come out of it. The franchise books it when it is opened.</summary>
    public static void KeepMatch() {
        if (!PersistentData.IsMatchOfFranchise) return;
        SavedGameManager.self.franchiseData.playedMatch = PlayedMatch.Last();
        SavedGameManager.self.SaveFranchiseData();
    }

    /// <summary>For the end of the game: a match that was played to its end is booked, though the player has not left the field yet.</summary>
    public static void BookLastMatch() {
        if (Game.IsSeasonMode && MatchManager.instance is { isDecided: true } && !PersistentData.showFranchise) GUIManager.instance.ExitGame();
        bool isOnItsWay = PersistentData.showFranchise && PersistentData.IsMatchOfFranchise;
        if (isOnItsWay) World.Current.RunUntil(() => self is { franchiseTabsManager.IsOpen: true }, seconds: 20);
    }

    /// <summary>The game may be closed at any time.</summary>
    protected override void Destroyed() => SaveIfNeeded();
}
