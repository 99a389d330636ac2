namespace OrvoFootball;

/// <summary>The best of a team in one category of figures: a line of titles, and a line for each player.</summary>
public sealed class GameStatsCategory {
    const int mostColumns = 9;
    const float lineHeight = 22, nameWidth = 152, columnWidth = 44;

    readonly Element title;
    readonly Element[] titles = new Element[mostColumns], names;
    readonly Element[,] values;

    public GameStatsCategory(Layout ui, int players) {
        (names, values) = (new Element[players], new Element[players, mostColumns]);
        var block = new Layout(ui.Make("category").Sized(nameWidth + mostColumns * columnWidth, (players + 1) * lineHeight));
        block.Text(out title, "", "label").Wide(nameWidth);
        for (int column = 0; column < mostColumns; column++) {
            float x = nameWidth + column * columnWidth;
            block.Text(out titles[column], "", "label").At(x, 0).Wide(columnWidth).Aligned(Align.End);
            for (int i = 0; i < players; i++) block.Text(out values[i, column], "", "r16").At(x, (i + 1) * lineHeight).Wide(columnWidth).Aligned(Align.End);
        }
        for (int i = 0; i < players; i++) block.Text(out names[i], "", "r16").At(0, (i + 1) * lineHeight).Wide(nameWidth);
    }

    public void SetStatCategories(string title, StatCategory category) => this.title.Text = title;
    public void SetStatValues(int line, string name, PlayerStats stats, StatCategory category) { }
    public void ClearTextFields() { }
}
