namespace OrvoFootball;

public partial class CoachFreeAgencyWindow {
    static readonly Vector2 MainSize = new(784, 544);
    static readonly string[] gradeTitles = ["OVR", "OFF", "DEF", "EVA", "MOT", "DEV", "DIS"];

    internal Element offer_Btn = null!, offerContract_Btn = null!;
    internal Table<CoachData> coaches = null!;
    Element title_Txt = null!, availableFunds_Txt = null!;
    Element listSection = null!, contractSection = null!, replaceSection = null!;
    Element about = null!, coachName_Txt = null!, coachInfo_Txt = null!, badgeList = null!, statTiles = null!;
    CoachPortrait portrait = null!;
    CoachRatings ratings = null!;
    StatTile overall = null!, badges = null!;
    readonly List<BadgeDisplay> badgeDisplays = [];
    internal OfferPanel offerPanel = null!;
    BuyoutPanel buyoutPanel = null!;

    protected override void BuildLayout(Layout ui) {
        // Hides the staff window below.
        ui.Stage();
        var page = ui.Page(out title_Txt, "Browsing");
        page.Values(values => values.LabeledValue(out availableFunds_Txt, "Funds available"));
        listSection = page.Table(out coaches, 42, [
            new("Coach", 0, coach => coach.FirstInitalAndLastName, Align.Start) { Color = Theme.White },
            .. gradeTitles.Select(GradeColumn),
            new("Badges", 72, coach => $"{coach.GetAttributeByIndex(gradeTitles.Length)}") {
                Sort = () => SelectAttribute(gradeTitles.Length),
            },
        ]);
        coaches.WhenEmpty = "No coaches available for this job.";
        coaches.RowPicked = ShowCoach;
        coaches.SteeredSideways = StepSortColumn;
        coaches.RowConfirmed = _ => ShowContractSection();
        ui.Card(out contractSection, "Contract", _ => { }).At(48, 104).Sized(MainSize.X, MainSize.Y);
        BuildContract(new(contractSection));
        ui.Place(out replaceSection, new(48, 104), MainSize,
            card => buyoutPanel = new(card, ConfirmReplaceCoach, ReturnToPreviousMenu)).On(Theme.Card);
        page.Side(out about, "", BuildCoach);
    }

    Column<CoachData> GradeColumn(string title, int attribute) =>
        new(title, 60, coach => TeamData.GetAttributeGradeFromNumber(coach.GetAttributeByIndex(attribute))) {
            Sort = () => SelectAttribute(attribute),
        };

    void BuildContract(Layout card) {
        card.Place(new(32, 56), new(720, 208), panel => offerPanel = new(panel, rowHeight: 72, mostYears: 10,
            answerSeconds: 2, "t28", labelWidth: 120));
        ratings = new(card, width: 720, height: 70, gap: 15, rowGap: 10);
        ratings.Element.At(32, 278);
        card.Button(out offerContract_Btn, "Offer contract", OfferContract).At(32, 448).Sized(720, 64)
            .WithLook(Theme.MainButton).Styled("h24").Aligned(Align.Middle).Hinted(Hint.Press, onlyWhenLit: true);
        offerPanel.OfferButton = offerContract_Btn;
    }

    void BuildCoach(Layout card) {
        portrait = new(card, new(368, 216), hasLogo: false);
        card.Text(out coachName_Txt, "", "t28").At(20, 232).Wide(328);
        card.Text(out coachInfo_Txt, "", "c15").Colored(Theme.Soft).At(20, 266).Wide(328);
        card.Column(out badgeList, list => {
            for (int i = 0; i < CoachData.MostBadges; i++) badgeDisplays.Add(BadgeDisplay.Small(list));
        }).Gap(4).At(20, 296);
        card.Row(out statTiles, row => {
            overall = new(row, "Overall", 96, "t28");
            badges = new(row, "Badges", 96, "t28");
        }).Gap(8).At(20, 336).Sized(328, 96);
        card.Actions(can => can.Button(out offer_Btn, "Offer a contract", ShowContractSection));
    }
}
