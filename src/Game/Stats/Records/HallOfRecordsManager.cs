namespace OrvoFootball;

/// <summary>The records of the league, and of the franchise.</summary>
public sealed partial class HallOfRecordsManager : HubWindow {
    protected override HubTab Home => HubTab.Statistics;
    public override Element? FirstFocus => null;
}
