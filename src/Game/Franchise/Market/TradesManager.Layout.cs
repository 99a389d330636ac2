namespace OrvoFootball;

public partial class TradesManager {
    const float UserLeft = 48, CompLeft = 768, SideWidth = 464, ItemsTop = 232, ItemStep = 88;
    const int ReasonColumns = 3, Drafts = 3, Rounds = 7;

    internal Element offerTrade_Btn, addToTrade_Btn;
    internal readonly TradeItemSlot[] userTradeList = new TradeItemSlot[TradeSide.MostItems];
    internal readonly TradeItemSlot[] compTradeList = new TradeItemSlot[TradeSide.MostItems];
    internal ItemMenu userMenu, compMenu;
    internal PlayerTable players;
    internal readonly TradeDraftPickSlot[,] draftSlots = new TradeDraftPickSlot[Drafts, Rounds];
    readonly Element[] draftTitles = new Element[Drafts], reasons = new Element[ReasonColumns];
    Element title_Txt, teamName_Txt, summary, userItems, compItems, playerSection, playerCard, pickSection,
        answer, answer_Txt;
    Element availableFunds_Txt, refund_Txt, payout_Txt, newSalaries_Txt, netAmount_Txt;
    TradeBanner userBanner, compBanner;
    PlayerCard activePlayerCard;
    StatTile salary, yearsLeft;
    Notice result;

    /// <summary>
    /// The menu for adding a team's player or draft pick to the trade. It covers the slots of that team.
    /// </summary>
    internal sealed class ItemMenu {
        internal Element Background { get; }
        internal Element AddPlayer { get; }
        internal Element AddPick { get; }
        internal Element Error { get; }

        internal ItemMenu(Layout ui, float left, Action addPlayer, Action addPick) {
            Element player = null!;
            Element pick = null!;
            Element error = null!;
            ui.Card(out var background, "Add item", card => {
                card.Button(out player, "Player", addPlayer).At(20, 48).Sized(SideWidth - 40, 64);
                card.Button(out pick, "Draft pick", addPick).At(20, 120).Sized(SideWidth - 40, 64);
                card.Text(out error, "", "t15").Colored(Theme.Bad).At(20, 200).Wide(SideWidth - 40);
            }).At(left, ItemsTop).Sized(SideWidth, ItemStep * TradeSide.MostItems - 8);
            Background = background;
            AddPlayer = player;
            AddPick = pick;
            Error = error;
        }
    }

    protected override void BuildLayout(Layout ui) {
        var page = ui.Page(out title_Txt, out teamName_Txt, "Trades");
        page.Values(values => players = new(ui, values, 12, FindPlayersToTrade, ShowActivePlayer, AddPlayerToTrade) {
            WhenNobodyHere = "No players left to trade at this position. The injured and unsigned can't be traded.",
        });
        playerSection = players.Element;
        page.Side(out playerCard, "", card => {
            activePlayerCard = new(card);
            card.Row(row => {
                salary = new(row, "Salary", 88, "t28");
                yearsLeft = new(row, "Years left", 88, "t28");
            }).Gap(8).At(20, 328).Sized(328, 88);
            card.Actions(can => can.Button(out addToTrade_Btn, "Add to the trade", AddPlayerToTrade));
        });
        ui.Place(out summary, Vector2.Zero, Theme.Screen, BuildSummary);
        ui.Place(out pickSection, Vector2.Zero, Theme.Screen, BuildPicks);
    }

    void BuildSummary(Layout ui) {
        userBanner = new(ui, new(UserLeft, 104), Leaning.Right);
        compBanner = new(ui, new(CompLeft, 104), Leaning.Left);
        ui.Row(teams => {
            Element previous = teams.Hint(new("LB", "Q"));
            Element next = teams.Hint(new("RB", "E"));
            previous.Pressed = SelectPreviousTeam;
            next.Pressed = SelectNextTeam;
            previous.IsPointerOnly = true;
            next.IsPointerOnly = true;
        }).Gap(8).Items(Align.End, Align.Middle).At(CompLeft + SideWidth - 110, 178).Sized(100, 26);
        ui.Text("For", "t40").At(528, 136).Sized(224, 48).Aligned(Align.Middle);
        BuildItems(ui, out userItems, UserLeft, userTradeList, isUser: true);
        BuildItems(ui, out compItems, CompLeft, compTradeList, isUser: false);
        userMenu = new(ui, UserLeft, ShowPlayerSelectWindow, ShowDraftPickWindow);
        compMenu = new(ui, CompLeft, ShowPlayerSelectWindow, ShowDraftPickWindow);
        ui.Card("", card => {
            BuildAmount(card, 0, out availableFunds_Txt, "Available funds");
            BuildAmount(card, 1, out refund_Txt, "Salary refund");
            BuildAmount(card, 2, out payout_Txt, "Contract payout");
            BuildAmount(card, 3, out newSalaries_Txt, "New player salary");
            BuildAmount(card, 4, out netAmount_Txt, "Net amount");
            card.Button(out offerTrade_Btn, "Offer trade", OfferTrade).At(12, 284).Sized(200, 48)
                .WithLook(Theme.MainButton).Styled("h20").Aligned(Align.Middle);
        }).At(528, ItemsTop).Sized(224, 344);
        // From a team's last slot, the focus moves down to the "Offer trade" button.
        userTradeList[^1].Button.Down = compTradeList[^1].Button.Down = offerTrade_Btn;
        ui.Box(out answer, new Plate(Theme.Bar), strip => {
            strip.Box(Theme.Bad).Sized(4, 60);
            strip.Row(row => {
                row.Text(out answer_Txt, "", "t28");
                for (int i = 0; i < ReasonColumns; i++) row.Text(out reasons[i], "", "m14", $"reason{i}");
            }).Gap(28).At(24, 0).Sized(1150, 60);
        }).At(48, 590).Sized(1184, 60);
        result = new(AnswerSeconds, answer_Txt, cleared: () => answer.IsShown = false);
    }

    void BuildItems(Layout ui, out Element items, float left, TradeItemSlot[] slots, bool isUser) =>
        ui.Place(out items, new(left, ItemsTop), new(SideWidth, ItemStep * slots.Length), inside => {
            for (int i = 0; i < slots.Length; i++) {
                int slot = i;
                slots[i] = new(inside, new(0, i * ItemStep), () => OpenItemSelection(isUser, slot),
                    () => DeleteItem(isUser, slot));
            }
        }).IsList = true;

    static void BuildAmount(Layout card, int line, out Element value, string label) {
        card.Text(label, "t15").Colored(Theme.Dim).At(0, 14 + line * 53).Sized(224, 20).Aligned(Align.Middle);
        card.Text(out value, "", "h26", label).At(8, 33 + line * 53).Sized(208, 30).Aligned(Align.Middle);
    }

    void BuildPicks(Layout ui) {
        const float roundStep = 170.6f, yearStep = 180;
        for (int year = 0; year < Drafts; year++) {
            ui.Text(out draftTitles[year], "", "t22", $"draft{year}").Colored(Theme.Sky).At(48, 112 + year * yearStep);
            for (int round = 0; round < Rounds; round++) {
                var pick = TradeItem.Pick(round, year);
                draftSlots[year, round] = new(ui, new(48 + round * roundStep, 144 + year * yearStep), round,
                    () => AddToTrade(pick));
            }
        }
    }
}
