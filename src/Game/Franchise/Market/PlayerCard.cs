namespace OrvoFootball;

/// <summary>
/// The upper part of the card beside a list: a player's portrait on his team's color, his name, and a line about him.
/// </summary>
sealed class PlayerCard {
    internal const float Height = 300;
    const float FaceHeight = 216, LogoWidth = 72;
    static readonly Color colorWithoutTeam = Color.FromBytes(39, 64, 90);

    readonly Element main, background, portrait_Img, teamLogo_Img, playerName_Txt, playerDescription_Txt;

    internal PlayerCard(Layout card) {
        float width = card.Into.Size.X;
        main = card.Make("player").Sized(width, Height);
        var inside = new Layout(main);
        background = inside.Make("face").Sized(width, FaceHeight);
        var face = new Layout(background);
        face.Picture(out portrait_Img, null, "portrait").At(20, 12).Sized(FaceHeight - 12, FaceHeight - 12);
        face.Picture(out teamLogo_Img, null, "logo").At(width - LogoWidth - 20, 16).Sized(LogoWidth, LogoWidth);
        inside.Text(out playerName_Txt, "", "t28", "name").At(20, FaceHeight + 16).Wide(width - 40);
        inside.Text(out playerDescription_Txt, "", "c17", "description").At(20, FaceHeight + 50).Wide(width - 40)
            .Colored(Theme.Soft);
    }

    /// <param name="player">Null hides the card.</param>
    /// <param name="team">Null for a draftee.</param>
    internal void Show(PlayerData? player, TeamData? team) {
        main.IsShown = player is not null;
        if (player is null) return;
        var color = team is null ? colorWithoutTeam : TeamColor.Of(team).Background;
        background.On(new Plate(Color.Lerp(Theme.Panel, color, 0.4f)) { FillTo = color, IsSideways = true });
        portrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(player, team);
        teamLogo_Img.Picture = team?.GetMediumLogo();
        playerName_Txt.Text = player.FullName;
        playerDescription_Txt.Text = PlayerPanel.Describe(player);
    }
}

/// <summary>
/// A smaller <see cref="PlayerCard"/> for cards with more content: a small portrait, with the text beside it.
/// </summary>
sealed class PlayerHead {
    static readonly Vector2 FaceSize = new(128, 140);
    const float TextLeft = 164;

    readonly PlayerFace face;
    readonly Element main, playerName_Txt, playerDescription_Txt;

    internal PlayerHead(Layout card) {
        float width = card.Into.Size.X;
        main = card.Make("player").Sized(width, 20 + FaceSize.Y);
        var inside = new Layout(main);
        face = new(inside, new(20, 20), FaceSize);
        inside.Column(about => {
            about.Text("", "h30").Wrapped(width - TextLeft - 12);
            about.Text("", "c17").Colored(Theme.Soft).Wrapped(width - TextLeft - 12);
        }).Gap(6).At(TextLeft, 20);
        var texts = main[1];
        playerName_Txt = texts[0];
        playerDescription_Txt = texts[1];
    }

    /// <param name="team">Null for a free agent.</param>
    internal void Show(PlayerData? player, TeamData? team) {
        main.IsShown = player is not null;
        if (player is null) return;
        face.Show(player, team);
        string[] about = PlayerPanel.Describe(player).Split("  /  ");
        playerName_Txt.Text = player.FullName;
        string news = player.CurrentInjury is { } injury
            ? Theme.Bad.MarkUp($"\nINJURED: {InjuryReportManager.ReturnText(injury)}")
            : "";
        playerDescription_Txt.Text = $"{about[0]}  /  {about[1]}\n{about[2]}  /  {about[3]}{news}";
    }
}
