namespace OrvoFootball;

/// <summary>How the players feel, and why.</summary>
public sealed partial class TeamMoraleManager : HubWindow {
    protected override HubTab Home => HubTab.Personnel;
    public override Element? FirstFocus => null;
}
