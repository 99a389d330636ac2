namespace OrvoFootball;

public sealed partial class PersonnelTabManager : HubPage {
    public override Element? FirstFocus => null;

    public override void SetAllCards() { }
}
