namespace OrvoFootball;

/// <summary>
/// A window that edits one side of the suite's team. It changes the team itself, in place, and says so with <see cref="SaveTeamData"/>:
/// where a change is written, the suite knows.
/// </summary>
public abstract class EditorWindow : MenuWindow {
    protected static TeamSuiteManager Suite => TitleScreenManager.instance.teamSuiteManager;
    protected static Dice Dice => World.Current.Dice;

    /// <summary>Which side of the team it edits.</summary>
    protected abstract TeamSide Side { get; }
    /// <summary>The suite's team.</summary>
    public TeamData selectedTeamData = null!;

    public virtual void Init() { }

    public virtual void ShowWindow(TeamData team) {
        selectedTeamData = team;
        ShowWindow();
    }

    public void SaveTeamData() => Suite.SaveTeamData(selectedTeamData, Side);

    /// <summary>Shows a page in place of another. The player goes on at what the window now names as its first focus.</summary>
    protected void Turn(Element from, Element to) {
        from.Close();
        to.Open();
        GoOn();
    }

    /// <summary>Turns to what lies beside the page, as one hears.</summary>
    protected static void Swipe(Action turn) {
        Sounds.PlayTabSwipe();
        turn();
    }

    /// <summary>A line with a small label and a value between arrows, which takes the rest of it.</summary>
    protected static Element Step(Layout ui, out Element value, string label, float labelWidth, Vector2 size, Action<int> step) {
        var row = ui.StepperOption(out value, label, () => step(-1), () => step(1), label, size.Y).Wide(size.X).Inside(16).Styled("c17").Colored(Theme.Soft);
        value.At(labelWidth, 0).Sized(size.X - labelWidth - 20, size.Y).Inside(28);
        return row;
    }

    /// <summary>The way back to the team's dashboard. An editor with pages of its own goes back through them first.</summary>
    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
        Suite.ShowDashboard();
    }
}
