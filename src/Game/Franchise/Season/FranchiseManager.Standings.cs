namespace OrvoFootball;

// Who stands where, and who plays where.
public partial class FranchiseManager {
    /// <summary>Ranks all teams, the best first.</summary>
    public void SortTeams(bool useRegularSeasonWinsOnly) { }
    public int[] GetSortedTeamsInLeague() => [.. franchiseData.TeamIndexMasterList];
    public int[] GetSortedTeamsInConference(int conference) => [.. franchiseData.TeamsInConferences[conference]];
    public int[] GetSortedTeamsInDivision(int conference, int division) =>
        franchiseData.TeamsInConferences[conference][((division - 1) * franchiseData.NumberOfTeamsPerDivision)..(division * franchiseData.NumberOfTeamsPerDivision)];
    public int GetTeamRankInConference(int teamIndex) => 0;
    public bool IsTeamInConference(int teamIndex, int conference) => franchiseData.TeamsInConferences[conference].Contains(teamIndex);
    public bool IsTeamInConferenceDivision(int teamIndex, int conference, int division) => false;
    public int GetConferenceOfTeam(int teamIndex) => 1;
    public int GetTeamIndexInConference(int teamIndex, int conference) => Array.IndexOf(franchiseData.TeamsInConferences[conference], teamIndex);
    public int GetTeamDivision(int slotInConference) => slotInConference / franchiseData.NumberOfTeamsPerDivision + 1;
    public int GetTeamIndexInLeague(int teamIndex) => Array.IndexOf(franchiseData.TeamIndexMasterList, teamIndex);
    public int GetTeamIndexInAZMasterList(int teamIndex) => Array.IndexOf(franchiseData.TeamIndexMasterListAZ, teamIndex);
    public int FindTeamIndexInSchedule(int week, int tier, int teamIndex) => -1;
    public int FindTeamIndexInPlayoffSchedule(int round, int tier, int teamIndex) => -1;
    public Picture? GetTierLogo(int tier) => null;
    public Picture? GetTierTrophyImage(int tier) => null;
}
