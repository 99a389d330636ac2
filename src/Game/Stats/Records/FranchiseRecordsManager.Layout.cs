/*
 * Builds the team history page: a team card on the left, title cards along the top and record
 * cards below. BuildLayout creates the elements with empty texts and keeps them in fields, and
 * SetTeamHistoryData fills them each time the page is shown. BuildTitles puts two alternative sets
 * of title cards in the same space, so one set has to be hidden whenever the page is visible.
 */
namespace OrvoFootball;

public partial class FranchiseRecordsManager {
    /// <summary>
    /// LowerRowTop is the card height plus a gap of 16, and 264 + 248 = 512 fills the height of the
    /// page.
    /// </summary>
    const float CardHeight = 248, LowerRowTop = 264;

    Element teamHistory, teamBackground, teamLogo_Img, teamCity_Txt, teamName_Txt, tierChampionships, seasonsInTier,
        orvoBowls, orvoBowls_Txt, overallRecord_Txt, bestSeasonRecord_Txt;
    /// <summary>
    /// Index 0 stands for tier 1 here, both in BuildTitles and in SetTeamHistoryData.
    /// </summary>
    readonly Element[] championships_Txt = new Element[3], tierBars = new Element[3], tierShares_Txt = new Element[3];
    /// <summary>
    /// The order is total, pass, rush. BuildYardRecords labels the rows that way, and
    /// SetTeamHistoryData has to list its values to match.
    /// </summary>
    readonly Element[] most_Txt = new Element[3], fewest_Txt = new Element[3];
    WinRing winPercentage;

    protected override void BuildLayout(Layout ui) {
        base.BuildLayout(ui);
        ui.Place(out teamHistory, new(48, 136), new(1184, 512), page => {
            page.Box(out teamBackground, Theme.Card, card => {
                card.Picture(out teamLogo_Img, null).At(32, 48).Sized(220, 220).WithShadow();
                card.Text(out teamCity_Txt, "", "t22").At(12, 300).Wide(260).Aligned(Align.Middle);
                card.Text(out teamName_Txt, "", "t56").At(12, 328).Wide(260).Aligned(Align.Middle);
            }).Sized(284, 512);
            BuildTitles(page);
            page.Card("Record", card => {
                winPercentage = new(card, new(20, 56), 108);
                card.Text("Win %", "t15").Colored(Theme.Dim).At(20, 172).Wide(108).Aligned(Align.Middle);
                card.Text(out overallRecord_Txt, "", "t28").At(148, 60);
                card.Text("Overall", "t15").Colored(Theme.Dim).At(148, 92);
                card.Text(out bestSeasonRecord_Txt, "", "t28").At(148, 132);
                card.Text("Best season", "t15").Colored(Theme.Dim).At(148, 164);
            }).At(300, LowerRowTop).Sized(284, CardHeight);
            page.Card("Most yards in one game", card => BuildYardRecords(card, most_Txt))
                .At(600, LowerRowTop).Sized(284, CardHeight);
            page.Card("Fewest yards allowed", card => BuildYardRecords(card, fewest_Txt))
                .At(900, LowerRowTop).Sized(284, CardHeight);
        });
    }

    void BuildTitles(Layout page) {
        page.Card(out tierChampionships, "Championships", card => {
            for (int i = 0; i < 3; i++)
                BuildTrophy(card, 20 + i * 136, $"tier_{i + 1}_trophy", $"Tier {i + 1}", out championships_Txt[i]);
        }).At(300, 0).Sized(434, CardHeight);
        page.Card(out seasonsInTier, "Seasons in tier", card => {
            for (int i = 0; i < 3; i++) {
                float top = 64 + i * 54;
                card.Text($"Tier {i + 1}", "t18").Colored(Theme.Soft).At(20, top);
                card.Gauge(out tierBars[i], 0, name: "bar").At(92, top + 8).Sized(220, 10);
                card.Text(out tierShares_Txt[i], "", "t22", "share").At(330, top - 2).Wide(84).Aligned(Align.End);
            }
        }).At(750, 0).Sized(434, CardHeight);
        // Takes the same space as the two tier cards, which span 300 to 734 and 750 to 1184. Its
        // trophy is centred: 380 plus half of the 124 wide column is 442, half of 884.
        page.Card(out orvoBowls, "Championships",
            card => BuildTrophy(card, 380, "orvo_bowl_trophy", "Orvo Bowl", out orvoBowls_Txt))
            .At(300, 0).Sized(884, CardHeight);
    }

    /// <summary>A trophy, with the number of times it was won.</summary>
    static void BuildTrophy(Layout card, float left, string trophy, string name, out Element count) {
        // The picture is 108 wide in a column of 124, so an offset of 8 centres it over the count
        // and the name.
        card.Picture(CareerPictures.Award(trophy)).At(left + 8, 48).Sized(108, 108);
        card.Text(out count, "", "t28", "count").At(left, 164).Wide(124).Aligned(Align.Middle);
        card.Text(name, "t15").Colored(Theme.Dim).At(left, 200).Wide(124).Aligned(Align.Middle);
    }

    /// <summary>
    /// Fills the caller's array by row, so it needs room for one element per name.
    /// </summary>
    static void BuildYardRecords(Layout card, Element[] values) {
        string[] names = ["Total", "Pass", "Rush"];
        for (int i = 0; i < names.Length; i++) {
            card.Text(names[i], "t18").Colored(Theme.Soft).At(20, 60 + i * 56);
            card.Text(out values[i], "", "t40", "yards").At(100, 52 + i * 56).Wide(164).Aligned(Align.End);
        }
    }
}
