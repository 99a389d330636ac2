namespace OrvoFootball;

// The playoffs, and how the season ends.
public partial class FranchiseManager {
    /// <summary>First-round pairings of tier 1, by rank from 0.</summary>
    static readonly int[] eightSeeds = [0, 7, 3, 4, 1, 6, 2, 5];
    /// <summary>First-round pairings of the tiers below, by rank from 0.</summary>
    static readonly int[] fourSeeds = [0, 3, 1, 2];
    /// <summary>First-round pairings of a conference, by rank from 0. Its top seed has a bye.</summary>
    static readonly int[] sevenSeeds = [3, 4, 2, 5, 1, 6];
    /// <summary>
    /// Second-round slots for the first-round winners of both conferences. Slots 0 and 4 belong to the top seeds.
    /// </summary>
    static readonly int[] slotsOfFirstRoundWinners = [1, 2, 3, 5, 6, 7];

    /// <summary>Fills the playoff brackets after the regular season. A slot that is still open is -1.</summary>
    public void SetPlayoffBrackets() {
        SortTeams(true);
        if (franchiseData.UsesTierSystem) SetBrackets_Tier();
        else SetBrackets_NFL();
    }

    void SetBrackets_Tier() {
        var league = franchiseData;
        int[][] tiers = [[], .. Enumerable.Range(1, league.NumberOfConferences).Select(GetSortedTeamsInConference)];
        league.playoffR1_tier1 = TeamsAtRanks(tiers[1], eightSeeds);
        league.playoffR2_tier1 = OpenSlots(4);
        league.playoffR3_tier1 = OpenSlots(2);
        league.playoffR1_tier2 = TeamsAtRanks(tiers[2], fourSeeds);
        league.playoffR2_tier2 = OpenSlots(2);
        league.playoffR3_tier2 = [tiers[1][^1], -1];
        league.playoffR1_tier3 = TeamsAtRanks(tiers[3], fourSeeds);
        league.playoffR2_tier3 = OpenSlots(2);
        league.playoffR3_tier3 = [tiers[2][^1], -1];
        league.scoresPlayoffR1_tier1 = new GameSummary?[8];
        league.scoresPlayoffR2_tier1 = new GameSummary?[4];
        league.scoresPlayoffR3_tier1 = new GameSummary?[2];
        league.scoresPlayoffR1_tier2 = new GameSummary?[4];
        league.scoresPlayoffR2_tier2 = new GameSummary?[2];
        league.scoresPlayoffR3_tier2 = new GameSummary?[2];
        league.scoresPlayoffR1_tier3 = new GameSummary?[4];
        league.scoresPlayoffR2_tier3 = new GameSummary?[2];
        league.scoresPlayoffR3_tier3 = new GameSummary?[2];

        if (league.GetPlayoffScheduleByTier_R1(league.UsersConference).Contains(league.UserTeamIndex))
            RecordReachedPlayoffs();
        else if (TierOfUsersBracket(3) != league.UsersConference)
            league.waitingOnDemotionGame = league.seasonOverForUser = true;
        else RecordMissedPlayoffs();
    }

    void SetBrackets_NFL() {
        var league = franchiseData;
        int[] seeds1 = FindSeeds(1);
        int[] seeds2 = FindSeeds(2);
        league.playoffsR1_league = [.. TeamsAtRanks(seeds1, sevenSeeds), .. TeamsAtRanks(seeds2, sevenSeeds)];
        league.playoffsR2_league = [seeds1[0], .. OpenSlots(3), seeds2[0], .. OpenSlots(3)];
        league.playoffsR3_league = OpenSlots(4);
        league.playoffsR4_league = OpenSlots(2);
        league.scoresPlayoffR1_league = new GameSummary?[12];
        league.scoresPlayoffR2_league = new GameSummary?[8];
        league.scoresPlayoffR3_league = new GameSummary?[4];
        league.scoresPlayoffR4_league = new GameSummary?[2];

        int seed = Array.IndexOf(league.UsersConference == 1 ? seeds1 : seeds2, league.UserTeamIndex);
        if (seed < 0) RecordMissedPlayoffs();
        else RecordReachedPlayoffs();
        if (seed != 0) return;
        league.seasonOverForUser = league.userReceivesFirstRoundBye = true;
        // Replaces last year's result, which the hub would still show.
        league.SetEndOfYearText("FIRST ROUND BYE");
    }

    /// <summary>The division winners, best first, then the wildcard teams.</summary>
    int[] FindSeeds(int conference) {
        var wildcards = franchiseScheduleManager.FindWildcardTeams(conference);
        int[] winners = [.. Enumerable.Range(1, franchiseData.NumberOfDivisions)
            .Select(division => GetSortedTeamsInDivision(conference, division)[0])];
        return [.. GetSortedTeamsInConference(conference).Where(winners.Contains), .. wildcards];
    }

    static int[] TeamsAtRanks(int[] teams, int[] ranks) => [.. ranks.Select(rank => teams[rank])];
    static int[] OpenSlots(int places) => [.. Enumerable.Repeat(-1, places)];

    void RecordReachedPlayoffs() {
        teamMoraleManager.AdjustMoraleForMakingPlayoffs();
        CoachingStaffManager.IncreasePlayoffAppearances(franchiseData.UserTeamIndex);
    }

    void RecordMissedPlayoffs() {
        franchiseData.seasonState = SeasonState.DidNotMakePlayoffs;
        franchiseData.SetEndOfYearText("DID NOT REACH THE PLAYOFFS");
        franchiseData.seasonOverForUser = true;
        teamMoraleManager.AdjustMoraleForMissingPlayoffs();
    }

    public bool IsFirstRoundOfTierPlayoffs() => PlayoffRound == 1;
    public bool IsSecondRoundOfTierPlayoffs() => PlayoffRound == 2;
    public bool IsThirdRoundOfTierPlayoffs() => PlayoffRound == 3;
    /// <summary>Whether this is the last round: the fourth, or the third in a league with tiers.</summary>
    public bool IsFourthRoundOfNFLPlayoffs() => PlayoffRound == franchiseData.NumberOfWeeksInPlayoffs;
    public bool ArePlayoffsOver() => IsFourthRoundOfNFLPlayoffs();

    // ---- playing a round

    public void SimulatePlayoffRound_Tier(bool simUserGame) {
        // After this round, the user's team plays the champion of the tier below.
        if (IsSecondRoundOfTierPlayoffs() && franchiseData.waitingOnDemotionGame)
            franchiseData.seasonOverForUser = false;
        for (int tier = 1; tier <= franchiseData.NumberOfConferences; tier++) SimulateBracket(tier, simUserGame);
    }

    public void SimulatePlayoffRound_NFL(bool simUserGame) {
        if (IsFirstRoundOfTierPlayoffs() && franchiseData.userReceivesFirstRoundBye)
            franchiseData.seasonOverForUser = false;
        SimulateBracket(0, simUserGame);
    }

    void SimulateBracket(int tier, bool simUserGame) {
        var league = franchiseData;
        var teams = league.GetPlayoffSchedule(PlayoffRound, tier);
        var scores = league.GetPlayoffScores(PlayoffRound, tier);
        for (int home = 0; home < teams.Length; home += 2) {
            int away = home + 1;
            bool userIsHome = teams[home] == league.UserTeamIndex;
            bool isUsersGame = userIsHome || teams[away] == league.UserTeamIndex;
            if (IsPlayed(scores[home], scores[away]) || isUsersGame && !simUserGame) continue;

            bool homeWon = SimulationManager.SimulateFranchiseGame(teams[home], teams[away], home, away,
                isRegularSeason: false, tier, isAsLongAsUsers: !simUserGame);
            if (isUsersGame) {
                if (homeWon != userIsHome) RecordPlayoffLoss();
                CalculateWeeklyFinancialData(userIsHome, isPlayoffGame: true);
            }
            AdvancePlayoffWinner(PlayoffRound, tier, teams[homeWon ? home : away], home);
        }
    }

    void RecordPlayoffLoss() {
        franchiseData.seasonState = SeasonState.LostInPlayoffs;
        franchiseData.seasonOverForUser = true;
        SetEndOfSeasonLostInPlayoffsText();
    }

    public void AdvancePlayoffWinner_Tier(int[]? nextRound, int tier, int winner, int slot) {
        var league = franchiseData;
        // The champion of a lower tier visits the last team of the tier above.
        if (nextRound is not null) nextRound[PlayoffRound == 2 && tier > 1 ? 1 : slot / 2] = winner;
        switch (PlayoffRound, tier) {
            case (2, 2): league.champion_tier2 = winner; break;
            case (2, 3): league.champion_tier3 = winner; break;
            case (3, 1): league.champion_tier1 = winner; break;
            case (3, 2): league.winner_tier12Game = winner; break;
            case (3, 3): league.winner_tier23Game = winner; break;
        }
    }

    public void AdvancePlayoffWinner_NFL(int[]? nextRound, int winner, int slot) {
        if (nextRound is null) franchiseData.leagueChampion = winner;
        else nextRound[PlayoffRound == 1 ? slotsOfFirstRoundWinners[slot / 2] : slot / 2] = winner;
    }

    // ---- the end of the season

    public void SetEndOfSeasonLostInPlayoffsText() {
        var league = franchiseData;
        bool wasFinal = ArePlayoffsOver() || league.UsesTierSystem && PlayoffRound == 2 && league.UsersConference > 1;
        if (wasFinal) teamMoraleManager.AdjustMoraleForLosingChampionship();
        league.SetEndOfYearText((league.UsesTierSystem, PlayoffRound) switch {
            (true, 1) => "LOST IN THE 1ST ROUND OF PLAYOFFS",
            (true, 2) when wasFinal => $"LOST IN THE TIER {league.UsersConference} CHAMPIONSHIP GAME",
            (true, 2) => "LOST IN THE 2ND ROUND OF PLAYOFFS",
            (true, _) => "LOST IN THE TIER 1 CHAMPIONSHIP GAME",
            (false, 1) => "LOST IN THE WILDCARD ROUND",
            (false, 2) => "LOST IN THE DIVISIONAL ROUND",
            (false, 3) => "LOST IN THE CONFERENCE CHAMPIONSHIP",
            _ => "LOST IN THE ORVO BOWL",
        });
    }

    /// <summary>
    /// Closes the season: titles, stats, draft order, retirements, money and player progress. Teams change tiers only
    /// when the next season starts.
    /// </summary>
    public void SetPlayoffResults() {
        var league = franchiseData;
        string text = league.UsesTierSystem
            ? CreditTierTitle()
                + SettlePromotionGame(upperTier: 1, league.playoffR3_tier2, league.winner_tier12Game)
                + SettlePromotionGame(upperTier: 2, league.playoffR3_tier3, league.winner_tier23Game)
            : CreditLeagueTitle();
        if (text != "") league.SetEndOfYearText(text);
        league.seasonOverForUser = true;
        league.waitingOnDemotionGame = false;

        UpdateInjuries(true);
        FinalizeStatsForSeason();
        draftManager.SetDraftPickOrder();
        // Records are checked before players retire, because afterward they are on no team.
        hallOfRecordsManager.CheckForBrokenRecords();
        DetermineRetirees();
        CalculateEndOfYearFinancialData();
        DoProgressions();
    }

    string CreditLeagueTitle() {
        if (franchiseData.leagueChampion != franchiseData.UserTeamIndex) return "";
        franchiseData.orvoBowls++;
        return CreditTitle(AchievementName.Champion, "ORVO BOWL CHAMPIONS");
    }

    string CreditTierTitle() {
        var league = franchiseData;
        if (league.UserTeamIndex == league.champion_tier1) {
            league.tier1Championships++;
            return CreditTitle(AchievementName.Champion, "TIER 1 CHAMPIONS");
        }
        if (league.UserTeamIndex == league.champion_tier2) {
            league.tier2Championships++;
            return CreditTitle(AchievementName.Challenger, "TIER 2 CHAMPIONS");
        }
        if (league.UserTeamIndex == league.champion_tier3) {
            league.tier3Championships++;
            return CreditTitle(AchievementName.Contender, "TIER 3 CHAMPIONS");
        }
        return "";
    }

    string CreditTitle(AchievementName achievement, string text) {
        AchievementManager.self.EarnAchievement(achievement);
        teamMoraleManager.AdjustMoraleForWinningChampionship();
        CoachingStaffManager.IncreaseChampionships(franchiseData.UserTeamIndex);
        return text;
    }

    /// <summary>
    /// Describes the result of a game between two tiers, and adjusts morale. Returns an empty text if the user's team
    /// did not play in it.
    /// </summary>
    string SettlePromotionGame(int upperTier, int[] game, int winner) {
        int user = franchiseData.UserTeamIndex;
        if (!game.Contains(user)) return "";
        switch (franchiseData.UsersConference == upperTier, winner == user) {
            case (false, true):
                teamMoraleManager.AdjustMoraleForWinningPromotionGame();
                return $"  |  WON TIER PROMOTION GAME  |  PROMOTED TO TIER {upperTier} ";
            case (false, false):
                teamMoraleManager.AdjustMoraleForLosingPromotionGame();
                return $"  |  LOST TIER PROMOTION GAME  |  WILL REMAIN IN TIER {upperTier + 1} ";
            case (true, true):
                teamMoraleManager.AdjustMoraleForWinningDemotionGame();
                return $"  |  WON TIER DEMOTION GAME  |  WILL REMAIN IN TIER {upperTier} ";
            case (true, false):
                teamMoraleManager.AdjustMoraleForLosingDemotionGame();
                return $"  |  LOST TIER DEMOTION GAME  |  DEMOTED TO TIER {upperTier + 1} ";
        }
    }
}
