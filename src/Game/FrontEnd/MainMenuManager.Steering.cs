namespace OrvoFootball;

// How sticks, arrow keys and bumpers move through the menu.
public partial class MainMenuManager {
    readonly StickSteps steps = new();
    bool canLeaveUpwards;

    protected override void Frame() {
        CycleFeatures();
        if (!IsInUse || !ControllerManagerTitle.self.usingController) return;

        if (topSectionBeingShown) {
            const float diagonalThreshold = -0.5f;
            var step = steps.ReadStep(0);
            if (step.X != 0) StepTopMenu(step.X);
            // A diagonal push is a step sideways and one down.
            bool isDiagonal = step.X != 0 && UserManager.instance.LeftStickY(0) < diagonalThreshold;
            if (step.Y < 0 || isDiagonal) ShowBottomSection();
            return;
        }

        // One push of the stick moves the focus to the arrow. Only a second one opens the top menu.
        var users = UserManager.instance;
        float up = users.LeftStickY(0);
        if (up <= InterfaceInput.StickThreshold - InterfaceInput.StickSlack) {
            canLeaveUpwards = IsTopMenuButtonSelected();
        } else if (up > InterfaceInput.StickThreshold && canLeaveUpwards && IsTopMenuButtonSelected()) {
            ShowTopSection();
            return;
        }
        // Pressed together, they turn the page there and back.
        if (users.RightBumperWasPressed(0)) StepBottomMenu(1);
        if (users.LeftBumperWasPressed(0)) StepBottomMenu(-1);
    }

    public bool IsTopMenuButtonSelected() => World.Current.Focus == upArrowBtn_GO;

    // ---- the top row, which wraps around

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

    /// <summary>Moves the focus to a button, or to the next one in that direction that can be opened.</summary>
    void Highlight(int index, int step = 1) {
        var buttons = TopButtons;
        for (int tried = 0; tried < buttons.Length; tried++, index += step) {
            activeMenuButtonIndex = (index + buttons.Length) % buttons.Length;
            if (!buttons[activeMenuButtonIndex].IsInteractable) continue;
            World.Current.Focus = buttons[activeMenuButtonIndex];
            return;
        }
    }

    // ---- the pages, which wrap around

    public void SelectRight_BottomMenu() => StepBottomMenu(1);
    public void SelectLeft_BottomMenu() => StepBottomMenu(-1);

    void StepBottomMenu(int step) {
        var pages = Pages;
        int page = bottomMenuSectionIndex;
        do page = (page + step + pages.Length) % pages.Length;
        while (!pages[page].Tab.IsInteractable && page != bottomMenuSectionIndex);
        if (page != bottomMenuSectionIndex) ShowPage(page);
    }
}
