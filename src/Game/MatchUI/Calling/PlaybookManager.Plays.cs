namespace OrvoFootball;

// The pages of plays, the choice of one, and what the clocks do meanwhile.
public partial class PlaybookManager {
    static IEnumerator<Wait> Nothing() { yield break; }

    public void SetPage() { }
    public void ScrollPlaySelectUp() { }
    public void ScrollPlaySelectDown() { }
    public float GetPlaySelectScrollAmount() => 1;
    public float GetPlaySelectScrollbarSize() => 1;
    public void ToggleFlip() => playFlipped = !playFlipped;
    public void UnFlipPlays() => playFlipped = false;

    /// <param name="slot">The play's place on the page, 0 to 3.</param>
    public void SelectPlay(int slot) { }
    /// <summary>Lets the computer choose.</summary>
    public void PickPlayUsingVlek() { }
    public void DetermineIfClockShouldStart_OnShowPlaybook() { }
    public void DetermineIfClockShouldStart_OnSelectPlay() { }
    public bool IsOpposingTeamsPlaybookVisible() => false;

    public Routine DelayShifts() => StartRoutine(Nothing());
    public Routine SetStickInputDelay() => StartRoutine(Nothing());
    public Routine SetButtonInputDelay() => StartRoutine(Nothing());
    public void ManageControllerInput() { }
    public void ReturnToFormationSelect() { }
    public void OpenSubstitutions() { }
    public void OpenMainMenu() => GUIManager.instance.pauseWindow.ShowWindow();
}
