namespace OrvoFootball;

/// <summary>A table of the players at one position, which can be sorted by any of the ratings it shows.</summary>
sealed class PlayerTable {
    const int AttributesShown = 8;
    const float RowHeight = 42;

    readonly PositionSwitch positions;
    readonly bool isDraft;
    readonly Func<Position, IEnumerable<PlayerData>> findPlayers;
    readonly Action<PlayerData?> showPlayer;
    readonly Table<PlayerData> lines;
    readonly List<PlayerData> sortedPlayers = [];
    int selectedAttributeIndex;
    PlayerData? selectedPlayer;

    internal Element Element { get; }
    internal PositionSwitch Positions => positions;
    /// <summary>Text when there is no player at any position.</summary>
    internal string WhenNobody { get; init; } = "No players yet.";
    /// <summary>Text when there are only players at other positions, which it then names.</summary>
    internal string WhenNobodyHere { get; init; } = "No players at this position.";
    /// <summary>
    /// Whether the player under the pointer is shown at once, without a click. Needed where a key acts on the player
    /// beside the list: that must be the highlighted one.
    /// </summary>
    internal bool FollowsPointer {
        init {
            if (!value) return;
            lines.RowHovered = line => {
                if (line < sortedPlayers.Count) SelectPlayer(sortedPlayers[line]);
            };
        }
    }
    internal Element? FirstFocus => lines.RowToFocus;
    /// <summary>Whether nobody plays the selected position. There is nothing to sort then.</summary>
    internal bool IsEmpty => sortedPlayers.Count == 0;
    /// <summary>Whether this is a player's row, and not a title that sorts.</summary>
    internal bool HasRow(Element element) => lines.Rows.Contains(element);

    /// <param name="values">The right side of the header, where the position is chosen.</param>
    /// <param name="showPlayer">Called with the selected player, or null if nobody plays the position.</param>
    /// <param name="confirmed">Called when the user presses a player's line with keys or a controller, but not with the
    /// mouse.</param>
    /// <param name="canLeave">Whether left and right move the focus out of the list, instead of sorting it.</param>
    /// <param name="isDraft">Shows the scouts' estimates instead of overall ratings, and marks scouted players.</param>
    internal PlayerTable(Layout ui, Layout values, int rows, Func<Position, IEnumerable<PlayerData>> findPlayers,
        Action<PlayerData?> showPlayer, Action? confirmed, bool isDraft = false, bool canLeave = false) {
        this.findPlayers = findPlayers;
        this.showPlayer = showPlayer;
        this.isDraft = isDraft;
        positions = new(values, () => ListSortedBy(0), byTriggers: isDraft);
        Element = ui.Table(out lines, 784, RowHeight, rows, [
            new("Player", 0, player => player.FullName, Align.Start) {
                Color = Theme.White,
                Dress = (cell, player) => cell.Inside(isDraft && player.ScoutingPointsUsedOn > 0 ? 18 : 0),
            },
            .. Enumerable.Range(0, AttributesShown + 1).Select(RatingColumn),
        ], row => {
            var mark = isDraft
                ? row.Box(new Plate(Theme.Sky) { IsSlanted = true }).At(16, (RowHeight - 14) / 2).Sized(8, 14)
                : row.Box(Theme.Bad).Sized(6, RowHeight);
            return player => mark.IsShown = isDraft
                ? player.ScoutingPointsUsedOn > 0
                : player.CurrentInjury is not null;
        }).At(48, isDraft ? 128 : 104);
        lines.RowPicked = line => SelectPlayer(sortedPlayers[line]);
        if (!canLeave) lines.SteeredSideways = SortByNeighbor;
        if (confirmed is not null) lines.RowConfirmed = _ => confirmed();
    }

    Column<PlayerData> RatingColumn(int column) =>
        new(" ", 56, player => TeamData.GetAttributeGradeFromNumber(ValueOf(player, column))) {
            Heading = () => HeadingOf(column),
            Sort = () => SelectAttribute(column),
        };

    string HeadingOf(int column) {
        if (column > 0) return TeamData.attributeAbbreviations[AttributeIn(column)];
        return isDraft ? "EST OVR" : "OVR";
    }

    /// <param name="step">1 for the next column, -1 for the one before.</param>
    void SortByNeighbor(int step) {
        int column = selectedAttributeIndex + step;
        if (column is < 0 or > AttributesShown) return;
        UISoundManager.instance.PlayButtonToggle();
        ListSortedBy(column);
    }

    void SelectPlayer(PlayerData? player) => showPlayer(selectedPlayer = player);

    /// <summary>Starts again with the quarterbacks.</summary>
    internal void ShowFirstPosition() => positions.Select(0);
    /// <summary>Shows the position that was selected last.</summary>
    internal void ShowPosition() => positions.Refresh();
    /// <summary>Updates the list after a player has joined or left.</summary>
    internal void Refresh() => ListSortedBy(selectedAttributeIndex);

    /// <summary>Sorts by a column. A player selected with the mouse stays selected.</summary>
    void SelectAttribute(int index) {
        var previousPlayer = selectedPlayer;
        ListSortedBy(index);
        if (!World.Current.Interface.IsByPointer) return;
        int line = sortedPlayers.FindIndex(player => player == previousPlayer);
        if (line >= 0) lines.Pick(line);
    }

    /// <summary>
    /// The attribute in a column from 1 on, the most important for the position first. Column 0 is the overall rating.
    /// </summary>
    int AttributeIn(int column) => TeamData.GetAttributeOrder(positions.Position)![column - 1];

    int ValueOf(PlayerData player, int column) {
        if (column > 0) return player.GetAttributeByIndex(AttributeIn(column));
        return isDraft ? player.EstimatedOverall : player.GetOverall();
    }

    void ListSortedBy(int index) {
        selectedAttributeIndex = index;
        sortedPlayers.Clear();
        var players = findPlayers(positions.Position);
        // Equal draftees keep their order, so that they don't change places with each pick.
        sortedPlayers.AddRange(isDraft ? players.OrderByDescending(player => ValueOf(player, index)) : players);
        if (!isDraft) Common.SortBySwapping(sortedPlayers, (a, b) => ValueOf(a, index) > ValueOf(b, index));
        if (sortedPlayers.Count == 0) lines.WhenEmpty = TextForEmptyPosition();
        lines.MarkSorted(index);
        lines.Show(sortedPlayers);
        if (sortedPlayers.Count == 0) SelectPlayer(null);
        World.Current.Focus = sortedPlayers.Count > 0 ? lines.Rows[0] : null;
    }

    /// <summary>Text for a position without players. It says at which positions there are some.</summary>
    string TextForEmptyPosition() {
        string others = string.Join(", ", TeamData.ALL_GENERIC_POSITIONS
            .Select(position => (Position: position, Count: findPlayers(position).Count()))
            .Where(found => found.Count > 0)
            .Select(found => $"{found.Count} {found.Position}"));
        return others == "" ? WhenNobody : $"{WhenNobodyHere} Others: {others}.";
    }
}
