namespace OrvoFootball;

/// <summary>Drives the title scene: readies its windows behind the loader, chooses the first screen, and routes the way back.</summary>
public sealed class TitleScreenManager : Component {
    public static TitleScreenManager instance { get => Door<TitleScreenManager>.Value; private set => Door<TitleScreenManager>.Value = value; }

    const int TitleFrameRate = 120, LoaderFrames = 80;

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

    /// <summary>Readies the windows by a step each frame, so that the loader's bar moves.</summary>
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
            // The first save takes longest: better here than when the player leaves the options.
            (91, () => Graph.Write(SavedGameManager.self.gameSettings)),
            (99, () => { }),
        ];
        mainMenu.Init();
        foreach (var (percent, work) in steps) {
            yield return Wait.Frame;
            loader.SetLoadingText($"Initializing Title Screen {percent}%");
            loader.SetLoadingBarFill(percent / 100f);
            // What fails is missing then; it does not keep the loader up.
            World.Current.Try(this, work);
        }
        yield return Wait.Frame;
        loader.HideWindowAfterDelay(LoaderFrames);
    }

    /// <summary>
    /// After a match the player is at once where he came from: in the franchise, or in the menu at the choice of a match. The start
    /// screen is for those who have just come.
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

    /// <summary>The way back from the set-up of a match: to the page on which its mode was chosen.</summary>
    public void ShowPlayNowMenu() {
        mainMenu.ShowWindow();
        mainMenu.SelectPlayNow();
    }

    /// <summary>The way back from the set-up of a match of the franchise: nothing has happened.</summary>
    public void ReturnToFranchiseMode() {
        franchiseManager.ForgetMatch();
        franchiseManager.ShowDashboardTab();
    }

    public void BeginBackgroundMusic() {
        var music = BackgroundMusicManager.instance;
        if (!SavedGameManager.self.gameSettings.MusicOn) music.Stop();
        else if (!music.IsPlaying()) music.StartWithRandom();
    }

    /// <summary>Whether something covers the menus while work is done: none of them listens to the player then.</summary>
    public static bool IsLoading => PopupLoadingScreen.self is { screenIsLoading: true } || LoadingScreenManager.self.IsVisible();

    protected override void Frame() {
        TellTroubles();
        if (UserManager.instance.AnyoneWentBack() && !IsLoading) MenuStack.self.GoBack();
    }

    // ---- what went wrong

    const int CalmFrames = 20;

    bool hasToldHost;
    int calmFrames;

    /// <summary>Tells the player what went wrong: one warning after the other, once there is a menu to come back to.</summary>
    void TellTroubles() {
        if (!bottomBar.IsVisible() || LoadingScreenManager.self.IsVisible() || WarningWindowManager.instance.IsVisible() || bottomBar.IsConfirmExitVisible()) {
            calmFrames = 0;
            return;
        }
        // A warning waits until the screen behind it has come to rest, and knows what it has selected.
        if (++calmFrames < CalmFrames) return;
        string? trouble = hasToldHost ? null : World.Current.Host.Trouble;
        hasToldHost = true;
        trouble ??= LoadingScreenManager.self.TakeTrouble() ?? SavedGameManager.self.TakeTrouble();
        if (trouble is not null) WarningWindowManager.instance.ShowWindow(trouble);
    }
}
