/*
 * Draws one line of the standings, from rank to current streak. The constructor only creates the
 * elements; Place gives them positions and sizes, SetData fills them for a team, and HideItem
 * blanks the line until SetData is called again. RecordOf is shared with the matchup card, so both
 * write records alike.
 */
namespace OrvoFootball;

/// <summary>A team's place in the standings.</summary>
sealed class TeamStandingItem_Card {
    const float Width = 384;

    readonly Element background, rank_Txt, logo_Img, team_Txt, record_Txt, plusMinus_Txt, streak_Txt;

    internal TeamStandingItem_Card(Layout card) {
        card.Box(out background, Theme.EvenRow.Own);
        card.Text(out rank_Txt, "", "c17");
        card.Picture(out logo_Img, null);
        card.Text(out team_Txt, "", "c17");
        card.Text(out record_Txt, "", "c17#").Aligned(Align.End);
        card.Text(out plusMinus_Txt, "", "c17#").Aligned(Align.End);
        card.Text(out streak_Txt, "", "h17").Aligned(Align.End);
    }

    /// <summary>Positions the line. With fewer teams, each line is taller.</summary>
    internal void Place(float top, float height) {
        // The logo grows with the line, and the name gives way to it. At a height of 34 the logo
        // is 30, so the name starts at 86 and is 140 wide; its right edge stays at 226 for any
        // height.
        float logo = height - 4;
        background.At(0, top).Sized(Width, height);
        logo_Img.At(44, top + 2).Sized(logo, logo);
        team_Txt.At(56 + logo, top).Sized(170 - logo, height);
        rank_Txt.At(20, top).Sized(26, height);
        record_Txt.At(222, top).Sized(52, height);
        plusMinus_Txt.At(274, top).Sized(50, height);
        streak_Txt.At(324, top).Sized(40, height);
    }

    internal static string RecordOf(TeamData team) =>
        $"{team.CurrentSeasonStats!.GetRegularSeasonWins()}-{team.CurrentSeasonStats.GetRegularSeasonLosses()}";

    /// <param name="slotIndex">The place in the ranking, from 0.</param>
    internal void SetData(int slotIndex, TeamData team, bool isUsers) {
        // Must not be null. The sign of its streak tells wins from losses: 3 shows as W3, -2 as L2
        // and 0 as a dash.
        var season = team.CurrentSeasonStats!;
        rank_Txt.Text = $"{slotIndex + 1}";
        logo_Img.Picture = team.GetTinyLogo();
        record_Txt.Text = RecordOf(team);
        team_Txt.Text = team.GetCity();
        // The city must already be in the element here, because the check is about the text it
        // holds.
        if (team_Txt.Block.IsTooLong) team_Txt.Text = team.GetAbbreviation();
        // The format has a part each for positive, negative and zero: 12 gives +12, -7 gives -7
        // and 0 stays without a sign.
        plusMinus_Txt.Text = $"{season.GetRegularSeasonPlusMinus():+0;-0;0}";
        (streak_Txt.Text, streak_Txt.Color) = season.streak switch {
            0 => ("-", Theme.Dim),
            > 0 => ($"W{season.streak}", Theme.Good),
            _ => ($"L{-season.streak}", Theme.Bad),
        };
        background.IsShown = isUsers;
        rank_Txt.Color = isUsers ? Theme.White : Theme.Dim;
        record_Txt.Color = plusMinus_Txt.Color = isUsers ? Theme.White : Theme.Soft;
    }

    internal void HideItem() {
        background.IsShown = false;
        logo_Img.Picture = null;
        foreach (var text in (Element[])[rank_Txt, team_Txt, record_Txt, plusMinus_Txt, streak_Txt]) text.Text = "";
    }
}
