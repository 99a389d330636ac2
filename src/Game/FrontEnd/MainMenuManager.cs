namespace OrvoFootball;

/// <summary>
/// The hub of the title scene: four big choices, and a section below with a page of cards for three of them.
/// </summary>
public sealed partial class MainMenuManager : MenuWindow {
    public int activeMenuButtonIndex, bottomMenuSectionIndex;
    public bool topSectionBeingShown = true;

    static BottomBarManager BottomBar => BottomBarManager.instance;
    static TitleScreenManager TitleScreen => TitleScreenManager.instance;

    Element[] TopButtons => [franchiseMode_Btn, playNow_Btn, create_Btn, settings_Btn];

    static readonly (Hint, string)[] oneCardLegend = [BottomBarManager.Page, BottomBarManager.Select];

    public override int Legend {
        get {
            if (topSectionBeingShown) return 16;
            bool canChoose = Pages[bottomMenuSectionIndex].Cards.Count(card => card.IsInteractable) > 1;
            return canChoose ? BottomBarManager.CommonLegend : BottomBarManager.NumberOf(oneCardLegend);
        }
    }
    public override CornerButton? Corner => topSectionBeingShown ? CornerButton.Quit : CornerButton.Back;
    public override Element? FirstFocus {
        get {
            if (topSectionBeingShown) return TopButtons[activeMenuButtonIndex];
            if (LastCard is { IsInteractable: true } last) return last;
            return Array.Find(Pages[bottomMenuSectionIndex].Cards, c => c.IsInteractable) ?? upArrowBtn_GO;
        }
    }

    /// <summary>The card of this page that leads to where the user was last. It has the focus next time.</summary>
    Element? LastCard => bottomMenuSectionIndex switch {
        0 => Pages[0].Cards[Array.IndexOf(playNowModes, lastMode)],
        2 => Pages[2].Cards[TitleScreen.optionsMenu.optionSectionIndex],
        _ => null,
    };

    /// <summary>The modes of the "Play now" cards, in order.</summary>
    static readonly GameMode[] playNowModes = [
        GameMode.PlayerVsAI,
        GameMode.PlayerVsPlayer,
        GameMode.PlayerVsPlayerCoach,
        GameMode.Coach,
        GameMode.Spectate,
    ];
    GameMode lastMode = GameMode.PlayerVsAI;

    public void Init() {
        featureIndex = 0;
        DisableMissingScreens();
    }

    protected override void Started() => ShowTopSection();

    public override void ShowWindow() {
        PersistentData.startedFromGameScene = false;
        if (PersistentData.GameMode != GameMode.PlayerVsAI) lastMode = PersistentData.GameMode;
        // After a two-player match, player one gets back the device that player two had.
        PersistentData.SetGameMode(GameMode.PlayerVsAI);
        gameVersion_Txt.Text = PersistentData.gameVersion;
        // The top section is shown before the menu is visible, so that nothing slides and there is no sound.
        ShowTopSection();
        base.ShowWindow();
        ShowNewFeatureAtOnce();
    }

    /// <summary>In the top section, going back asks whether to quit the game.</summary>
    public override void ReturnToPreviousMenu() {
        if (topSectionBeingShown) {
            BottomBar.ShowConfirmExit();
            return;
        }
        Sounds.PlayButtonBack();
        ShowTopSection();
    }

    // ---- the two sections

    public void ShowTopSection() {
        if (IsVisible()) Sounds.PlayTabSwipe();
        SlideToSection(isTop: true);
        HighlightFranchiseMode();
    }

    /// <summary>Shows the bottom section, on the first page that has something to open.</summary>
    public void ShowBottomSection() {
        PersistentData.gameType = GameType.QuickMatch;
        SlideToSection(isTop: false);
        ShowPage(Math.Max(0, Array.FindIndex(Pages, p => p.Tab.IsInteractable)), atOnce: true);
    }

    void SlideToSection(bool isTop) {
        float seconds = IsVisible() ? Theme.SectionSeconds : 0;
        topSectionBeingShown = Root.SteersItself = isTop;
        topSection_Trans.TakesInput = isTop;
        bottomSection_Trans.TakesInput = !isTop;
        topSection_Trans.Move(new(0, isTop ? 0 : -topSection_Trans.Size.Y), seconds, realTime: true);
        bottomSection_Trans.Move(new(0, isTop ? bottomSection_Trans.Size.Y : 0), seconds, realTime: true);
    }

    // ---- the pages of the bottom section

    (Element Tab, Element[] Cards)[] Pages => [
        (playNowButton_Btn, [exhibition_Btn, local2P_Btn, coachMode2P_Btn, coachMode_Btn, spectate_Btn]),
        (createButton_Btn, [teamSuite_Btn, playEditor_Btn]),
        (settingsButton_Btn, [audio_Btn, video_Btn, game_Btn, penalty_Btn, data_Btn]),
    ];

    public void ShowPlayNowSection() => ShowPage(0);
    public void ShowCreateSection() => ShowPage(1);
    public void ShowSettingsSection() => ShowPage(2);

    void ShowPage(int page, bool atOnce = false) {
        Sounds.PlayTabSwipe();
        bottomMenuSectionIndex = page;
        tabs.Select(page, atOnce);
        World.Current.Focus = FirstFocus;
    }

    // ---- what the entries open

    public void SelectFranchiseMode() => Leave(TitleScreen.franchiseFileSelect);

    public void SelectPlayNow() => ShowBottomSection(0);
    public void SelectCreate() => ShowBottomSection(1);
    public void SelectSettings() => ShowBottomSection(2);

    void ShowBottomSection(int page) {
        ShowBottomSection();
        if (bottomMenuSectionIndex != page) ShowPage(page, atOnce: true);
    }

    public void SelectExhibition() => ProceedToTeamSelect(GameMode.PlayerVsAI);
    public void SelectLocal2P() => ProceedToTeamSelect(GameMode.PlayerVsPlayer);
    public void Select2PCoachMode() => ProceedToTeamSelect(GameMode.PlayerVsPlayerCoach);
    public void SelectCoachMode() => ProceedToTeamSelect(GameMode.Coach);
    public void SelectSpectate() => ProceedToTeamSelect(GameMode.Spectate);

    internal void ProceedToTeamSelect(GameMode mode) {
        // A match of the franchise says nothing about what the user wants on "Play now".
        if (Game.IsQuickMatch) lastMode = mode;
        PersistentData.SetGameMode(mode);
        TeamDataCache.ClearTeamDataCache();
        Leave(TitleScreen.teamSelect);
    }

    public void ShowAudioOptions() => ShowOptions(TitleScreen.optionsMenu.ShowAudioOptions);
    public void ShowVideoOptions() => ShowOptions(TitleScreen.optionsMenu.ShowVideoOptions);
    public void ShowGameOptions() => ShowOptions(TitleScreen.optionsMenu.ShowGameOptions);
    public void ShowPenaltyOptions() => ShowOptions(TitleScreen.optionsMenu.ShowPenaltyOptions);
    public void ShowDataOptions() => ShowOptions(TitleScreen.optionsMenu.ShowDataOptions);

    void ShowOptions(Action page) {
        Leave(TitleScreen.optionsMenu);
        page();
    }

    public void ShowTeamSuiteManager() {
        TeamSuiteManager.loadFranchiseModeTeams = false;
        TeamDataCache.ClearTeamDataCache();
        HideWindow();
        TitleScreen.teamSuiteManager.ShowCreateEditSelctWindow();
    }

    public void ShowPlayEditor() => Leave(TitleScreen.playEditor);

    /// <summary>Opens the next window before it hides the menu: if that fails, the user still has the menu.</summary>
    void Leave(Window next) {
        next.ShowWindow();
        HideWindow();
    }

    /// <summary>Disables entries whose screen is not in the game. They stay visible.</summary>
    void DisableMissingScreens() {
        playEditor_Btn.IsInteractable = false;
        for (int page = 0; page < Pages.Length; page++) {
            bool hasEntry = Array.Exists(Pages[page].Cards, card => card.IsInteractable);
            Pages[page].Tab.IsInteractable = hasEntry;
            // The first button at the top is the franchise, which has no page.
            TopButtons[page + 1].IsInteractable = hasEntry;
        }
    }
}
