namespace OrvoFootball;

// What follows a quarter.
public partial class MatchManager {
    /// <param name="quarter">The one that ended; 5 is overtime.</param>
    public void HandleEndOfQuarter(int quarter) { }
    public void StartOvertime() { }
}
