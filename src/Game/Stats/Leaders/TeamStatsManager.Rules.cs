namespace OrvoFootball;

// Where a team stands in each statistic.
public partial class TeamStatsManager {
    /// <summary>What the weekly look back remembers, in its order.</summary>
    static readonly TeamStatCategory[] remembered = [
        TeamStatCategory.Total_Yards, TeamStatCategory.Pass_Yards, TeamStatCategory.Rush_Yards,
        TeamStatCategory.Total_Yards_Allowed, TeamStatCategory.Pass_Defense, TeamStatCategory.Rush_Defense,
    ];

    /// <summary>What a team allows is best when it is low.</summary>
    static bool IsHighBest(TeamStatCategory category) => category is not (TeamStatCategory.Total_Yards_Allowed or TeamStatCategory.Pass_Defense
        or TeamStatCategory.Rush_Defense or TeamStatCategory.Points_Allowed);

    /// <summary>The teams of a tier by one statistic, or those of the whole league.</summary>
    /// <param name="filterByTier">0 for all.</param>
    public int[] OrderTeamsByStat(TeamStatCategory statCategory, bool sortInDescOrder, int filterByTier) {
        int[] teams = filterByTier == 0 ? [.. League.TeamIndexMasterList] : [.. League.GetTeamsInConference(filterByTier)];
        int sign = sortInDescOrder ? 1 : -1;
        TeamRanking.Sort(teams, team => sign * Franchise.GetTeamData(team).CurrentSeasonStats.GetCategoryValue(statCategory));
        return teams;
    }

    /// <summary>The team's rank from 0, the best.</summary>
    public int GetTeamRankInCategory(int teamIndex, TeamStatCategory statCategory) {
        int rank = Array.IndexOf(OrderTeamsByStat(statCategory, IsHighBest(statCategory), 0), teamIndex);
        if (rank < 0) World.Current.Log.Warning($"Team not found in list. GetTeamRankInCategory () of TeamStatsManager. Team Index: {teamIndex}");
        return rank;
    }

    /// <summary>Remembers the ranks of the user's team before a week is played.</summary>
    public void SetPreviousWeekTeamRanks() =>
        League.previousWeekTeamRanks = [.. remembered.Select(category => GetTeamRankInCategory(League.UserTeamIndex, category))];
}
