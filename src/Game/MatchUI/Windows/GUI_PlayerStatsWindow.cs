namespace OrvoFootball;

/// <summary>A team's players and their stats in one category: of this match, or of the season in a franchise.</summary>
public sealed partial class GUI_PlayerStatsWindow : TeamWindow {
    /// <summary>Opens a player's career stats. Null in a match, because only a franchise has them.</summary>
    public Action<PlayerData, TeamData>? showCareer;
    public bool sortingDescOrder = true;
    public StatCategory statCategory;
    public PlayerData? activePlayer;
    /// <summary>The column that the list is sorted by; -1 before one is chosen.</summary>
    public int selectedCategoryIndex = -1;
    /// <summary>Roster slots of the players, in the order of the list.</summary>
    public int[] sortedPlayers = [];
    /// <summary>The index of the stat that each column shows.</summary>
    public int[] statOrder = [];

    StatDuration Duration => inTitleScreen ? StatDuration.CurrentSeason : StatDuration.CurrentGame;
    Table<int> ShownTable => tables[Array.IndexOf(categories, statCategory)];

    public override int Legend =>
        sortedPlayers.Length > 1 ? BottomBarManager.PlayerStatsLegend : BottomBarManager.OnePlayersStatsLegend;
    public override Element? FirstFocus => ShownTable.Rows[0];

    /// <summary>Opens on the passers of the user's own team.</summary>
    public override void ShowWindow() {
        ShownTable.Element.IsShown = false;
        statCategory = StatCategory.Passing;
        careerStats_Btn.IsShown = inTitleScreen;
        if (!inTitleScreen) statDuration_Txt.Text = "This game";
        else statDuration_Txt.Text = FranchiseManager.self.DoStatsIncludePlayoffs ? "Season with playoffs" : "Season";
        base.ShowWindow();
    }

    public void ShowCareerStats() {
        if (inTitleScreen && activePlayer is { } player) showCareer?.Invoke(player, teamData);
    }

    protected override void Frame() {
        if (!IsInUse) return;
        var users = UserManager.instance;
        int player = UserIndex;
        if (users.TriggerTurn(player) is not 0 and var by) StepTeam(by);
        if (users.Action3WasPressed(player)) SelectStatCategory(selectedCategoryIndex);
        if (users.PageTurn(player) is not 0 and var turn) StepCategory(turn);
        if (users.Action4WasPressed(player)) ShowCareerStats();
    }

    // ---- the team

    public override void SelectTeam(TeamData team) {
        teamData = team;
        currentTeam_Txt.Text = team.GetCity();
        // Leaves room for the words after it, even if the name is all W's.
        currentTeam_Txt.Wide(MostCityWidth).Wide(MathF.Ceiling(currentTeam_Txt.TextWidth));
        playerPanel.ShowTeam(team);
        SetStatCategory(statCategory);
    }

    // ---- the category

    public void SetStatCategory(StatCategory category) {
        ShownTable.Element.IsShown = false;
        statCategory = category;
        selectedCategoryIndex = -1;
        statOrder = PlayerStats.GetStatsForCategory(category)!;
        categoryTabs.Select(Array.IndexOf(categories, category), atOnce: !IsVisible());
        ShownTable.Element.IsShown = true;
        SelectStatCategory(0);
    }

    public void SelectPreviousStatCategory() => StepCategory(-1);
    public void SelectNextStatCategory() => StepCategory(1);

    void StepCategory(int by) {
        int next = Array.IndexOf(categories, statCategory) + by;
        ChooseCategory(categories[(next + categories.Length) % categories.Length]);
    }

    void ChooseCategory(StatCategory category) {
        Sounds.PlayTabSwipe();
        SetStatCategory(category);
        World.Current.Focus = FirstFocus;
    }

    // ---- the column

    /// <summary>Sorts by a column, highest first. Choosing the same column again reverses the order.</summary>
    public void SelectStatCategory(int categoryIndex) {
        // The press may come from a column of the previous category that this category doesn't have.
        if (categoryIndex >= statOrder.Length) return;
        sortingDescOrder = categoryIndex != selectedCategoryIndex || !sortingDescOrder;
        selectedCategoryIndex = categoryIndex;
        ListPlayers();
        ShownTable.GoToTop();
    }

    /// <summary>Called when a play has been settled: the window may have been opened right after the whistle.</summary>
    internal void UpdateAfterPlay() {
        if (IsOpen) ListPlayers();
    }

    void ListPlayers() {
        var listed = Enumerable.Range(0, TeamAssetManager.NUMBER_OF_PLAYERS_ON_ROSTER)
            .Where(slot => PlayerStats.HasStatsInCategoryOrIsStarter(teamData, slot, statCategory, Duration));
        sortedPlayers = [.. sortingDescOrder ? listed.OrderByDescending(StatOf) : listed.OrderBy(StatOf)];
        ShownTable.MarkSorted(selectedCategoryIndex);
        // This also shows a player beside the list: the first, or the one whose row has the focus.
        ShownTable.Show(sortedPlayers);

        float StatOf(int slot) => StatsOf(slot).GetValueByIndex(statOrder[selectedCategoryIndex]);
    }

    public void SelectNextStat() => StepStat(1);
    public void SelectPrevStat() => StepStat(-1);

    void StepStat(int by) {
        if ((uint)(selectedCategoryIndex + by) >= (uint)statOrder.Length) return;
        Sounds.PlayButtonToggle();
        SelectStatCategory(selectedCategoryIndex + by);
    }

    PlayerStats StatsOf(int slot) {
        var player = teamData.GetPlayer(slot)!;
        return (inTitleScreen ? player.CurrentSeasonStats : player.CurrentGameStats)!;
    }

    /// <summary>Shows the player of that line beside the list.</summary>
    public void SetPlayer(int lineIndex) {
        if (lineIndex >= sortedPlayers.Length) return;
        activePlayer = teamData.GetPlayer(sortedPlayers[lineIndex])!;
        playerPanel.ShowPlayer(activePlayer, PortraitManager.self.LoadPlayerPortrait(activePlayer, teamData));
    }
}
