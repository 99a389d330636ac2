namespace OrvoFootball;

// What a match on the field leaves in the season.
public partial class FranchiseManager {
    public void ApplyDataFromUserMatch() { }
    public void ApplyGameStatsFromGame() { }
    public void ApplyDataFromSpectatedMatch() { }
}
