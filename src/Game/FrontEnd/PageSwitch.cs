namespace OrvoFootball;

/// <summary>
/// A switch at the right of a page's heading: the current choice, between buttons for the previous and the next one.
/// </summary>
sealed class PageSwitch {
    readonly Element text, logo;
    readonly Action previous, next;
    readonly bool byTriggers;

    internal Element Element { get; }

    /// <param name="byTriggers">Uses the triggers, because the bumpers do something else on the page.</param>
    /// <param name="logoWidth">The width of the logo before the text, or 0 for none.</param>
    internal PageSwitch(Layout ui, float width, Action previous, Action next, bool byTriggers = false,
        float logoWidth = 0, string style = "h32") {
        this.previous = previous;
        this.next = next;
        this.byTriggers = byTriggers;
        Element made = null!;
        Element picture = null!;
        Element = ui.Row(row => {
            BuildButton(row, byTriggers ? new("LT", "1") : new("LB", "Q"), previous);
            row.Picture(out picture, null).Sized(logoWidth, logoWidth).IsShown = logoWidth > 0;
            row.Text(out made, "", style).Wide(width).Aligned(logoWidth > 0 ? Align.Start : Align.Middle);
            BuildButton(row, byTriggers ? new("RT", "2") : new("RB", "E"), next);
        }).Gap(12);
        text = made;
        logo = picture;
    }

    static void BuildButton(Layout row, Hint hint, Action pressed) {
        var button = row.Hint(hint);
        button.Pressed = pressed;
        button.IsPointerOnly = true;
    }

    /// <summary>Dims the buttons that lead nowhere.</summary>
    internal void ShowEnds(bool isFirst, bool isLast) {
        const float dim = 0.35f;
        Element.Children[0].Alpha = isFirst ? dim : 1;
        Element.Children[^1].Alpha = isLast ? dim : 1;
    }

    /// <summary>Turns the page if a button was pressed. Call it each frame while the window can be used.</summary>
    internal void ReadButtons() {
        var users = UserManager.instance;
        int one = (int)Player.One;
        int turn = byTriggers ? users.TriggerTurn(one) : users.PageTurn(one);
        if (turn > 0) next();
        else if (turn < 0) previous();
    }

    internal string Text { get => text.Text; set => text.Text = value; }

    /// <summary>Shows one page of a long list, wrapping around, and returns its number.</summary>
    /// <param name="show">Gets each place on the page, and the index of the thing to show there, or -1.</param>
    internal int ShowPage(int page, int things, int places, Action<int, int> show) {
        int pages = Math.Max(1, (things + places - 1) / places);
        if (page >= pages) page = 0;
        else if (page < 0) page = pages - 1;
        Text = $"PAGE {page + 1}/{pages}";
        ShowEnds(isFirst: pages == 1, isLast: pages == 1);
        for (int place = 0; place < places; place++) {
            int thing = page * places + place;
            show(place, thing < things ? thing : -1);
        }
        return page;
    }

    internal Picture? Logo { set => logo.Picture = value; }
}
