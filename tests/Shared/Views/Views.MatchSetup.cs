/*
 * Walks from the title screen towards a match and stops at the screen that each view names. SetUp
 * loads the title scene, waits for the main menu, opens team select and then runs the given steps
 * in order, half a second apart. Most steps press the real buttons, so a later screen is reached
 * only if the earlier presses worked.
 */
namespace OrvoFootball;

public static partial class Views {
    const int Manta = 20, Meteor = 13;

    /// <summary>The screens between the menu and the match. Each view stops at one of them.</summary>
    static Dictionary<string, Action<Scene>> MatchSetup() => new() {
        ["Team Select"] = scene => SetUp(scene, GameMode.PlayerVsPlayer, teams => teams.away.select_Btn.Press()),
        ["Team Select Controller"] = scene => SetUp(scene, GameMode.PlayerVsPlayer, _ => {
            var input = World.Current.Input;
            input.Attach(1);
            input.Press(1, Pads.LeftStickPress);
            input.Release(1, Pads.LeftStickPress);
        }, teams => teams.home.select_Btn.Press()),
        ["Team Select Playbook"] = scene => SetUp(scene, GameMode.PlayerVsPlayer, teams => {
            foreach (var side in (TeamSelectSection[])[teams.away, teams.home]) side.select_Btn.Press();
        }, teams => {
            // Only the away side gets ready here. In GoOn both ready buttons are pressed to get on
            // to game setup, which would leave this screen.
            teams.home.editPlaybook_Btn.Press();
            teams.away.ready_Btn.Press();
        }),
        ["Uniforms"] = scene => SetUp(scene, GameMode.PlayerVsPlayer, teams => {
            foreach (var side in (TeamSelectSection[])[teams.away, teams.home]) side.select_Btn.Press();
        }, teams => {
            foreach (var side in (TeamSelectSection[])[teams.away, teams.home]) side.editUniform_Btn.Press();
        }),
        ["Game Setup"] = scene => SetUp(scene, GameMode.PlayerVsAI, GoOn),
        ["Game Settings"] = scene => SetUp(scene, GameMode.PlayerVsAI,
            [.. GoOn, _ => Setup.gameSettings_Btn.Press(), _ => Setup.stadium_Btn.Press()]),
        ["Expert Picks"] = scene => SetUp(scene, GameMode.PlayerVsAI, [.. GoOn, _ => Setup.expertPicks_Btn.Press()]),
    };

    static GameSetupManager Setup => TitleScreenManager.instance.gameSetup;
    /// <summary>
    /// Chooses and readies both teams. The empty last step just spends another half second, so in
    /// "Game Settings" the settings button is pressed at 3.0 seconds as the sixth step, a full
    /// second after the home team is ready.
    /// </summary>
    static Action<TeamSelectManager>[] GoOn => [
        teams => teams.away.select_Btn.Press(),
        teams => teams.away.ready_Btn.Press(),
        teams => teams.home.select_Btn.Press(),
        teams => teams.home.ready_Btn.Press(),
        _ => { },
    ];

    static void SetUp(Scene scene, GameMode mode, params Action<TeamSelectManager>[] steps) {
        PersistentData.previousScene = Scenes.MatchScene;
        Scenes.All[Scenes.TitleScreen](scene);
        World.Current.Run(Walk());

        IEnumerator<Wait> Walk() {
            var title = TitleScreenManager.instance;
            var last = SavedGameManager.self.exhibitionSettings;
            // Set before team select opens, so that it starts from these two teams rather than
            // from the ones used last.
            last.Away.Team = Manta;
            last.Home.Team = Meteor;
            yield return Wait.Until(() => title.mainMenu.IsOpen && !LoadingScreenManager.self.IsVisible());
            title.mainMenu.ProceedToTeamSelect(mode);
            yield return Wait.Until(() => title.teamSelect.IsOpen);
            foreach (var step in steps) {
                yield return Wait.RealSeconds(0.5f);
                step(title.teamSelect);
            }
        }
    }
}
