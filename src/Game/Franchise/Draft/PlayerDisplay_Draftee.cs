/*
 * Builds two cards of fixed size, one for a player and one for a draft pick. Each constructor
 * creates the elements once with empty texts, and the later calls only change texts, colors,
 * pictures and visibility, so that a card can be filled again and again. The player card hides
 * itself when it gets no player. The pick card holds two layers of equal size, and each call that
 * fills it shows one layer and hides the other.
 */
namespace OrvoFootball;

/// <summary>A small card in the draft guide, for a player of the team or of the draft class.</summary>
sealed class PlayerDisplay_Draftee {
    static readonly Vector2 Size = new(184, 148);
    static readonly Plate Background = new(Theme.Card.Fill) { Shadow = Theme.CardShadow };

    readonly Element main_GO, banner, team_Txt, number_Txt, firstName_Txt, lastName_Txt, overall_Txt,
        overallTitle_Txt, info_Txt;
    readonly PlayerFace face;

    /// <summary>
    /// Positions inside the card count from its own corner. The face starts right below the 22 high
    /// banner and ends at 22 + 84 = 106, above the info line at 117.
    /// </summary>
    internal PlayerDisplay_Draftee(Layout ui, Vector2 at) {
        main_GO = ui.Box(Background).At(at.X, at.Y).Sized(Size.X, Size.Y);
        var card = new Layout(main_GO);
        banner = card.Box(new Plate(Theme.Blue)).Sized(Size.X, 22);
        card.Text(out team_Txt, "", "t15").At(8, 1).Wide(120);
        card.Text(out number_Txt, "", "t15").At(Size.X - 48, 1).Wide(40).Aligned(Align.End);
        face = new(card, new(0, 22), new(74, 84));
        card.Text(out firstName_Txt, "", "t15").At(82, 26).Wide(96);
        card.Text(out lastName_Txt, "", "t18").At(82, 42).Wide(96);
        // The row hands back its texts by index, in the order in which they are added here. The
        // two assignments below depend on that order.
        var grade = card.Row(row => {
            row.Text("", "t28").High(32);
            row.Text("", "c13").Colored(Theme.Dim);
        }).Gap(6).Items(Align.Start, Align.Middle).At(82, 72);
        overall_Txt = grade[0];
        overallTitle_Txt = grade[1];
        card.Text(out info_Txt, "", "t15").At(8, 117).Wide(Size.X - 16).Colored(Theme.Soft);
    }

    /// <param name="team">Null for a draftee, whose rating is only an estimate.</param>
    internal void SetReplacementPlayerData(PlayerData? player, TeamData? team) {
        // Without a player the old texts stay in the hidden card. The next player overwrites each
        // of them.
        main_GO.IsShown = player is not null;
        if (player is null) return;
        // The default color is only a filler: both uses below test the team again before they read
        // it.
        var color = team is null ? default : TeamColor.Of(team);
        banner.Filled(team is null ? Theme.Blue : color.Background);
        team_Txt.Color = number_Txt.Color = team is null ? Theme.White : color.Ink;
        team_Txt.Text = team is null ? "Draftee" : team.GetAbbreviation();
        number_Txt.Text = team is null ? "" : $"{player.Number}";
        face.Show(player, team);
        firstName_Txt.Text = player.FirstName;
        lastName_Txt.Text = player.LastName;
        overall_Txt.Text = TeamData.GetAttributeGradeFromNumber(
            team is null ? player.EstimatedOverall : player.GetOverall());
        overallTitle_Txt.Text = team is null ? "Estimated\noverall" : "Overall";
        info_Txt.Text = $"Pos: {player.PlayerPosition}  /  Age: {player.Age}";
    }
}

/// <summary>Card for a draft pick of the user's team. Once the pick has been made, the card shows the player.</summary>
sealed class DraftPickCard {
    internal static readonly Vector2 Size = new(160, 184);
    const float FaceHeight = 96;

    readonly Element main_GO, player, pick, logo_Img, firstName_Txt, lastName_Txt, info_Txt, overall_Txt,
        overallPick_Txt, pickInRound_Txt;
    readonly PlayerFace face;

    internal DraftPickCard(Layout ui, Vector2 at) {
        // A lambda can't assign readonly fields, not even in a constructor. The elements therefore
        // go into locals first and are copied to the fields below, which works only because Place
        // runs its callback before it returns.
        Element first = null!;
        Element last = null!;
        Element about = null!;
        Element overall = null!;
        Element logo = null!;
        Element number = null!;
        Element inRound = null!;
        PlayerFace portrait = null!;
        main_GO = ui.Box(new Plate(Theme.Card.Fill) { Shadow = Theme.CardShadow }).At(at.X, at.Y).Sized(Size.X, Size.Y);
        var card = new Layout(main_GO);
        card.Place(out player, default, Size, inside => {
            portrait = new(inside, default, new(Size.X, FaceHeight));
            inside.Badge(out overall, "", 0).At(112, 8);
            inside.Text(out first, "", "t15").At(12, 100).Wide(Size.X - 24);
            inside.Text(out last, "", "t22").At(12, 116).Wide(Size.X - 24);
            inside.Text(out about, "", "t15").At(12, 152).Wide(Size.X - 24).Colored(Theme.Soft);
        });
        card.Place(out pick, default, Size, inside => {
            inside.Box(new Plate(Theme.White.WithAlpha(0.05f))).Sized(Size.X, FaceHeight);
            // The logo is centered in the face area: 46 + 68 + 46 = 160 across, and 14 + 68 + 14 =
            // 96 down.
            inside.Picture(out logo, null).At(46, 14).Sized(68, 68).Alpha = 0.5f;
            inside.Text(out number, "", "t15").At(12, 108).Wide(Size.X - 24).Colored(Theme.Soft);
            inside.Text(out inRound, "", "t15").At(12, 132).Wide(Size.X - 24).Colored(Theme.Dim);
        });
        face = portrait;
        firstName_Txt = first;
        lastName_Txt = last;
        info_Txt = about;
        overall_Txt = overall;
        logo_Img = logo;
        overallPick_Txt = number;
        pickInRound_Txt = inRound;
    }

    /// <summary>
    /// Hides the card with both layers. Any call that fills the card shows it again.
    /// </summary>
    internal void Hide() => main_GO.IsShown = false;

    /// <summary>
    /// The grade comes from the real overall, not from the estimate that the other card shows for a
    /// player without a team.
    /// </summary>
    internal void SetDraftedPlayerData(PlayerData draftee, TeamData team, int overallPick) {
        main_GO.IsShown = true;
        player.IsShown = true;
        pick.IsShown = false;
        face.Show(draftee, team);
        overall_Txt.Grade(draftee.GetOverall());
        firstName_Txt.Text = draftee.FirstName;
        lastName_Txt.Text = draftee.LastName;
        info_Txt.Text = $"Pos: {draftee.PlayerPosition}  /  Pick #{overallPick}";
    }

    internal void SetUndraftedPlayerData(TeamData team, int overallPick, int pickInRound) =>
        ShowPick(team, $"Overall pick  #{overallPick}", $"Pick in round  #{pickInRound}");

    /// <summary>
    /// The empty second text also clears a pick number left from an earlier call.
    /// </summary>
    internal void ShowUnknownPickPosition(TeamData team) => ShowPick(team, "Pick TBD", "");

    void ShowPick(TeamData team, string number, string inRound) {
        main_GO.IsShown = true;
        player.IsShown = false;
        pick.IsShown = true;
        logo_Img.Picture = team.GetMediumLogo();
        overallPick_Txt.Text = number;
        pickInRound_Txt.Text = inRound;
    }
}
