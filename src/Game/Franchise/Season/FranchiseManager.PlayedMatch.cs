namespace OrvoFootball;

// Recording a match that was played on the field.
public partial class FranchiseManager {
    /// <summary>
    /// Replaces both teams of the franchise with the ones that played: only those have the match's stats and injuries.
    /// </summary>
    public void ApplyDataFromUserMatch() {
        ReplaceTeam(PersistentData.GetUserTeam());
        ReplaceTeam(PersistentData.GetCompTeam());
    }

    void ReplaceTeam(TeamData team) {
        franchiseData.SaveTeamData(team, team.TeamIndex);
        if (team.TeamIndex == franchiseData.UserTeamIndex) userTeamData = team;
    }

    /// <summary>
    /// Adds the match to the season's stats of both teams and their players, and to the records of the user's coaches.
    /// </summary>
    public void ApplyGameStatsFromGame() {
        TeamData user = PersistentData.GetUserTeam();
        TeamData comp = PersistentData.GetCompTeam();
        user.CurrentSeasonStats.AddStatsFromGame(user.CurrentGameStats, comp.CurrentGameStats);
        comp.CurrentSeasonStats.AddStatsFromGame(comp.CurrentGameStats, user.CurrentGameStats);
        TeamData home = PersistentData.GetHomeTeamData();
        TeamData away = PersistentData.GetAwayTeamData();
        bool homeWon = home.CurrentGameStats.score > away.CurrentGameStats.score;
        CoachingStaffManager.UpdateStatsFromGame(home.TeamIndex, away.TeamIndex, homeWon);
        user.AddPlayerStatsFromGame();
        comp.AddPlayerStatsFromGame();
    }

    /// <summary>
    /// Records a match of two other teams that the user has watched. The week's other games are still to be played.
    /// </summary>
    public void ApplyDataFromSpectatedMatch() {
        PersistentData.EndFranchiseMatch();
        ApplyDataFromUserMatch();
        ApplyGameStatsFromGame();
        // In a watched match the away team is set up as the user's.
        GameSummary home = PersistentData.compGameSummary!;
        GameSummary away = PersistentData.userGameSummary!;
        int tier = PersistentData.nonUserMatchTier;
        int round = PersistentData.playoffRound;
        if (round > 0) {
            var results = franchiseData.GetPlayoffScores(round, tier);
            int homeSlot = FindTeamIndexInPlayoffSchedule(round, tier, home.TeamIndex);
            int awaySlot = FindTeamIndexInPlayoffSchedule(round, tier, away.TeamIndex);
            results[homeSlot] = home;
            results[awaySlot] = away;
            bool awayWon = home.TeamGameStats.score < away.TeamGameStats.score;
            AdvancePlayoffWinner(round, tier, awayWon ? away.TeamIndex : home.TeamIndex, homeSlot);
        } else {
            int week = franchiseData.currentWeek;
            var results = franchiseData.GetScoresByWeek(tier);
            results[week - 1, FindTeamIndexInSchedule(week, tier, home.TeamIndex)] = home;
            results[week - 1, FindTeamIndexInSchedule(week, tier, away.TeamIndex)] = away;
            SimulationManager.StorePlayersOfWeek(PersistentData.offPlayerOfTheGame, PersistentData.defPlayerOfTheGame);
        }
        hallOfRecordsManager.CheckForBrokenRecords();
        SetFranchiseNeedsToSave();
    }
}
