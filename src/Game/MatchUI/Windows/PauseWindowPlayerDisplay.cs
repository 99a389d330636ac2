namespace OrvoFootball;

/// <summary>A quarterback and his figures of this match.</summary>
public sealed class PauseWindowPlayerDisplay {
    readonly Element teamLogo_Img, playerPortrait_Img, playerNumber_Txt, playerPosition_Txt, playerName_Txt, completions_Txt, yards_Txt, td_Txt, int_Txt;

    public PauseWindowPlayerDisplay(Layout ui) {
        var card = new Layout(ui.Make("quarterback").On(Theme.Card).Sized(576, 320));
        card.Picture(out teamLogo_Img, null).At(472, 16).Sized(88, 88);
        card.Picture(out playerPortrait_Img, null).At(16, 16).Sized(192, 288);
        card.Text(out playerName_Txt, "", "heading").At(232, 112).Wide(320);
        card.Text(out playerNumber_Txt, "", "h24").At(232, 24).Wide(64);
        card.Text(out playerPosition_Txt, "", "h24").At(304, 24).Wide(64);
        card.Text(out completions_Txt, "", "h24").At(232, 176).Wide(320);
        card.Text(out yards_Txt, "", "h24").At(232, 208).Wide(320);
        card.Text(out td_Txt, "", "h24").At(232, 240).Wide(320);
        card.Text(out int_Txt, "", "h24").At(232, 272).Wide(320);
    }

    public void SetPlayerDisplay(TeamData team, PlayerData player) { }
}
