namespace OrvoFootball;

/// <summary>The condition of the stadium and the grounds.</summary>
public sealed partial class FacilitiesManager : HubWindow {
    protected override HubTab Home => HubTab.FrontOffice;
    public override Element? FirstFocus => null;
}
