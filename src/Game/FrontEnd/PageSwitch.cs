namespace OrvoFootball;

/// <summary>What a page is about, on the right of its head, with the buttons that lead to the one before and after it.</summary>
sealed class PageSwitch {
    readonly Element text, logo;
    readonly Action previous, next;
    readonly bool byTriggers;

    internal Element Element { get; }

    /// <param name="byTriggers">Where something else on the page has the bumpers.</param>
    /// <param name="logoWidth">How wide a picture before the text is; 0 for none.</param>
    internal PageSwitch(Layout ui, float width, Action previous, Action next, bool byTriggers = false, float logoWidth = 0, string style = "h32") {
        (this.previous, this.next, this.byTriggers) = (previous, next, byTriggers);
        Element made = null!, picture = null!;
        Element = ui.Row(row => {
            Button(row, byTriggers ? new("LT", "1") : new("LB", "Q"), previous);
            row.Picture(out picture, null).Sized(logoWidth, logoWidth).IsShown = logoWidth > 0;
            row.Text(out made, "", style).Wide(width).Aligned(logoWidth > 0 ? Align.Start : Align.Middle);
            Button(row, byTriggers ? new("RT", "2") : new("RB", "E"), next);
        }).Gap(12);
        (text, logo) = (made, picture);
    }

    static void Button(Layout row, Hint hint, Action pressed) {
        var button = row.Hint(hint);
        (button.Pressed, button.IsAside) = (pressed, true);
    }

    /// <summary>Turns as the buttons say. For each frame in which the window can be used.</summary>
    internal void ReadButtons() {
        var (users, one) = (UserManager.instance, (int)Player.One);
        int turn = byTriggers ? users.TriggerTurn(one) : users.PageTurn(one);
        if (turn > 0) next();
        else if (turn < 0) previous();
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
