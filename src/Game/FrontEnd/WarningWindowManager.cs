namespace OrvoFootball;

/// <summary>The title scene's message box. It leads back to whatever was open under it.</summary>
public sealed partial class WarningWindowManager : Window {
    public static WarningWindowManager instance { get => Door<WarningWindowManager>.Value; private set => Door<WarningWindowManager>.Value = value; }

    Element? focusBefore;
    int guideBefore;
    bool showedQuitButton;

    protected override void Created() => instance ??= this;

    public void ShowWindow(string message) {
        var bar = BottomBarManager.instance;
        if (!IsOpen) (focusBefore, showedQuitButton, guideBefore) = (World.Current.Focus ?? ControllerManagerTitle.self.Offered, bar.IsQuitButtonVisible(), bar.ControllerButtonGuide);
        ShowWindow();
        SetMessage(message);
        bar.ShowBackButton();
        bar.SetControllerButtonGuide(BottomBarManager.WarningGuide);
        ControllerManagerTitle.self.SelectUIElement(ok_Btn);
    }

    /// <summary>OK and the back action. The window under it never went away: it only gets its focus and its button back.</summary>
    public void ReturnToPreviousMenu() {
        UISoundManager.instance.PlayButtonBack();
        HideWindow();
        var bar = BottomBarManager.instance;
        if (showedQuitButton) bar.ShowQuitButton();
        bar.SetControllerButtonGuide(guideBefore);
        ControllerManagerTitle.self.SelectUIElement(focusBefore);
    }
}
