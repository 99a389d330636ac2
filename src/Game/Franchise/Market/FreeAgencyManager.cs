namespace OrvoFootball;

/// <summary>The players without a team.</summary>
public sealed partial class FreeAgencyManager : HubWindow {
    protected override HubTab Home => HubTab.Personnel;
    public override Element? FirstFocus => null;
}
