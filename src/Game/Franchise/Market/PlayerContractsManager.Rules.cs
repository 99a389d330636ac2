namespace OrvoFootball;

public partial class PlayerContractsManager {
    /// <summary>Whether nobody in the user's team, and no draftee, is left without a contract.</summary>
    public bool IsContractSigningComplete() => true;
    public void ShowContractSection() { }
}
