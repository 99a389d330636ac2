namespace OrvoFootball;

/// <summary>The awards of each week and of the year.</summary>
public sealed partial class FranchiseAwardsManager : HubWindow {
    protected override HubTab Home => HubTab.Dashboard;
    public override Element? FirstFocus => null;
}
