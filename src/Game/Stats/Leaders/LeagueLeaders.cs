namespace OrvoFootball;

/// <summary>The best players of the season in every statistic.</summary>
public sealed partial class LeagueLeaders : HubWindow {
    protected override HubTab Home => HubTab.Statistics;
    public override Element? FirstFocus => null;
}
