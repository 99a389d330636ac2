namespace OrvoFootball;

// How a franchise begins, and what begins anew each year.
public sealed partial class SGD_FranchiseData {
    public void SetupLeague(int userTeamIndex, bool usesTierSystem, bool unlimitedFunds) { }
    public void AssignTeamsToConferences(bool randomize) { }
    public void ClearDraftData() { }
    public void CycleFinancialReportsYear() { }
}
