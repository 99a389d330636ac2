namespace OrvoFootball;

// Starting a match from the hub, or simulating it.
public partial class FranchiseManager {
    public void PlayWeek_Normal() {
        if (!franchiseData.seasonOverForUser) PlayWeek(title => title.mainMenu.SelectExhibition());
    }

    public void PlayWeek_CoachMode() => PlayWeek(title => title.mainMenu.SelectCoachMode());
    public void PlayWeek_Spectate() => PlayWeek(title => title.mainMenu.SelectSpectate());

    public void PlayWeek_Simulate() {
        if (!AllowMatchToStart()) return;
        Popup.ShowWhile("SIMULATING MATCHES", () => {
            // Saves what the user has done since last week, in case the simulation fails.
            SaveIfNeeded();
            SimulateWeek(true);
            PersistentData.EndFranchiseMatch();
            SaveIfNeeded();
            franchiseTabsManager.SetCardsInAllTabs();
            ShowDashboardTab();
        }, back: ReloadLastSave);
    }

    void PlayWeek(Action<TitleScreenManager> choose) {
        if (!AllowMatchToStart() || !SetMatchup()) return;
        PersistentData.BeginFranchiseMatch(isOfOthers: false);
        CreateMatch(choose);
    }

    /// <summary>
    /// Whether a match may start. If the roster has open spots, or the practice squad is too large, warns the user.
    /// </summary>
    public bool AllowMatchToStart() {
        const int rosterSize = TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER;
        const int practiceSquadSize = TeamAssetManager.NUMBER_OF_PLAYERS_ON_PRACTICE_SQUAD;
        int missing = rosterSize - userTeamData.MainRoster.FindNumberOfFilledRosterSpots();
        int onPracticeSquad = userTeamData.PracticeSquad.FindNumberOfFilledRosterSpots();
        string refusal;
        if (missing > 0) {
            refusal = $"YOU MUST HAVE {rosterSize} PLAYERS ON YOUR ACTIVE ROSTER TO START OR SIMULATE A MATCH. "
                + $"YOU ARE {missing} SHORT. ON YOUR PRACTICE SQUAD: {onPracticeSquad}.";
        } else if (onPracticeSquad > practiceSquadSize) {
            refusal = $"YOU MAY NOT HAVE MORE THAN {practiceSquadSize} PLAYERS ON YOUR PRACTICE SQUAD.";
        } else return true;
        WarningWindowManager.instance.ShowWindow(refusal);
        return false;
    }

    /// <summary>
    /// Sets up the user's game of this week: both teams, and who is at home. Returns false if the team does not play.
    /// </summary>
    public bool SetMatchup() {
        int slot = FindUserInWeek(franchiseData.currentWeek);
        if (slot < 0) return false;
        int opponent = TeamInSlot(slot ^ 1);
        PersistentData.userIsHome = slot % 2 == 0;
        SetHomeTeamInfo(franchiseData.UserTeamIndex, true);
        if (opponent >= 0) SetAwayTeamInfo(opponent, false);
        return opponent >= 0;
    }

    /// <summary>
    /// The team in a slot of this week's schedule, or of the playoff bracket in which the user's team plays.
    /// </summary>
    int TeamInSlot(int slot) => InRegularSeason()
        ? franchiseData.GetScheduleByTier(franchiseData.UsersConference)[franchiseData.currentWeek - 1, slot]
        : franchiseData.GetPlayoffSchedule(PlayoffRound, TierOfUsersBracket(PlayoffRound))[slot];

    public void SetHomeTeamInfo(int index, bool isUserTeam) => SetTeamInfo(index, isUserTeam);
    public void SetAwayTeamInfo(int index, bool isUserTeam) => SetTeamInfo(index, isUserTeam);

    /// <summary>Which of the two is at home is set separately, in <see cref="PersistentData.userIsHome"/>.</summary>
    void SetTeamInfo(int index, bool isUserTeam) {
        if (isUserTeam) PersistentData.SetUserTeam(GetTeamData(index));
        else PersistentData.SetCompTeam(GetTeamData(index));
    }

    /// <summary>Lets the user watch a game of two other teams.</summary>
    public void WatchMatch(int home, int away, int tier, int playoffRound) {
        PersistentData.BeginFranchiseMatch(isOfOthers: true);
        PersistentData.nonUserMatchTier = tier;
        PersistentData.playoffRound = playoffRound;
        SetHomeTeamInfo(home, false);
        SetAwayTeamInfo(away, true);
        PersistentData.userIsHome = false;
        CreateMatch(title => title.mainMenu.SelectSpectate());
    }

    /// <summary>
    /// Starts a match, but saves the franchise first, so that a match that the user quits leaves no trace.
    /// </summary>
    void CreateMatch(Action<TitleScreenManager> choose) {
        if (!saveOnExitNeeded) {
            Create();
            return;
        }
        Popup.ShowWhile("SAVING FRANCHISE", () => {
            if (SaveIfNeeded()) Create();
            else ForgetMatch();
        }, Leave);

        void Create() => Popup.ShowWhile("CREATING MATCH", () => {
            choose(TitleScreenManager.instance);
            franchiseTabsManager.HideWindow();
        }, Leave);

        void Leave() {
            ForgetMatch();
            ShowDashboardTab();
        }
    }

    /// <summary>Stores the quarter length of a match when it begins, because simulated games use it, too.</summary>
    public void StoreQuarterLength() {
        saveOnExitNeeded |= franchiseData.quarterPref != PersistentData.quarterLength;
        franchiseData.quarterPref = PersistentData.quarterLength;
    }

    /// <summary>Drops the match that was set up, and prepares the user's own next game again.</summary>
    public void ForgetMatch() {
        PersistentData.EndFranchiseMatch();
        // The match setup may have changed the quarter length, and simulated games use it, too.
        PersistentData.quarterLength = franchiseData.quarterPref;
        // And the user may have chosen another defense for that match alone.
        userTeamData.TeamDepthChart.SetFront(userTeamData.GetDefensivePlaybook());
        PersistentData.SetUserTeam(userTeamData);
        SetMatchup();
    }
}
