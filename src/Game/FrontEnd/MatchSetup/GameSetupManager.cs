namespace OrvoFootball;

/// <summary>The last window before a match: teams and their starters, the rules, the weather and the stadium.</summary>
public sealed partial class GameSetupManager : MenuWindow {
    const float SecondsPerComparison = 4;

    public bool isMainSectionShowing = true;
    public int gameSettingsSectionIndex, playerComparisonSectionIndex;
    public float cycleTimer;
    TeamData homeTeamData = null!, awayTeamData = null!;

    static TitleScreenManager TitleScreen => TitleScreenManager.instance;
    static PopupLoadingScreen Popup => PopupLoadingScreen.self;

    public override int Legend {
        get {
            if (isMainSectionShowing) return BottomBarManager.GameSetupLegend;
            return expertPicks_Trans.TakesInput ? BottomBarManager.NoLegend : BottomBarManager.OptionsLegend;
        }
    }
    /// <summary>
    /// In a two-player match, only player one: player two's last press in the window before could start the match.
    /// </summary>
    public override Player? OnlyUser => PersistentData.Is2PMatch ? Player.One : null;
    public override Element? FirstFocus {
        get {
            if (isMainSectionShowing) return playGame_Btn;
            return expertPicks_Trans.TakesInput ? null : SettingRows[gameSettingsSectionIndex][0];
        }
    }

    public void Init() => StadiumSetDatabase.ValidateDatabase();

    protected override void Frame() {
        if (!IsInUse) return;
        int turn = UserManager.instance.PageTurn((int)Player.One);
        if (!isMainSectionShowing) {
            if (turn != 0 && gameSettings_Trans.TakesInput)
                ShowSettingsPage((gameSettingsSectionIndex + turn + SettingRows.Length) % SettingRows.Length);
            return;
        }

        cycleTimer += World.Current.Clock.Delta;
        if (turn != 0 || cycleTimer > SecondsPerComparison) StepPlayerComparison(turn == 0 ? 1 : turn);
    }

    // ---- the sections

    public void ShowMainSection() {
        SetGameSetupSummary();
        SlideToSection(mainWindow_Trans);
        World.Current.Focus = playGame_Btn;
    }

    public void ShowGameSettings() {
        SlideToSection(gameSettings_Trans);
        ShowSettingsPage(0, atOnce: true);
    }

    void SlideToSection(Element section) {
        Sounds.PlayTabSwipe();
        isMainSectionShowing = section == mainWindow_Trans;
        float seconds = IsVisible() ? Theme.SectionSeconds : 0;
        foreach (var each in (Element[])[mainWindow_Trans, gameSettings_Trans, expertPicks_Trans]) {
            each.TakesInput = each == section;
            // A whole screen away: in a tall window the bottom bar is lower, and what lies below a section is seen.
            float away = each == mainWindow_Trans ? -Theme.Screen.Y : Theme.Screen.Y;
            each.Move(new(0, each == section ? 0 : away), seconds, realTime: true);
        }
    }

    public void ShowRulesSection() => ShowSettingsPage(0);
    public void ShowGameplaySection() => ShowSettingsPage(1);
    public void ShowStadiumSection() => ShowSettingsPage(2);

    void ShowSettingsPage(int section, bool atOnce = false) {
        if (!atOnce) Sounds.PlayTabSwipe();
        gameSettingsSectionIndex = section;
        tabs.Select(section, atOnce);
        World.Current.Focus = FirstFocus;
    }

    void SetGameSetupSummary() {
        var stadium = PersistentData.stadiumSet!;
        // Under a roof, rain and snow are only seen in the forecast.
        bool isForecastTrue = stadium.allowsPrecipitation || PersistentData.weather == Weather.Clear;
        string weather = isForecastTrue ? weatherType.Text : "Indoors";
        string summary = string.Join("  /  ", stadium.stadiumName, weather, quarterLength.Text, offDifficulty.Text);
        gameSetupSummary_Txt.Text = summary.ToUpperInvariant();
    }

    // ---- the starters

    static readonly Position[] comparedPositions = [Position.QB, Position.RB, Position.WR];

    public void SetPlayerComparisonData() {
        for (int i = 0; i < comparedPositions.Length; i++)
            playerComparisons[i].SetPlayerComparison(awayTeamData, homeTeamData, comparedPositions[i]);
    }

    public void SetPlayerComparison(int page, bool atOnce = false) {
        playerComparisonSectionIndex = page;
        cycleTimer = 0;
        positionComparison_Txt.Text = $"{comparedPositions[page]} COMPARISON";
        float pageWidth = playerComparisonContainer_Trans.Parent!.Size.X;
        float seconds = atOnce ? 0 : Theme.WindowSeconds;
        playerComparisonContainer_Trans.Move(new(-page * pageWidth, 0), seconds, realTime: true);
        sectionIndicators_Img.Value = page;
    }

    void StepPlayerComparison(int by) {
        Sounds.PlayTabSwipe();
        SetPlayerComparison((playerComparisonSectionIndex + by + playerComparisons.Length) % playerComparisons.Length);
    }

    // ---- the way back

    public override void ReturnToPreviousMenu() {
        Sounds.PlayButtonBack();
        // Player two controls nothing here. His back button returns to his own side of the team selection.
        bool isPlayerTwos = PersistentData.Is2PMatch && UserManager.instance.LastToPress == Player.Two;
        if (!isMainSectionShowing) {
            if (gameSettings_Trans.TakesInput) {
                PickStadiumIfRandom();
                SaveChoices();
            }
            ShowMainSection();
            if (!isPlayerTwos) return;
        }
        if (PersistentData.Is2PMatch) {
            HideWindow();
            TitleScreen.teamSelect.ReopenFor(isPlayerTwos ? Player.Two : Player.One);
        } else {
            Leave();
        }
    }

    /// <summary>Saves the match's settings, too, if the game is closed while they are open.</summary>
    protected override void Destroyed() {
        if (IsOpen && gameSettings_Trans.TakesInput) SaveChoices();
    }

    void Leave() {
        HideWindow();
        if (Game.IsSeasonMode) TitleScreen.ReturnToFranchiseMode();
        else TitleScreen.teamSelect.ShowWindow();
    }
}
