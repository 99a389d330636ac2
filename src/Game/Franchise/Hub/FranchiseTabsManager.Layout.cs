/*
 * Builds the hub's fixed header, the row of tabs and a strip that holds the pages side by side.
 * The header's texts and gauge start empty and get their values from SetWindowData. Each tab calls
 * the method that shows its page, and each page builds its own cards.
 */
namespace OrvoFootball;

public partial class FranchiseTabsManager {
    const float HeadTop = 24, PagesTop = 128;

    public Element title_Txt, availableFunds_Txt, teamMorale_Txt, teamMorale_Img;
    public Element dashboard_Btn, stats_Btn, personnel_Btn, frontOffice_Btn, settings_Btn;
    Tabs tabs;

    protected override void BuildLayout(Layout ui) {
        ui.Place(new(0, HeadTop - 32), new(1280, 100), head => head.Head(out title_Txt, ""));
        // The funds are aligned to the right, and end beside the team's morale.
        ui.Row(values => values.LabeledValue(out availableFunds_Txt, "Funds available", Align.Start))
            .Items(Align.End, Align.Start).At(628, HeadTop).Sized(400, 48);
        ui.Place(new(1056, HeadTop), new(176, 48), morale => {
            morale.Text("Team morale", "label").High(16).Colored(Theme.Dim);
            morale.Text(out teamMorale_Txt, "", "t28").At(0, 16);
            morale.Gauge(out teamMorale_Img, 0).At(52, 27).Sized(124, 10);
        });
        // Keep this order the same as in HubTab and Pages: tabs.Active is cast to the one and
        // indexes the other, so Personnel must be 2 in all three.
        ui.Tabs(out tabs, row => {
            row.Tab(out dashboard_Btn, "Dashboard", ShowDashboardTab);
            row.Tab(out stats_Btn, "Statistics", ShowStatisticsTab);
            row.Tab(out personnel_Btn, "Personnel", ShowPersonnelTab);
            row.Tab(out frontOffice_Btn, "Front office", ShowFrontOfficeTab);
            row.Tab(out settings_Btn, "Settings", ShowSettingsTab);
        }).At(48, 84);
        // Shows 1280 of the strip's width and clips the rest. A card at Top = 136 lies at 136 -
        // 128 = 8 in this view, which is 136 on the screen again.
        ui.Place(new(0, PagesTop), new(1280, 664 - PagesTop), view => {
            view.Place(out var strip, new(0, 0), new(Pages.Length * 1280, 664 - PagesTop), pages => {
                // The pages are moved up, so that their cards can use screen coordinates.
                for (int i = 0; i < Pages.Length; i++)
                    pages.Place(new(i * 1280, -PagesTop), new(1280, 664), Pages[i].BuildLayout);
            });
            tabs.Strip = strip;
        }).ClipsChildren = true;
        tabs.Select(0, atOnce: true);
    }
}
