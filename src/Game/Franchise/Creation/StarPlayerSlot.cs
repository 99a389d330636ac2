namespace OrvoFootball;

/// <summary>Card with one of the best players of the team that is shown.</summary>
public sealed class StarPlayerSlot {
    static readonly Vector2 Size = new(480, 112);

    readonly Element portraitBackground, portrait_Img, playerName_Txt, position_Txt, number_Txt, rating_Txt;

    internal StarPlayerSlot(Layout ui, Vector2 at) {
        Element portrait = null!;
        Element background = null!;
        Element name = null!;
        Element position = null!;
        Element number = null!;
        Element rating = null!;
        ui.Card("", card => {
            card.Box(out background, Theme.Panel).Sized(128, Size.Y);
            card.Picture(out portrait, null).At(8, 0).Sized(Size.Y, Size.Y);
            card.Text(out name, "", "t28").At(148, 20).Wide(230);
            card.Row(about => {
                about.Text(out position, "", "t18").Colored(Theme.Soft);
                about.Text(out number, "", "t18").Colored(Theme.Soft);
            }).Gap(12).At(148, 58);
            card.Badge(out rating, "", 0).Styled("h28").At(396, 36).Sized(60, 40);
        }).At(at.X, at.Y).Sized(Size.X, Size.Y);
        portraitBackground = background;
        portrait_Img = portrait;
        playerName_Txt = name;
        position_Txt = position;
        number_Txt = number;
        rating_Txt = rating;
    }

    public void ShowPlayer(PlayerData player, TeamData team) {
        portrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(player, team);
        portraitBackground.On(TeamColor.Of(team).PortraitBackground);
        playerName_Txt.Text = player.FirstInitalAndLastName;
        position_Txt.Text = $"{player.PlayerPosition}";
        number_Txt.Text = $"#{player.Number}";
        rating_Txt.Grade(player.GetOverall());
    }
}
