namespace OrvoFootball;

public sealed partial class FrontOfficeTabManager : HubPage {
    public override Element? FirstFocus => null;

    public override void SetAllCards() { }
}
