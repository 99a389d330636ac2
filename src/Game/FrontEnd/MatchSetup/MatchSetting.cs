namespace OrvoFootball;

/// <summary>A rule or circumstance of a match: its choices, the one that counts, and what follows from it.</summary>
public sealed class MatchSetting(string label, string[] options, Action<int> chosen) {
    static readonly Color End = Color.FromBytes(75, 95, 115);

    Element value = null!;

    public int Index { get; private set; }
    public string Text => options[Index];
    public int Count => options.Length;
    public Element Row { get; private set; } = null!;

    internal void Build(Layout ui) => Row = BuildRow(ui, out value, label, Step);

    /// <summary>A line of the settings: a label, and a value between two arrows.</summary>
    internal static Element BuildRow(Layout ui, out Element value, string label, Action<int> step) {
        var row = ui.StepperOption(out value, label, () => step(-1), () => step(1), label, 64).Styled("c22").Colored(Theme.Soft);
        value.At(228, 0).Sized(338, 64).Styled("h22");
        return row;
    }

    /// <summary>Chooses; what an older or damaged file says may lie outside of the list.</summary>
    public void Select(int index) {
        Index = Math.Clamp(index, 0, options.Length - 1);
        value.Text = Text;
        // The arrows are the stepper's first parts.
        (value[0].Color, value[1].Color) = (Index == 0 ? End : Theme.Sky, Index == options.Length - 1 ? End : Theme.Sky);
        chosen(Index);
    }

    /// <summary>Without going round the ends.</summary>
    void Step(int by) {
        UISoundManager.instance.PlayButtonToggle();
        if ((uint)(Index + by) < options.Length) Select(Index + by);
    }
}
