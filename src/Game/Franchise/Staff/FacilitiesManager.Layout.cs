namespace OrvoFootball;

public partial class FacilitiesManager {
    const float SideWidth = 368, PictureSize = 200;
    static readonly Plate pictureBackground = new(Theme.Raised) { FillTo = Theme.Panel };

    internal Element repair_Btn = null!, purchase_Btn = null!, cancel_Btn = null!, results_Txt = null!;
    Element title_Txt = null!, availableFunds_Txt = null!, facilityLogo_Img = null!, facilityTitle_Txt = null!,
        facilityDescription_Txt = null!, confirmPurchase = null!, instructions_Txt = null!, cost_Txt = null!;
    Tabs tabs = null!;
    Table<FacilityItem> items = null!;
    Notice results = null!;

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, "Facilities");
        page.Values(values => values.LabeledValue(out availableFunds_Txt, "Available funds"));
        page.Tabs(out tabs, tabs => {
            for (int i = 0; i < categories.Count; i++) {
                int category = i;
                tabs.Tab(out _, categories[i].Name, () => SelectCategory(category), categories[i].Name);
            }
        });
        page.Table(out items, 88, [
            new("Item", 0, item => Common.EnumToString($"{item}"), Align.Start) { Style = "c22", Color = Theme.White },
            new("Repair", 140, RepairText, Align.End) { Style = "c22#" },
            new("Per year", 140, OperatingCostText, Align.End) { Style = "c22#" },
            new("Condition", 170, item => Common.EnumToString($"{ConditionOf(item)}"), Align.End) {
                Style = "h22",
                Dress = (cell, item) => cell.Color = OrvoFootballColors.facilityConditions[(int)ConditionOf(item)],
            },
        ]);
        items.RowPicked = SelectFacilityItem;
        items.RowConfirmed = _ => ShowConfirmPurchaseWindow();
        ui.Text(out results_Txt, "", "t22").At(64, 614);
        results = new(3, results_Txt);
        page.Side("", card => {
            card.Box(pictureBackground).At(0, 2).Sized(SideWidth, 230);
            card.Picture(out facilityLogo_Img, null).At((SideWidth - PictureSize) / 2, 17)
                .Sized(PictureSize, PictureSize);
            card.Text(out facilityTitle_Txt, "", "t28").At(20, 248);
            card.Text(out facilityDescription_Txt, "", "b16").Colored(Theme.Soft).At(20, 288).Wrapped(328);
            // The other effects that the descriptions name don't exist yet.
            card.Text("So far, a better condition only lifts morale and lowers yearly costs.", "b14")
                .Colored(Theme.Dim).At(20, 376).Wrapped(328);
            card.Actions(can => can.Button(out repair_Btn, "Repair", ShowConfirmPurchaseWindow));
            BuildConfirmation(card);
        });
        AddPopup(confirmPurchase, purchase_Btn, HideConfirmPurchaseWindow, BottomBarManager.AnswerLegend);
    }

    static string RepairText(FacilityItem item) {
        int cost = GetCostForFacilityItem(item);
        return cost == 0 ? "-" : ContractCalculator.GetCurrencyDisplay_Long(cost);
    }

    static string OperatingCostText(FacilityItem item) {
        if (ConditionOf(item) == FacilityConditions.NOT_INSTALLED) return "-";
        return ContractCalculator.GetCurrencyDisplay_Long(OperatingCosts(GetCostForFacilityItem(item)));
    }

    /// <summary>
    /// Builds the question that covers the lower part of the card. The facility's picture stays visible above it.
    /// </summary>
    void BuildConfirmation(Layout card) {
        card.Place(out confirmPurchase, new(0, 233), card.Into.Size - new System.Numerics.Vector2(0, 233), ask => {
            ask.Text(out instructions_Txt, "", "t22").At(20, 14).Wide(328);
            ask.Text(out cost_Txt, "", "t40").At(20, 44).Wide(328);
            ask.Actions(can => {
                can.Button(out purchase_Btn, "Purchase", CompletePurchase);
                can.Button(out cancel_Btn, "Cancel", HideConfirmPurchaseWindow).High(48).Aligned(Align.Middle);
            });
        }).On(new Plate(Theme.Panel)).Close(0);
    }
}
