namespace OrvoFootball;

/// <summary>A tile that shows a number and what it counts.</summary>
sealed class StatTile {
    static readonly Plate Background = new(Theme.White.WithAlpha(0.06f));
    static readonly Plate LitBackground = new(Theme.Blue.WithAlpha(0.1f));

    readonly Element tile, value_Txt, title_Txt;

    /// <param name="isLow">Puts the title beside the number, not below it.</param>
    internal StatTile(Layout row, string title, float height, string style, bool isLow = false) {
        Element value = null!;
        Element name = null!;
        tile = isLow ? row.Row(Build).Gap(10) : row.Column(Build).Gap(0);
        tile.Items(Align.Middle, Align.Middle).On(Background).High(height).Share();
        tile.LitPlate = LitBackground;
        value_Txt = value;
        title_Txt = name;

        void Build(Layout inside) {
            inside.Text(out value, "", style, "value");
            inside.Text(out name, title, "t15", "title").Colored(Theme.Soft);
        }
    }

    internal string Value { get => value_Txt.Text; set => value_Txt.Text = value; }
    internal Color Color { set => value_Txt.Color = value; }

    internal void Show(string title, string value) {
        tile.IsShown = true;
        title_Txt.Text = title;
        value_Txt.Text = value;
    }

    internal void Hide() => tile.IsShown = false;
}
