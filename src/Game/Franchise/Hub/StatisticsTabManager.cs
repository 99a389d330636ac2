namespace OrvoFootball;

/// <summary>The hub's page of figures: records, ranks and leaders.</summary>
public sealed partial class StatisticsTabManager : HubPage {
    public override Element? FirstFocus => null;

    public override void SetAllCards() { }
}
