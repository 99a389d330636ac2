namespace OrvoFootball;

/// <summary>What the scouts know of the next draft class.</summary>
public sealed partial class ScoutingManager : HubWindow {
    protected override HubTab Home => HubTab.FrontOffice;
    public override Element? FirstFocus => null;
}
