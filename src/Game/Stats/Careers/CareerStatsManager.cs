namespace OrvoFootball;

/// <summary>A player's stats, season by season. The window covers the one it was opened from.</summary>
public sealed partial class CareerStatsManager : MenuWindow {
    static readonly (Hint, string)[] legend = [
        (BottomBarManager.Pages, "Category"),
        (Hint.ChooseUpDown, "Season"),
        (Hint.Choose, "Column"),
        (BottomBarManager.Third, "Reverse order"),
    ];
    static readonly (Hint, string)[] legendOfOneSeason = [legend[0], legend[2]], legendOfNoSeason = [legend[0]];
    /// <summary>Order of the categories.</summary>
    static readonly StatCategory[] categories = [
        StatCategory.Passing, StatCategory.Rushing, StatCategory.Receiving,
        StatCategory.Defense, StatCategory.Returns, StatCategory.Kicking,
    ];

    List<PlayerStats> allStats = [];
    StatCategory statCategory;
    int[] statOrder = [];
    /// <summary>The column that sorts the list: 0 is the year, the others are stats, and -1 is none yet.</summary>
    int selectedColumn = -1;
    bool sortingDescOrder;
    int[] sortedYears = [];

    internal Table<PlayerStats> List => lists[Array.IndexOf(categories, statCategory)];

    public override int Legend => BottomBarManager.NumberOf(allStats.Count switch {
        0 => legendOfNoSeason,
        1 => legendOfOneSeason,
        _ => legend,
    });
    public override Element? FirstFocus => List.Rows[0];

    public void ShowWindow(PlayerData player, TeamData team) {
        var color = TeamColor.Of(team);
        band.On(new Plate(Color.Lerp(Theme.Night, color.Background, 0.05f)) {
            FillTo = color.Background,
            IsSideways = true,
            FillStart = 0.15f,
        });
        teamLogo_Img.Picture = team.GetLargeLogo();
        playerPortrait_Img.Picture = PortraitManager.self.LoadPlayerPortrait(player, team);
        playerName_Txt.Text = player.FullName;
        playerDescription_Txt.Text = PlayerPanel.Describe(player);

        List<PlayerStats> finished = player.CareerStats ?? [];
        // Once a season is over, its stats are already in the list.
        allStats = FranchiseManager.self.IsSeasonOver() || player.CurrentSeasonStats is null
            ? [.. finished]
            : [player.CurrentSeasonStats, .. finished];
        SetStatCategory(player.PlayerPosition switch {
            Position.QB => StatCategory.Passing,
            Position.RB => StatCategory.Rushing,
            Position.WR or Position.TE => StatCategory.Receiving,
            _ => StatCategory.Defense,
        });
        ShowWindow();
    }

    // ---- the category

    void SetStatCategory(StatCategory category) {
        List.Element.IsShown = false;
        statCategory = category;
        selectedColumn = -1;
        statOrder = PlayerStats.GetStatsForCategory(category)!;
        List.Element.IsShown = true;
        categorySwitch.Text = $"{category}";
        SelectColumn(0);
    }

    void StepCategory(int by) {
        Sounds.PlayTabSwipe();
        int current = Array.IndexOf(categories, statCategory);
        SetStatCategory(categories[(current + by + categories.Length) % categories.Length]);
    }

    // ---- the column

    /// <summary>
    /// Sorts the list: stats from high to low, years from the oldest on. The same column again reverses the order.
    /// </summary>
    void SelectColumn(int column) {
        if (column > statOrder.Length) return;
        sortingDescOrder = column == selectedColumn ? !sortingDescOrder : column > 0;
        selectedColumn = column;
        sortedYears = [.. Enumerable.Range(0, allStats.Count)];
        int sign = sortingDescOrder ? 1 : -1;
        TeamRanking.Sort(sortedYears, year => sign * ValueOf(allStats[year]));
        List.MarkSorted(column);
        List.Show([.. sortedYears.Select(year => allStats[year])]);
        if (IsOpen) MoveFocus();

        float ValueOf(PlayerStats season) =>
            column == 0 ? season.StatYear : season.GetValueByIndex(statOrder[column - 1]);
    }

    void StepColumn(int by) {
        if ((uint)(selectedColumn + by) > (uint)statOrder.Length) return;
        Sounds.PlayButtonToggle();
        SelectColumn(selectedColumn + by);
    }

    protected override void Frame() {
        if (!IsInUse) return;
        if (UserManager.instance.Action3WasPressed((int)Player.One)) SelectColumn(selectedColumn);
        categorySwitch.ReadButtons();
    }
}
