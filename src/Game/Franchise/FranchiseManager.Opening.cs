namespace OrvoFootball;

// How a franchise is opened and left.
public partial class FranchiseManager {
    static PopupLoadingScreen Popup => PopupLoadingScreen.self;

    /// <summary>Opens the franchise of the chosen slot. A match that was just played for it is booked first.</summary>
    public void ShowFranchise() {
        bool hasMatch = PersistentData.simulateWeek || PersistentData.watchingNonUserMatch;
        Popup.Cover("LOADING FRANCHISE DASHBOARD", () => {
            if (Init()) {
                // A match that was played, and a league that was founded, are kept from the first moment.
                SaveIfNeeded();
                ShowDashboardTab();
            } else ShowSlots();
        }, back: () => {
            PersistentData.simulateWeek = PersistentData.watchingNonUserMatch = PersistentData.showFranchise = false;
            // A match that cannot be booked does not keep the player from his franchise.
            if (hasMatch) OpenAgain();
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

    /// <summary>Loads the slot, and brings every window up to date. False when the franchise cannot be read: nothing of it is shown then.</summary>
    public bool Init() {
        if (!LoadSeasonData()) return false;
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
