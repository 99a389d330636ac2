namespace OrvoFootball;

/// <summary>How hard the team practices, and what.</summary>
public sealed partial class PracticeStrategyManager : HubWindow {
    protected override HubTab Home => HubTab.FrontOffice;
    public override Element? FirstFocus => null;
}
