namespace OrvoFootball;

/// <summary>All that a second game shows: two would overwrite each other's files.</summary>
public sealed partial class AlreadyRunsWindow : MenuWindow {
    public override bool HasBottomBar => false;
    public override Element FirstFocus => ok_Btn;

    protected override void Started() => ShowAtOnce();

    /// <summary>Ends this game. The other one goes on.</summary>
    public override void ReturnToPreviousMenu() => World.Current.Host.Quit();

    /// <summary>There is only one answer, whatever has the focus, and no title screen that hears the way back.</summary>
    protected override void Frame() {
        if (UserManager.instance.AnyoneWentBack() || UserManager.instance.Action1WasPressed(0)) ReturnToPreviousMenu();
    }
}
