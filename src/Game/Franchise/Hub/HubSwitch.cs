namespace OrvoFootball;

/// <summary>What a page is about, on the right of its head, with the buttons that lead to the one before and after it.</summary>
sealed class HubSwitch {
    readonly Element text, logo;

    internal Element Element { get; }

    /// <param name="buttons">Those for back and forth; they can be pointed at, too.</param>
    /// <param name="logoWidth">How wide a picture before the text is; 0 for none.</param>
    internal HubSwitch(Layout ui, float width, (Hint Back, Hint Forth) buttons, Action previous, Action next, float logoWidth = 0,
        string style = "h32") {
        Element made = null!, picture = null!;
        Element = ui.Row(row => {
            Button(row, buttons.Back, previous);
            row.Picture(out picture, null).Sized(logoWidth, logoWidth).IsShown = logoWidth > 0;
            row.Text(out made, "", style).Wide(width).Aligned(logoWidth > 0 ? Align.Start : Align.Middle);
            Button(row, buttons.Forth, next);
        }).Gap(12);
        (text, logo) = (made, picture);
    }

    static void Button(Layout row, Hint hint, Action pressed) {
        var button = row.Hint(hint);
        (button.Pressed, button.IsAside) = (pressed, true);
    }

    internal string Text { get => text.Text; set => text.Text = value; }

    /// <summary>Shows one page of many things, and says which it is. After the last page comes the first, and back.</summary>
    /// <param name="show">Told for each place on the page which of all things stands there; -1 where none is left.</param>
    internal int ShowPage(int page, int things, int places, Action<int, int> show) {
        int pages = Math.Max(1, (things + places - 1) / places);
        page = page >= pages ? 0 : page < 0 ? pages - 1 : page;
        Text = $"PAGE {page + 1}/{pages}";
        for (int place = 0, thing = page * places; place < places; place++, thing++) show(place, thing < things ? thing : -1);
        return page;
    }

    internal Picture? Logo { set => logo.Picture = value; }
}
