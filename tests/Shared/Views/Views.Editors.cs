/*
 * Combines each window of the team suite with each kind of team and makes one view of every pair.
 * A view loads the title screen, and its coroutine waits for the main menu, changes the team,
 * hides the menu and runs the steps of the window. Most lists start with Choose, and the deeper
 * uniform views start with the steps of Uniform. The views of the first kind keep the team as it
 * is, while the others give it dark, light or white colors to test the contrast of the editors.
 */
namespace OrvoFootball;

public static partial class Views {
    /// <summary>
    /// The steps select this team and Open changes it. Both must use the same index, or the editors
    /// would show a team without the change.
    /// </summary>
    const int EditedTeam = 13;

    /// <summary>The steps to the uniform editor. One waits, because the editor opens behind the loader.</summary>
    static Action<TeamSuiteManager>[] Uniform => [
        suite => suite.SelectTeamForEditing(EditedTeam),
        suite => suite.Select_EditUniforms(),
        _ => { },
        suite => suite.uniformEditor.Select_EditUniform(),
    ];

    /// <summary>
    /// The team suite and its editors, with a built-in team and with teams that are difficult to show.
    /// </summary>
    static Dictionary<string, Action<Scene>> Editors() {
        (string Name, Action<TeamSuiteManager>[] Steps)[] windows = [
            ("Suite Start", [suite => suite.ShowCreateEditSelctWindow()]),
            ("Suite Teams", [suite => suite.ShowSelectTeamToEditWindow(), suite => suite.SetPage(1)]),
            ("Suite", [Choose]),
            ("Edit Details", [Choose, suite => suite.Select_EditDetails()]),
            ("Edit Colors", [Choose, suite => suite.Select_EditColors()]),
            ("Edit Color Schemes", [Choose, suite => suite.Select_EditColors(),
                suite => suite.teamColorsEditor.OpenSelectColorSchemeWindow(),
                suite => suite.teamColorsEditor.SetLeague(4)]),
            ("Edit Color", [Choose, suite => suite.Select_EditColors(),
                suite => OnScreenColorSelector.instance.ShowWindow(suite.selectedTeamData!,
                    suite.selectedTeamData!.GetPrimaryColor(), null, "Primary color")]),
            ("Edit Roster", [Choose, suite => suite.Select_EditRoster(),
                suite => suite.playerEditor.players.Positions.Select(3)]),
            ("Edit Player", [Choose, suite => suite.Select_EditRoster(),
                suite => suite.playerEditor.ShowEditPersonalInformationSection()]),
            ("Edit Ratings", [Choose, suite => suite.Select_EditRoster(),
                suite => suite.playerEditor.ShowEditAttributesSection()]),
            ("Edit Playbook", [Choose, suite => suite.Select_EditPlaybook()]),
            ("Edit Play Calling", [Choose, suite => suite.Select_EditPlaySelection(),
                suite => suite.playSelectionEditor.SetNextDistance()]),
            ("Edit Play Calling Defense", [Choose, suite => suite.Select_EditPlaySelection(), suite => {
                // The defense is reached by moving on through the downs, here six times within one
                // step and so without a frame between the moves.
                for (int i = 0; i < 6; i++) suite.playSelectionEditor.SetNextDown();
            }]),
            ("Edit Logo", [Choose, suite => suite.Select_EditLogo(), suite => suite.logoEditor.SetNextLogoCategory()]),
            ("Edit Logo Colors", [Choose, suite => suite.Select_EditLogo(),
                suite => suite.logoEditor.SetNextLogoCategory(),
                suite => suite.logoEditor.SelectLogo(9)]),
            ("Edit Field", [Choose, suite => suite.Select_EditField(), _ => { },
                suite => suite.fieldEditor.SetEndzoneDisplay(2)]),
            ("Edit Uniforms", [Choose, suite => suite.Select_EditUniforms()]),
            ("Edit Uniform", [.. Uniform]),
            ("Edit Helmet", [.. Uniform, suite => suite.uniformEditor.ShowHelmetEditorWindow()]),
            ("Edit Jersey", [.. Uniform, suite => suite.uniformEditor.ShowJerseyEditorWindow()]),
            ("Edit Pants", [.. Uniform, suite => suite.uniformEditor.ShowPantsEditorWindow()]),
            ("Edit Numbers", [.. Uniform, suite => suite.uniformEditor.ShowFontEditorWindow()]),
        ];
        (string Kind, Action<TeamData> Change)[] teams = [
            ("", _ => { }),
            (" Dark", team => Paint(team, new(0.02f, 0.02f, 0.03f), new(0.1f, 0, 0.02f), new(0, 0.05f, 0.1f))),
            (" Light", team => Paint(team, new(1, 0.95f, 0.5f), new(0.8f, 0.9f, 1), new(1, 0.8f, 0.8f))),
            (" White", team => {
                // All three colors are the same, so nothing that relies on the difference between
                // team colors can be told apart.
                Paint(team, Color.White, Color.White, Color.White);
                // This is the string constructor that repeats a character. City and name become 25
                // wide letters each, which shows whether long text still fits.
                team.teamFile.SetCity(new('W', 25));
                team.teamFile.SetName(new('M', 25));
                team.teamFile.SetAbbreviation("WWW");
            }),
        ];
        // The name of a view is the window name plus the kind, which brings its own space: "Edit
        // Logo" gives "Edit Logo", "Edit Logo Dark", "Edit Logo Light" and "Edit Logo White". Two
        // windows with the same name would make the dictionary throw.
        return new(from window in windows
                   from team in teams
                   select KeyValuePair.Create<string, Action<Scene>>(window.Name + team.Kind, scene => {
                       // Runs only when the view is opened, not while the dictionary is built. The
                       // previous scene is set before the title screen loads.
                       PersistentData.previousScene = Scenes.MatchScene;
                       Scenes.All[Scenes.TitleScreen](scene);
                       World.Current.Run(Open(team.Change, window.Steps));
                   }));

        static void Choose(TeamSuiteManager suite) => suite.SelectTeamForEditing(EditedTeam);

        static void Paint(TeamData team, Color primary, Color secondary, Color alternate) =>
            team.SetCustomColorScheme(primary, secondary, alternate);

        static IEnumerator<Wait> Open(Action<TeamData> change, Action<TeamSuiteManager>[] steps) {
            var title = TitleScreenManager.instance;
            // The title screen needs some time to open its menu, and hiding the menu before that
            // would be too early.
            yield return Wait.Until(() => title.mainMenu.IsOpen);
            // Comes before the first step, so that the editors already open with the changed team.
            change(TeamDataCache.GetTeam(EditedTeam));
            title.mainMenu.HideWindow();
            foreach (var step in steps) {
                step(title.teamSuiteManager);
                // One frame passes after each step. An empty step is therefore a way to wait a
                // frame longer: in Uniform, two frames pass between opening the list of uniforms
                // and opening the editor.
                yield return Wait.Frame;
            }
        }
    }
}
