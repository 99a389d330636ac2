namespace OrvoFootball;

/// <summary>Who is hurt, and for how long.</summary>
public sealed partial class InjuryReportManager : HubWindow {
    protected override HubTab Home => HubTab.Personnel;
    public override Element? FirstFocus => null;
}
