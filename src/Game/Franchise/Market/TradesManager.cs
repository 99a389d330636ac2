namespace OrvoFootball;

/// <summary>Players and picks for players and picks.</summary>
public sealed partial class TradesManager : HubWindow {
    protected override HubTab Home => HubTab.Personnel;
    public override Element? FirstFocus => null;
}
