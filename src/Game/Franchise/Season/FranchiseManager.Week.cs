namespace OrvoFootball;

// One week: the user's game, everybody else's, and what follows from them.
public partial class FranchiseManager {
    public void PlayWeek_Normal() { }
    public void PlayWeek_CoachMode() { }
    public void PlayWeek_Spectate() { }
    public void PlayWeek_Simulate() { }
    /// <summary>Lets the user watch a game of two other teams.</summary>
    public void WatchMatch(int home, int away, int tier, int playoffRound) { }
    public void SetHomeTeamInfo(int index, bool isUserTeam) { }
    public void SetAwayTeamInfo(int index, bool isUserTeam) { }
    /// <summary>The user's place in the schedule or the bracket of that week; -1 when the team does not play.</summary>
    public int FindUserInWeek(int week) => -1;
    public void SimulateWeek(bool simUserGame) { }
}
