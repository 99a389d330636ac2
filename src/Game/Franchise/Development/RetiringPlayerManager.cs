namespace OrvoFootball;

/// <summary>Who ends his career after the season.</summary>
public sealed partial class RetiringPlayerManager : HubWindow {
    protected override HubTab Home => HubTab.Dashboard;
    public override Element? FirstFocus => null;
}
