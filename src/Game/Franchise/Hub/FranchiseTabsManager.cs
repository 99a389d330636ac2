namespace OrvoFootball;

/// <summary>The hub of a franchise: five pages of cards, from which everything else opens.</summary>
public sealed partial class FranchiseTabsManager : MenuWindow {
    HubTab activeTab;

    public override Element? FirstFocus => null;

    public void Init() { }
    public void ShowTab(HubTab tab) => activeTab = tab;
    public void SetCardsInAllTabs() { }
    public void SetMatchupCard() { }
    public void ResetActionCardTrigger() { }
    public void ShowActionCardTrigger() { }
    public override void ReturnToPreviousMenu() => HideWindow();
}
