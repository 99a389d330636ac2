namespace OrvoFootball;

/// <summary>How sticks, arrow keys and bumpers move through the menu.</summary>
public partial class MainMenuManager {
    const float StickThreshold = 0.5f;

    readonly StickSteps steps = new();
    bool canLeaveUpwards;

    protected override void Frame() {
        CycleFeatures();
        if (!IsInUse || !ControllerManagerTitle.self.usingController) return;
        var users = UserManager.instance;
        if (topSectionBeingShown) {
            var step = steps.Take(0);
            if (step.X != 0) StepTopMenu(step.X);
            else if (step.Y < 0) ShowBottomSection();
            return;
        }
        // The push that reached the arrow does not lead on as well.
        if (users.LeftStickY(0) <= StickThreshold) canLeaveUpwards = IsTopMenuButtonSelected();
        else if (canLeaveUpwards && IsTopMenuButtonSelected()) {
            ShowTopSection();
            return;
        }
        if (users.PageTurn(0) is not 0 and var turn) StepBottomMenu(turn);
    }

    public bool IsTopMenuButtonSelected() => World.Current.Focus == upArrowBtn_GO;

    // ---- along the top row, around its ends

    public void SelectLeft_TopMenu() => StepTopMenu(-1);
    public void SelectRight_TopMenu() => StepTopMenu(1);

    void StepTopMenu(int step) {
        // The mouse may have left the focus elsewhere, or nowhere.
        int at = Array.IndexOf(TopButtons, World.Current.Focus);
        Highlight(at < 0 ? activeMenuButtonIndex : at + step, step);
        Sounds.PlayButtonToggle();
    }

    public void HighlightFranchiseMode() => Highlight(0);
    public void HighlightPlayNow() => Highlight(1);
    public void HighlightCreate() => Highlight(2);
    public void HighlightSettings() => Highlight(3);

    /// <summary>Lights the button, or the next one that way that opens something.</summary>
    void Highlight(int index, int step = 1) {
        var buttons = TopButtons;
        for (int tried = 0; tried < buttons.Length; tried++, index += step) {
            activeMenuButtonIndex = (index + buttons.Length) % buttons.Length;
            if (!buttons[activeMenuButtonIndex].IsInteractable) continue;
            World.Current.Focus = buttons[activeMenuButtonIndex];
            return;
        }
    }

    // ---- from page to page, around the ends

    public void SelectRight_BottomMenu() => StepBottomMenu(1);
    public void SelectLeft_BottomMenu() => StepBottomMenu(-1);

    void StepBottomMenu(int step) {
        var pages = Pages;
        int page = bottomMenuSectionIndex;
        do page = (page + step + pages.Length) % pages.Length; while (!pages[page].Tab.IsInteractable && page != bottomMenuSectionIndex);
        if (page != bottomMenuSectionIndex) ShowPage(page);
    }
}
