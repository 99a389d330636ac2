namespace OrvoFootball;

/// <summary>
/// A page of the options: its lines in a list, and beside them an explanation and a button that resets the page.
/// </summary>
public sealed class OptionPage {
    const float ListWidth = 784, ListHeight = 488, SideLeft = 816, SideWidth = 368, CardHeight = 264;

    readonly Element list, reset;
    readonly Element? card, heading, help;

    /// <param name="beside">Builds something beside the lines, and returns its height. Null for an explanation.</param>
    public OptionPage(Layout ui, string title, Element tab, OptionRow[] rows, Action reset, Action<int> pointed,
        Func<Layout, float>? beside = null) {
        Title = title;
        Tab = tab;
        Rows = rows;
        Reset = reset;

        Element made = null!;
        Element button = null!;
        Element? about = null, name = null, text = null;
        Element = ui.Place(default, ui.Into.Size, page => {
            page.Scroll(out made, new(ListWidth, ListHeight), lines => {
                foreach (var row in rows) row.Build(lines);
            });
            float contentHeight = beside?.Invoke(page) ?? CardHeight;
            if (beside is null) {
                page.Card(out about, "What it does", card => {
                    card.Text(out name, "", "heading").At(20, 48).Wide(SideWidth - 40);
                    card.Text(out text, "").At(20, 96).Wrapped(SideWidth - 40).Colored(Theme.Soft);
                }).At(SideLeft, 0).Sized(SideWidth, CardHeight);
            }
            float buttonTop = contentHeight > 0 ? contentHeight + Theme.Gutter : 0;
            page.Button(out button, "Reset this page", reset)
                .At(SideLeft, buttonTop).Sized(SideWidth, 52)
                .Hinted(Hint.Press, onlyWhenLit: true);
        });
        list = made;
        this.reset = button;
        card = about;
        heading = name;
        help = text;

        for (int i = 0; i < rows.Length; i++) {
            int index = i;
            rows[i].Element.Focused += isHere => { if (isHere) pointed(index); };
        }
        string except = string.Concat(rows.Where(row => row.StaysOnReset).Select(row => $" except \"{row.Label}\""));
        button.Focused = isHere => {
            if (isHere) Explain("Reset this page", $"Every setting on this page{except} goes back to its default.");
        };

        // Left and right change a line's value, so the button is reached from the last line, downward.
        var last = rows.Last(r => !r.IsFixed).Element;
        last.Down = button;
        button.Up = last;
        button.Left = last;
        // Down stays on the button. Otherwise it would lead back into the list, whose middle is beside the button.
        button.Down = button;
    }

    public string Title { get; }
    public Element Tab { get; }
    public Element Element { get; }
    public IReadOnlyList<OptionRow> Rows { get; }
    public Action Reset { get; }
    public Element ResetButton => reset;
    /// <summary>Whether left and right change nothing now, because the focus is on a button.</summary>
    public bool IsButtonInFocus => World.Current.Focus is { } focus
        && (focus == reset || Rows.Any(row => row is ActionRow && row.Element == focus));

    /// <summary>The explanation of the line that has the focus.</summary>
    public string Help => help?.Text ?? "";

    /// <summary>The first line that can be changed, or else the reset button.</summary>
    public Element FirstFocus => Rows.FirstOrDefault(CanBeChanged)?.Element ?? reset;

    static bool CanBeChanged(OptionRow row) =>
        row is { DestroysSomething: false, Element: { IsShown: true, IsInteractable: true } };

    /// <summary>Shows the page from its top, with nothing explained yet.</summary>
    public void Show() {
        list.Value = 1;
        Explain("", "");
        Refresh();
    }

    public void Refresh() {
        foreach (var row in Rows)
            if (row.Element.IsShown) row.Refresh();
    }

    public void Explain(int row) => Explain(Rows[row].Label, Rows[row].Help);

    /// <summary>Explains a line. Without an explanation, the card is hidden.</summary>
    void Explain(string label, string about) {
        if (card is null) return;
        heading!.Text = label;
        help!.Text = about;
        card.IsShown = about != "";
    }
}
