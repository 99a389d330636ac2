namespace OrvoFootball;

/// <summary>How the user's players have developed since last year.</summary>
public sealed partial class PlayerProgressionWindow : HubWindow {
    protected override HubTab Home => HubTab.Dashboard;
    public override Element? FirstFocus => null;
}
