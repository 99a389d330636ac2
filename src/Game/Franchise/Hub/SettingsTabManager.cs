namespace OrvoFootball;

public sealed partial class SettingsTabManager : HubPage {
    public override Element? FirstFocus => null;

    public override void SetAllCards() { }
}
