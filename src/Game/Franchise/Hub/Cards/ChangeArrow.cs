namespace OrvoFootball;

/// <summary>An arrow and a number for the change since last week.</summary>
sealed class ChangeArrow {
    readonly Element icon_Img, change_Txt;

    internal Element Element { get; }

    internal ChangeArrow(Layout ui) {
        Element icon = null!;
        Element text = null!;
        Element = ui.Row(row => {
            row.Symbol(out icon, null, 16);
            row.Text(out text, "", "t18");
        }).Gap(4).Items(Align.Middle, Align.Middle);
        icon_Img = icon;
        change_Txt = text;
    }

    /// <param name="none">Text when nothing changed.</param>
    internal void Show(int change, string none = "0") {
        var (color, icon, text) = change switch {
            > 0 => (Theme.Good, "up", $"+{change}"),
            < 0 => (Theme.Bad, "down", $"{change}"),
            _ => (Theme.Soft, "level", none),
        };
        icon_Img.Colored(color).Picture = CareerPictures.Icon(icon);
        change_Txt.Colored(color).Text = text;
    }
}
