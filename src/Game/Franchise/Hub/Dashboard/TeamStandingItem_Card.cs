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

    /// <summary>Few teams have larger places.</summary>
    internal void Place(float top, float height) {
        float logo = height - 4;
        background.At(0, top).Sized(Width, height);
        logo_Img.At(44, top + 2).Sized(logo, logo);
        team_Txt.At(56 + logo, top).Sized(170 - logo, height);
        foreach (var (text, left, width) in ((Element, float, float)[])[(rank_Txt, 20, 26), (record_Txt, 222, 52), (plusMinus_Txt, 274, 50), (streak_Txt, 324, 40)])
            text.At(left, top).Sized(width, height);
    }

    internal static string RecordOf(TeamData team) => $"{team.CurrentSeasonStats!.GetRegularSeasonWins()}-{team.CurrentSeasonStats.GetRegularSeasonLosses()}";

    /// <param name="slotIndex">The place in the ranking, from 0.</param>
    internal void SetData(int slotIndex, TeamData team, bool isUsers) {
        var season = team.CurrentSeasonStats!;
        (rank_Txt.Text, logo_Img.Picture, team_Txt.Text, record_Txt.Text) = ($"{slotIndex + 1}", team.GetTinyLogo(), team.GetCity(), RecordOf(team));
        plusMinus_Txt.Text = season.teamPlusMinus > 0 ? $"+{season.teamPlusMinus}" : $"{season.teamPlusMinus}";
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
