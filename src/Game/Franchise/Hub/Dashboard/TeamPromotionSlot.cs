namespace OrvoFootball;

/// <summary>Shows whether a team moved up, moved down or stayed after a game between two tiers.</summary>
sealed class TeamPromotionSlot {
    readonly Element teamLogo_Img, arrow_Img, results_Txt;

    internal TeamPromotionSlot(Layout card, float top) {
        card.Picture(out teamLogo_Img, null).At(20, top).Sized(38, 38);
        card.Symbol(out arrow_Img, null, 20).At(76, top + 9);
        card.Text(out results_Txt, "", "t18").At(112, top + 7);
    }

    /// <param name="direction">1 up, -1 down, 0 for a team that stays.</param>
    internal void Show(TeamData team, int direction, int tier) {
        var (icon, color, result) = direction switch {
            > 0 => ("up", Theme.Good, $"PROMOTED TO TIER {tier}"),
            < 0 => ("down", Theme.Bad, $"DEMOTED TO TIER {tier}"),
            _ => ("level", Theme.Dim, $"REMAINS IN TIER {tier}"),
        };
        teamLogo_Img.Picture = team.GetSmallLogo();
        arrow_Img.Picture = CareerPictures.Icon(icon);
        arrow_Img.Color = color;
        results_Txt.Text = result;
    }
}
