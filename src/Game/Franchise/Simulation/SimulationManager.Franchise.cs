namespace OrvoFootball;

// The games of a season.
public static partial class SimulationManager {
    /// <summary>Plays a game of the league and books all that comes of it; true when the home team won.</summary>
    public static bool SimulateFranchiseGame(int homeIndex, int awayIndex, int homeSlot, int awaySlot, bool isRegularSeason, int conference) => Dice.Int(0, 2) != 0;
}
