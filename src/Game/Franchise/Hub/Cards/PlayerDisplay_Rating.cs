namespace OrvoFootball;

/// <summary>A player who could join the team, with his grade.</summary>
sealed class PlayerDisplay_Rating {
    const float FaceHeight = 116;

    readonly Element mainWindow_GO, cardTitle_Txt, playerName_Txt, playerInfo_Txt, overall_Txt;
    readonly PlayerFace face;

    internal PlayerDisplay_Rating(Layout card, Vector2 at, float width) {
        Element title = null!;
        Element name = null!;
        Element info = null!;
        Element overall = null!;
        PlayerFace portrait = null!;
        mainWindow_GO = card.Place(at, new(width, 190), display => {
            portrait = new(display, Vector2.Zero, new(width, FaceHeight));
            display.Badge(out overall, "", 0).At(width - 48, 12);
            display.Text(out title, "", "t15").At(0, 122).Wide(width).Colored(Theme.Dim);
            display.Text(out name, "", "t22").At(0, 142).Wide(width);
            display.Text(out info, "", "t15").At(0, 168).Wide(width).Colored(Theme.Soft);
        });
        face = portrait;
        cardTitle_Txt = title;
        playerName_Txt = name;
        playerInfo_Txt = info;
        overall_Txt = overall;
    }

    /// <param name="slot">The player's roster slot. Below 0 the display is hidden.</param>
    internal void SetData(string title, RosterData? roster, int slot) {
        var player = slot < 0 ? null : roster?.GetPlayer(slot);
        mainWindow_GO.IsShown = player is not null;
        if (player is null) return;
        face.Show(player, null);
        cardTitle_Txt.Text = title;
        playerName_Txt.Text = player.FirstInitalAndLastName;
        playerInfo_Txt.Text = $"{player.PlayerPosition}  |  #{player.Number}";
        // Until a prospect is drafted, only the scouts' estimate is known.
        bool isProspect = roster!.rosterType == RosterType.Draft && player.RoundDrafted == 0;
        overall_Txt.Grade(isProspect ? player.EstimatedOverall : player.GetOverall());
    }
}
