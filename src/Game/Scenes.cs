namespace OrvoFootball;

/// <summary>The scenes of the game: a line for each component, in the order of creation, start and ticks.</summary>
public static partial class Scenes {
    public static readonly IReadOnlyDictionary<string, Action<Scene>> All =
        new Dictionary<string, Action<Scene>>(Stadiums()) {
            [First] = Splash,
            [TitleScreen] = Title,
            [FranchiseScene] = FranchiseAlone,
            [Transition] = scene => { },
            [AlreadyRuns] = scene => scene.Add(new AlreadyRunsWindow()),
            [MatchScene] = Match,
            ["Catching Lab"] = scene => Lab(scene, camera => new CatchingLabManager { camera = camera }),
            ["Tackling Lab"] = scene => Lab(scene, camera => new TacklingLabManager { camera = camera }),
        };

    /// <summary>The scene that is made once and never left.</summary>
    public static void Always(Scene scene) {
        scene.Add(new SavedGameManager());
        scene.Add(new PersistentData());
        scene.Add(new ModManager());
        scene.Add(new AssetManager());
        scene.Add(new PortraitManager());
        scene.Add(new Plays());
        scene.Add(new UserManager());
        scene.Add(new ControllerButtonSwapper());
        scene.Add(new MenuStack());
        scene.Add(new DropdownControllerManager());
        scene.Add(new InputController());
        scene.Add(new ActionListenerManager());
        scene.Add(new AchievementManager());
        scene.Add(new Game());
        AddInterfaceSounds(scene);
        scene.Add(new LoadingScreenManager());
    }

    /// <summary>The first scene that a user sees.</summary>
    public const string First = "Splash Screen";
    public const string TitleScreen = "Title Screen - Mobile";
    /// <summary>The only scene of a second game that is started while the first is running.</summary>
    public const string AlreadyRuns = "Already Runs";
    /// <summary>Loaded between two scenes, so that they are never both in memory.</summary>
    public const string Transition = "Empty Transition Scene";

    /// <summary>
    /// A game without a window, with the built-in content and no scene loaded yet. Unless a folder for saves is given,
    /// it uses a temporary one, which is deleted with the world.
    /// </summary>
    public static World Headless(ulong seed = 1, string? saves = null, DateTime? today = null, string? content = null,
        Func<Message, CancellationToken, Task>? sendMail = null, bool failuresEndTheRun = true) {
        var now = today ?? new DateTime(2026, 9, 6, 12, 0, 0);
        string folder = saves ?? Path.Combine(Path.GetTempPath(), "orvo-" + Path.GetRandomFileName());
        var host = new Host(folder, content ?? Content.FindFolder(), () => now, () => { }) {
            FailuresEndTheRun = failuresEndTheRun,
            SendMail = sendMail
        };
        var world = new World(host, seed, Always, All);
        if (saves is null) world.Ended += DeleteFolder;
        return world;

        void DeleteFolder() {
            if (Directory.Exists(folder)) Directory.Delete(folder, recursive: true);
        }
    }
}
