namespace OrvoFootball;

/// <summary>A setting of a match: its options, the chosen one, and what to do with a new choice.</summary>
public sealed class MatchSetting(string label, string[] options, Action<int> chosen) {
    Element value = null!;

    public int Index { get; private set; }
    public string Text => options[Index];
    public int Count => options.Length;
    public Element Row { get; private set; } = null!;

    internal void Build(Layout ui) => Row = BuildRow(ui, out value, label, Step);

    /// <summary>A line of the settings: a label, and a value between two arrows.</summary>
    internal static Element BuildRow(Layout ui, out Element value, string label, Action<int> step) {
        var row = ui.StepperOption(out value, label, () => step(-1), () => step(1), label, 64)
            .Styled("c22").Colored(Theme.Soft);
        value.At(228, 0).Sized(338, 64).Styled("h22");
        return row;
    }

    /// <summary>Chooses an option. The index may come from an old or damaged file, and lie outside the list.</summary>
    public void Select(int index) {
        Index = Math.Clamp(index, 0, options.Length - 1);
        value.Text = Text;
        value.ShowEnds(isFirst: Index == 0, isLast: Index == options.Length - 1);
        chosen(Index);
    }

    /// <summary>Stops at both ends of the list.</summary>
    void Step(int by) {
        UISoundManager.instance.PlayButtonToggle();
        if ((uint)(Index + by) < options.Length) Select(Index + by);
    }
}
