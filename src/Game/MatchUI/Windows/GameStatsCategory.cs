namespace OrvoFootball;

/// <summary>
/// A team's most active players in one category of stats: a line of titles, and a line for each player.
/// </summary>
public sealed class GameStatsCategory {
    const int MostColumns = 9;
    const float Width = 584, HeadHeight = 32, lineHeight = 30, ColumnWidth = 46, Inset = 12, RightMargin = 8;
    static readonly Plate evenRow = new(Theme.Panel.WithAlpha(0.92f)), oddRow = new(Theme.Raised.WithAlpha(0.92f));

    readonly StatCategory category;
    readonly int[] statIndexes;
    readonly Element[] names;
    readonly Element[,] values;

    public GameStatsCategory(Layout ui, StatCategory category, int players) {
        (this.category, statIndexes) = (category, PlayerStats.GetStatsForCategory(category)!);
        names = new Element[players];
        values = new Element[players, MostColumns];
        var block = new Layout(ui.Make($"{category}").Sized(Width, HeadHeight + players * lineHeight));
        block.Text($"{category}", "c16").At(Inset, 0).High(HeadHeight).Colored(Theme.Sky);
        for (int i = 0; i < statIndexes.Length; i++)
            AddCell(block, i, 0, HeadHeight,
                "t15").Colored(Theme.Dim).Text = PlayerStats.GetStatAbbreviation(statIndexes[i]);
        for (int line = 0; line < players; line++) {
            float top = HeadHeight + line * lineHeight;
            block.Box(line % 2 == 0 ? evenRow : oddRow).At(0, top).Sized(Width, lineHeight);
            block.Text(out names[line], "", "c16").At(Inset, top)
                .Sized(Width - 2 * Inset - statIndexes.Length * ColumnWidth, lineHeight);
            for (int i = 0; i < statIndexes.Length; i++)
                values[line, i] = AddCell(block, i, top, lineHeight, "c16").Colored(Theme.Soft);
        }
    }

    /// <summary>Columns are lined up from the right.</summary>
    Element AddCell(Layout block, int column, float top, float height, string style) =>
        block.Text("", style).At(Width - RightMargin - (statIndexes.Length - column) * ColumnWidth, top)
            .Sized(ColumnWidth, height).Aligned(Align.Middle);

    /// <summary>Shows the players who did most in a match, with the names they had at the time.</summary>
    public void Show(GameSummary summary) {
        var busiest = PlayerStats.GetPlayersActiveInStatCategory(summary.PlayerStats, category, names.Length);
        for (int line = 0; line < names.Length; line++) {
            bool isThere = line < busiest.Count;
            names[line].Text = isThere ? summary.PlayerData[busiest[line]]?.FirstInitalAndLastName ?? "" : "";
            for (int i = 0; i < statIndexes.Length; i++)
                values[line, i].Text = isThere
                    ? summary.PlayerStats[busiest[line]]!.GetStatByIndex(statIndexes[i])
                    : "";
        }
    }
}
