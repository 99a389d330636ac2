/*
 * Builds the elements of the scouting window and connects them to the methods that act on them.
 * BuildLayout makes the page, the region tabs and the player list, and calls one method for each
 * card and popup. Nearly all texts start empty: the elements are kept in fields, and the window
 * fills them when a region, a player or a popup is shown. The popups are registered last, because
 * that step needs the elements that BuildFocus and BuildReport create.
 */
namespace OrvoFootball;

public partial class ScoutingManager {
    /// <summary>
    /// Tabs and report columns cast an index below Regions to ScoutingRegion, so this count, the
    /// enum and regionNames must change together.
    /// </summary>
    const int Regions = 4, FocusPositions = 3, MostPoints = 3;
    const float ErrorSeconds = 3;
    /// <summary>
    /// EMPTY comes last, as the choice of no position. Slots that the scout doesn't use are looked
    /// up here as EMPTY, and SetFocus drops them again.
    /// </summary>
    static readonly List<Position> scoutingPositions = [.. TeamData.ALL_GENERIC_POSITIONS, Position.EMPTY];
    static readonly string[] regionNames = ["West", "Central", "Southeast", "Northeast"];
    static readonly (Hint, string)[] legend =
        [(Hint.Page, "Region"), BottomBarManager.Player, (Hint.Act, "Spend a point")];
    static readonly (Hint, string)[] besideListLegend =
        [(Hint.Page, "Region"), (Hint.ChooseAround, "Choose"), BottomBarManager.Select];
    static readonly (Hint, string)[] focusLegend = [BottomBarManager.ChooseRow, (Hint.Choose, "Change")];
    static readonly (Hint, string)[] reportLegend = [(Hint.Back, "Close")];
    static readonly (Hint, string)[] purchaseLegend = [(Hint.Act, "Purchase")];

    Element title_Txt, context_Txt;
    Tabs tabs;
    CoachPortrait portrait;
    internal Element changeFocus_Btn, report_Btn, spendPoint_Btn;
    Element scoutOverall_Txt, scoutName_Txt, scoutInfo_Txt, pointsLeft, watchedPositions_Txt;
    internal Table<PlayerData> scoutLines;
    PlayerCard activePlayerCard;
    Element playerCard, estimate_Txt, scouted_Txt, scouted_Img, error_Txt;
    Notice error;

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out context_Txt, "Scouting", " ");
        page.Tabs(out tabs, row => {
            // The region is a new variable in each round, so each tab keeps its own. A lambda that
            // used i would see its final value, 4, whichever tab was pressed.
            for (int i = 0; i < Regions; i++) {
                var region = (ScoutingRegion)i;
                row.Tab(out _, regionNames[i], () => SelectRegion(region), regionNames[i]);
            }
        });
        ui.Place(new(48, 136), new(284, 512), BuildScout).On(Theme.Card);
        // The Scouted column has no text, since each row draws a gauge there. The gauge's position
        // is written by hand: 484 - 16 - 44 - 132 = 292 is the column's left edge, and 10 more
        // centers 112 in 132. A change to these widths must move the gauge too.
        ui.Table(out scoutLines, 484, 40, 12, [
            new("Player", 0, player => player.FirstInitalAndLastName, Align.Start) { Color = Theme.White },
            new("Pos", 52, player => $"{player.PlayerPosition}"),
            new("Est", 52, player => TeamData.GetAttributeGradeFromNumber(player.EstimatedOverall)),
            new("Scouted", 132),
            new("Pts", 44, player => $"{player.ScoutingPointsUsedOn}"),
        ], row => {
            var seen = row.Gauge(0).At(302, 17).Sized(112, 8);
            // Runs whenever the row gets a player. A percentage of 45 gives a fill of 0.45.
            return player => seen.Fill = player.ScoutPercentage / 100f;
        }).At(348, 128);
        // A line is an index into players, so the table must show that same list in the same
        // order. The field is read at the time of the call, so a list assigned later is used.
        scoutLines.RowPicked = line => ShowPlayer(players[line]);
        // Enter spends the point on the highlighted player, so he must be the one beside the list.
        scoutLines.RowHovered = line => { if (line < players.Count) ShowPlayer(players[line]); };
        // The line is ignored: the point goes to activePlayer, and nothing happens if there is
        // none.
        scoutLines.RowConfirmed = _ => SpendScoutingPoint();
        ui.Place(out playerCard, new(864, 136), new(368, 512), BuildPlayer).On(Theme.Card);
        BuildFocus(ui);
        BuildReport(ui);
        AddPopup(focus_CG, positionFocus_Txt[0].Holder, HideScoutingFocusWindow, focusLegend);
        AddPopup(report_CG, null, HideScoutingReport, reportLegend);
        // Backing out of the purchase closes the report as well, while a successful purchase
        // closes only the purchase box and leaves the report open.
        AddPopup(purchase_CG, purchase_Btn, HideScoutingReport, purchaseLegend);
    }

    void BuildScout(Layout card) {
        portrait = new(card, new(284, 168), hasLogo: false, isCentered: true);
        card.Badge(out scoutOverall_Txt, "", 0).At(228, 16);
        card.Text(out scoutName_Txt, "", "t28").At(20, 180).Wide(244);
        card.Text(out scoutInfo_Txt, "", "t15").At(20, 248).Colored(Theme.Soft);
        card.Text("Scouting points", "t15").At(20, 284).Colored(Theme.Dim);
        card.Pips(out pointsLeft, MostPoints, 34, 18).At(20, 308).Colored(Theme.Sky).Gap(7);
        card.Text("Focus", "t15").At(20, 344).Colored(Theme.Dim);
        card.Text(out watchedPositions_Txt, "", "t28").At(20, 364).Wide(244);
        card.Button(out changeFocus_Btn, "Change focus", ShowScoutingFocusWindow).Styled("c18")
            .At(20, 412).Sized(244, 40);
        card.Button(out report_Btn, "Scouting report", ShowScoutingReport).Styled("c18").At(20, 460).Sized(244, 40);
    }

    void BuildPlayer(Layout card) {
        activePlayerCard = new(card);
        card.Text("Estimated overall", "t15").At(20, 308).Colored(Theme.Dim);
        card.Text(out estimate_Txt, "", "n64").At(20, 330);
        card.Text("Scouted", "t15").At(180, 308).Colored(Theme.Dim);
        card.Text(out scouted_Txt, "", "n64").At(180, 330);
        card.Gauge(out scouted_Img, 0).At(23, 397).Sized(322, 8);
        card.Text(out error_Txt, "", "s14").At(20, 411).Wide(328);
        // The notice writes into error_Txt, so the text must be created first. ShowRegion clears
        // it, so a refusal doesn't remain after a change of region.
        error = new(ErrorSeconds, error_Txt);
        card.Actions(can => can.Button(out spendPoint_Btn, "Spend a point", SpendScoutingPoint));
    }

    // ---- the positions to watch

    Element focus_CG, focusTitle_Txt;
    /// <summary>
    /// Slots match those of positionFocusIndexes, which holds each slot's index in
    /// scoutingPositions.
    /// </summary>
    readonly Element[] positionFocus_Txt = new Element[FocusPositions];

    void BuildFocus(Layout ui) {
        ui.Popup(out focus_CG, "", new(480, 344), box => {
            box.Text(out focusTitle_Txt, "", "heading").At(28, 24).Wide(424);
            box.Place(new(28, 76), new(424, 196), list => {
                string[] labels = ["First", "Second", "Third"];
                for (int i = 0; i < FocusPositions; i++) {
                    // The loop has one i for all rounds. Without this copy the arrows would all
                    // pass 3, which is outside positionFocusIndexes.
                    int slot = i;
                    list.StepperOption(out positionFocus_Txt[i], labels[i],
                        () => ChangePositionFocus(slot, -1), () => ChangePositionFocus(slot, 1), labels[i], 60)
                        .At(0, i * 68).Inside(16).Styled("t18").Colored(Theme.Soft);
                    // The rows start at 0, 68 and 136, which leaves 60 for the last one in a list
                    // 196 high.
                    positionFocus_Txt[i].At(100, 0).Wide(308);
                }
            });
            box.Text("The list shows only these positions", "t15").At(28, 296).Colored(Theme.Dim);
        });
    }

    // ---- the scouting report

    internal Element purchase_Btn;
    Element report_CG, purchase_CG, funds_Txt, cost_Txt, purchaseResult_Txt;
    Table<Position> reportLines;

    void BuildReport(Layout ui) {
        const float columnWidth = 116;
        // Left edge of a region's badge, counted from the table's right side: 32 centers a badge
        // 52 wide in a column of 116. Region 0 gets 584 - 16 - 464 + 32 = 136, and region 3 gets
        // 484.
        static float GradeLeft(int region) => 584 - 16 - (Regions - region) * columnWidth + 32;
        ui.Popup(out report_CG, "Regional scouting report", new(640, 576), box => {
            box.Table(out reportLines, 584, 42, TeamData.ALL_GENERIC_POSITIONS.Count, [
                new("", 0, position => $"{position}", Align.Start) { Color = Theme.White },
                .. regionNames.Select(name => new Column<Position>(name, columnWidth)),
            ], row => {
                Element[] grades = [.. Enumerable.Range(0, Regions)
                    .Select(region => row.Badge("-", 0).At(GradeLeft(region), 7).Sized(52, 28))];
                // The purchase is checked each time the table is filled, so calling FillReport
                // after buying turns the dashes into grades without building the rows again.
                return position => {
                    foreach (var (region, grade) in grades.Index()) {
                        // The rating runs from 0 to 100. If a region's best three at the position
                        // average 70, it is (70 - 60) / 20 * 100 = 50.
                        if (League.scoutingReportPurchased)
                            grade.Grade(GetRegionRatingByPosition((ScoutingRegion)region, position));
                        else grade.On(Theme.None).Text = "-";
                        grade.Color = League.scoutingReportPurchased ? Theme.Night : Theme.Soft;
                    }
                };
            }).At(28, 72).TakesInput = false;
            // The box lies inside the report popup and starts closed. ShowScoutingReport opens it
            // only while the report hasn't been bought.
            box.Place(out purchase_CG, new(100, 168), new(440, 272), BuildPurchase)
                .On(Theme.Dialog with { Fill = Theme.Raised }).Close(0);
        });
    }

    void BuildPurchase(Layout box) {
        box.Text("Buy the report?", "heading").At(28, 24);
        box.Text("Funds", "t15").At(28, 76).Colored(Theme.Dim);
        box.Text(out funds_Txt, "", "t40").At(28, 96);
        box.Text("Cost", "t15").At(232, 76).Colored(Theme.Dim);
        box.Text(out cost_Txt, "", "t40").At(232, 96);
        // Stays empty until a purchase is refused, and is emptied again whenever the box is
        // opened.
        box.Text(out purchaseResult_Txt, "", "t18").At(28, 148).Colored(Theme.Bad);
        box.Button(out purchase_Btn, "Purchase", PurchaseScoutingReport).At(28, 184).Sized(384, 56)
            .Aligned(Align.Middle).Styled("h24").Hinted(Hint.Press, onlyWhenLit: true);
    }
}
