/*
 * Shows an award in one of two states: its title with a medal, or its title with the player who
 * won it. ShowOnlyAwardTitle sets the first state and clears whatever the card showed before.
 * SetData starts from that state and, if there is a winner, swaps the medal for the portrait, team
 * logo and figures.
 */
namespace OrvoFootball;

/// <summary>Who was honored for what, with the figures that made him the one.</summary>
sealed class PlayerDisplay_Award {
    const int MostHighlights = 3;

    readonly Element title_Txt, medal, portraitGround, playerPortrait_Img, teamLogo_Img, playerName_Txt, playerInfo_Txt;
    readonly FigureTile[] statDisplays = new FigureTile[MostHighlights];

    internal PlayerDisplay_Award(Layout card) {
        card.Text(out title_Txt, "", "caption").At(20, 12).Wide(370).Colored(Theme.Sky);
        // The medal covers space that the team logo, player name and figures also use, so it must
        // be hidden while a player is shown.
        card.Picture(out medal, null).At(174, 68).Sized(136, 136);
        // Ground and portrait both end at 236, but the portrait starts 28 lower, leaving a strip
        // of the ground visible above it.
        card.Box(out portraitGround, Theme.Panel).At(20, 48).Sized(160, 188);
        card.Picture(out playerPortrait_Img, null).At(20, 76).Sized(160, 160);
        card.Picture(out teamLogo_Img, null).At(128, 52).Sized(48, 48);
        card.Text(out playerName_Txt, "", "h32").At(200, 46).Wide(264);
        card.Text(out playerInfo_Txt, "", "c17").At(200, 84).Wide(264).Colored(Theme.Soft);
        card.Row(row => { for (int i = 0; i < MostHighlights; i++) statDisplays[i] = new(row, "", 96, "t28"); }).Gap(6).At(200, 140).Sized(264, 96);
    }

    /// <summary>While nobody has been chosen yet.</summary>
    internal void ShowOnlyAwardTitle(AwardType type) {
        title_Txt.Text = Common.EnumToString($"{type}");
        (playerName_Txt.Text, playerInfo_Txt.Text) = ("", "");
        medal.Picture = CareerPictures.Award(type);
        medal.IsShown = true;
        portraitGround.IsShown = playerPortrait_Img.IsShown = teamLogo_Img.IsShown = false;
        // Without this, a player with fewer figures would keep tiles of the one shown before.
        foreach (var display in statDisplays) display.Hide();
    }

    internal void SetData(Award? award, AwardType type) {
        ShowOnlyAwardTitle(type);
        // A week in which nobody did anything has no player either.
        if (award is null or { playerFullName: "" }) return;
        // Looked up only after the check above, so an award without a player never needs a valid
        // team index.
        var team = FranchiseManager.self.GetTeamData(award.teamIndex);
        (playerName_Txt.Text, playerInfo_Txt.Text) = (award.playerFullName, $"{award.position}  |  #{award.playerNumber}  |  {award.teamAbbreviation}");
        portraitGround.On(TeamColor.Of(team).FaceGround);
        (teamLogo_Img.Picture, playerPortrait_Img.Picture) =
            (team.GetSmallLogo(), PortraitManager.self.LoadPlayerPortrait(award.skinValue, award.playerPortrait, team));
        medal.IsShown = false;
        portraitGround.IsShown = playerPortrait_Img.IsShown = teamLogo_Img.IsShown = true;
        // The highlights are a flat list of pairs, two entries for each tile. Four entries fill
        // two tiles and leave the third hidden; eight would make four pairs, but only the first
        // three are shown.
        for (int i = 0; i < award.statHighlights.Length / 2 && i < MostHighlights; i++)
            statDisplays[i].Show(award.statHighlights[2 * i], award.statHighlights[2 * i + 1]);
    }
}
