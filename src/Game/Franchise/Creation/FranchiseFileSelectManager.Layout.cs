namespace OrvoFootball;

public partial class FranchiseFileSelectManager {
    public Element confirmDeleteWindow_CG, yes_Btn, no_Btn;
    Element deletingLogo_Img, deletingCity_Txt, deletingStatus_Txt;

    public FranchiseFileSelectManager() =>
        franchiseFileSlots = [.. Enumerable.Range(0, SavedGameManager.FranchiseSlots)
            .Select(slot => new FranchiseFileSlot(this, slot))];

    protected override void BuildLayout(Layout ui) {
        ui.Head(out _, "Franchise", "Choose a slot", "title");
        foreach (var slot in franchiseFileSlots) slot.BuildLayout(ui);
        ui.Popup(out confirmDeleteWindow_CG, "Delete this franchise?", new(480, 264), box => {
            box.Picture(out deletingLogo_Img, null).At(32, 76).Sized(80, 80);
            box.Text(out deletingCity_Txt, "", "t22").At(132, 80);
            box.Text(out deletingStatus_Txt, "", "t18").At(132, 110).Colored(Theme.Soft);
            box.YesNo(out yes_Btn, out no_Btn, DeleteSlot, HideConfirmDeleteWindow);
        });
        AddPopup(confirmDeleteWindow_CG, no_Btn, HideConfirmDeleteWindow);
    }
}
