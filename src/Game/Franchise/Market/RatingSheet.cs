namespace OrvoFootball;

/// <summary>A rating: its name, a bar, and the grade.</summary>
sealed class RatingBar {
    const float Inset = 16, WidthBeforeBar = 66, WidthAfterBar = 66;
    static readonly Plate Background = new(Theme.White.WithAlpha(0.06f));

    readonly Element bar_Img, name_Txt, grade_Txt;

    internal RatingBar(Layout ui, Vector2 at, Vector2 size, bool isOverall = false) {
        var inside = new Layout(ui.Box(isOverall ? new(Theme.Deep) : Background).At(at.X, at.Y).Sized(size.X, size.Y));
        inside.Text(out name_Txt, "", "t18", "name").At(Inset, 0).High(size.Y)
            .Colored(isOverall ? Theme.White : Theme.Soft);
        inside.Gauge(out bar_Img, 0, null, "bar").At(WidthBeforeBar, (size.Y - 8) / 2)
            .Sized(size.X - WidthBeforeBar - WidthAfterBar, 8);
        inside.Text(out grade_Txt, "", "h26", "grade").At(size.X - WidthAfterBar, 0)
            .Sized(WidthAfterBar - Inset, size.Y).Aligned(Align.End);
    }

    internal void Show(string name, int value) {
        name_Txt.Text = name;
        grade_Txt.Text = TeamData.GetAttributeGradeFromNumber(value);
        bar_Img.Fill = value / 100f;
        bar_Img.Filled(OrvoFootballColors.GetBarColor(value));
    }
}

/// <summary>
/// A player's ratings in two columns: his overall rating, then his attributes, in their order for his position.
/// </summary>
sealed class RatingSheet {
    const int Lines = 9;
    const float Inset = 20, FirstBarTop = 44, BarHeight = 50, LineStep = 54, ColumnGap = 16;

    readonly RatingBar overall;
    readonly List<RatingBar> attributes = [];

    /// <param name="isOverallWide">
    /// Whether the overall rating fills the first line. Then there is no room for the last attribute.
    /// </param>
    internal RatingSheet(Layout card, bool isOverallWide) {
        float full = card.Into.Size.X - 2 * Inset;
        float half = (full - ColumnGap) / 2;
        overall = new(card, new(Inset, FirstBarTop), new(isOverallWide ? full : half, BarHeight), isOverall: true);
        // Below a wide overall rating, the attributes fill one column after the other. Otherwise they go line by line.
        int bars = isOverallWide ? 2 * (Lines - 1) : 2 * Lines - 1;
        for (int i = 0; i < bars; i++) {
            var (column, line) = isOverallWide
                ? (i / (Lines - 1), 1 + i % (Lines - 1))
                : ((i + 1) % 2, (i + 1) / 2);
            attributes.Add(new(card, new(Inset + column * (half + ColumnGap), FirstBarTop + line * LineStep),
                new(half, BarHeight)));
        }
    }

    internal void Show(PlayerData player) {
        overall.Show("OVR", player.GetOverall());
        int[] order = TeamData.GetAttributeOrder(player.PlayerPosition)!;
        for (int i = 0; i < attributes.Count; i++)
            attributes[i].Show(TeamData.attributeAbbreviations[order[i]], player.GetAttributeByIndex(order[i]));
    }
}
