namespace OrvoFootball;

public partial class TeamStatsManager {
    /// <summary>The team's rank from 0, the best.</summary>
    public int GetTeamRankInCategory(int teamIndex, TeamStatCategory statCategory) => 0;
    public void SetPreviousWeekTeamRanks() { }
}
