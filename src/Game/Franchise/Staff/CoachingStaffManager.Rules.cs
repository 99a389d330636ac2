namespace OrvoFootball;

public partial class CoachingStaffManager {
    public int GetNumberOfExpiredContracts() => 0;
    public int GetNumberOfVacantPositions() => 0;
    public void SetFreeAgencyCoaches() { }
    public static void UpdateStatsFromGame(int homeIndex, int awayIndex, bool homeWon) { }
    public static void IncreasePlayoffAppearances(int teamIndex) { }
    public static void IncreaseChampionships(int teamIndex) { }
}
