namespace OrvoFootball;

/// <summary>Schedules, standings and the bracket of the playoffs.</summary>
public sealed partial class FranchiseScheduleManager : HubWindow {
    protected override HubTab Home => HubTab.Dashboard;
    public override Element? FirstFocus => null;
}
