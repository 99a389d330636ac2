namespace OrvoFootball;

// How a franchise is opened and left.
public partial class FranchiseManager {
    static PopupLoadingScreen Popup => PopupLoadingScreen.self;

    /// <summary>Opens the franchise of the chosen slot. A match that was played for it is booked first.</summary>
    public void ShowFranchise() => Open(booksMatch: true);

    /// <param name="booksMatch">False after a match could not be booked: it is dropped, or the user could never open his franchise again.</param>
    void Open(bool booksMatch) {
        hasMatchToBook = PersistentData.IsMatchOfFranchise;
        Popup.Cover("LOADING FRANCHISE DASHBOARD", () => {
            if (Init(booksMatch)) {
                // A new league, or the match just played, is saved right away.
                SaveIfNeeded();
                ShowDashboardTab();
            } else ShowSlots();
        }, back: () => {
            PersistentData.simulateWeek = PersistentData.watchingNonUserMatch = PersistentData.showFranchise = false;
            // Nothing is saved after a failure.
            saveOnExitNeeded = false;
            if (booksMatch && hasMatchToBook) Open(booksMatch: false);
            else ShowSlots();
        });
    }

    void ShowSlots() {
        // A franchise that could not be opened is not saved.
        saveOnExitNeeded = false;
        franchiseTabsManager.HideWindow();
        TitleScreenManager.instance?.franchiseFileSelect.ShowWindow();
    }

    /// <summary>Loads the franchise again, as it was last saved.</summary>
    void OpenAgain() {
        saveOnExitNeeded = false;
        ShowFranchise();
    }

    /// <summary>Whether a match has to be booked while the franchise opens.</summary>
    bool hasMatchToBook;

    /// <summary>Loads the slot, and brings every window up to date. False when the franchise cannot be read: nothing of it is shown then.</summary>
    public bool Init(bool booksMatch = true) {
        if (!LoadSeasonData()) return false;
        TakePlayedMatch(booksMatch);
        foreach (var window in World.Current.FindAll<HubWindow>()) window.Init();
        if (PersistentData.watchingNonUserMatch) ApplyDataFromSpectatedMatch();
        if (PersistentData.simulateWeek) {
            SimulateWeek(false);
            franchiseTabsManager.dashboardManager.Remember(PersistentData.GameMode);
        }
        PersistentData.showFranchise = false;
        ForgetMatch();
        franchiseTabsManager.SetCardsInAllTabs();
        return true;
    }

    /// <summary>
    /// Takes the match that was saved at its final whistle: if the program was closed since then, only the file knows of it. The next save leaves it out,
    /// so it counts once.
    /// </summary>
    void TakePlayedMatch(bool booksMatch) {
        if (franchiseData.playedMatch is not { } played) return;
        franchiseData.playedMatch = null;
        SetFranchiseNeedsToSave();
        hasMatchToBook = true;
        if (booksMatch && !PersistentData.IsMatchOfFranchise) played.BringBack(franchiseData);
    }

    /// <summary>Loads the chosen slot. If it has no file yet, the league was just created, and the one in memory is used.</summary>
    public bool LoadSeasonData() {
        PersistentData.gameType = GameType.SeasonMode;
        var saves = SavedGameManager.self;
        if (!saves.LoadFranchiseData()) return false;
        franchiseData = saves.GetFranchiseData();
        PersistentData.quarterLength = franchiseData.quarterPref;
        PersistentData.seasonWeek = franchiseData.currentWeek;
        PortraitManager.self.ClearTeamPlayerPortraits();
        userTeamData = GetTeamData(franchiseData.UserTeamIndex);
        // Loads all logos now, so that lists need not load them while they are drawn.
        foreach (int team in franchiseData.TeamIndexMasterList) _ = (GetTeamData(team).GetTinyLogo()?.Pixels, GetTeamData(team).GetSmallLogo()?.Pixels);
        return true;
    }

    /// <summary>Back to the main menu, unless the franchise cannot be saved: it would be lost.</summary>
    public void ExitToMainMenu() => Popup.Cover("EXITING FRANCHISE", () => {
        if (!SaveIfNeeded()) return;
        PersistentData.watchingNonUserMatch = false;
        PersistentData.gameType = GameType.QuickMatch;
        TeamDataCache.ClearTeamDataCache();
        franchiseTabsManager.HideWindow();
        franchiseTabsManager.dashboardManager.Forget();
        TitleScreenManager.instance?.mainMenu.ShowWindow();
    }, back: ShowDashboardTab);
}
