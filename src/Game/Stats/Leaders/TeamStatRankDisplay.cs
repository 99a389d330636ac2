namespace OrvoFootball;

/// <summary>A team's rank in one stat, and the change since last week.</summary>
sealed class TeamStatRankDisplay {
    static readonly Plate background = new(Theme.Bar.WithAlpha(0.45f));

    readonly Element title_Txt, rankValue_Txt;
    readonly ChangeArrow rankChange;

    internal TeamStatRankDisplay(Layout ui, Vector2 at) {
        const float width = 176;
        var tile = new Layout(ui.Make("rank").On(background).At(at.X, at.Y).Sized(width, 172));
        tile.Text(out title_Txt, "", "t18").Colored(Theme.Soft).At(0, 16).Wide(width).Aligned(Align.Middle);
        tile.Text(out rankValue_Txt, "", "t56").At(0, 50).Wide(width).Aligned(Align.Middle);
        rankChange = new(tile);
        rankChange.Element.At(0, 120).Sized(width, 24);
    }

    /// <param name="currentRank">0 is the best. Null before the first game, when all teams are level.</param>
    /// <param name="change">Places gained since last week; below 0 for places lost.</param>
    internal void SetData(string title, int? currentRank, int change) {
        title_Txt.Text = title;
        rankValue_Txt.Text = currentRank is { } rank ? Common.GetOrdinalNumberFromInt(rank + 1) : "-";
        rankChange.Show(change);
    }
}
