/*
 * Shows the menus' windows one by one. Options, Keyboard and Controllers add just a few objects
 * around their window to the scene, while EveryMode loads the whole title scene and waits for its
 * menu. Steps that depend on started objects or on time run as coroutines through
 * World.Current.Run.
 */
namespace OrvoFootball;

public static partial class Views {
    /// <summary>The menus, one window per view.</summary>
    static Dictionary<string, Action<Scene>> Menus() => new() {
        ["Options"] = scene => Options(scene, o => o.ShowGameOptions()),
        ["Options Audio"] = scene => Options(scene, o => o.ShowAudioOptions()),
        ["Options Video"] = scene => Options(scene, o => o.ShowVideoOptions()),
        ["Options Penalty"] = scene => Options(scene, o => o.ShowPenaltyOptions()),
        ["Options Data"] = scene => Options(scene, o => o.ShowConfirmDeleteDataWindow()),
        ["Keyboard"] = scene => Keyboard(scene,
            k => k.ShowWindow(25, true, true, false, "METEORS NIGHT GAME", null, "Name of the uniform")),
        ["Keyboard Hex"] = scene => Keyboard(scene, k => k.ShowWindow(7, true, true, true, "#1B4", null)),
        ["Controllers"] = Controllers,
        ["Every Mode"] = EveryMode,
    };

    /// <summary>The main menu with every entry switched on, even those without a screen.</summary>
    static void EveryMode(Scene scene) {
        PersistentData.previousScene = Scenes.MatchScene;
        Scenes.All[Scenes.TitleScreen](scene);
        World.Current.Run(SwitchOn());

        static IEnumerator<Wait> SwitchOn() {
            var menu = TitleScreenManager.instance.mainMenu;
            yield return Wait.Until(() => menu.IsOpen);
            menu.SwitchOnAll();
        }
    }

    /// <summary>Enables entries that have no screen yet.</summary>
    public static void SwitchOnAll(this MainMenuManager menu) {
        // A fixed list: a button added to the main menu stays as it is until it is named here too.
        Element[] entries = [
            menu.franchiseMode_Btn, menu.playNow_Btn, menu.create_Btn, menu.settings_Btn,
            menu.playNowButton_Btn, menu.createButton_Btn, menu.settingsButton_Btn,
            menu.exhibition_Btn, menu.local2P_Btn, menu.coachMode2P_Btn, menu.coachMode_Btn, menu.spectate_Btn,
            menu.teamSuite_Btn, menu.playEditor_Btn,
            menu.audio_Btn, menu.video_Btn, menu.game_Btn, menu.penalty_Btn, menu.data_Btn,
        ];
        foreach (var entry in entries) entry.IsInteractable = true;
    }

    static void Controllers(Scene scene) {
        scene.Add(new MenuBackground());
        // Both teams are set before the window opens, since no team select has chosen them here.
        PersistentData.SetUserTeam(new TeamData(13));
        PersistentData.SetCompTeam(new TeamData(20));
        // This scene has no pause menu to go back to, so the callback does nothing.
        scene.Add(new ControllerAssignmentManager { showPauseWindow = () => { } }).ShowWindow();
        scene.Add(new BottomBarManager());
        World.Current.Run(Push());

        // Plugs in two controllers, and chooses a team with the first one.
        static IEnumerator<Wait> Push() {
            var input = World.Current.Input;
            // The pads join one after the other, and the mode is set again 0.1 seconds after each
            // press of Start, so that it is PlayerVsPlayer whatever the press changed.
            foreach (int device in (int[])[1, 2]) {
                input.Attach(device);
                input.Press(device, Pads.Start);
                yield return Wait.RealSeconds(0.1f);
                PersistentData.SetGameMode(GameMode.PlayerVsPlayer);
                yield return Wait.RealSeconds(0.1f);
            }
            input.SetStick(1, Pads.LeftStick, new(-1, 0));
            yield return Wait.RealSeconds(0.1f);
            // Lets the stick go back to the centre, so that South is pressed after one push to the
            // left and not with the stick still held.
            input.SetStick(1, Pads.LeftStick, default);
            yield return Wait.RealSeconds(0.3f);
            input.Press(1, Pads.South);
        }
    }

    static void Keyboard(Scene scene, Action<OnScreenKeyboard> show) {
        scene.Add(new ControllerManagerTitle());
        scene.Add(new MenuBackground());
        scene.Add(new BottomBarManager());
        var keyboard = scene.Add(new OnScreenKeyboard());
        show(keyboard);
    }

    static void Options(Scene scene, Action<OptionsMenuManager> show) {
        scene.Add(new ControllerManagerTitle());
        Scenes.AddMenuMusic(scene);
        scene.Add(new MenuBackground());
        var options = scene.Add(new OptionsMenuManager { previousMenu = () => { } });
        scene.Add(new BottomBarManager());
        // Init, then the window, then the section: the callback chooses a section of a menu that
        // is already set up and open.
        options.Init();
        options.ShowWindow();
        show(options);
        World.Current.Run(Music());

        static IEnumerator<Wait> Music() {
            // BackgroundMusicManager.instance is read one frame later, when the objects from
            // AddMenuMusic have had time to start.
            yield return Wait.Frame;
            BackgroundMusicManager.instance.StartWithRandom();
        }
    }
}
