namespace OrvoFootball;

// From one season to the next.
public partial class FranchiseManager {
    public void StartNextSeason() { }
    public void CreateNewSeason() { }
    public void SetCurrentWeek(int weekNum) => PersistentData.seasonWeek = franchiseData.currentWeek = weekNum;
    public void ReorderAllDepthCharts() { }
}
