namespace OrvoFootball;

/// <summary>Runs a franchise from season to season. It holds the open franchise and all of its windows.</summary>
public sealed partial class FranchiseManager : Component {
    public static FranchiseManager self {
        get => Door<FranchiseManager>.Value;
        private set => Door<FranchiseManager>.Value = value;
    }

    public FranchiseTabsManager franchiseTabsManager = null!;
    public FranchiseAwardsManager franchiseAwardsManager = null!;
    public FranchiseScheduleManager franchiseScheduleManager = null!;
    public HallOfRecordsManager hallOfRecordsManager = null!;
    public TeamStatsManager teamStatsManager = null!;
    public LeagueLeaders leagueLeaders = null!;
    public GUI_PlayerStatsWindow playerStatsWindow = null!;
    public GUI_GameStatsWindow gameStatsWindow = null!;
    public GUI_DepthChartWindow depthChartWindow = null!;
    public PlayerProgressionWindow playerProgressionWindow = null!;
    public RetiringPlayerManager retiringPlayersManager = null!;
    public PlayerContractsManager playerContractsManager = null!;
    public PracticeSquadManager practiceSquadManager = null!;
    public InjuryReportManager injuryReport = null!;
    public TradesManager tradesManager = null!;
    public FreeAgencyManager freeAgencyManager = null!;
    public DraftManager draftManager = null!;
    public PracticeStrategyManager practiceStrategyManager = null!;
    public CoachingStaffManager coachingStaffManager = null!;
    public AssignCoachWindow assignCoachWindow = null!;
    public CoachFreeAgencyWindow coachFreeAgencyWindow = null!;
    public TeamMoraleManager teamMoraleManager = null!;
    public BadgeManager badgeManager = null!;
    public FacilitiesManager facilitiesManager = null!;
    public ScoutingManager scoutingManager = null!;
    public FinancialReportsManager financialReportsManager = null!;
    public CareerStatsManager careerStatsManager = null!;

    /// <summary>The calendar year of the first season.</summary>
    public const int baseYear = 2022;

    /// <summary>The franchise of the chosen slot, and the user's team in it.</summary>
    public SGD_FranchiseData franchiseData = null!;
    public TeamData userTeamData = null!;
    /// <summary>Whether the franchise has changed since it was last saved.</summary>
    public bool saveOnExitNeeded;

    protected override void Created() => self ??= this;

    public bool InRegularSeason() => franchiseData.currentWeek <= franchiseData.NumberOfWeeksInSeason;
    public bool IsSeasonOver() => franchiseData.IsSeasonOver;

    public int GetCurrentYear() => franchiseData.Year;
    /// <summary>The year of the coming draft.</summary>
    public int GetDraftYear() => GetCurrentYear() + 1;

    /// <summary>The team itself, not a copy: changing it changes the league.</summary>
    public TeamData GetTeamData(int teamIndex) => franchiseData.GetTeamData(teamIndex);

    /// <summary>Marks the franchise as changed. It is saved when the user is back in the hub, if not earlier.</summary>
    public void SetFranchiseNeedsToSave() => saveOnExitNeeded = hasNewChanges = true;

    // ---- the hub

    public void ShowDashboardTab() => ShowTab(HubTab.Dashboard);
    public void ShowStatisticsTab() => ShowTab(HubTab.Statistics);
    public void ShowPersonnelTab() => ShowTab(HubTab.Personnel);
    public void ShowFrontOfficeTab() => ShowTab(HubTab.FrontOffice);

    /// <summary>Shows the hub. Every window returns through here, so this is where its changes are saved.</summary>
    public void ShowTab(HubTab tab) {
        franchiseTabsManager.ShowWindow();
        franchiseTabsManager.ShowTab(tab);
        SaveSoon();
        if (tab == HubTab.Dashboard) ShowPopupAlerts();
    }

    /// <summary>Shows coach badges that the user has not seen yet.</summary>
    public void ShowPopupAlerts() {
        if (!badgeManager.badgeEarned) return;
        badgeManager.badgeEarned = false;
        badgeManager.ShowWindow();
    }

    public void ShowPlayerStatsWindow() => playerStatsWindow.ShowWindow();

    /// <summary>Shows a loading screen, because the draft's lists take a moment to load.</summary>
    public void ShowDraftWindow() => Popup.ShowWhile("LOADING DRAFT...", draftManager.ShowWindow, back: () => {
        draftManager.HideWindow();
        ShowFrontOfficeTab();
    });
}
