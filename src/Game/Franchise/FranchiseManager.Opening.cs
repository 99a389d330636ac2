namespace OrvoFootball;

// How a franchise is opened and left.
public partial class FranchiseManager {
    static PopupLoadingScreen Popup => PopupLoadingScreen.self;

    /// <summary>Opens the franchise of the chosen slot. A match that was played for it is booked first.</summary>
    public void ShowFranchise() => Open(booksMatch: true);

    /// <param name="booksMatch">False after a match could not be booked: it is forgotten, or the player would never get into his franchise again.</param>
    void Open(bool booksMatch) {
        hasMatch = PersistentData.IsMatchOfFranchise;
        Popup.Cover("LOADING FRANCHISE DASHBOARD", () => {
            if (Init(booksMatch)) {
                // A match that was played, and a league that was founded, are kept from the first moment.
                SaveIfNeeded();
                ShowDashboardTab();
            } else ShowSlots();
        }, back: () => {
            PersistentData.simulateWeek = PersistentData.watchingNonUserMatch = PersistentData.showFranchise = false;
            // Of what has failed nothing is written.
            saveOnExitNeeded = false;
            if (booksMatch && hasMatch) Open(booksMatch: false);
            else ShowSlots();
        });
    }

    void ShowSlots() {
        // Of a franchise that cannot be opened nothing is written.
        saveOnExitNeeded = false;
        franchiseTabsManager.HideWindow();
        TitleScreenManager.instance?.franchiseFileSelect.ShowWindow();
    }

    /// <summary>Takes back all that has happened since the franchise was last written.</summary>
    void OpenAgain() {
        saveOnExitNeeded = false;
        ShowFranchise();
    }

    /// <summary>Whether a match has to be booked while the franchise opens.</summary>
    bool hasMatch;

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
    /// Takes the match that the file has kept since its last whistle. When the game has ended since then, nobody else knows of it. It leaves the file when
    /// the next week is written, so it counts once.
    /// </summary>
    void TakePlayedMatch(bool booksMatch) {
        if (franchiseData.playedMatch is not { } played) return;
        franchiseData.playedMatch = null;
        SetFranchiseNeedsToSave();
        hasMatch = true;
        if (booksMatch && !PersistentData.IsMatchOfFranchise) played.BringBack(franchiseData);
    }

    /// <summary>Without a file the franchise in memory is taken, for it was just founded.</summary>
    public bool LoadSeasonData() {
        PersistentData.gameType = GameType.SeasonMode;
        var saves = SavedGameManager.self;
        if (!saves.LoadFranchiseData()) return false;
        franchiseData = saves.GetFranchiseData();
        PersistentData.quarterLength = franchiseData.quarterPref;
        PersistentData.seasonWeek = franchiseData.currentWeek;
        PortraitManager.self.ClearTeamPlayerPortraits();
        userTeamData = GetTeamData(franchiseData.UserTeamIndex);
        // Lists are drawn without loading anything.
        foreach (int team in franchiseData.TeamIndexMasterList) _ = (GetTeamData(team).GetTinyLogo()?.Pixels, GetTeamData(team).GetSmallLogo()?.Pixels);
        return true;
    }

    /// <summary>Back to the main menu. Nobody leaves a franchise that could not be written: it would be lost.</summary>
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
