namespace OrvoFootball;

/// <summary>The title scene's message box. It leads back to whatever was open under it.</summary>
public sealed partial class WarningWindowManager : Window {
    public static WarningWindowManager instance { get => Door<WarningWindowManager>.Value; private set => Door<WarningWindowManager>.Value = value; }

    Element? focusBefore;
    bool showedQuitButton;

    protected override void Created() => instance ??= this;

    public void ShowWindow(string message) {
        var bar = BottomBarManager.instance;
        if (!IsOpen) (focusBefore, showedQuitButton) = (World.Current.Focus, bar.IsQuitButtonVisible());
        ShowWindow();
        message_Txt.Text = message;
        bar.ShowBackButton();
        ControllerManagerTitle.self.SelectUIElement(ok_Btn);
    }

    /// <summary>OK and the back action. The window under it never went away: it only gets its focus and its button back.</summary>
    public void ReturnToPreviousMenu() {
        UISoundManager.instance.PlayButtonBack();
        HideWindow();
        if (showedQuitButton) BottomBarManager.instance.ShowQuitButton();
        ControllerManagerTitle.self.SelectUIElement(focusBefore);
    }
}
