namespace OrvoFootball;

public partial class FreeAgencyManager {
    public void SetFreeAgencyClass() { }
    /// <summary>Lets a computer team replace its worst man at that position by the best without a team.</summary>
    public void SignFreeAgentForCompTeam(TeamData team, Position position) { }
}
