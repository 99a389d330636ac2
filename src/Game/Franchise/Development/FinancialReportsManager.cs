namespace OrvoFootball;

/// <summary>The books of three years.</summary>
public sealed partial class FinancialReportsManager : HubWindow {
    protected override HubTab Home => HubTab.FrontOffice;
    public override Element? FirstFocus => null;
}
