namespace OrvoFootball;

public partial class CoachingStaffManager {
    const int InfoLines = 8;
    const float InfoHeight = 57;
    static readonly IReadOnlyList<string> infoTitles =
        ["Salary", "Age", "Record", "Playoffs", "Contract", "Experience", "Championships", "Playoff appearances"];
    static readonly Plate lineBackground = new(Theme.White.WithAlpha(0.05f));

    Tabs tabs = null!;
    PageSwitch positions = null!;
    internal Element managePosition_Btn = null!, offerContract_Btn = null!, releaseCoach_Btn = null!,
        promoteCoach_Btn = null!, hireNewCoach_Btn = null!;
    Element title_Txt = null!, context_Txt = null!, funds = null!, availableFunds_Txt = null!;
    Element coachName_Txt = null!, description_Txt = null!, overall_Txt = null!, ratingsBelow = null!;
    Element marker_Txt = null!, markerText_Txt = null!, result_Txt = null!;
    Element overviewSection = null!, contractSection = null!, releaseSection = null!;
    Element badgeList = null!, noBadges_Txt = null!;
    CoachPortrait portrait = null!;
    CoachRatings overviewRatings = null!, contractRatings = null!;
    readonly List<Element> info_Txt = [];
    readonly List<BadgeDisplay> badgeDisplays = [];
    internal OfferPanel offerPanel = null!;
    BuyoutPanel buyoutPanel = null!;
    Notice result = null!;

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out context_Txt, "Coaching staff");
        page.Values(values => {
            positions = new(values, 260, SelectPreviousCoach, SelectNextCoach, byTriggers: true);
            funds = values.LabeledValue(out availableFunds_Txt, "Available funds");
        });
        page.Tabs(out tabs, tabs => {
            for (int i = 0; i < categories.Count; i++) {
                int category = i;
                tabs.Tab(out _, categories[i].Name, () => SelectCoachCategoryIndex(category), categories[i].Name);
            }
        });
        ui.Place(new(48, 136), new(384, 512), BuildCoach).On(Theme.Card);
        ui.Place(out overviewSection, new(448, 136), new(784, 512), BuildOverview);
        ui.Card(out contractSection, "Contract", _ => { }).At(448, 136).Sized(784, 512);
        BuildContract(new(contractSection));
        ui.Place(out releaseSection, new(448, 136), new(784, 512),
            card => buyoutPanel = new(card, ReleaseCoach, ReturnToPreviousMenu)).On(Theme.Card);
    }

    void BuildCoach(Layout card) {
        portrait = new(card, new(384, 248));
        card.Column(tile => {
            tile.Text(out overall_Txt, "", "h48").High(48);
            tile.Text("Overall", "t15").Colored(Theme.Soft);
        }).Gap(0).Items(Align.Middle, Align.Middle).On(new Plate(Theme.Bar.WithAlpha(0.55f))).At(286, 20).Sized(78, 92);
        card.Text(out coachName_Txt, "", "t40").At(20, 264).Wide(344);
        card.Text(out description_Txt, "", "t15").Colored(Theme.Soft).At(20, 312).Wide(344);
        card.Text(out marker_Txt, "", "t22").At(20, 344);
        card.Text(out markerText_Txt, "", "t18").Colored(Theme.Soft).At(64, 346);
        card.Text(out result_Txt, "", "t22").At(20, 386).Wide(344);
        result = new(2, result_Txt);
        card.Actions(can => can.Button(out managePosition_Btn, "Manage position", ManageCoachPosition).High(64));
        contractRatings = new(card, width: 344, height: 64, gap: 10, rowGap: 8);
        ratingsBelow = contractRatings.Element.At(20, 352);
    }

    void BuildOverview(Layout ui) {
        ui.Card("Information", card => {
            for (int i = 0; i < InfoLines; i++) {
                card.Place(new(2, 46 + i * InfoHeight), new(380, InfoHeight), row => {
                    row.Text(infoTitles[i], "t18").Colored(Theme.Soft).At(18, 0).High(InfoHeight);
                    row.Text(out var value, "", "n26").At(162, 0).Sized(200, InfoHeight).Aligned(Align.End);
                    info_Txt.Add(value);
                }).On(i % 2 == 0 ? lineBackground : Theme.None);
            }
        }).At(0, 0).Sized(384, 512);
        ui.Card("Ratings", card => {
            overviewRatings = new(card, width: 344, height: 64, gap: 10, rowGap: 8);
            overviewRatings.Element.At(20, 44);
            card.Text("Badges", "caption").Colored(Theme.Sky).At(20, 190);
            card.Text(out noBadges_Txt, "No badges yet.").Colored(Theme.Soft).At(20, 220);
            card.Scroll(out badgeList, new(344, 284), list => {
                for (int i = 0; i < CoachData.MostBadges; i++) badgeDisplays.Add(BadgeDisplay.Beside(list, 340));
            }, gap: 10).At(20, 220);
        }).At(400, 0).Sized(384, 512);
    }

    void BuildContract(Layout card) {
        card.Place(new(32, 60), new(720, 284), panel => offerPanel = new(panel, rowHeight: 80, mostYears: 10,
            answerSeconds: 2, "t28", labelWidth: 120));
        offerPanel.Title.Styled("t28").At(0, 188).High(32);
        offerPanel.Message.Styled("b16").At(0, 224);
        card.Button(out offerContract_Btn, "Offer contract", OfferContract).At(32, 344).Sized(720, 64)
            .WithLook(Theme.MainButton).Styled("h24").Aligned(Align.Middle).Hinted(Hint.Press, onlyWhenLit: true);
        offerPanel.OfferButton = offerContract_Btn;
        card.Row(others => {
            others.Button(out releaseCoach_Btn, "Release", ShowReleaseConfirmationWindow);
            others.Button(out promoteCoach_Btn, "Promote a coach", ShowAssignCoachWindow);
            others.Button(out hireNewCoach_Btn, "Hire a new coach", ShowCoachFreeAgencyWindow);
            foreach (var button in others.Into.Children) button.Share().High(56).Aligned(Align.Middle);
        }).At(32, 424).Sized(720, 56);
    }
}
