namespace OrvoFootball;

/// <summary>The position whose players a window lists, on the right of its head.</summary>
sealed class PositionSwitch {
    static readonly IReadOnlyList<Position> positions = TeamData.ALL_GENERIC_POSITIONS;

    readonly HubSwitch shown;
    readonly Action changed;
    readonly bool byTriggers;
    int activePositionIndex;

    internal Position Position => positions[activePositionIndex];
    internal Element Element => shown.Element;

    /// <param name="byTriggers">Where the page has tabs, they have the other buttons.</param>
    internal PositionSwitch(Layout values, Action changed, bool byTriggers = false) {
        (this.changed, this.byTriggers) = (changed, byTriggers);
        shown = new(values, byTriggers ? 72 : 96, byTriggers ? (new("LT", "1"), new("RT", "2")) : (new("LB", "Q"), new("RB", "E")),
            ShowPrevPosition, ShowNextPosition);
    }

    internal void ShowPrevPosition() => Step(-1);
    internal void ShowNextPosition() => Step(1);

    void Step(int way) {
        UISoundManager.instance.PlayTabSwipe();
        Select((activePositionIndex + way + positions.Count) % positions.Count);
    }

    /// <summary>Goes to a position by its place among all.</summary>
    internal void Select(int index) {
        activePositionIndex = index;
        shown.Text = $"{Position}";
        changed();
    }

    /// <summary>For each frame in which the window can be used.</summary>
    internal void ReadButtons() {
        var (users, one) = (UserManager.instance, (int)Player.One);
        if (byTriggers ? users.LeftTriggerWasPressed(one) : users.LeftBumperWasPressed(one)) ShowPrevPosition();
        else if (byTriggers ? users.RightTriggerWasPressed(one) : users.RightBumperWasPressed(one)) ShowNextPosition();
    }
}
