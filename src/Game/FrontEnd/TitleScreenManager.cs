namespace OrvoFootball;

/// <summary>
/// Drives the title scene: readies its windows behind the loader, chooses the first screen, and routes the way back.
/// </summary>
public sealed class TitleScreenManager : Component {
    public static TitleScreenManager instance {
        get => Door<TitleScreenManager>.Value;
        private set => Door<TitleScreenManager>.Value = value;
    }

    const int TitleFrameRate = 120, LoaderDelayFrames = 80;

    public required StartScreenManager startScreen;
    public required MainMenuManager mainMenu;
    public required TeamSelectManager teamSelect;
    public required GameSetupManager gameSetup;
    public required OptionsMenuManager optionsMenu;
    public required BottomBarManager bottomBar;
    public required FranchiseManager franchiseManager;
    public required FranchiseFileSelectManager franchiseFileSelect;
    public required FranchiseTeamSelectManager franchiseTeamSelect;
    public required FranchiseSetupManager franchiseSetup;
    public required TeamAssignmentManager franchiseTeamAssignment;
    public required TeamSuiteManager teamSuiteManager;
    public required PlayEditor playEditor;

    protected override void Created() => instance = this;

    protected override void Started() {
        World.Current.Display.FrameRate = TitleFrameRate;
        StartRoutine(RunStartupSequence());
    }

    /// <summary>Readies the windows in one step per frame, so that the loader's bar moves.</summary>
    IEnumerator<Wait> RunStartupSequence() {
        var loader = LoadingScreenManager.self;
        (int Percent, Action Work)[] steps = [
            (8, () => {
                gameSetup.Init();
                optionsMenu.Init();
                teamSuiteManager.Init();
                playEditor.Init();
            }),
            (26, bottomBar.Init),
            (55, () => {
                startScreen.ShowWindow();
                World.Current.Display.IsCursorVisible = ControllerManagerTitle.self.ShouldWindowBlockRaycasts();
            }),
            (62, ChooseFirstScreen),
            (79, BeginBackgroundMusic),
            // The first save takes longest: better now than when the user leaves the options.
            (91, () => Graph.Write(SavedGameManager.self.gameSettings)),
            (99, () => { }),
        ];

        mainMenu.Init();
        foreach (var (percent, work) in steps) {
            yield return Wait.Frame;
            loader.SetLoadingText($"Initializing Title Screen {percent}%");
            loader.SetLoadingBarFill(percent / 100f);
            // A step that fails is skipped, so that the loader still closes.
            World.Current.Try(this, work);
        }
        yield return Wait.Frame;
        loader.HideWindowAfterDelay(LoaderDelayFrames);
    }

    /// <summary>
    /// After a match the user returns to where he came from: to the franchise, or to "Play now" in the menu. Only a
    /// fresh start shows the start screen.
    /// </summary>
    void ChooseFirstScreen() {
        if (PersistentData.simulateWeek || PersistentData.showFranchise) {
            startScreen.HideWindow();
            franchiseManager.ShowFranchise();
            return;
        }
        if (PersistentData.previousScene is "" or Scenes.First) return;
        startScreen.HideWindow();
        mainMenu.ShowWindow();
        mainMenu.HighlightPlayNow();
    }

    /// <summary>The way back from the setup of a match: to the page on which its mode was chosen.</summary>
    public void ShowPlayNowMenu() {
        mainMenu.ShowWindow();
        mainMenu.SelectPlayNow();
    }

    /// <summary>The way back from the setup of a franchise match, which was not played.</summary>
    public void ReturnToFranchiseMode() {
        franchiseManager.ForgetMatch();
        franchiseManager.ShowDashboardTab();
    }

    public void BeginBackgroundMusic() {
        var music = BackgroundMusicManager.instance;
        if (!SavedGameManager.self.gameSettings.MusicOn) music.Stop();
        else if (!music.IsPlaying()) music.StartWithRandom();
    }

    /// <summary>Whether a loading screen covers the menus. None of them takes input then.</summary>
    public static bool IsLoading =>
        PopupLoadingScreen.self is { screenIsLoading: true } || LoadingScreenManager.self.IsVisible();

    protected override void Frame() {
        ShowTroubles();
        if (UserManager.instance.AnyoneWentBack() && !IsLoading) MenuStack.self.GoBack();
    }

    // ---- what went wrong

    const int FramesBeforeWarning = 20;

    bool hasShownHostTrouble;
    int framesWaited;

    /// <summary>Tells the user what went wrong, one warning after the other, once a menu is open below.</summary>
    void ShowTroubles() {
        // In its first frame a warning is open, but not visible yet.
        bool isMenuFree = bottomBar.IsVisible()
            && !LoadingScreenManager.self.IsVisible()
            && WarningWindowManager.instance is { IsOpen: false } warning
            && !warning.IsVisible()
            && !bottomBar.IsConfirmExitVisible();
        if (!isMenuFree) {
            framesWaited = 0;
            return;
        }
        // Waits until the screen behind the warning has settled and has its focus.
        if (++framesWaited < FramesBeforeWarning) return;
        string? trouble = hasShownHostTrouble ? null : World.Current.Host.Trouble;
        hasShownHostTrouble = true;
        trouble ??= LoadingScreenManager.self.TakeTrouble() ?? SavedGameManager.self.TakeTrouble();
        if (trouble is not null) WarningWindowManager.instance.ShowWindow(trouble);
    }
}
