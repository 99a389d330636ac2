namespace OrvoFootball;

/// <summary>Who asked for a color hears what was taken, if something was, and then that the picker has closed.</summary>
public interface IColorUser {
    void OnScreenColorSelectorAccepted(Color color);
    void OnScreenColorSelectorClosed();
}

/// <summary>Mixes a color, takes one of the team's, or one that is typed.</summary>
public sealed partial class OnScreenColorSelector : MenuWindow {
    public static OnScreenColorSelector instance { get => Door<OnScreenColorSelector>.Value; private set => Door<OnScreenColorSelector>.Value = value; }

    public TeamData selectedTeamData = null!;
    IColorUser? user;

    public override int Legend => BottomBarManager.NoLegend;
    public override Element? FirstFocus => selectOnOpen_Btn;

    protected override void Created() => instance ??= this;

    /// <param name="team">Its colors can be taken as they are.</param>
    public void ShowWindow(TeamData team, Color defaultColor, IColorUser? user) {
        (selectedTeamData, this.user) = (team, user);
        ShowWindow();
    }

    public void SelectColor(Color color) {
        user?.OnScreenColorSelectorAccepted(color);
        HideWindow();
    }

    public override void ReturnToPreviousMenu() {
        UISoundManager.instance.PlayButtonBack();
        HideWindow();
    }

    public override void HideWindow() {
        if (!IsOpen) return;
        base.HideWindow();
        user?.OnScreenColorSelectorClosed();
    }
}
