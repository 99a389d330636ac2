namespace OrvoFootball;

// The change from one season to the next.
public partial class FranchiseManager {
    public void StartNextSeason() {
        if (coachingStaffManager.GetNumberOfExpiredContracts() > 0) {
            WarningWindowManager.instance.ShowWindow(
                "YOU HAVE COACHES WITH EXPIRED CONTRACTS. YOU MUST EITHER RE-SIGN OR RELEASE THOSE COACHES.");
            return;
        }
        if (franchiseData.UsesTierSystem) SwapTeamsThatWerePromoted();
        teamMoraleManager.CalculateBeginningOfSeasonMorale();
        CreateNewSeason();
        SetFranchiseNeedsToSave();
        SaveIfNeeded();
        franchiseTabsManager.SetCardsInAllTabs();
        ShowDashboardTab();
    }

    /// <summary>If a tier's champion has beaten the last team of the tier above, the two swap places.</summary>
    public void SwapTeamsThatWerePromoted() {
        Swap(upperTier: 1, franchiseData.playoffR3_tier2, franchiseData.winner_tier12Game);
        Swap(upperTier: 2, franchiseData.playoffR3_tier3, franchiseData.winner_tier23Game);

        void Swap(int upperTier, int[] game, int winner) {
            int last = game[0];
            int champion = game[1];
            if (winner != champion) return;
            int[] upper = franchiseData.GetTeamsInConference(upperTier);
            int[] lower = franchiseData.GetTeamsInConference(upperTier + 1);
            upper[Array.IndexOf(upper, last)] = champion;
            lower[Array.IndexOf(lower, champion)] = last;
            if (franchiseData.UserTeamIndex == champion) franchiseData.UsersConference = upperTier;
            if (franchiseData.UserTeamIndex == last) franchiseData.UsersConference = upperTier + 1;
        }
    }

    /// <summary>
    /// Starts a season in week 1, with a new schedule, new stats, a draft class, and new free agents.
    /// </summary>
    public void CreateNewSeason() {
        var league = franchiseData;
        league.waitingOnDemotionGame = false;
        league.userReceivesFirstRoundBye = false;
        league.seasonOverForUser = false;
        league.playerProgressionDone = false;
        league.ClearDraftData();
        league.seasonState = SeasonState.RegularSeason;
        league.retiringPlayerList = [];
        league.retiringCoachList = [];
        SetCurrentWeek(1);

        league.scoutingReportPurchased = false;
        Array.Fill(league.scoutingPointsAvailable, 1);
        var draftClass = TeamResourcesManager.GenerateDraftClass();
        draftClass.SetDraftClassData();
        league.SetDraftClassData(draftClass);

        var freeAgents = TeamAssetManager.LoadFreeAgentClass(league.seasonNumber);
        freeAgents.SetYearsProFromAge();
        league.SaveFreeAgency(freeAgents);

        switch (league.UsersConference) {
            case 1: league.seasonsInTier1++; break;
            case 2: league.seasonsInTier2++; break;
            default: league.seasonsInTier3++; break;
        }
        // In the first season the teams already have their stats.
        if (league.seasonNumber > 0) {
            foreach (int index in league.TeamIndexMasterList) {
                var team = GetTeamData(index);
                team.CreateNewTeamSeasonStats();
                team.CreateNewSeasonStatsForAllPlayers(baseYear + league.seasonNumber);
            }
        }
        SetSchedule();
        league.ResetAwards();
        league.seasonWins = 0;
        league.seasonLosses = 0;
    }

    void SetSchedule() {
        if (franchiseData.UsesTierSystem) SetTierSchedule();
        else SetNFLStyleSchedule();
    }

    /// <summary>
    /// All tiers share one schedule template. Each fills it with its teams in random order, drawn anew every year.
    /// </summary>
    void SetTierSchedule() {
        var league = franchiseData;
        league.schedule_tier1 = Draw(1);
        league.schedule_tier2 = Draw(2);
        league.schedule_tier3 = Draw(3);
        league.scoresByWeek_tier1 = NoScores(league.schedule_tier1);
        league.scoresByWeek_tier2 = NoScores(league.schedule_tier2);
        league.scoresByWeek_tier3 = NoScores(league.schedule_tier3);

        int[,] Draw(int tier) {
            int[] teams = [.. league.GetTeamsInConference(tier)];
            RandomizeArray(teams);
            return MakeSchedule(ScheduleTemplates.Tier, place => teams[place - 1]);
        }
    }

    /// <summary>The division of a team decides whom it plays. Three templates take turns from year to year.</summary>
    void SetNFLStyleSchedule() {
        var league = franchiseData;
        league.leagueSchedule = MakeSchedule(ScheduleTemplates.League(league.seasonNumber),
            place => league.TeamIndexMasterList[place]);
        league.scoresByWeek_League = NoScores(league.leagueSchedule);
    }

    static int[,] MakeSchedule(int[,] template, Func<int, int> teamAt) {
        var schedule = new int[template.GetLength(0), template.GetLength(1)];
        for (int week = 0; week < schedule.GetLength(0); week++)
            for (int slot = 0; slot < schedule.GetLength(1); slot++)
                schedule[week, slot] = teamAt(template[week, slot]);
        return schedule;
    }

    static GameSummary?[,] NoScores(int[,] schedule) => new GameSummary?[schedule.GetLength(0), schedule.GetLength(1)];

    static void RandomizeArray(int[] a) {
        for (int i = 0; i < a.Length; i++) {
            int other = World.Current.Dice.Int(i, a.Length);
            (a[i], a[other]) = (a[other], a[i]);
        }
    }

    public void SetCurrentWeek(int weekNum) => PersistentData.seasonWeek = franchiseData.currentWeek = weekNum;

    /// <summary>
    /// Makes the best players start on every team, as after a draft. Men whom the user preferred to better ones stay.
    /// </summary>
    public void ReorderAllDepthCharts() {
        foreach (int index in franchiseData.TeamIndexMasterList) {
            var chart = GetTeamData(index).TeamDepthChart;
            if (index != franchiseData.UserTeamIndex) chart.SetBestStartersForAllPositions();
            else chart.RenewStarters((man, at) => (franchiseData.FindInPreviousYear(man) ?? man).GetOverall(at));
        }
    }
}
