namespace OrvoFootball;

// What the end of a season does to the players, and how new ones join.
public partial class FranchiseManager {
    public void UpdateInjuries(bool clearAll) { }
    public void FinalizeStatsForSeason() { }
    public void DetermineRetirees() { }
    public void DoProgressions() { }
    /// <summary>Whoever calls this has seen to an open place.</summary>
    public void AddNewPlayerToUsersRoster(PlayerData player) { }
    public void AddNewPlayerToCompRoster(TeamData team, PlayerData player) { }
}
