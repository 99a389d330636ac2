namespace OrvoFootball;

// The way from the hub into a match, or past it.
public partial class FranchiseManager {
    public void PlayWeek_Normal() {
        if (!franchiseData.seasonOverForUser) PlayWeek(title => title.mainMenu.SelectExhibition());
    }

    public void PlayWeek_CoachMode() => PlayWeek(title => title.mainMenu.SelectCoachMode());
    public void PlayWeek_Spectate() => PlayWeek(title => title.mainMenu.SelectSpectate());

    public void PlayWeek_Simulate() {
        if (!AllowMatchToStart()) return;
        Popup.Cover("SIMULATING MATCHES", () => {
            // What the player has done since the last week is kept, whatever becomes of this one.
            SaveIfNeeded();
            SimulateWeek(true);
            PersistentData.simulateWeek = false;
            SaveIfNeeded();
            franchiseTabsManager.SetCardsInAllTabs();
            ShowDashboardTab();
        }, back: OpenAgain);
    }

    void PlayWeek(Action<TitleScreenManager> choose) {
        if (!AllowMatchToStart() || !SetMatchup()) return;
        PersistentData.watchingNonUserMatch = false;
        PersistentData.simulateWeek = true;
        CreateMatch(choose);
    }

    /// <summary>Nobody plays with too few men, or with more than the practice squad holds.</summary>
    public bool AllowMatchToStart() {
        int missing = TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER - userTeamData.MainRoster.FindNumberOfFilledRosterSpots(),
            waiting = userTeamData.PracticeSquad.FindNumberOfFilledRosterSpots();
        string refusal = missing > 0
            ? $"YOU MUST HAVE {TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER} PLAYERS ON YOUR ACTIVE ROSTER TO START OR SIMULATE A MATCH. "
                + $"MISSING: {missing}. WAITING IN YOUR PRACTICE SQUAD: {waiting}."
            : waiting > TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD
            ? $"YOU MAY NOT HAVE MORE THAN {TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD} PLAYERS ON YOUR PRACTICE SQUAD." : "";
        if (refusal == "") return true;
        WarningWindowManager.instance.ShowWindow(refusal);
        return false;
    }

    /// <summary>Readies the user's game of this week: who plays whom, and where. False when the team does not play.</summary>
    public bool SetMatchup() {
        int slot = FindUserInWeek(franchiseData.currentWeek);
        if (slot < 0) return false;
        int opponent = TeamInWeek(slot ^ 1);
        PersistentData.userIsHome = slot % 2 == 0;
        SetHomeTeamInfo(franchiseData.UserTeamIndex, true);
        if (opponent >= 0) SetAwayTeamInfo(opponent, false);
        return opponent >= 0;
    }

    /// <summary>Who stands in a place of this week's schedule or bracket in which the user's team has its game.</summary>
    int TeamInWeek(int slot) => InRegularSeason()
        ? franchiseData.GetScheduleByTier(franchiseData.UsersConference)[franchiseData.currentWeek - 1, slot]
        : franchiseData.GetPlayoffSchedule(PlayoffRound, UsersBracket(PlayoffRound))[slot];

    public void SetHomeTeamInfo(int index, bool isUserTeam) => SetTeamInfo(index, isUserTeam);
    public void SetAwayTeamInfo(int index, bool isUserTeam) => SetTeamInfo(index, isUserTeam);

    /// <summary>Which of the two plays at home is a question of its own: <see cref="PersistentData.userIsHome"/>.</summary>
    void SetTeamInfo(int index, bool isUserTeam) {
        if (isUserTeam) PersistentData.SetUserTeam(GetTeamData(index));
        else PersistentData.SetCompTeam(GetTeamData(index));
    }

    /// <summary>Lets the user watch a game of two other teams.</summary>
    public void WatchMatch(int home, int away, int tier, int playoffRound) {
        PersistentData.watchingNonUserMatch = true;
        (PersistentData.nonUserMatchTier, PersistentData.playoffRound) = (tier, playoffRound);
        SetHomeTeamInfo(home, false);
        SetAwayTeamInfo(away, true);
        PersistentData.userIsHome = PersistentData.simulateWeek = false;
        CreateMatch(title => title.mainMenu.SelectSpectate());
    }

    /// <summary>The match begins from what is on disk: a match that is left early has never happened.</summary>
    void CreateMatch(Action<TitleScreenManager> choose) {
        if (!saveOnExitNeeded) {
            Create();
            return;
        }
        Popup.Cover("SAVING FRANCHISE", () => {
            if (SaveIfNeeded()) Create();
            else ForgetMatch();
        }, Leave);

        void Create() => Popup.Cover("CREATING MATCH", () => {
            choose(TitleScreenManager.instance);
            franchiseTabsManager.HideWindow();
        }, Leave);

        void Leave() {
            ForgetMatch();
            ShowDashboardTab();
        }
    }

    /// <summary>A match begins, and not only its set-up: those that are simulated are as long as it from now on.</summary>
    public void KeepQuarterLength() {
        saveOnExitNeeded |= franchiseData.quarterPref != PersistentData.quarterLength;
        franchiseData.quarterPref = PersistentData.quarterLength;
    }

    /// <summary>The match that was prepared is not played: the user's next game is his own again.</summary>
    public void ForgetMatch() {
        PersistentData.watchingNonUserMatch = PersistentData.simulateWeek = false;
        // The set-up has put its own in place, and other games are simulated by it, too.
        PersistentData.quarterLength = franchiseData.quarterPref;
        PersistentData.SetUserTeam(userTeamData);
        SetMatchup();
    }
}
