namespace OrvoFootball;

/// <summary>A window for drawing plays. It is still empty, and the menu does not open it.</summary>
public sealed partial class PlayEditor : MenuWindow {
    public override int Legend => BottomBarManager.NoLegend;
    public override Element? FirstFocus => null;

    public void Init() { }

    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        HideWindow();
        TitleScreenManager.instance.mainMenu.ShowWindow();
        TitleScreenManager.instance.mainMenu.SelectCreate();
    }
}
