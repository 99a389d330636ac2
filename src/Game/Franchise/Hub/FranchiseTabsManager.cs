namespace OrvoFootball;

/// <summary>The hub of a franchise: five pages of cards, from which everything else opens.</summary>
public sealed partial class FranchiseTabsManager : MenuWindow {
    public readonly DashboardTabManager dashboardManager = new();
    public readonly StatisticsTabManager statisticsManager = new();
    public readonly PersonnelTabManager personnelManager = new();
    public readonly FrontOfficeTabManager frontOfficeManager = new();
    public readonly SettingsTabManager settingsManager = new();
    /// <summary>Pages whose cards are out of date.</summary>
    readonly HashSet<HubPage> outdatedPages = [];

    HubPage[] Pages => [dashboardManager, statisticsManager, personnelManager, frontOfficeManager, settingsManager];
    HubPage Page => Pages[tabs.Active];
    public HubTab ActiveTab => (HubTab)tabs.Active;

    public override int Legend => Page.Legend;
    public override Element? FirstFocus =>
        lastCard is { IsWithinReach: true } card && Page.ReturnsTo(card) ? card : Page.FirstFocus;

    /// <summary>The card that had the focus last. It has it again when the user comes back from its window.</summary>
    Element? lastCard;

    protected override void Created() => outdatedPages.UnionWith(Pages);

    public override void ShowWindow() {
        SetWindowData();
        base.ShowWindow();
    }

    public override void HideWindow() {
        RememberCard();
        base.HideWindow();
    }

    void RememberCard() {
        if (World.Current.Focus is { IsPointerOnly: false } card && card.IsWithin(Root)) lastCard = card;
    }

    /// <summary>Forgets what the user did last, so that the next franchise starts without it.</summary>
    internal void ForgetActions() {
        lastCard = null;
        dashboardManager.ForgetActions();
    }

    public void ShowTab(HubTab tab) {
        Sounds.PlayTabSwipe();
        if (tab != ActiveTab) lastCard = null;
        tabs.Select((int)tab, atOnce: !IsVisible());
        UpdatePage();
        World.Current.Focus = FirstFocus;
    }

    public void ShowDashboardTab() => ShowTab(HubTab.Dashboard);
    public void ShowStatisticsTab() => ShowTab(HubTab.Statistics);
    public void ShowPersonnelTab() => ShowTab(HubTab.Personnel);
    public void ShowFrontOfficeTab() => ShowTab(HubTab.FrontOffice);
    public void ShowSettingsTab() => ShowTab(HubTab.Settings);

    void StepTab(int by) {
        ShowTab((HubTab)((tabs.Active + by + Pages.Length) % Pages.Length));
        if (ActiveTab == HubTab.Dashboard) KeepActionWaiting();
    }

    /// <summary>
    /// Whoever came to the dashboard by one press too many wants to press a card of the page before, and whoever opens
    /// a franchise may press twice. Neither must simulate a week.
    /// </summary>
    internal void KeepActionWaiting() {
        if (Page.FirstFocus is { IsHarmless: false } action) action.IgnorePresses();
    }

    /// <summary>Updates the header: season, funds and team morale.</summary>
    public void SetWindowData() {
        var franchise = FranchiseManager.self;
        var league = FranchiseManager.self.franchiseData;
        int year = franchise.GetCurrentYear();
        int morale = franchise.teamMoraleManager.GetTeamMorale_Int();
        title_Txt.Text = league.UsesTierSystem ? $"TIER {league.UsersConference}  |  {year}" : $"{year} SEASON";
        availableFunds_Txt.Text = ContractCalculator.GetCurrencyDisplay_Short(league.GetAvailableFunds());
        teamMorale_Txt.Text = $"{morale}";
        teamMorale_Img.Fill = morale / 100f;
    }

    /// <summary>
    /// Marks every page as out of date. The one in view is updated at once, the others when they are shown.
    /// </summary>
    public void SetCardsInAllTabs() {
        outdatedPages.UnionWith(Pages);
        if (!IsOpen) return;
        SetWindowData();
        UpdatePage();
    }

    void UpdatePage() {
        if (outdatedPages.Remove(Page)) Page.SetAllCards();
    }

    protected override void Frame() {
        if (!IsInUse) return;
        // A loading screen takes the focus before some windows open.
        RememberCard();
        if (UserManager.instance.PageTurn(0) is not 0 and var turn) StepTab(turn);
        Page.Frame();
    }

    /// <summary>
    /// Returns to the dashboard, or from there to the main menu. One press too many on the way here doesn't leave the
    /// franchise.
    /// </summary>
    public override void ReturnToPreviousMenu() {
        bool isDashboard = ActiveTab == HubTab.Dashboard;
        var page = tabs.Strip!.Children[tabs.Active];
        if (isDashboard && !UserManager.instance.IsMeant((int)Player.One, page)) return;
        Sounds.PlayButtonBack();
        if (isDashboard) {
            FranchiseManager.self.ExitToMainMenu();
            return;
        }
        ShowDashboardTab();
        KeepActionWaiting();
    }
}
