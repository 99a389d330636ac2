namespace OrvoFootball;

public partial class FranchiseTabsManager {
    protected override void BuildLayout(Layout ui) => ui.Stage();
}
