namespace OrvoFootball;

/// <summary>Switches the position whose players a window lists. It is at the right of the window's heading.</summary>
sealed class PositionSwitch {
    static readonly IReadOnlyList<Position> positions = TeamData.ALL_GENERIC_POSITIONS;

    readonly PageSwitch pageSwitch;
    readonly Action changed;
    int activePositionIndex;

    internal Position Position => positions[activePositionIndex];
    internal Element Element => pageSwitch.Element;

    /// <param name="byTriggers">Uses the triggers, because the bumpers switch the page's tabs.</param>
    internal PositionSwitch(Layout values, Action changed, bool byTriggers = false) {
        this.changed = changed;
        pageSwitch = new(values, byTriggers ? 72 : 96, ShowPrevPosition, ShowNextPosition, byTriggers);
    }

    internal void ShowPrevPosition() => Step(-1);
    internal void ShowNextPosition() => Step(1);

    void Step(int by) {
        UISoundManager.instance.PlayTabSwipe();
        Select((activePositionIndex + by + positions.Count) % positions.Count);
    }

    /// <summary>Shows a position by its index.</summary>
    internal void Select(int index) {
        activePositionIndex = index;
        pageSwitch.Text = $"{Position}";
        changed();
    }

    internal void Refresh() => Select(activePositionIndex);

    /// <summary>Must be called in each frame while the window can be used.</summary>
    internal void ReadButtons() => pageSwitch.ReadButtons();
}
