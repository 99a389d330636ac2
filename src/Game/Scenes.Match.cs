namespace OrvoFootball;

public static partial class Scenes {
    public const string MatchScene = "Game - Mobile";

    /// <summary>
    /// A match. Components that men, rules and windows look up when they are created come before them.
    /// </summary>
    static void Match(Scene scene) {
        scene.Add(new ControllerManagerGame());
        AddMatchSounds(scene);
        scene.Add(new MatchSetUpManager { rainFX = new Node { Name = "Rain" }, snowFX = new Node { Name = "Snow" } });
        scene.Add(new FieldManager());
        scene.Add(new Bexa.Camera(), scene.Add(new CameraMovement()).Node);
        // Only for developers, who start directly in a match: no user should come across its keys.
        if (PersistentData.startedFromGameScene) scene.Add(new DebugCameraMovement());
        AddMatchRules(scene);
        AddMen(scene);
        var marker = scene.Add(new DownAndDistanceMarker());
        scene.Add(new PlayArtManager());
        AddMatchWindows(scene, marker);
    }

    /// <summary>
    /// A practice lab. It comes before the parts of a match, so that they know from the start that there is no match.
    /// </summary>
    static void Lab(Scene scene, Func<CatchingLabCameraManager, PracticeLab> make) {
        var camera = new CatchingLabCameraManager();
        scene.Add(make(camera));
        Match(scene);
        scene.Add(camera);
    }

    /// <summary>
    /// One scene for each stadium; a match loads its own. They are empty here: the window draws what stands in them.
    /// </summary>
    static Dictionary<string, Action<Scene>> Stadiums() => new[] {
        "Stadium - Bay Bowl", "Stadium - Summit Field", "Stadium - Crater Dome", "Stadium - Great Bowl",
        "Stadium - Grandstands", "Stadium - Canopy", "Stadium - Terraces",
    }.ToDictionary(name => name, _ => (Action<Scene>)(scene => { }));

    static void AddMatchRules(Scene scene) {
        scene.Add(new TimeManager());
        scene.Add(new TimeoutManager());
        scene.Add(new PenaltyManager());
        scene.Add(new MatchStatsManager());
        scene.Add(new SpeedSimulationManager());
        scene.Add(new FatigueManager());
        scene.Add(new MatchManager());
        scene.Add(new PlayManager());
        scene.Add(new DefensiveShiftsManager());
        scene.Add(new PlayWatchdog());
    }

    static void AddMen(Scene scene) {
        var ball = new Node { Name = "Ball" };
        scene.Add(new BallManager {
            aud = scene.Add(new SoundSource { HasPlace = true }, ball),
            qbAudioSource = scene.Add(new SoundSource { HasPlace = true },
                new Node { Name = "Quarterback's Voice", Parent = ball })
        }, ball);
        scene.Add(new PlayersManager {
            curUserScriptRef = AddEleven("User"),
            curCompScriptRef = AddEleven("Computer"),
            homeSideline = scene.Add(new SidelineManager()),
            awaySideline = scene.Add(new SidelineManager()),
        });

        List<PlayerAI> AddEleven(string side) {
            var men = new List<PlayerAI>();
            for (int slot = 0; slot < 11; slot++)
                men.Add(scene.Add(new PlayerAI(), new Node { Name = $"{side} {slot}" }));
            return men;
        }
    }

    /// <summary>
    /// Markers for the spots to which a man can go in motion. A back has the most: three behind the line, ten farther
    /// out, and his own.
    /// </summary>
    static MotionPositionDisplay[] AddMotionMarkers(Scene scene) {
        var markers = new MotionPositionDisplay[14];
        for (int i = 0; i < markers.Length; i++)
            markers[i] = scene.Add(new MotionPositionDisplay(), new Node { Name = "Motion Marker" });
        return markers;
    }

    /// <summary>Each window is drawn above those of the lines before it.</summary>
    static void AddMatchWindows(Scene scene, DownAndDistanceMarker marker) {
        scene.Add(new MatchUIManager { downAndDistMarker = marker });
        scene.Add(new GUIManager {
            kickMeter = scene.Add(new KickMeterManager()),
            popupStats = scene.Add(new PopupStatsManager()),
            prePlayWindow = scene.Add(new GUI_PrePlayWindow()),
            prePlayWindowP2 = scene.Add(new GUI_PrePlayWindow()),
            substitutionWindowP1 = scene.Add(new GUI_SubstitutionWindow()),
            substitutionWindowP2 = scene.Add(new GUI_SubstitutionWindow()),
            playerFocusDisplay = scene.Add(new PlayerFocusDisplay()),
            playbookP1 = scene.Add(new PlaybookManager()),
            playbookP2 = scene.Add(new PlaybookManager()),
            scoreClock = scene.Add(new ScoreclockManager()),
            quarterWindow = scene.Add(new GUI_QuarterWindow()),
            matchupWindow = scene.Add(new GUI_MatchupWindow()),
            coinTossManager = scene.Add(new CoinTossManager()),
            penaltyGUI = scene.Add(new GUI_Penalties()),
            injuryPopup = scene.Add(new GUI_InjuryPopup()),
            parentPauseWindow_CG = scene.Add(new ParentPauseWindow()),
            pauseWindow = scene.Add(new GUI_PauseWindow()),
            gameStatsWindow = scene.Add(new GUI_GameStatsWindow {
                previousMenu = () => GUIManager.instance.pauseWindow.ReturnFromStats(ofPlayers: false)
            }),
            playerStatsWindow = scene.Add(new GUI_PlayerStatsWindow {
                previousMenu = () => GUIManager.instance.pauseWindow.ReturnFromStats(ofPlayers: true)
            }),
            depthChartWindow = scene.Add(new GUI_DepthChartWindow {
                previousMenu = () => {
                    var pause = GUIManager.instance.pauseWindow;
                    pause.ReturnToGameSection(pause.depthChart_Btn);
                }
            }),
            optionsMenu = scene.Add(new OptionsMenuManager {
                previousMenu = () => GUIManager.instance.pauseWindow.HideOptions()
            }),
            feedbackManager = scene.Add(new FeedbackManager()),
            pauseManager = scene.Add(new PauseGameManager()),
            audibleManager = scene.Add(new AudibleManager()),
            hotRouteManager = scene.Add(new HotRouteManager()),
            defensiveHotRoutes = scene.Add(new DefensiveHotRoutes()),
            motionManager = scene.Add(new MotionManager { motionPositionDisplays = AddMotionMarkers(scene) }),
        });
        scene.Add(new ControllerAssignmentManager {
            showPauseWindow = () => GUIManager.instance.pauseWindow.ShowWindow()
        });
        scene.Add(new BottomBarManager());
        scene.Add(new WarningWindowManager());
        scene.Add(new PopupLoadingScreen());
        scene.Add(new LostDeviceWindow());
        scene.Add(new CloseGameWindow());
    }
}
