namespace OrvoFootball;

/// <summary>Seven rounds in which the teams choose from the draft class.</summary>
public sealed partial class DraftManager : HubWindow {
    protected override HubTab Home => HubTab.FrontOffice;
    public override Element? FirstFocus => null;
}
