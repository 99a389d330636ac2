namespace OrvoFootball;

public partial class FranchiseAwardsManager {
    const float PagesTop = 128;

    Element title_Txt, year_Txt;
    internal Tabs tabs;
    internal PageSwitch week;
    PlayerDisplay_Award offensivePlayerOfWeek, defensivePlayerOfWeek;
    readonly PlayerDisplay_Award[] yearlyAwards = new PlayerDisplay_Award[10];

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out year_Txt, "Awards");
        page.Values(values => {
            week = new(values, 116, ChangeToPrevWeeks, ChangeToNextWeeks, byTriggers: true);
            values.Into.Add(week.Element);
        });
        page.Tabs(out tabs, row => {
            row.Tab(out _, "Weekly awards", ShowWeeklyAwards, "weeklyAwards_Btn");
            row.Tab(out _, "Yearly awards", ShowYearlyAwards, "yearlyAwards_Btn");
        });
        ui.Place(new(0, PagesTop), new(1280, 664 - PagesTop), view => {
            view.Place(out var strip, Vector2.Zero, new(2560, 664 - PagesTop), pages => {
                pages.Place(Vector2.Zero, new(1280, 536), weekly => {
                    offensivePlayerOfWeek = PlayerDisplay_Award.OfWeek(weekly, new(48, 8));
                    defensivePlayerOfWeek = PlayerDisplay_Award.OfWeek(weekly, new(648, 8));
                });
                pages.Place(new(1280, 0), new(1280, 536), year => {
                    for (int i = 0; i < yearlyAwards.Length; i++)
                        yearlyAwards[i] = PlayerDisplay_Award.OfYear(year, new(48 + i % 5 * 240, 8 + i / 5 * 264));
                });
            });
            tabs.Strip = strip;
        }).ClipsChildren = true;
    }
}
