namespace OrvoFootball;

/// <summary>The contracts of the user's players and draftees.</summary>
public sealed partial class PlayerContractsManager : HubWindow {
    protected override HubTab Home => HubTab.Personnel;
    public override Element? FirstFocus => null;
}
