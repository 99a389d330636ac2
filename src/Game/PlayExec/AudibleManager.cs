namespace OrvoFootball;

/// <summary>Opens the play-calling screens again before the snap, to change the called play.</summary>
public sealed class AudibleManager : Component {
    public PlaybookManager playbook = null!, playbookP2 = null!;

    public void Init() {
        playbook = GUIManager.instance.playbookP1;
        playbookP2 = GUIManager.instance.playbookP2;
    }

    PlaybookManager ScreenOf(Player player) => player == Player.Two ? playbookP2 : playbook;

    /// <summary>
    /// Opens the plays of the called formation, since the men have already lined up, and pauses the match.
    /// </summary>
    public void ShowAudibles(Player player) {
        var windows = GUIManager.instance;
        var screen = ScreenOf(player);
        windows.HidePrePlayWindows();
        World.Current.Clock.Pause(screen);
        MatchManager.instance.DisallowSnap();
        windows.SetPlaySelectDelay();
        screen.SetAudible(true);
        screen.ShowWindow();
        screen.HideFormationSelectWindow();
        screen.ShowCalledFormation();
        if (screen.onOffense) screen.HideFlipPlayButton();
        screen.HideSubstitutionButton();
    }

    /// <summary>Closes the screens without a new play.</summary>
    public void HideAudibles(Player player) {
        var windows = GUIManager.instance;
        UserManager.instance.IgnoreSecondPress(player);
        ScreenOf(player).HideWindow();
        MatchManager.instance.AllowSnap(framesToWaitBeforeAllowingSnap: 0);
        windows.ShowPrePlayHomeWindows();
    }
}
