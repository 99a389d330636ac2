namespace OrvoFootball;

public partial class PopupStatsManager {
    const float Width = 364, Margin = 24, HeadHeight = 48, Inset = 12, PortraitSize = 92, StatHeight = 44;
    const int MostStats = 6;

    Element card, teamBackground_Img, teamLogo_Img, title_Txt, subtitle_Txt, playerPortrait_Img, grid;
    readonly (Element Place, Element Value_Txt, Element Title_Txt)[] statCells =
        new (Element, Element, Element)[MostStats];

    protected override void BuildLayout(Layout ui) {
        card = ui.Make("card")
            .On(new Plate(Theme.Night.WithAlpha(0.94f)) { Shadow = Theme.CardShadow })
            .Sized(Width, 156);
        var inside = new Layout(card);

        teamBackground_Img = inside.Make("head").Sized(Width, HeadHeight);
        var head = new Layout(teamBackground_Img);
        head.Picture(out teamLogo_Img, null).At(6, 0).Sized(HeadHeight, HeadHeight);
        head.Text(out title_Txt, "", "h20").At(64, 4).Sized(Width - 76, 24);
        head.Text(out subtitle_Txt, "", "c15").At(64, 25).Sized(Width - 76, 20);

        inside.Picture(out playerPortrait_Img, null).At(Inset, HeadHeight + 8).Sized(PortraitSize, PortraitSize);
        grid = inside.Make("stats").Sized(Width - 2 * Inset, 2 * StatHeight);
        var cells = new Layout(grid);
        for (int i = 0; i < MostStats; i++) {
            var place = cells.Make("stat");
            var cell = new Layout(place);
            cell.Text(out var value, "", "h22#", "value").Aligned(Align.Middle);
            cell.Text(out var title, "", "c15", "title").At(0, 24).Aligned(Align.Middle).Colored(Theme.Soft);
            statCells[i] = (place, value, title);
        }
    }

    /// <summary>Puts the card on the side opposite the user's panel.</summary>
    void PlaceCard() =>
        card.At(GUIManager.instance.prePlayWindow.IsOnRight ? Margin : Theme.Screen.X - Margin - Width, 540);

    void ShowTeam(TeamData team, string title, string subtitle) {
        var color = TeamColor.Of(team == PersistentData.GetHomeTeamData());
        teamBackground_Img.On(color.Lit);
        teamLogo_Img.Picture = team.GetMediumLogo();
        title_Txt.Text = title;
        subtitle_Txt.Text = subtitle;
        title_Txt.Color = subtitle_Txt.Color = color.Ink;
    }

    /// <summary>Shows the stats in two rows, beside the portrait if there is one.</summary>
    void ShowStats(Picture? portrait, params ReadOnlySpan<(string Title, string Value)> shown) {
        playerPortrait_Img.Picture = portrait;
        playerPortrait_Img.IsShown = portrait is not null;
        float left = portrait is null ? Inset : PortraitSize + 2 * Inset;
        float width = Width - Inset - left;
        int upper = (shown.Length + 1) / 2;
        grid.At(left, HeadHeight + 8).Sized(width, 2 * StatHeight);

        for (int i = 0; i < MostStats; i++) {
            var (place, value, title) = statCells[i];
            place.IsShown = i < shown.Length;
            if (i >= shown.Length) continue;
            bool isUpper = i < upper;
            float cell = width / (isUpper ? upper : shown.Length - upper);
            place.At((isUpper ? i : i - upper) * cell, isUpper ? 0 : StatHeight).Sized(cell, StatHeight);
            value.Sized(cell, 26).Text = shown[i].Value;
            title.Sized(cell, 18).Text = shown[i].Title;
        }
    }
}
