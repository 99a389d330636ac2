namespace OrvoFootball;

/// <summary>Who waits for a place in the team.</summary>
public sealed partial class PracticeSquadManager : HubWindow {
    protected override HubTab Home => HubTab.Personnel;
    public override Element? FirstFocus => null;
}
