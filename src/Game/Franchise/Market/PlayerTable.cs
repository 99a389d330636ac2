namespace OrvoFootball;

/// <summary>The players of one position with their grades, sorted by any of them.</summary>
sealed class PlayerTable {
    const int AttributesShown = 8;
    const float RowHeight = 42;

    readonly PositionSwitch positions;
    readonly bool isDraft, picks;
    readonly Func<Position, IEnumerable<PlayerData>> find;
    readonly Action<PlayerData?> show;
    readonly Table lines;
    readonly List<PlayerData> sortedPlayers = [];
    int selectedAttributeIndex;
    PlayerData? picked;

    internal Element Element { get; }
    internal PositionSwitch Positions => positions;
    /// <summary>What the player reads when there is nobody at any position.</summary>
    internal string WhenNobody { get; init; } = "There is nobody yet.";
    internal Element? FirstFocus => sortedPlayers.Count > 0 ? lines.Rows[0] : null;

    /// <param name="values">The right side of the head, where the position stands.</param>
    /// <param name="show">Told who has the focus, and none when nobody plays the position.</param>
    /// <param name="chosen">What a press on a line does.</param>
    /// <param name="picks">
    /// Whether a player stays chosen while something is done with him elsewhere in the window: he is marked, and the pointer on its way there chooses no other.
    /// </param>
    /// <param name="isDraft">Of a draft class only the scouts' estimate is known, and whom they were sent to is marked.</param>
    internal PlayerTable(Layout ui, Layout values, int rows, Func<Position, IEnumerable<PlayerData>> find, Action<PlayerData?> show, Action? chosen,
        bool isDraft = false, bool picks = false) {
        (this.find, this.show, this.isDraft, this.picks) = (find, show, isDraft, picks);
        positions = new(values, () => SelectAttribute(0), byTriggers: isDraft);
        Element = ui.Table(out lines, 784, RowHeight, rows, [
            new("Player", 0, Align.Start) { Color = Theme.White },
            .. Enumerable.Range(0, AttributesShown + 1).Select(i => new Column(" ", 56) { Sort = () => SelectAttribute(i) }),
        ], row => {
            if (isDraft) row.Box(new Plate(Theme.Sky) { IsSlanted = true }).At(16, (RowHeight - 14) / 2).Sized(8, 14);
            else row.Box(Theme.Bad).Sized(6, RowHeight);
        }).At(48, isDraft ? 128 : 104);
        lines.Pointed = line => { if (!picks || !World.Current.Interface.IsByPointer) Pick(sortedPlayers[line]); };
        if (!picks) lines.Sideways = way => {
            if ((uint)(selectedAttributeIndex + way) > AttributesShown) return;
            UISoundManager.instance.PlayButtonToggle();
            SelectAttribute(selectedAttributeIndex + way);
        };
        if (chosen is null) return;
        lines.Chosen = line => {
            Pick(sortedPlayers[line]);
            chosen();
        };
    }

    void Pick(PlayerData? player) {
        show(player);
        if (!picks || picked == player) return;
        picked = player;
        lines.Refresh();
    }

    /// <summary>Begins anew, with the quarterbacks.</summary>
    internal void ShowFirstPosition() => positions.Select(0);
    /// <summary>Lists the position anew: somebody has come or gone.</summary>
    internal void Renew() => SelectAttribute(selectedAttributeIndex);

    void SelectAttribute(int index) {
        selectedAttributeIndex = index;
        int[] order = TeamData.GetAttributeOrder(positions.Position)!;
        int ValueOf(PlayerData player, int column) =>
            column > 0 ? player.GetAttributeByIndex(order[column - 1]) : isDraft ? player.EstimatedOverall : player.GetOverall();

        lines.Rename(1, isDraft ? "EST OVR" : "OVR");
        for (int i = 0; i < AttributesShown; i++) lines.Rename(2 + i, TeamData.attributeAbbreviations[order[i]]);
        sortedPlayers.Clear();
        sortedPlayers.AddRange(find(positions.Position));
        Common.SortBySwapping(sortedPlayers, (a, b) => ValueOf(a, index) > ValueOf(b, index));
        if (sortedPlayers.Count == 0) lines.WhenEmpty = WhoElse();
        lines.MarkSorted(1 + index);
        lines.Show(sortedPlayers.Count, (row, line) => {
            var player = sortedPlayers[line];
            if (player == picked) row.Mark = Mark.Picked;
            row[0].IsShown = isDraft ? player.ScoutingPointsUsedOn > 0 : player.CurrentInjury is not null;
            row[1].Inside(isDraft && row[0].IsShown ? 18 : 0).Text = player.FullName;
            for (int i = 0; i <= AttributesShown; i++) row[2 + i].Text = TeamData.GetAttributeGradeFromNumber(ValueOf(player, i));
        });
        Pick(sortedPlayers.FirstOrDefault());
        World.Current.Focus = FirstFocus;
    }

    /// <summary>Where nobody is, the player reads where to look.</summary>
    string WhoElse() {
        string others = string.Join(", ", TeamData.ALL_GENERIC_POSITIONS.Select(position => (Position: position, Count: find(position).Count()))
            .Where(found => found.Count > 0).Select(found => $"{found.Count} {found.Position}"));
        return others == "" ? WhenNobody : $"Nobody plays this position. The others: {others}.";
    }
}
