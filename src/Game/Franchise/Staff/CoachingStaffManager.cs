namespace OrvoFootball;

/// <summary>The coaches of the user, and those without a team.</summary>
public sealed partial class CoachingStaffManager : HubWindow {
    protected override HubTab Home => HubTab.FrontOffice;
    public override Element? FirstFocus => null;
}
