namespace OrvoFootball;

/// <summary>
/// A team's depth chart, one group of positions at a time: starters first, then those who could replace them. For
/// matches and franchises.
/// </summary>
public sealed partial class GUI_DepthChartWindow : TeamWindow {
    public bool canMakeSubstitutions;
    /// <summary>
    /// Whether something has changed in a franchise since the window opened. If so, the hub's cards are renewed when it
    /// closes. The franchise is marked for saving at once, because the user may quit the game with the window open.
    /// </summary>
    public bool needToSaveOnExit {
        get;
        private set {
            field = value;
            if (value) FranchiseManager.self.SetFranchiseNeedsToSave();
        }
    }

    public int activePositionIndex;
    /// <summary>Roster slot of the player beside the list, who is the one that goes to the practice squad.</summary>
    public int showingPlayerIndex;

    static readonly IReadOnlyList<Position> positionGroups = TeamData.ALL_DEPTH_CHART_POSITIONS;

    static readonly (Hint, string)[] viewOnlyLegend =
        [(BottomBarManager.Pages, "Position"), BottomBarManager.Sort, BottomBarManager.Team, BottomBarManager.Player];
    static readonly (Hint, string)[] swapLegend = [.. viewOnlyLegend, (Hint.Act, "Swap here")];
    static readonly (Hint, string)[] cancelSwapLegend = [.. viewOnlyLegend, (Hint.Act, "Cancel swap")];

    public override int Legend {
        get {
            if (!canMakeSubstitutions || IsHurt(showingPlayerIndex)) return BottomBarManager.NumberOf(viewOnlyLegend);
            if (selectedPlayerIndex < 0) return BottomBarManager.DepthChartLegend;
            bool isOnSelected = showingPlayerIndex == selectedPlayerIndex;
            return BottomBarManager.NumberOf(isOnSelected ? cancelSwapLegend : swapLegend);
        }
    }
    public override Element? FirstFocus => playerLines.Rows[0];

    public void ShowDepthChartP1() => ShowDepthChart(Player.One);
    public void ShowDepthChartP2() => ShowDepthChart(Player.Two);

    /// <summary>Whether the user came from the play-calling screen, and not from the pause menu.</summary>
    bool isFromPlayCalling;

    void ShowDepthChart(Player player) {
        if (IsVisible()) return;
        GUIManager.instance.menuPlayer = player;
        ShowWindow();
        isFromPlayCalling = true;
    }

    /// <summary>Opens on the quarterbacks of the user's own team.</summary>
    public override void ShowWindow() {
        needToSaveOnExit = false;
        activePositionIndex = 0;
        selectedAttributeIndex = 0;
        base.ShowWindow();
        positionTabs.Select(activePositionIndex, atOnce: true);
    }

    public override void ReturnToPreviousMenu() {
        if (needToSaveOnExit) FranchiseManager.self.franchiseTabsManager.SetCardsInAllTabs();
        if (!isFromPlayCalling) {
            base.ReturnToPreviousMenu();
            return;
        }
        Sounds.PlayButtonBack();
        HideWindow();
        GUIManager.instance.HideParentPauseWindow();
        GUIManager.instance.SetPlaySelectDelay();
    }

    public override void HideWindow() {
        base.HideWindow();
        isFromPlayCalling = false;
        if (inTitleScreen) return;
        // Other men may now stand in the formation that the playbook shows.
        GUIManager.instance.playbookP1.RefreshFormation();
        if (Game.Is2PMatch) GUIManager.instance.playbookP2.RefreshFormation();
    }

    protected override void Frame() {
        if (!IsInUse) return;
        var users = UserManager.instance;
        int player = UserIndex;
        if (users.Action3WasPressed(player) && users.IsMeant(player, sendToPracticeSquad_Btn))
            SendPlayerToPracticeSquad();
        if (users.TriggerTurn(player) is not 0 and var by) StepTeam(by);
        int turn = users.PageTurn(player);
        if (turn > 0) ShowNextPosition();
        else if (turn < 0) ShowPrevPosition();
    }

    // ---- the team

    public override void SelectTeam(TeamData team) {
        // The notice is about a man of the last team.
        help.Clear();
        teamData = team;
        currentTeam_Txt.Text = team.GetCity();
        playerPanel.ShowTeam(team);
        canMakeSubstitutions = inTitleScreen
            ? team == FranchiseManager.self.userTeamData
            : Game.IsNotSpectateMode && team == Sides.Of(GUIManager.instance.menuPlayer).Team;
        FilterByIndex(activePositionIndex);
        playerLines.GoToTop();
    }

    // ---- the group of positions

    public void ShowPrevPosition() =>
        SelectPosition((activePositionIndex + positionGroups.Count - 1) % positionGroups.Count);

    public void ShowNextPosition() => SelectPosition((activePositionIndex + 1) % positionGroups.Count);

    void SelectPosition(int index) {
        Sounds.PlayTabSwipe();
        // The notice would stand below another man's card.
        help.Clear();
        selectedAttributeIndex = 0;
        FilterByIndex(index);
        World.Current.Focus = FirstFocus;
    }

    public void FilterByIndex(int index) {
        activePositionIndex = index;
        positionTabs.Select(index);
        FilterByPosition(positionGroups[index]);
    }

    // ---- the player beside the list

    public void ShowActivePlayer(int indexOnTeam) {
        showingPlayerIndex = indexOnTeam;
        if (teamData.GetPlayer(indexOnTeam) is not { } player) return;
        string news = inTitleScreen ? "" : InjuryNews(player);
        playerPanel.ShowPlayer(player, PortraitManager.self.LoadPlayerPortrait(player, teamData), news);
    }

    static string InjuryNews(PlayerData player) {
        if (player.CurrentInjury is not { } injury) return "";
        string outlook = injury.weeksRemaining < 1 ? "EXPECTED TO RETURN" : "NOT EXPECTED TO RETURN";
        return $" ({injury.injuryCategory.ToUpperInvariant()}, {outlook})";
    }
}
