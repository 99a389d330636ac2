namespace OrvoFootball;

// The players of the week and of the year.
public static partial class SimulationManager {
    public static void ResetWeeklyAwardData() { }
    public static void SetPlayersOfWeekFromUserGame() { }
    public static void SetYearAwards() { }
}
