/*
 * Builds the splash and title scenes. Title adds the shared components, then the menu windows from
 * back to front, and gives the windows to one TitleScreenManager. The franchise and the team suite
 * come from their own helpers, whose windows take their place in the same order.
 */
namespace OrvoFootball;

public static partial class Scenes {
    static void Splash(Scene scene) => scene.Add(new SplashScript());

    /// <summary>The title scene. Each window is drawn above those of the lines before it.</summary>
    static void Title(Scene scene) {
        scene.Add(new ControllerManagerTitle());
        AddMenuMusic(scene);
        scene.Add(new FeaturedPlayers());
        scene.Add(new MenuBackground());
        // AddFranchise and AddTeamSuite run in the middle of this initializer, so their windows
        // lie above those of the lines before and below those after.
        var title = new TitleScreenManager {
            startScreen = scene.Add(new StartScreenManager()),
            mainMenu = scene.Add(new MainMenuManager()),
            franchiseFileSelect = scene.Add(new FranchiseFileSelectManager()),
            franchiseTeamSelect = scene.Add(new FranchiseTeamSelectManager()),
            franchiseSetup = scene.Add(new FranchiseSetupManager()),
            franchiseTeamAssignment = scene.Add(new TeamAssignmentManager()),
            franchiseManager = AddFranchise(scene),
            teamSelect = scene.Add(new TeamSelectManager()),
            gameSetup = scene.Add(new GameSetupManager()),
            optionsMenu = scene.Add(new OptionsMenuManager { previousMenu = ShowSettingsMenu }),
            teamSuiteManager = AddTeamSuite(scene),
            playEditor = scene.Add(new PlayEditor()),
            bottomBar = scene.Add(new BottomBarManager()),
        };
        // These come after all menus, so that they can cover any of them.
        scene.Add(new OnScreenColorSelector());
        scene.Add(new OnScreenKeyboard());
        scene.Add(new WarningWindowManager());
        scene.Add(new PopupLoadingScreen());
        // The manager joins the scene only when its windows are already in it.
        scene.Add(title);
    }

    /// <summary>
    /// The editors are added while the argument is built, hence before the manager that holds them.
    /// </summary>
    static TeamSuiteManager AddTeamSuite(Scene scene) => scene.Add(new TeamSuiteManager {
        teamDetailsEditor = scene.Add(new TeamDetailsEditor()),
        teamColorsEditor = scene.Add(new TeamColorsEditor()),
        playerEditor = scene.Add(new PlayerEditor()),
        logoEditor = scene.Add(new LogoEditor()),
        fieldEditor = scene.Add(new FieldEditor()),
        playSelectionEditor = scene.Add(new PlaySelectionEditor()),
        playbookEditor = scene.Add(new PlaybookEditor()),
        uniformEditor = scene.Add(new UniformEditor()),
    });

    /// <summary>
    /// The way back from the options: reopens the main menu, then selects its settings. The
    /// instance is looked up at the call, since none exists while Title is still building the
    /// scene.
    /// </summary>
    static void ShowSettingsMenu() {
        var menu = TitleScreenManager.instance.mainMenu;
        menu.ShowWindow();
        menu.SelectSettings();
    }
}
