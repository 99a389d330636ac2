namespace OrvoFootball;

// How a franchise is opened and left.
public partial class FranchiseManager {
    static PopupLoadingScreen Popup => PopupLoadingScreen.self;

    /// <summary>
    /// Opens the franchise of the chosen slot. If a match has been played for it, its results are recorded first.
    /// </summary>
    public void ShowFranchise() => Open(recordsMatch: true);

    /// <param name="recordsMatch">
    /// False if recording the match has failed. It is then dropped, or the franchise could never be opened again.
    /// </param>
    void Open(bool recordsMatch) {
        hasMatchToRecord = PersistentData.IsMatchOfFranchise;
        Popup.ShowWhile("LOADING FRANCHISE DASHBOARD", () => {
            if (Init(recordsMatch)) {
                // A new league, or the match just played, is saved right away.
                SaveIfNeeded();
                ShowDashboardTab();
                franchiseTabsManager.KeepActionWaiting();
            } else {
                ShowSlots();
            }
        }, back: () => {
            PersistentData.EndFranchiseMatch();
            PersistentData.showFranchise = false;
            // Nothing is saved after a failure.
            saveOnExitNeeded = false;
            if (recordsMatch && hasMatchToRecord) Open(recordsMatch: false);
            else ShowSlots();
        });
    }

    void ShowSlots() {
        // A franchise that could not be opened must not be saved.
        saveOnExitNeeded = false;
        franchiseTabsManager.HideWindow();
        TitleScreenManager.instance?.franchiseFileSelect.ShowWindow();
    }

    /// <summary>Loads the franchise again, as it was last saved.</summary>
    void ReloadLastSave() {
        saveOnExitNeeded = false;
        ShowFranchise();
    }

    /// <summary>Whether a match still has to be recorded while the franchise opens.</summary>
    bool hasMatchToRecord;

    /// <summary>Loads the franchise, and updates all of its windows. Returns false if it cannot be read.</summary>
    public bool Init(bool recordsMatch = true) {
        if (!LoadSeasonData()) return false;
        TakePlayedMatch(recordsMatch);
        foreach (var window in World.Current.FindAll<HubWindow>()) window.Init();
        if (PersistentData.watchingNonUserMatch) ApplyDataFromSpectatedMatch();
        if (PersistentData.simulateWeek) {
            SimulateWeek(false);
            franchiseTabsManager.dashboardManager.RememberAction(PersistentData.GameMode);
        }
        PersistentData.showFranchise = false;
        ForgetMatch();
        franchiseTabsManager.SetCardsInAllTabs();
        return true;
    }

    /// <summary>
    /// Takes the match that was saved at its final whistle, in case the program was closed before the match was
    /// recorded. The next save leaves it out, so that it counts only once.
    /// </summary>
    void TakePlayedMatch(bool recordsMatch) {
        if (franchiseData.playedMatch is not { } played) return;
        franchiseData.playedMatch = null;
        SetFranchiseNeedsToSave();
        hasMatchToRecord = true;
        if (recordsMatch && !PersistentData.IsMatchOfFranchise) played.BringBack(franchiseData);
    }

    /// <summary>Loads the franchise of the chosen slot. A new league has no file yet, and is only in memory.</summary>
    public bool LoadSeasonData() {
        PersistentData.gameType = GameType.SeasonMode;
        var saves = SavedGameManager.self;
        if (!saves.LoadFranchiseData()) return false;
        franchiseData = saves.GetFranchiseData();
        PersistentData.quarterLength = franchiseData.quarterPref;
        PersistentData.seasonWeek = franchiseData.currentWeek;
        PortraitManager.self.ClearTeamPlayerPortraits();
        userTeamData = GetTeamData(franchiseData.UserTeamIndex);
        // Loads the teams' small logos now, so that lists need not load them while they are drawn.
        foreach (int team in franchiseData.TeamIndexMasterList) {
            _ = GetTeamData(team).GetTinyLogo()?.Pixels;
            _ = GetTeamData(team).GetSmallLogo()?.Pixels;
        }
        return true;
    }

    /// <summary>Returns to the main menu, unless the franchise cannot be saved: its changes would be lost.</summary>
    public void ExitToMainMenu() => Popup.ShowWhile("EXITING FRANCHISE", () => {
        if (!SaveIfNeeded()) return;
        PersistentData.EndFranchiseMatch();
        PersistentData.gameType = GameType.QuickMatch;
        PersistentData.SetGameMode(GameMode.PlayerVsAI);
        TeamDataCache.ClearTeamDataCache();
        franchiseTabsManager.HideWindow();
        franchiseTabsManager.ForgetActions();
        TitleScreenManager.instance?.mainMenu.ShowWindow();
    }, back: ShowDashboardTab);
}
