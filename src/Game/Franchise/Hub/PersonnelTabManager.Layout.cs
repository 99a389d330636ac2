/*
 * Lays out the personnel page: three cards above, four below, each opening a window of the
 * franchise. BuildLayout runs the Build methods at once, and they store the displays and texts
 * that SetAllCards fills later. Nothing here reads the franchise until a card is pressed, so the
 * page can be built before there are any values to show.
 */
namespace OrvoFootball;

public partial class PersonnelTabManager {
    public Element activeRoster_Btn, freeAgency_Btn, trades_Btn, injuries_Btn, contracts_Btn, practiceSquad_Btn,
        teamMorale_Btn;
    Element teamNeeds_Txt, tradeCard_GO, tradeCardPlayerName_Txt, tradeCardPlayerOvr_Txt, numberOfInjuries_Txt,
        expiredContracts_Txt, moraleCategory_Txt, moraleValue_Txt, morale_Img;
    PlayerFace tradeCardPlayer;
    ChangeArrow moraleChange;
    SpotsDisplay activeRosterSpots, practiceSquadSpots;
    /// <summary>
    /// The length sets how many free agents are shown, as both BuildFreeAgency and
    /// ShowFreeAgencyCard go by it. The card's width has room for two.
    /// </summary>
    readonly PlayerDisplay_Rating[] freeAgencyPlayerDisplay = new PlayerDisplay_Rating[2];

    protected internal override void BuildLayout(Layout ui) {
        BuildCard(ui, out activeRoster_Btn, "Active roster", new(48, Top), new(384, UpperHeight),
            () => Franchise.depthChartWindow.ShowWindow(), BuildRoster);
        BuildCard(ui, out freeAgency_Btn, "Free agency", new(448, Top), new(484, UpperHeight),
            () => Franchise.freeAgencyManager.ShowWindow(), BuildFreeAgency);
        // The content sits in an element of its own, as large as the card. ShowTradeCard hides
        // just that when there is no backup, while the card keeps its caption and still opens the
        // trades.
        BuildCard(ui, out trades_Btn, "Trades", new(948, Top), new(284, UpperHeight),
            () => Franchise.tradesManager.ShowWindow(),
            card => card.Place(out tradeCard_GO, default, new(284, UpperHeight), BuildTrade));
        // Without top and height, a number card takes LowerTop and LowerHeight, which puts it in
        // the lower row.
        BuildNumberCard(ui, out injuries_Btn, out numberOfInjuries_Txt, "Injuries", "Players out",
            left: 48, width: 184, () => Franchise.injuryReport.ShowWindow());
        BuildNumberCard(ui, out contracts_Btn, out expiredContracts_Txt, "Contracts", "Unsigned",
            left: 248, width: 284, () => Franchise.playerContractsManager.ShowWindow());
        BuildCard(ui, out practiceSquad_Btn, "Practice squad", new(548, LowerTop), new(284, LowerHeight),
            () => Franchise.practiceSquadManager.ShowWindow(),
            card => practiceSquadSpots = new(card, new(20, 76), 244, isInMiddle: true));
        BuildCard(ui, out teamMorale_Btn, "Team morale", new(848, LowerTop), new(384, LowerHeight),
            () => Franchise.teamMoraleManager.ShowWindow(), BuildMorale);
    }

    void BuildRoster(Layout card) {
        activeRosterSpots = new(card, new(20, 56), 344);
        card.Text(out teamNeeds_Txt, "", "m18").At(20, 172).Wide(344).Colored(Theme.Soft);
    }

    void BuildFreeAgency(Layout card) {
        // Each display is 214 wide and starts 230 after the one before, at 20 and 250, which
        // leaves a gap of 16.
        for (int i = 0; i < freeAgencyPlayerDisplay.Length; i++)
            freeAgencyPlayerDisplay[i] = new(card, new(20 + i * 230, 40), 214);
    }

    void BuildTrade(Layout card) {
        tradeCardPlayer = new(card, new(20, 44), new(244, 128));
        card.Badge(out tradeCardPlayerOvr_Txt, "", 0).At(212, 56);
        card.Text(out tradeCardPlayerName_Txt, "", "t22").At(20, 180).Wide(244);
        card.Text("Best backup", "t15").At(20, 208).Colored(Theme.Dim);
    }

    void BuildMorale(Layout card) {
        // The rows and the column place their parts one after another, so the word and the change
        // move along when the number grows from one digit to three.
        card.Row(row => {
            row.Text(out moraleValue_Txt, "", "n96#");
            row.Column(about => {
                about.Text(out moraleCategory_Txt, "", "t40");
                about.Row(change => {
                    moraleChange = new(change);
                    change.Text("Since last week", "t15").Colored(Theme.Dim);
                }).Gap(8);
            }).Gap(2);
        }).Gap(24).At(20, 60);
        // Starts empty; SetAllCards sets the fill to morale / 100, so 75 fills three quarters.
        card.Gauge(out morale_Img, 0).At(23, 192).Sized(338, 16);
    }
}
