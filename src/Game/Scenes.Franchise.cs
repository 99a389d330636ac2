/*
 * Puts together the franchise part of the game, either as a scene of its own or as a piece of the
 * title scene. FranchiseAlone surrounds it with the few shared components it needs, while Title
 * calls AddFranchise among its other menus. AddFranchise adds each window to the scene and hands
 * it to the FranchiseManager in the same step. The order of the calls matters, as it sets the
 * order of creation and of drawing.
 */
namespace OrvoFootball;

public static partial class Scenes {
    /// <summary>A franchise without the other menus.</summary>
    public const string FranchiseScene = "Franchise";

    /// <summary>
    /// The background comes before the franchise, to lie beneath its windows; the bar, keyboard,
    /// warnings and loading screen come after it, to lie on top. The returned manager is not needed
    /// here, whereas Title keeps it.
    /// </summary>
    static void FranchiseAlone(Scene scene) {
        scene.Add(new ControllerManagerTitle());
        scene.Add(new MenuBackground());
        AddFranchise(scene);
        scene.Add(new BottomBarManager());
        scene.Add(new OnScreenKeyboard());
        scene.Add(new WarningWindowManager());
        scene.Add(new PopupLoadingScreen());
    }

    /// <summary>
    /// All windows of the franchise, and the manager that leads it. Each window is drawn above those before it.
    /// </summary>
    static FranchiseManager AddFranchise(Scene scene) {
        // Initializers run from top to bottom, so moving a line changes which window covers which.
        // Nested ones run first: the three record windows are added before the
        // HallOfRecordsManager that holds them. The previousMenu and showCareer callbacks go
        // through FranchiseManager.self because the local variable is not yet assigned here; self
        // is read only when a callback runs.
        var franchise = new FranchiseManager {
            franchiseTabsManager = scene.Add(new FranchiseTabsManager()),
            hallOfRecordsManager = scene.Add(new HallOfRecordsManager {
                franchiseRecords = scene.Add(new FranchiseRecordsManager()),
                teamRecords = scene.Add(new TeamRecordsManager()),
                individualRecords = scene.Add(new IndividualRecordsManager()),
            }),
            teamStatsManager = scene.Add(new TeamStatsManager()),
            leagueLeaders = scene.Add(new LeagueLeaders()),
            franchiseAwardsManager = scene.Add(new FranchiseAwardsManager()),
            franchiseScheduleManager = scene.Add(new FranchiseScheduleManager()),
            draftManager = scene.Add(new DraftManager()),
            scoutingManager = scene.Add(new ScoutingManager()),
            tradesManager = scene.Add(new TradesManager()),
            freeAgencyManager = scene.Add(new FreeAgencyManager()),
            practiceSquadManager = scene.Add(new PracticeSquadManager()),
            playerContractsManager = scene.Add(new PlayerContractsManager()),
            retiringPlayersManager = scene.Add(new RetiringPlayerManager()),
            playerProgressionWindow = scene.Add(new PlayerProgressionWindow()),
            injuryReport = scene.Add(new InjuryReportManager()),
            financialReportsManager = scene.Add(new FinancialReportsManager()),
            practiceStrategyManager = scene.Add(new PracticeStrategyManager()),
            coachingStaffManager = scene.Add(new CoachingStaffManager()),
            assignCoachWindow = scene.Add(new AssignCoachWindow()),
            coachFreeAgencyWindow = scene.Add(new CoachFreeAgencyWindow()),
            teamMoraleManager = scene.Add(new TeamMoraleManager()),
            facilitiesManager = scene.Add(new FacilitiesManager()),
            gameStatsWindow = scene.Add(new GUI_GameStatsWindow {
                inTitleScreen = true,
                previousMenu = () => FranchiseManager.self.franchiseScheduleManager.ReturnFromGameStatsWindow(),
            }),
            depthChartWindow = scene.Add(new GUI_DepthChartWindow {
                inTitleScreen = true,
                previousMenu = () => FranchiseManager.self.ShowPersonnelTab()
            }),
            playerStatsWindow = scene.Add(new GUI_PlayerStatsWindow {
                inTitleScreen = true,
                previousMenu = () => FranchiseManager.self.ShowStatisticsTab(),
                showCareer = (player, team) => FranchiseManager.self.careerStatsManager.ShowWindow(player, team),
            }),
            careerStatsManager = scene.Add(new CareerStatsManager()),
            badgeManager = scene.Add(new BadgeManager()),
        };
        // Added last, so that the manager has all its windows by the time the scene receives it.
        return scene.Add(franchise);
    }
}
