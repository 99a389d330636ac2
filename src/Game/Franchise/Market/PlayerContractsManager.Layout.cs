namespace OrvoFootball;

public partial class PlayerContractsManager {
    const float CardWidth = 368, InnerWidth = 328;

    internal Element contract_Btn, signAll_Btn, releaseAll_Btn, offerContract_Btn, release_Btn, careerStats_Btn,
        cancel_Btn, acceptAll_Btn, releaseAllConfirm_Btn;
    internal OfferPanel offerPanel;
    internal BuyoutPanel buyoutPanel;
    internal Table<Line> players;
    Element title_Txt, result_Txt, availableFunds_Txt, listSection, contractSection, releaseSection, whoCard, offerCard,
        listPart, releasePart;
    Element simulatedContracts_CG, releaseAll_CG, keepAll_Btn, available_Txt, total_Txt, remaining_Txt,
        signAllError_Txt, releaseAllNote_Txt;
    Table<Line> simulatedContracts, unsignedPlayers;
    Notice result;
    PositionSwitch positions;
    PlayerCard activePlayerCard;
    PlayerHead activePlayerHead;
    RatingSheet ratings;
    StatTile salary, yearsLeft;

    static readonly Column<Line> nameColumn = new("Player", 0, NameOf, Align.Start) { Color = Theme.White };
    static readonly Column<Line>[] termColumns = [
        new("OVR", 72, man => TeamData.GetAttributeGradeFromNumber(man.Player.GetOverall())),
        new("Age", 72, man => $"{man.Player.Age}"),
        new("Years", 72, man => man.Years),
        new("Salary", 96, SalaryOf, Align.End),
    ];
    static readonly Column<Line>[] columnsWithPosition =
        [nameColumn, new("Pos", 56, man => $"{man.Player.PlayerPosition}"), .. termColumns];

    static string NameOf(Line man) => man.Player.YearsPro == 0 ? $"{man.Name} (R)" : man.Name;

    static string SalaryOf(Line man) =>
        man.Salary == 0 ? "-" : ContractCalculator.GetCurrencyDisplay_Short(man.Salary);

    static string ContractNote(Line man) {
        if (man.Player.YearsRemainingOnContract > 0) return "";
        // Draftees have never had a salary.
        return man.Salary == 0 ? "UNSIGNED" : "EXPIRED";
    }

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out result_Txt, "Player contracts");
        result = new(ResultSeconds, result_Txt.Wide(440));
        page.Values(values => {
            positions = new(values, ListPlayers);
            values.LabeledValue(out availableFunds_Txt, "Available funds");
        });
        listSection = page.Table(out players, 42, [
            nameColumn, .. termColumns,
            new("", 104, ContractNote, Align.End) { Color = Theme.Warn, Style = "h18" },
        ]);
        players.WhenEmpty = "No players at this position.";
        players.RowPicked = ShowActivePlayer;
        players.RowConfirmed = _ => ShowContractSection();
        ui.Card(out contractSection, "Ratings", _ => { }).At(48, 104).Sized(784, 544);
        ratings = new(new(contractSection), isOverallWide: false);
        ui.Card(out releaseSection, "", _ => { }).At(48, 104).Sized(784, 544);
        buyoutPanel = new(new(releaseSection), ReleasePlayer, ReturnToPreviousMenu);
        page.Side(out whoCard, "", card => {
            activePlayerCard = new(card);
            card.Place(out listPart, new(0, 0), new(CardWidth, 544), BuildList);
            card.Row(out releasePart, row => {
                salary = new(row, "Salary", 88, "t28");
                yearsLeft = new(row, "Years left", 88, "t28");
            }).Gap(8).At(20, 328).Sized(InnerWidth, 88);
        });
        page.Side(out offerCard, "", BuildOffer);
        BuildSignAll(ui);
        BuildReleaseAll(ui);
    }

    void BuildList(Layout part) {
        part.Button(out contract_Btn, "Contract", ShowContractSection).At(20, 320).Sized(InnerWidth, 56)
            .WithLook(Theme.MainButton).Styled("h24").Aligned(Align.Middle).Hinted(Hint.Press, onlyWhenLit: true);
        part.Button(out signAll_Btn, "Sign all players", InitContractSimulation).At(20, 424).Sized(InnerWidth, 44);
        part.Button(out releaseAll_Btn, "Release all unsigned players", ShowReleaseAllPlayersWindow).At(20, 476)
            .Sized(InnerWidth, 44);
        // A press on a row already opens the contract.
        foreach (var row in players.Rows) row.Right = signAll_Btn;
    }

    void BuildOffer(Layout card) {
        activePlayerHead = new(card);
        card.Place(new(20, 180), new(InnerWidth, 200), panel => {
            offerPanel = new(panel, rowHeight: 60, mostYears: 7, MessageSeconds);
            offerPanel.Title.At(0, 140);
            offerPanel.Message.At(0, 162).Styled("s13");
        });
        card.Button(out offerContract_Btn, "Offer contract", OfferContract).At(20, 392).Sized(InnerWidth, 52)
            .WithLook(Theme.MainButton).Styled("h22").Aligned(Align.Middle).Hinted(Hint.Press, onlyWhenLit: true);
        offerPanel.OfferButton = offerContract_Btn;
        card.Button(out release_Btn, "Release", ShowReleaseConfirmationWindow).At(20, 452).Sized(160, 36);
        card.Button(out careerStats_Btn, "Career stats", ShowCareerStats).At(188, 452).Sized(160, 36);
        card.Button(out cancel_Btn, "Cancel", ReturnToPreviousMenu).At(20, 496).Sized(InnerWidth, 36);
        foreach (var button in (Element[])[release_Btn, careerStats_Btn, cancel_Btn])
            button.Styled("c17").Aligned(Align.Middle);
    }

    // ---- sign or release all

    static readonly System.Numerics.Vector2 PopupSize = new(720, 592);

    void BuildSignAll(Layout ui) {
        ui.Popup(out simulatedContracts_CG, "Sign all players", PopupSize, box => {
            box.Table(out simulatedContracts, 652, 36, 8, columnsWithPosition).At(28, 64);
            simulatedContracts.WhenEmpty = "Everyone is under contract.";
            box.Row(row => {
                row.LabeledValue(out available_Txt, "Available", Align.Start).Share();
                row.LabeledValue(out total_Txt, "Total", Align.Start).Share();
                row.LabeledValue(out remaining_Txt, "Remaining", Align.Start).Share();
            }).At(28, 404).Sized(664, 60);
            foreach (var value in (Element[])[available_Txt, total_Txt, remaining_Txt]) value.Styled("t40");
            box.Text(out signAllError_Txt, "", "b14").Colored(Theme.Bad).At(28, 474).Sized(664, 24);
            BuildAnswers(box, out acceptAll_Btn, out _, "Accept all", AcceptAllSimulatedContracts,
                HideSimulatedContractsWindow);
        });
        AddPopup(simulatedContracts_CG, acceptAll_Btn, HideSimulatedContractsWindow, buttonsLegend);
    }

    void BuildReleaseAll(Layout ui) {
        ui.Popup(out releaseAll_CG, "Release all unsigned players", PopupSize, box => {
            box.Table(out unsignedPlayers, 652, 36, 10, columnsWithPosition).At(28, 64);
            unsignedPlayers.WhenEmpty = "Everyone is under contract.";
            box.Text(out releaseAllNote_Txt, "", "b14").Colored(Theme.Warn).At(28, 474).Sized(664, 24);
            BuildAnswers(box, out releaseAllConfirm_Btn, out keepAll_Btn, "Release all", ReleaseAllPlayers,
                HideReleaseAllPlayersWindow);
        });
        AddPopup(releaseAll_CG, keepAll_Btn, HideReleaseAllPlayersWindow, buttonsLegend);
    }

    static void BuildAnswers(Layout box, out Element agree, out Element cancel, string text, Action agreed,
        Action cancelled) {
        box.Button(out agree, text, agreed).At(28, 504).Sized(436, 56);
        box.Button(out cancel, "Cancel", cancelled).At(480, 504).Sized(212, 56);
        foreach (var answer in (Element[])[agree, cancel])
            answer.Styled("h24").Aligned(Align.Middle).Hinted(Hint.Press, onlyWhenLit: true);
    }
}
