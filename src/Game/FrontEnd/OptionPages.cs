namespace OrvoFootball;

/// <summary>The lines of the five options pages. Each stores its setting at once, and applies it where that is possible right away.</summary>
public static class OptionPages {
    static SGD_GameSettings S => SavedGameManager.self.gameSettings;
    static Display Screen => World.Current.Display;

    public static OptionRow[] Audio() => [
        Share("Sound effects volume", () => S.GameSFXVolume, v => {
            UISoundManager.instance.SetVolume(S.GameSFXVolume = v);
            AudioManager.self?.SetGameSFXVolume(v);
        }),
        new SliderRow("Music volume", SGD_GameSettings.Share, 0.05f, () => S.GameOptionsMusicVolume,
            v => BackgroundMusicManager.instance.SetVolume(S.GameOptionsMusicVolume = v)) {
            Shown = 100,
            IsOnlyInTitle = true
        },
        new ToggleRow("Announcer", () => S.AnnouncerOn, on => S.AnnouncerOn = on),
        Share("Announcer volume", () => S.AnnouncerVolume, v => S.AnnouncerVolume = v),
    ];

    public static OptionRow[] Video(Action cameraMoved) => [
        Share("Camera zoom", () => S.CameraDepthZoom, v => {
            S.CameraDepthZoom = v;
            cameraMoved();
        }),
        Share("Camera height", () => S.CameraHeightZoom, v => {
            S.CameraHeightZoom = v;
            cameraMoved();
        }),
        new ToggleRow("Sideline players", () => S.ShowSidelinePlayers, on => S.ShowSidelinePlayers = on),
        new ToggleRow("Full screen", () => Screen.IsFullScreen, on => Screen.IsFullScreen = on) { Keys = new("", "Alt Enter") },
        new ToggleRow("Run in background", () => S.runInBackground, on => Screen.RunsInBackground = S.runInBackground = on),
        new StepperRow("Resolution", () => $"{Screen.Resolution.Width} X {Screen.Resolution.Height}",
            StepResolution) { HasChoice = () => !Screen.IsFullScreen },
        new StepperRow("Graphics quality", () => Display.Qualities[Screen.Quality].ToUpperInvariant(),
            by => {
                Screen.Quality = S.GraphicsQuality = Math.Clamp(Screen.Quality + by, 0, Display.Qualities.Count - 1);
                S.isQualityChosen = true;
            }),
    ];

    public static OptionRow[] Game(Action<bool> ignoreControllers) => [
        Whole("Accelerated clock", SGD_GameSettings.PlayClock, 1, () => S.AcceleratedClockValue, v => S.AcceleratedClockValue = v, help:
            "Controls clock runoff after each play to simulate normal game speed. The play clock will run quickly until it reaches the value set here."),
        // A paused match stays paused: the new speed counts once it continues.
        new SliderRow("Game speed", SGD_GameSettings.Speed, 0.1f, () => S.GlobalTimeScale, v => PersistentData.instance.SetTimeScale(S.GlobalTimeScale = v)) {
            Format = "n2",
            Help = "Controls the global speed of all player movement."
        },
        Whole("Time between plays", SGD_GameSettings.Pause, 1, () => S.TimeBetweenPlays, v => S.TimeBetweenPlays = v, help:
            "Controls the amount of time in between plays in AI vs AI matches. Note that this will not affect the amount of clock runoff for the accelerated "
            + "clock."),
        Whole("Injury frequency", SGD_GameSettings.Injuries, 1, () => S.InjuryFrequency, v => S.InjuryFrequency = v, help:
            "Controls how often injuries occur. Higher values indicate a greater chance for injuries."),
        Whole("Auto-substitution threshold", SGD_GameSettings.Threshold, 1, () => S.AutoSubThreshold, v => S.AutoSubThreshold = v, help:
            "Controls how fatigued a player will be before they're automatically substituted out. The higher the value, the sooner players will be taken out."),
        new ToggleRow("Two-minute warning", () => S.TwoMinuteWarningEnabled, on => S.TwoMinuteWarningEnabled = on),
        new ToggleRow("Ignore controllers", () => S.ignoreControllers, ignoreControllers) {
            Help = "Ignores all controller input. Turn this option on if you wish to play with mouse and keyboard."
        },
        Passing("Passing, player one", () => S.ButtonPassingP1, on => S.ButtonPassingP1 = on),
        Aiming("Aim sensitivity, player one", () => S.SensitivitySliderP1, v => S.SensitivitySliderP1 = v),
        Passing("Passing, player two", () => S.ButtonPassingP2, on => S.ButtonPassingP2 = on),
        Aiming("Aim sensitivity, player two", () => S.SensitivitySliderP2, v => S.SensitivitySliderP2 = v),
        new ToggleRow("Controller icons", () => S.ControllerIconStyle == 2,
            on => ControllerButtonSwapper.instance.ChangeToStyle(S.ControllerIconStyle = on ? 2 : 1)) {
            Off = "XBOX",
            On = "PLAYSTATION",
            Help = "Toggles between different controller icon displays."
        },
    ];

    static ToggleRow Passing(string label, Func<bool> get, Action<bool> set) => new(label, get, set) {
        Off = "AIMED",
        On = "ICON",
        Help = "Toggles between traditional icon/button passing and the aimed passing system."
    };

    static SliderRow Aiming(string label, Func<float> get, Action<float> set) => new(label, SGD_GameSettings.Share, 0.05f, get, set) {
        Shown = 100,
        Help = "Controls the speed of the crosshairs when using aimed passing with a controller."
    };

    public static OptionRow[] Penalty() => [
        Whole("Penalty frequency", SGD_GameSettings.Penalties, 2, () => (int)S.PenaltyFrequency, v => S.PenaltyFrequency = v, help:
            "Controls how often penalties are called. A higher value indicates more penalties."),
        new ToggleRow("Delay of game", () => S.DelayOfGame, on => S.DelayOfGame = on) {
            Help = "Without it the play clock stands still, and so does the accelerated clock: matches take much longer."
        },
        new ToggleRow("Offensive holding", () => S.OffensiveHolding, on => S.OffensiveHolding = on),
        new ToggleRow("Offensive pass interference", () => S.OffensivePassInterference, on => S.OffensivePassInterference = on),
        new ToggleRow("Facemask", () => S.Facemask, on => S.Facemask = on),
        new ToggleRow("Encroachment", () => S.Encroachment, on => S.Encroachment = on),
        new ToggleRow("False start", () => S.FalseStart, on => S.FalseStart = on),
        new ToggleRow("Offsides", () => S.Offsides, on => S.Offsides = on),
        new ToggleRow("Defensive pass interference", () => S.DefensivePassInterference, on => S.DefensivePassInterference = on),
        new ToggleRow("Kickoff out of bounds", () => S.KickoffOutOfBounds, on => S.KickoffOutOfBounds = on),
        new ToggleRow("Intentional grounding", () => S.IntentionalGrounding, on => S.IntentionalGrounding = on),
    ];

    public static OptionRow[] Data(Action deleteAll) => [
        new ToggleRow("Use mods", () => S.UseModAssets, on => S.UseModAssets = on) { IsFixed = true },
        new ToggleRow("Log games to file", () => S.LogGamesToFile, on => S.LogGamesToFile = on) { IsFixed = true },
        new ToggleRow("Export game statistics to file", () => S.ExportGameStatsToFile, on => S.ExportGameStatsToFile = on) { IsFixed = true },
        new ActionRow("Delete all data", deleteAll) { DestroysSomething = true },
    ];

    static SliderRow Share(string label, Func<float> get, Action<float> set) => new(label, SGD_GameSettings.Share, 0.05f, get, set) { Shown = 100 };

    /// <summary>A slider for whole numbers. Fractions are cut off.</summary>
    static SliderRow Whole(string label, OptionRange range, int step, Func<int> get, Action<int> set, string help) =>
        new(label, range, step, () => get(), value => set((int)value)) { Help = help };

    /// <summary>Goes to the next larger or smaller size that the screen offers. The user may have dragged the window to a size in between.</summary>
    static void StepResolution(int by) {
        var (sizes, now) = (Screen.WindowSizes, Screen.Resolution);
        var next = by > 0 ? sizes.Where(s => s.CompareTo(now) > 0) : sizes.Where(s => s.CompareTo(now) < 0).Reverse();
        (S.ResolutionWidth, S.ResolutionHeight) = Screen.Resolution = next.FirstOrDefault(now);
        S.HasChosenResolution = true;
    }
}
