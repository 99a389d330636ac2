namespace OrvoFootball;

/// <summary>What the coaches have earned by good work.</summary>
public sealed partial class BadgeManager : HubWindow {
    protected override HubTab Home => HubTab.Dashboard;
    public override Element? FirstFocus => null;
}
