namespace OrvoFootball;

/// <summary>
/// The scouting window. Each of the four scouts watches a region of the next draft class, and can spend points to learn
/// more about a player.
/// </summary>
public sealed partial class ScoutingManager : HubWindow {
    public ScoutingRegion activeRegion;
    List<PlayerData> players = [];
    PlayerData? activePlayer;
    readonly int[] positionFocusIndexes = new int[FocusPositions];

    protected override HubTab Home => HubTab.FrontOffice;
    public override int Legend => BottomBarManager.NumberOf(
        players.Count == 0 || World.Current.Focus == changeFocus_Btn || World.Current.Focus == report_Btn
            ? besideListLegend
            : legend);
    public override Element? FirstFocus => players.Count > 0 ? scoutLines.Rows[0] : changeFocus_Btn;

    public override void ShowWindow() {
        base.ShowWindow();
        context_Txt.Text = $"{Franchise.GetDraftYear()} draft class";
        ShowRegion(ScoutingRegion.West);
        // Ignores presses for a moment, so that a double click that opens the window does not also spend a point.
        spendPoint_Btn.IgnorePresses();
    }

    protected override void Frame() {
        if (IsInUse && UserManager.instance.PageTurn(0) is not 0 and var turn) SelectRegion(activeRegion + turn);
    }

    // ---- a region

    public void SelectNextRegion() => SelectRegion(activeRegion + 1);
    public void SelectPreviousRegion() => SelectRegion(activeRegion - 1);

    public void SelectRegion(ScoutingRegion region) {
        if (!Enum.IsDefined(region)) return;
        Sounds.PlayTabSwipe();
        ShowRegion(region);
        World.Current.Focus = FirstFocus;
    }

    void ShowRegion(ScoutingRegion region) {
        activeRegion = region;
        tabs.Select((int)region);
        error.Clear();
        ShowScout(ScoutOf(region));
        watchedPositions_Txt.Text = string.Join(", ", League.scoutingFocusList[(int)region]);
        SetScoutedPlayersList();
    }

    void ShowScout(CoachData? scout) {
        portrait.Show(scout, ScoutPositionOf(activeRegion), UserTeam);
        pointsLeft.Value = League.scoutingPointsAvailable[(int)activeRegion];
        scoutOverall_Txt.IsShown = scout is not null;
        if (scout is null) {
            scoutName_Txt.Text = "No scout\nassigned";
            scoutInfo_Txt.Text = "";
            return;
        }
        string years = scout.Experience == 1 ? "year" : "years";
        scoutName_Txt.Text = $"{scout.FirstName}\n{scout.LastName}";
        scoutInfo_Txt.Text = $"Age: {scout.Age}  /  Exp: {scout.Experience} {years}";
        scoutOverall_Txt.Grade(scout.GetOverall(ScoutPositionOf(activeRegion)));
    }

    void SetScoutedPlayersList() {
        players = FindScoutedPlayers(activeRegion);
        scoutLines.WhenEmpty = League.scoutingFocusList[(int)activeRegion].Count == 0
            ? "This scout has no positions to watch."
            : "No players at these positions in this region.";
        scoutLines.Show(players);
        if (players.Count == 0) ShowPlayer(null);
    }

    void ShowPlayer(PlayerData? player) {
        activePlayer = player;
        playerCard.IsShown = player is not null;
        if (player is null) return;
        activePlayerCard.Show(player, null);
        estimate_Txt.Text = TeamData.GetAttributeGradeFromNumber(player.EstimatedOverall);
        scouted_Txt.Text = $"{player.ScoutPercentage}%";
        scouted_Img.Fill = player.ScoutPercentage / 100f;
    }

    /// <summary>
    /// Spends a point on the selected player. The list may be in a new order afterward: the focus stays on him.
    /// </summary>
    public void SpendScoutingPoint() {
        if (activePlayer is not { } player || spendPoint_Btn.IsTooEarlyToPress) return;
        if (!UserManager.instance.IsMeant((int)Player.One, spendPoint_Btn)) return;
        if (SpendPoint(activeRegion, player) is { } refusal) {
            error.Show(Theme.Bad, refusal);
            return;
        }
        Sounds.PlayButtonClick();
        KeepDeal();
        spendPoint_Btn.IgnorePresses();
        ShowRegion(activeRegion);
        int line = players.IndexOf(player);
        var row = scoutLines.Reveal(line);
        // With keys, the row is pressed. Quick presses that go on don't spend another point before the user sees it.
        row.IgnorePresses(seconds: 0);
        World.Current.Focus = row;
        scoutLines.Pick(line);
    }

    // ---- the positions that a scout watches

    public void ShowScoutingFocusWindow() {
        var watched = League.scoutingFocusList[(int)activeRegion];
        for (int i = 0; i < FocusPositions; i++)
            SetPositionFocus(i, scoutingPositions.IndexOf(i < watched.Count ? watched[i] : Position.EMPTY));
        focusTitle_Txt.Text = $"{regionNames[(int)activeRegion]}: positions to watch";
        focus_CG.Open();
    }

    void SetPositionFocus(int slot, int position) {
        positionFocusIndexes[slot] = position;
        positionFocus_Txt[slot].Text = $"{scoutingPositions[position]}";
        positionFocus_Txt[slot].ShowEnds(position == 0, position == scoutingPositions.Count - 1);
    }

    void ChangePositionFocus(int slot, int by) {
        int position = positionFocusIndexes[slot] + by;
        if ((uint)position >= scoutingPositions.Count) return;
        Sounds.PlayButtonToggle();
        SetPositionFocus(slot, position);
    }

    /// <summary>Closes the popup. The scout watches the chosen positions from now on.</summary>
    public void HideScoutingFocusWindow() {
        Sounds.PlayButtonBack();
        focus_CG.Close();
        SetFocus(activeRegion, positionFocusIndexes.Select(position => scoutingPositions[position]));
        hasChanged = true;
        ShowRegion(activeRegion);
    }

    // ---- the report on all regions

    public void ShowScoutingReport() {
        FillReport();
        report_CG.Open();
        if (League.scoutingReportPurchased) return;
        funds_Txt.Text = ContractCalculator.GetCurrencyDisplay_Short(League.GetAvailableFunds());
        cost_Txt.Text = ContractCalculator.GetCurrencyDisplay_Short(scoutingReportCost);
        purchaseResult_Txt.Text = "";
        purchase_CG.Open();
        // A hasty double press would buy the report before its price can be read.
        purchase_Btn.IgnorePresses();
    }

    void FillReport() => reportLines.Show(TeamData.ALL_GENERIC_POSITIONS);

    public void PurchaseScoutingReport() {
        if (!BuyReport()) {
            purchaseResult_Txt.Text = "Insufficient funds";
            return;
        }
        Sounds.PlayButtonClick();
        KeepDeal();
        purchase_CG.Close();
        FillReport();
    }

    public void HideScoutingReport() {
        Sounds.PlayButtonBack();
        purchase_CG.Close();
        report_CG.Close();
    }
}
