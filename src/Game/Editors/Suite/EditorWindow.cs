namespace OrvoFootball;

/// <summary>
/// A window that edits one part of a team. It changes the team directly, and then calls <see cref="SaveTeamData"/>, so
/// that the change gets saved.
/// </summary>
public abstract class EditorWindow : MenuWindow {
    protected static TeamSuiteManager Suite => TitleScreenManager.instance.teamSuiteManager;
    protected static Dice Dice => World.Current.Dice;

    /// <summary>The part of the team that this window edits.</summary>
    protected abstract TeamPart Part { get; }
    /// <summary>The team that is being edited.</summary>
    public TeamData selectedTeamData = null!;

    public virtual void Init() { }

    public virtual void ShowWindow(TeamData team) {
        selectedTeamData = team;
        ShowWindow();
    }

    public void SaveTeamData() => Suite.SaveTeamData(selectedTeamData, Part);

    /// <summary>Shows a page in place of another, and moves the focus to its first element.</summary>
    protected void SwitchPage(Element from, Element to) {
        from.Close();
        to.Open();
        MoveFocus();
    }

    /// <summary>Plays the sound of a turning page, and then turns it.</summary>
    protected static void TurnPage(Action showPage) {
        Sounds.PlayTabSwipe();
        showPage();
    }

    /// <summary>Builds a line with a small label, and beside it a value between arrows.</summary>
    protected static Element AddStepper(Layout ui, out Element value, string label, float labelWidth, Vector2 size,
        Action<int> step) => AddStepper(ui, out value, label, labelWidth, size, () => step(-1), () => step(1));

    protected static Element AddStepper(Layout ui, out Element value, string label, float labelWidth, Vector2 size,
        Action previous, Action next) {
        var row = ui.StepperOption(out value, label, previous, next, label, size.Y)
            .Wide(size.X).Inside(16).Styled("c17").Colored(Theme.Soft);
        value.At(labelWidth, 0).Sized(size.X - labelWidth - 20, size.Y).Inside(28);
        return row;
    }

    /// <summary>
    /// Returns to the team's dashboard. An editor with pages of its own first goes back through them.
    /// </summary>
    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
        Suite.ShowDashboard();
    }
}
