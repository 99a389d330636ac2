namespace OrvoFootball;

using Start = StartingPosition;

// The players in the list: the starters in their order, then the bench, the best first.
public sealed partial class GUI_DepthChartWindow {
    /// <summary>The column by which the bench is sorted: 0 is the overall grade, then come the attributes.</summary>
    public int selectedAttributeIndex;
    /// <summary>Roster slots of the players, in the order of the list.</summary>
    public readonly List<int> playerList = [];
    public int numberOfStarters;

    static readonly Dictionary<Position, (Start Place, string Rank)[]> starters = new() {
        [Position.QB] = [(Start.QB, "QB")],
        [Position.RB] = [(Start.RB, "RB"), (Start.FB, "FB")],
        [Position.WR] =
            [(Start.WRX, "WRX"), (Start.WRZ, "WRZ"), (Start.WRY, "WRY"), (Start.WRA, "WRA"), (Start.WRB, "WRB")],
        [Position.TE] = [(Start.TE, "TE1"), (Start.TE2, "TE2")],
        [Position.OL] = [(Start.LT, "LT"), (Start.LG, "LG"), (Start.C, "C"), (Start.RG, "RG"), (Start.RT, "RT")],
        [Position.DL] = [(Start.LDE_43, "LDE"), (Start.LDT, "LDT"), (Start.RDT, "RDT"), (Start.RDE_43, "RDE")],
        [Position.LB] = [(Start.LOLB, "LOLB"), (Start.LILB, "LILB"), (Start.RILB, "RILB"), (Start.ROLB, "ROLB")],
        [Position.DB] = [
            (Start.LCB, "LCB"), (Start.FS, "FS"), (Start.SS, "SS"), (Start.RCB, "RCB"),
            (Start.NB, "NB"), (Start.DB, "DB"),
        ],
        [Position.K] = [(Start.K, "K")],
        [Position.P] = [(Start.P, "P")],
        [Position.KR] = [(Start.KR, "KR")],
        [Position.PR] = [(Start.PR, "PR")],
    };
    static readonly (Start Place, string Rank)[] threeLinemen =
        [(Start.LDE_34, "LDE"), (Start.NT, "NT"), (Start.RDE_34, "RDE")];
    static readonly (Start Place, string Rank)[] threeLinebackers =
        [(Start.WLB, "WLB"), (Start.MLB, "MLB"), (Start.SLB, "SLB")];

    Position Group => positionGroups[activePositionIndex];
    DepthChart Chart => teamData.TeamDepthChart;

    (Start Place, string Rank)[] StartersOf(Position group) => group switch {
        Position.DL when Chart.NumberOfDLUsed == 3 => threeLinemen,
        Position.LB when Chart.NumberOfLBUsed == 3 => threeLinebackers,
        _ => starters[group],
    };

    public void FilterByPosition(Position position) {
        selectedPlayerIndex = -1;
        HideSendToPracticeSquadBtn();
        ListPlayers(position);
        playerLines.MarkSorted(selectedAttributeIndex);
        if (playerList.Count > 0) {
            ShowActivePlayer(playerList[0]);
            ShowSendToPracticeSquadBtn();
        }
        // Must come last: if a row has the focus, this shows its player beside the list.
        playerLines.Show(playerList);
    }

    void ListPlayers(Position position) {
        playerList.Clear();
        for (int slot = 0; slot < TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER; slot++)
            if (teamData.GetPlayer(slot) is not null && IsListed(slot, position)) playerList.Add(slot);

        var first = StartersOf(position);
        numberOfStarters = first.Length;
        for (int rank = 0; rank < first.Length; rank++) {
            int place = playerList.IndexOf(Chart.SlotOf(first[rank].Place));
            if (place >= 0 && rank < playerList.Count)
                (playerList[rank], playerList[place]) = (playerList[place], playerList[rank]);
        }

        int starting = Math.Min(numberOfStarters, playerList.Count);
        int[] bench = [.. playerList.Skip(starting)
            .OrderByDescending(slot => RatingOf(slot, position, selectedAttributeIndex))];
        playerList.RemoveRange(starting, bench.Length);
        playerList.AddRange(bench);
    }

    /// <summary>
    /// Anybody may return kicks, except the men who block for the returner. Other positions don't list men who only
    /// start somewhere else.
    /// </summary>
    bool IsListed(int slot, Position position) {
        // While tight ends are hurt, an extra receiver may start in both groups.
        if (Array.Exists(StartersOf(position), starter => Chart.SlotOf(starter.Place) == slot)) return true;
        return position switch {
            Position.KR => !Chart.kickRetPlayers.Contains(slot),
            Position.PR => !Chart.puntRetPlayers.Contains(slot),
            _ => Chart.GetStartingPosition_Generic(slot) is var plays && (plays == Position.None || plays == position),
        };
    }

    int RatingOf(int slot, Position position, int column) {
        var player = teamData.GetPlayer(slot)!;
        if (column == 0) return player.GetOverall(position);
        return player.GetAttributeByIndex(TeamData.GetAttributeOrder(position)![column - 1]);
    }

    bool IsStarter(int slot) => playerList.IndexOf(slot) < numberOfStarters;
    bool IsHurt(int slot) => teamData.GetPlayer(slot)?.CurrentInjury is not null;

    public string GetPositionRankText(Position position, int rank) => StartersOf(position)[rank].Rank;

    // ---- the column by which the bench is sorted

    public void SelectAttribute(int index) {
        selectedAttributeIndex = index;
        FilterByIndex(activePositionIndex);
        playerLines.GoToTop();
    }

    public void SelectNextAttribute() => StepSortColumn(1);
    public void SelectPreviousAttribute() => StepSortColumn(-1);

    void StepSortColumn(int by) {
        if ((uint)(selectedAttributeIndex + by) > AttributesShown) return;
        Sounds.PlayButtonToggle();
        SelectAttribute(selectedAttributeIndex + by);
    }
}
