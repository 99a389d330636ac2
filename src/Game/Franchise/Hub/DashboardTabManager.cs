/*
 * Supplies a hub page with no first focus and nothing to refresh.
 */
namespace OrvoFootball;

public sealed partial class DashboardTabManager : HubPage {
    public override Element? FirstFocus => null;

    public override void SetAllCards() { }
}
