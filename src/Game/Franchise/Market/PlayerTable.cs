namespace OrvoFootball;

/// <summary>The players of one position with their grades, sorted by any of them.</summary>
sealed class PlayerTable {
    const int AttributesShown = 8;
    const float RowHeight = 42;

    readonly PositionSwitch positions;
    readonly bool isDraft;
    readonly Func<Position, IEnumerable<PlayerData>> find;
    readonly Action<PlayerData?> show;
    readonly Table<PlayerData> lines;
    readonly List<PlayerData> sortedPlayers = [];
    int selectedAttributeIndex;
    PlayerData? taken;

    internal Element Element { get; }
    internal PositionSwitch Positions => positions;
    /// <summary>What the player reads when there is nobody at any position.</summary>
    internal string WhenNobody { get; init; } = "There is nobody yet.";
    internal Element? FirstFocus => lines.Place;

    /// <param name="values">The right side of the head, where the position stands.</param>
    /// <param name="show">Told which player is taken, and none when nobody plays the position.</param>
    /// <param name="confirmed">What keys and controllers do with him by a press on his line.</param>
    /// <param name="canLeave">Whether sideways leads to what stands beside the list, and does not sort it.</param>
    /// <param name="isDraft">Of a draft class only the scouts' estimate is known, and whom they were sent to is marked.</param>
    internal PlayerTable(Layout ui, Layout values, int rows, Func<Position, IEnumerable<PlayerData>> find, Action<PlayerData?> show, Action? confirmed,
        bool isDraft = false, bool canLeave = false) {
        (this.find, this.show, this.isDraft) = (find, show, isDraft);
        positions = new(values, () => List(0), byTriggers: isDraft);
        Element = ui.Table(out lines, 784, RowHeight, rows, [
            new("Player", 0, player => player.FullName, Align.Start) {
                Color = Theme.White, Dress = (cell, player) => cell.Inside(isDraft && player.ScoutingPointsUsedOn > 0 ? 18 : 0),
            },
            .. Enumerable.Range(0, AttributesShown + 1).Select(i => new Column<PlayerData>(" ", 56, player =>
                TeamData.GetAttributeGradeFromNumber(ValueOf(player, i))) {
                Heading = () => i > 0 ? TeamData.attributeAbbreviations[AttributeIn(i)] : isDraft ? "EST OVR" : "OVR", Sort = () => SelectAttribute(i),
            }),
        ], row => {
            var mark = isDraft ? row.Box(new Plate(Theme.Sky) { IsSlanted = true }).At(16, (RowHeight - 14) / 2).Sized(8, 14)
                : row.Box(Theme.Bad).Sized(6, RowHeight);
            return player => mark.IsShown = isDraft ? player.ScoutingPointsUsedOn > 0 : player.CurrentInjury is not null;
        }).At(48, isDraft ? 128 : 104);
        lines.Pointed = line => Take(sortedPlayers[line]);
        if (!canLeave) lines.Sideways = way => {
            if ((uint)(selectedAttributeIndex + way) > AttributesShown) return;
            UISoundManager.instance.PlayButtonToggle();
            List(selectedAttributeIndex + way);
        };
        lines.Confirmed = _ => confirmed?.Invoke();
    }

    void Take(PlayerData? player) => show(taken = player);

    /// <summary>Begins anew, with the quarterbacks.</summary>
    internal void ShowFirstPosition() => positions.Select(0);
    /// <summary>Comes back to the position that was open.</summary>
    internal void ShowPosition() => positions.Renew();
    /// <summary>Lists the position anew: somebody has come or gone.</summary>
    internal void Renew() => List(selectedAttributeIndex);

    /// <summary>Sorts by a column. Who was taken with the mouse stays it.</summary>
    void SelectAttribute(int index) {
        var before = taken;
        List(index);
        if (World.Current.Interface.IsByPointer && sortedPlayers.FindIndex(player => player == before) is >= 0 and var line) lines.Pick(line);
    }

    /// <summary>The overall stands in the first column, then what counts most at the position.</summary>
    int AttributeIn(int column) => TeamData.GetAttributeOrder(positions.Position)![column - 1];

    int ValueOf(PlayerData player, int column) =>
        column > 0 ? player.GetAttributeByIndex(AttributeIn(column)) : isDraft ? player.EstimatedOverall : player.GetOverall();

    void List(int index) {
        selectedAttributeIndex = index;
        sortedPlayers.Clear();
        sortedPlayers.AddRange(find(positions.Position));
        Common.SortBySwapping(sortedPlayers, (a, b) => ValueOf(a, index) > ValueOf(b, index));
        if (sortedPlayers.Count == 0) lines.WhenEmpty = WhoElse();
        lines.MarkSorted(index);
        lines.Show(sortedPlayers);
        if (sortedPlayers.Count == 0) Take(null);
        World.Current.Focus = sortedPlayers.Count > 0 ? lines.Rows[0] : null;
    }

    /// <summary>Where nobody is, the player reads where to look.</summary>
    string WhoElse() {
        string others = string.Join(", ", TeamData.ALL_GENERIC_POSITIONS.Select(position => (Position: position, Count: find(position).Count()))
            .Where(found => found.Count > 0).Select(found => $"{found.Count} {found.Position}"));
        return others == "" ? WhenNobody : $"Nobody plays this position. The others: {others}.";
    }
}
