namespace OrvoFootball;

/// <summary>The teams, ranked by what they did this season.</summary>
public sealed partial class TeamStatsManager : HubWindow {
    protected override HubTab Home => HubTab.Statistics;
    public override Element? FirstFocus => null;
}
