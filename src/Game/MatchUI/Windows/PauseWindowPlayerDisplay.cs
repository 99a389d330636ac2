namespace OrvoFootball;

/// <summary>A quarterback and his stats in this match.</summary>
public sealed class PauseWindowPlayerDisplay {
    const float Width = 584, HeadHeight = 248;

    readonly Element head, teamLogo_Img, playerPortrait_Img, playerNumber_Txt, playerPosition_Txt, playerName_Txt;
    readonly StatTile completions, yards, touchdowns, interceptions;

    public PauseWindowPlayerDisplay(Layout ui) {
        var card = new Layout(ui.Make("quarterback").On(Theme.Card).Sized(Width, 440));
        head = card.Make("head").Sized(Width, HeadHeight);
        var upper = new Layout(head);
        upper.Picture(out playerPortrait_Img, null).At(24, 24).Sized(224, 224);
        upper.Picture(out teamLogo_Img, null).At(Width - 112, 16).Sized(96, 96);
        upper.Text(out playerNumber_Txt, "", "n96").At(272, 32);
        upper.Text(out playerPosition_Txt, "", "t22").At(272, 128);
        upper.Text(out playerName_Txt, "", "t40").At(272, 160).Sized(296, 44);

        var tiles = new Layout(card.Row(_ => { }).Gap(8).At(24, 272).Sized(Width - 48, 144));
        completions = AddTile("COMPLETIONS");
        tiles.Into[0].Share(1.5f);
        yards = AddTile("YARDS");
        touchdowns = AddTile("TD");
        interceptions = AddTile("INT");

        StatTile AddTile(string title) => new(tiles, title, height: 144, "h48");
    }

    public void SetPlayerDisplay(TeamData team, PlayerData player) {
        var color = TeamColor.Of(team == PersistentData.GetHomeTeamData());
        head.On(color.Lit);
        teamLogo_Img.Picture = team.GetMediumLogo();
        playerPortrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(player, team);
        playerNumber_Txt.Text = $"{player.Number}";
        playerPosition_Txt.Text = $"{player.PlayerPosition}";
        playerName_Txt.Text = player.FullName;
        foreach (var text in (Element[])[playerNumber_Txt, playerPosition_Txt, playerName_Txt]) text.Color = color.Ink;

        var his = player.CurrentGameStats ?? new();
        completions.Value = $"{his.QBCompletions} / {his.QBAttempts}";
        yards.Value = $"{his.QBPassYards}";
        touchdowns.Value = $"{his.QBPassTDs}";
        interceptions.Value = $"{his.QBInts}";
    }
}
