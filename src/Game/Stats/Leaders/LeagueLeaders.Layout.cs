namespace OrvoFootball;

public partial class LeagueLeaders {
    internal const int MostCards = 9;
    const int ListRows = 15;
    static readonly Vector2 cardSize = new(384, 168);

    readonly LeaderCard[] cards = new LeaderCard[MostCards];
    /// <summary>Index of the card whose full list was opened.</summary>
    int selectedCardIndex;
    internal Element categoryTitle_Txt, popupWindowTitle;
    Element year_Txt, popupWindow;
    PageSwitch categorySwitch;
    internal Table<Line> list;

    protected override void BuildLayout(Layout ui) {
        ui.Head(out categoryTitle_Txt, out year_Txt, "");
        var corner = ui.Row(_ => { }).Items(Align.End, Align.Middle).At(928, 32).Sized(304, 48);
        categorySwitch = new(ui, 72, SelectPrevCategory, SelectNextCategory);
        corner.Add(categorySwitch.Element);
        for (int i = 0; i < MostCards; i++) {
            int cardIndex = i;
            cards[i] = new(ui, new(48 + i % 3 * 400, 112 + i / 3 * 180), () => ShowPopupList(cardIndex));
        }
        // Where a page has no card, the focus stays, and doesn't jump to another row or column.
        for (int i = 0; i < MostCards; i++) {
            if (i % 3 < 2) cards[i].Button.Right = cards[i + 1].Button;
            if (i / 3 < 2) cards[i].Button.Down = cards[i + 3].Button;
        }
        ui.Popup(out popupWindow, "", new(584, 584), box => {
            box.Text(out popupWindowTitle, "", "heading").At(28, 24);
            box.Table(out list, 516, 32, ListRows, [
                new("", 44, line => $"{line.Place}", Align.Start),
                new("", 0, line => line.Leader.Player.FirstInitalAndLastName, Align.Start) { Color = Theme.White },
                new("", 44),
                new("", 60, line => line.Leader.Team.GetAbbreviation(), Align.Start),
                new("", 72, line => line.Value, Align.End) { Color = Theme.White, Style = "h18" },
            ], row => {
                var logo = row.Picture(null).At(324, 4).Sized(24, 24);
                return line => {
                    logo.Picture = line.Leader.Team.GetTinyLogo();
                    row.Into.Mark = MarkOf(line.Leader.Team);
                };
            }).At(28, 72);
        });
        list.WhenEmpty = "No stats yet.";
        AddPopup(popupWindow, list.Rows[0], HidePopupList, listLegend);
    }

    /// <summary>A card with the five best players in one stat.</summary>
    sealed class LeaderCard {
        const float RowHeight = 26;
        static readonly Plate shade = new(Theme.White.WithAlpha(0.05f)), own = Theme.EvenRow.Own!;

        readonly Element title_Txt, note_Txt;
        readonly (Element Background, Element Logo, Element Name, Element Value)[] rows =
            new (Element, Element, Element, Element)[PlacesOnCard];

        internal Element Button { get; }

        internal LeaderCard(Layout ui, Vector2 at, Action pressed) {
            Button = ui.Card(out var button, "", _ => { }).At(at.X, at.Y).Sized(cardSize.X, cardSize.Y)
                .WithLook(Theme.CardButton);
            button.Pressed = pressed;
            var card = new Layout(button);
            card.Text(out title_Txt, "", "t15").Colored(Theme.Sky).At(16, 10);
            card.Text(out note_Txt, "", "t15").Colored(Theme.Dim).At(184, 10).Wide(184).Aligned(Align.End);
            for (int i = 0; i < PlacesOnCard; i++) {
                var background = card.Make("row").At(2, 36 + i * RowHeight).Sized(cardSize.X - 4, RowHeight);
                var row = new Layout(background);
                row.Picture(out var logo, null).At(14, 2).Sized(22, 22);
                row.Text(out var name, "", "t18").At(46, 1).Wide(220);
                row.Text(out var value, "", "h18").At(266, 1).Sized(98, 24).Aligned(Align.End);
                rows[i] = (background, logo, name, value);
            }
        }

        internal void SetLeagueLeaders(Statistic statistic, List<Leader> leaders) {
            title_Txt.Text = statistic.Title;
            note_Txt.Text = statistic.Note;
            for (int i = 0; i < PlacesOnCard; i++) {
                var (background, logo, name, value) = rows[i];
                background.Plate = i % 2 == 1 ? shade : Theme.None;
                if (i >= leaders.Count) {
                    logo.Picture = null;
                    name.Text = "";
                    value.Text = "";
                    continue;
                }
                var leader = leaders[i];
                bool isOwn = MarkOf(leader.Team) == Mark.Own;
                if (isOwn) background.Plate = own;
                logo.Picture = leader.Team.GetTinyLogo();
                name.Text = leader.Player.FirstInitalAndLastName;
                name.Color = isOwn ? Theme.White : Theme.Soft;
                value.Text = statistic.TextOf(leader.Value);
            }
        }
    }
}
