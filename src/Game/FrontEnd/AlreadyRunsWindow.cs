namespace OrvoFootball;

/// <summary>The only window of a second copy of the game. Two copies would overwrite each other's files.</summary>
public sealed partial class AlreadyRunsWindow : MenuWindow {
    public override bool HasBottomBar => false;
    public override Element FirstFocus => ok_Btn;

    protected override void Started() => ShowAtOnce();

    /// <summary>Quits this copy of the game. The other one keeps running.</summary>
    public override void ReturnToPreviousMenu() => World.Current.Host.Quit();

    /// <summary>
    /// Reads the buttons itself: OK is the only answer, and there is no title screen to handle the way back.
    /// </summary>
    protected override void Frame() {
        if (UserManager.instance.AnyoneWentBack() || UserManager.instance.Action1WasPressed(0)) ReturnToPreviousMenu();
    }
}
