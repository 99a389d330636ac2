namespace OrvoFootball;

/// <summary>The values that one scene leaves for the next.</summary>
public sealed partial class PersistentData : Component {
    public static PersistentData instance {
        get => Door<PersistentData>.Value;
        private set => Door<PersistentData>.Value = value;
    }

    public const string gameVersion = "v4.1";

    sealed class Statics {
        public bool startedFromGameScene = true, showFranchise, simulateWeek, inLabScene, musicOn;
        public string previousScene = "", saveSlot = "";
        public float globalTimeScale = 1;
        public GameSummary? userGameSummary, compGameSummary;
    }

    static Statics State => Shared<Statics>.Value;

    /// <summary>
    /// Whether a match starts from the scenario fields, without menus. False once the menu has been shown.
    /// </summary>
    public static ref bool startedFromGameScene => ref State.startedFromGameScene;
    public static ref string previousScene => ref State.previousScene;
    /// <summary>The slot of the chosen franchise, "0" to "3".</summary>
    public static ref string saveSlot => ref State.saveSlot;
    /// <summary>Whether the title screen opens the franchise, as it does after a franchise match.</summary>
    public static ref bool showFranchise => ref State.showFranchise;
    public static ref bool inLabScene => ref State.inLabScene;
    public static ref bool musicOn => ref State.musicOn;
    public static ref float globalTimeScale => ref State.globalTimeScale;
    /// <summary>
    /// Stats and players of the user's team in the last match, for the franchise. In a match that he only watched
    /// between two other teams, those of the away team.
    /// </summary>
    public static ref GameSummary? userGameSummary => ref State.userGameSummary;
    public static ref GameSummary? compGameSummary => ref State.compGameSummary;

    protected override void Created() {
        if (instance is not null) Node.Destroy();
        else instance = this;
    }

    protected override void Started() {
        var settings = SavedGameManager.self.gameSettings;
        musicOn = settings.MusicOn;
        SetTimeScale(settings.GlobalTimeScale);
        ApplyVideoSettings();
        OrvoFootballColors.Init();
    }

    /// <summary>Sets the game speed. A paused match gets it after the pause.</summary>
    public void SetTimeScale(float timeScale) {
        globalTimeScale = timeScale;
        ApplyTimeScale();
    }

    /// <summary>The game speed only applies to matches: the menus run in real time.</summary>
    public static void ApplyTimeScale() =>
        World.Current.Clock.Scale = ControllerManagerGame.self is null ? 1 : globalTimeScale;

    /// <summary>
    /// Saves the setting when the user turns full screen on or off, which a shortcut can do anywhere.
    /// </summary>
    protected override void Frame() {
        var settings = SavedGameManager.self.gameSettings;
        var display = World.Current.Display;
        if (settings.FullScreen == display.IsFullScreen) return;
        settings.FullScreen = display.IsFullScreen;
        SavedGameManager.self.SaveGameSettings();
    }

    /// <summary>Gives the window the size that the user chose, or the largest that fits his screen.</summary>
    public static void ApplyVideoSettings() {
        var settings = SavedGameManager.self.gameSettings;
        var display = World.Current.Display;
        display.Quality = Math.Clamp(settings.GraphicsQuality, 0, Display.Qualities.Count - 1);
        display.RunsInBackground = settings.runInBackground;
        display.IsFullScreen = settings.FullScreen;
        if (settings.HasChosenResolution) display.SetResolution((settings.ResolutionWidth, settings.ResolutionHeight));
        else display.SetLargestResolution();
    }
}
