namespace OrvoFootball;

/// <summary>One line of the list of formations.</summary>
public sealed class PlaybookFormationItem {
    public Element formationName = null!, subFormationName = null!, subFormationSelection = null!;
    public ButtonAnimator_Base animator;

    public PlaybookFormationItem(Layout ui, int slot) {
        var item = ui.Box(out _, Theme.Card, line => {
            line.Text(out formationName, "", "h24").At(20, 16).Wide(440);
            line.Place(out subFormationSelection, new(20, 56), new(440, 32), sub => sub.Text(out subFormationName, "", "r16"));
        }, $"formation{slot}").At(0, slot * 112).Sized(480, 96);
        animator = new(item);
    }
}

/// <summary>A man of the formation that is shown.</summary>
public sealed class PlaybookFormationIcon {
    public Element trans, iconFill;
    Element playerNumber = null!;

    public PlaybookFormationIcon(Layout ui) =>
        trans = iconFill = ui.Box(Theme.Card, icon => icon.Text(out playerNumber, "", "s14").At(0, 4).Wide(28).Aligned(Align.Middle)).Sized(28, 28);

    public void SetPlayerNumber(int number) => playerNumber.Text = $"{number}";
    public void SetIconColor(Color color) => iconFill.Color = color;
}
