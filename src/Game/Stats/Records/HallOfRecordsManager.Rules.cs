namespace OrvoFootball;

public partial class HallOfRecordsManager {
    public void CheckForBrokenRecords() { }
    /// <summary>Keeps the user's history: the game that was just finished is in both figures.</summary>
    public void UpdateFranchiseStats(TeamGameStats userGameStats, TeamGameStats compGameStats) { }
}
