namespace OrvoFootball;

/// <summary>A window that opens from the menus, and also from the pause menu of a match, which stays paused.</summary>
public abstract class SharedMenuWindow : MenuWindow {
    /// <summary>Shows the menu from which this window was opened.</summary>
    public required Action previousMenu;
    /// <summary>Whether the window belongs to the menus, and not to a match.</summary>
    public bool inTitleScreen;

    /// <summary>The user whose buttons the window reads: in a match, the one who paused it.</summary>
    protected int UserIndex => inTitleScreen ? (int)Player.One : (int)GUIManager.instance.menuPlayer;
    public override Player? OnlyUser => !inTitleScreen && Game.Is2PMatch ? GUIManager.instance.menuPlayer : null;

    public virtual void Init() => inTitleScreen = ControllerManagerGame.self is null;

    public override void ShowWindow() {
        if (!inTitleScreen) World.Current.Clock.Pause(this);
        base.ShowWindow();
    }

    public override void HideWindow() {
        base.HideWindow();
        World.Current.Clock.Resume(this);
    }

    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        // Opens the menu before closing this window. Both pause a match, so it never continues in between.
        previousMenu();
        HideWindow();
    }
}
