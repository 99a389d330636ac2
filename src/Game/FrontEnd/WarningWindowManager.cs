namespace OrvoFootball;

/// <summary>The message box of a scene. Closing it returns to whatever is open below.</summary>
public sealed partial class WarningWindowManager : MenuWindow {
    public static WarningWindowManager instance {
        get => Door<WarningWindowManager>.Value;
        private set => Door<WarningWindowManager>.Value = value;
    }

    public override int Legend => BottomBarManager.WarningLegend;
    public override Element FirstFocus => ok_Btn;

    protected override void Created() => instance ??= this;

    /// <summary>Shows a message. A hasty second press of the button that led here doesn't close it unread.</summary>
    public void ShowWindow(string message) {
        ShowWindow();
        SetMessage(message);
        ok_Btn.IgnorePresses();
    }

    /// <summary>Closes the message, with OK or the back button. If no menu is open below, opens the main one.</summary>
    public override void ReturnToPreviousMenu() {
        if (ok_Btn.IsTooEarlyToPress) return;
        Sounds.PlayButtonBack();
        if (!MenuStack.self.IsOver(this)) TitleScreenManager.instance.mainMenu.ShowWindow();
        HideWindow();
        // One press too many to close the message must not leave what is below, such as the franchise.
        MenuStack.self.Uppermost?.Container.IgnorePresses(seconds: 0);
    }
}
