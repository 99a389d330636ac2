namespace OrvoFootball;

/// <summary>The window for plays of one's own. There is nothing in it yet, and the menu keeps it closed.</summary>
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
