namespace OrvoFootball;

/// <summary>
/// A window that edits one side of the suite's team. It changes the team in place, and then calls <see cref="SaveTeamData"/>: the suite knows where the
/// change has to be written.
/// </summary>
public abstract class EditorWindow : MenuWindow {
    protected static TeamSuiteManager Suite => TitleScreenManager.instance.teamSuiteManager;
    protected static Dice Dice => World.Current.Dice;

    /// <summary>The side of the team that this window edits.</summary>
    protected abstract TeamSide Side { get; }
    /// <summary>The suite's team.</summary>
    public TeamData selectedTeamData = null!;

    public virtual void Init() { }

    public virtual void ShowWindow(TeamData team) {
        selectedTeamData = team;
        ShowWindow();
    }

    public void SaveTeamData() => Suite.SaveTeamData(selectedTeamData, Side);

    /// <summary>Shows a page in place of another, and moves the focus to its first element.</summary>
    protected void Turn(Element from, Element to) {
        from.Close();
        to.Open();
        GoOn();
    }

    /// <summary>Turns a page, with the sound for it.</summary>
    protected static void Swipe(Action turn) {
        Sounds.PlayTabSwipe();
        turn();
    }

    /// <summary>A line with a small label, and a value between arrows that fills the rest of it.</summary>
    protected static Element Step(Layout ui, out Element value, string label, float labelWidth, Vector2 size, Action<int> step) {
        var row = ui.StepperOption(out value, label, () => step(-1), () => step(1), label, size.Y).Wide(size.X).Inside(16).Styled("c17").Colored(Theme.Soft);
        value.At(labelWidth, 0).Sized(size.X - labelWidth - 20, size.Y).Inside(28);
        return row;
    }

    /// <summary>Returns to the team's dashboard. An editor with pages of its own first goes back through them.</summary>
    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
        Suite.ShowDashboard();
    }
}
