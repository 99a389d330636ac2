namespace OrvoFootball;

// One week: the user's game, everybody else's, and what follows from them.
public partial class FranchiseManager {
    const int MostScoutingPoints = 3;

    /// <summary>The slot of the user's team in that week's schedule or bracket; -1 if the team does not play.</summary>
    public int FindUserInWeek(int week) {
        var league = franchiseData;
        int round = week - league.NumberOfWeeksInSeason;
        if (round <= 0) return FindTeamIndexInSchedule(week, league.UsersConference, league.UserTeamIndex);
        if (round > league.NumberOfWeeksInPlayoffs) return -1;
        return FindTeamIndexInPlayoffSchedule(round, TierOfUsersBracket(round), league.UserTeamIndex);
    }

    /// <summary>
    /// The tier whose bracket holds the user's game. In round 3 the last team of a tier plays the champion of the tier
    /// below, in that tier's bracket.
    /// </summary>
    internal int TierOfUsersBracket(int round) {
        int tier = franchiseData.UsersConference;
        bool playsForItsPlace = franchiseData.UsesTierSystem && round == 3 && tier < franchiseData.NumberOfConferences
            && FindTeamIndexInPlayoffSchedule(round, tier + 1, franchiseData.UserTeamIndex) >= 0;
        return playsForItsPlace ? tier + 1 : tier;
    }

    /// <summary>
    /// Both summaries of the user's game in a playoff round; null if there was none, or it has not been played yet.
    /// </summary>
    internal (GameSummary Own, GameSummary Other, bool IsHome)? FindUsersPlayoffGame(int round) {
        int slot = FindUserInWeek(franchiseData.NumberOfWeeksInSeason + round);
        if (slot < 0) return null;
        var results = franchiseData.GetPlayoffScores(round, TierOfUsersBracket(round));
        if (results[slot] is not { } own || results[slot ^ 1] is not { } other) return null;
        return (own, other, slot % 2 == 0);
    }

    internal int PlayoffRound => franchiseData.currentWeek - franchiseData.NumberOfWeeksInSeason;
    /// <summary>
    /// Whether there are playoff games in the season's stats. Awards, season records and standings leave them out. In
    /// the first round there is one as soon as the user has watched it.
    /// </summary>
    internal bool DoStatsIncludePlayoffs => PlayoffRound > 1
        || PlayoffRound == 1 && franchiseData.TeamIndexMasterList
            .Any(team => GetTeamData(team).CurrentSeasonStats.GetPlayoffWins() > 0);

    /// <summary>Plays the week's games and moves on to the next.</summary>
    /// <param name="simUserGame">False when the user's own game was played on the field.</param>
    public void SimulateWeek(bool simUserGame) {
        var league = franchiseData;
        SimulationManager.ResetWeeklyAwardData();
        teamStatsManager.SetPreviousWeekTeamRanks();
        league.previousWeekTeamMoraleValue = league.teamMoraleValue;
        if (!simUserGame) {
            ApplyDataFromUserMatch();
            ApplyGameStatsFromGame();
            hallOfRecordsManager.UpdateFranchiseStats(PersistentData.userGameSummary!.TeamGameStats,
                PersistentData.compGameSummary!.TeamGameStats);
            SimulationManager.SetPlayersOfWeekFromUserGame();
        }
        if (InRegularSeason()) PlayRegularWeek(simUserGame);
        else if (!IsSeasonOver()) PlayPlayoffWeek(simUserGame);

        badgeManager.CheckForCoachBadgesEarned();
        practiceStrategyManager.AddPracticeDrillsToTotal();
        bool hasBye = !league.UsesTierSystem && IsFirstRoundOfTierPlayoffs() && league.userReceivesFirstRoundBye;
        bool isWaiting = league.UsesTierSystem && IsSecondRoundOfTierPlayoffs() && league.waitingOnDemotionGame;
        if (!league.seasonOverForUser && !hasBye && !isWaiting) teamMoraleManager.UpdateTeamMorale();
        if (!IsSeasonOver()) IncreaseSeasonWeekByOne();
        PersistentData.userGameSummary = null;
        PersistentData.compGameSummary = null;
        hallOfRecordsManager.CheckForBrokenRecords();
        SetFranchiseNeedsToSave();
    }

    void PlayRegularWeek(bool simUserGame) {
        var league = franchiseData;
        int week = league.currentWeek;
        int usersSlot = FindUserInWeek(week);
        if (!simUserGame) {
            var results = league.GetScoresByWeek(league.UsersConference);
            results[week - 1, usersSlot] = PersistentData.userGameSummary;
            results[week - 1, usersSlot ^ 1] = PersistentData.compGameSummary;
        }
        // A league without tiers has one schedule for all, which goes by the number 0.
        int firstTier = league.UsesTierSystem ? 1 : 0;
        int lastTier = league.UsesTierSystem ? league.NumberOfConferences : 0;
        for (int tier = firstTier; tier <= lastTier; tier++) {
            var schedule = league.GetScheduleByTier(tier);
            var results = league.GetScoresByWeek(tier);
            for (int home = 0; home < schedule.GetLength(1); home += 2) {
                int homeTeam = schedule[week - 1, home];
                int awayTeam = schedule[week - 1, home + 1];
                bool isUsersGame = homeTeam == league.UserTeamIndex || awayTeam == league.UserTeamIndex;
                if (isUsersGame && !simUserGame) continue;
                if (IsPlayed(results[week - 1, home], results[week - 1, home + 1])) continue;
                SimulationManager.SimulateFranchiseGame(homeTeam, awayTeam, home, home + 1,
                    isRegularSeason: true, tier, isAsLongAsUsers: !simUserGame);
            }
        }
        SimulationManager.StorePlayersOfWeek(SimulationManager.offensivePlayerOfTheWeek,
            SimulationManager.defensivePlayerOfTheWeek);
        if (week == league.NumberOfWeeksInSeason) {
            SetPlayoffBrackets();
            SimulationManager.SetYearAwards();
        }
        CalculateWeeklyFinancialData(userIsHome: usersSlot % 2 == 0, isPlayoffGame: false);
    }

    /// <summary>
    /// Whether a game already has a result. One that the user watched has it before the rest of the week is simulated.
    /// </summary>
    internal static bool IsPlayed(GameSummary? home, GameSummary? away) =>
        home is not null && (home.TeamGameStats.score != 0 || away?.TeamGameStats.score > 0);

    void PlayPlayoffWeek(bool simUserGame) {
        if (!simUserGame) RecordUsersPlayoffGame();
        if (franchiseData.UsesTierSystem) SimulatePlayoffRound_Tier(simUserGame);
        else SimulatePlayoffRound_NFL(simUserGame);
        if (ArePlayoffsOver()) SetPlayoffResults();
    }

    void RecordUsersPlayoffGame() {
        var league = franchiseData;
        var own = PersistentData.userGameSummary!;
        var other = PersistentData.compGameSummary!;
        int slot = FindUserInWeek(league.currentWeek);
        int tier = TierOfUsersBracket(PlayoffRound);
        var results = league.GetPlayoffScores(PlayoffRound, tier);
        results[slot] = own;
        results[slot ^ 1] = other;
        bool hasWon = other.TeamGameStats.score < own.TeamGameStats.score;
        if (!hasWon) RecordPlayoffLoss();
        CalculateWeeklyFinancialData(userIsHome: slot % 2 == 0, isPlayoffGame: true);
        AdvancePlayoffWinner(PlayoffRound, tier, hasWon ? own.TeamIndex : other.TeamIndex, slot);
    }

    /// <summary>Moves the winning team into the next round, if there is one.</summary>
    void AdvancePlayoffWinner(int round, int tier, int winner, int slot) {
        int[]? next = round < franchiseData.NumberOfWeeksInPlayoffs
            ? franchiseData.GetPlayoffSchedule(round + 1, tier)
            : null;
        if (franchiseData.UsesTierSystem) AdvancePlayoffWinner_Tier(next, tier, winner, slot);
        else AdvancePlayoffWinner_NFL(next, winner, slot);
    }

    /// <summary>
    /// Moves on to the next week. All injuries get a week shorter, and scouts with fewer than three points get one.
    /// </summary>
    void IncreaseSeasonWeekByOne() {
        // The end of the season has just healed everybody. On practice squads, a week is left for the next season.
        if (!ArePlayoffsOver()) UpdateInjuries(false);
        foreach (ref int points in franchiseData.scoutingPointsAvailable.AsSpan())
            points = Math.Min(points + 1, MostScoutingPoints);
        SetCurrentWeek(franchiseData.currentWeek + 1);
    }
}
