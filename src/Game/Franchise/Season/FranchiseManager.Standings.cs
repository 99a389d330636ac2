namespace OrvoFootball;

// Standings, and each team's conference, division and slot in the schedule.
public partial class FranchiseManager {
    /// <summary>All teams in the order of the last ranking, best first.</summary>
    int[] sortedTeams = [];

    /// <summary>
    /// Ranks all teams by wins, then by point difference. With <paramref name="useRegularSeasonWinsOnly"/> neither
    /// counts playoff games, so that the standings stay as they were when the playoff spots were awarded.
    /// </summary>
    public void SortTeams(bool useRegularSeasonWinsOnly) {
        sortedTeams = [.. franchiseData.TeamIndexMasterList];
        TeamRanking.Sort(sortedTeams, team => {
            var season = GetTeamData(team).CurrentSeasonStats;
            return useRegularSeasonWinsOnly
                ? (season.GetRegularSeasonWins(), season.GetRegularSeasonPlusMinus())
                : (season.GetTotalSeasonWins(), season.teamPlusMinus);
        });
    }

    // ---- teams, in the order of the last ranking

    public int[] GetSortedTeamsInLeague() => [.. sortedTeams];
    public int[] GetSortedTeamsInConference(int conference) =>
        [.. sortedTeams.Where(team => IsTeamInConference(team, conference))];
    public int[] GetSortedTeamsInDivision(int conference, int division) =>
        [.. sortedTeams.Where(team => IsTeamInConferenceDivision(team, conference, division))];

    /// <summary>A team's rank in its conference or tier. 0 is the best.</summary>
    public int GetTeamRankInConference(int teamIndex) {
        SortTeams(true);
        return Array.IndexOf(GetSortedTeamsInConference(GetConferenceOfTeam(teamIndex)), teamIndex);
    }

    // ---- a team's conference, division, and index in lists (-1 if it is not in the list)

    public bool IsTeamInConference(int teamIndex, int conference) =>
        GetTeamIndexInConference(teamIndex, conference) >= 0;
    public bool IsTeamInConferenceDivision(int teamIndex, int conference, int division) =>
        GetTeamIndexInConference(teamIndex, conference) is >= 0 and var slot && GetTeamDivision(slot) == division;
    public int GetConferenceOfTeam(int teamIndex) {
        if (IsTeamInConference(teamIndex, 1)) return 1;
        return IsTeamInConference(teamIndex, 2) ? 2 : 3;
    }
    public int GetTeamIndexInConference(int teamIndex, int conference) =>
        Array.IndexOf(franchiseData.GetTeamsInConference(conference), teamIndex);
    public int GetTeamDivision(int slotInConference) => slotInConference / franchiseData.NumberOfTeamsPerDivision + 1;
    public int GetTeamIndexInLeague(int teamIndex) => Array.IndexOf(franchiseData.TeamIndexMasterList, teamIndex);
    public int GetTeamIndexInAZMasterList(int teamIndex) =>
        Array.IndexOf(franchiseData.TeamIndexMasterListAZ, teamIndex);

    /// <summary>A team's slot in a week of the regular season, or -1.</summary>
    public int FindTeamIndexInSchedule(int week, int tier, int teamIndex) {
        int[,] schedule = franchiseData.GetScheduleByTier(tier);
        if (week > schedule.GetLength(0)) return -1;
        for (int slot = 0; slot < schedule.GetLength(1); slot++)
            if (schedule[week - 1, slot] == teamIndex) return slot;
        return -1;
    }

    public int FindTeamIndexInPlayoffSchedule(int round, int tier, int teamIndex) =>
        Array.IndexOf(franchiseData.GetPlayoffSchedule(round, tier), teamIndex);

    public Picture? GetTierLogo(int tier) {
        if (franchiseData.UsesTierSystem) return CareerPictures.Award($"tier_{tier}_logo");
        return CareerPictures.Award(tier == 1 ? "american_conference_logo" : "national_conference_logo");
    }
    public Picture? GetTierTrophyImage(int tier) => CareerPictures.Award($"tier_{tier}_trophy");
}
