namespace OrvoFootball;

/// <summary>What a page is about, on the right of its head, with the buttons that lead to the one before and after it.</summary>
sealed class HubSwitch {
    readonly Element text;

    internal Element Element { get; }

    /// <param name="buttons">Those for back and forth; they can be pointed at, too.</param>
    internal HubSwitch(Layout ui, float width, (Hint Back, Hint Forth) buttons, Action previous, Action next) {
        Element made = null!;
        Element = ui.Row(row => {
            Button(row, buttons.Back, previous);
            row.Text(out made, "", "h32").Wide(width).Aligned(Align.Middle);
            Button(row, buttons.Forth, next);
        }).Gap(12);
        text = made;
    }

    static void Button(Layout row, Hint hint, Action pressed) {
        var button = row.Hint(hint);
        (button.Pressed, button.IsAside) = (pressed, true);
    }

    internal string Text { get => text.Text; set => text.Text = value; }
}
