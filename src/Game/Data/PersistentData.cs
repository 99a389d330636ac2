namespace OrvoFootball;

/// <summary>The values that one scene leaves for the next.</summary>
public sealed partial class PersistentData : Component {
    public static PersistentData instance { get => Door<PersistentData>.Value; private set => Door<PersistentData>.Value = value; }

    public const string gameVersion = "v4.1";

    sealed class Statics {
        public bool startedFromGameScene = true, showFranchise, simulateWeek, inLabScene, musicOn;
        public TeamData? userTeamData, compTeamData;
        public string previousScene = "", saveSlot = "";
        public float globalTimeScale = 1;
        public GameSummary? userGameSummary, compGameSummary;
    }

    static Statics Held => Shared<Statics>.Value;

    /// <summary>Until the menu is first shown: the match then begins as the scenario fields say.</summary>
    public static ref bool startedFromGameScene => ref Held.startedFromGameScene;
    public static ref string previousScene => ref Held.previousScene;
    /// <summary>"0" to "3".</summary>
    public static ref string saveSlot => ref Held.saveSlot;
    /// <summary>After a franchise match the title opens the franchise.</summary>
    public static ref bool showFranchise => ref Held.showFranchise;
    public static ref bool simulateWeek => ref Held.simulateWeek;
    public static ref bool inLabScene => ref Held.inLabScene;
    public static ref bool musicOn => ref Held.musicOn;
    public static ref float globalTimeScale => ref Held.globalTimeScale;
    /// <summary>Of the last match, for the franchise.</summary>
    public static ref GameSummary? userGameSummary => ref Held.userGameSummary;
    public static ref GameSummary? compGameSummary => ref Held.compGameSummary;

    protected override void Created() {
        if (instance is not null) Node.Destroy();
        else instance = this;
    }

    protected override void Started() {
        var settings = SavedGameManager.self.gameSettings;
        musicOn = settings.MusicOn;
        SetTimeScale(settings.GlobalTimeScale);
        FollowVideoSettings();
        OrvoFootballColors.Init();
    }

    /// <summary>Game speed. It counts at once, and after a pause when the match is paused.</summary>
    public void SetTimeScale(float timeScale) => World.Current.Clock.Scale = globalTimeScale = timeScale;

    /// <summary>The window as the player wants it, or the largest that his screen has room for.</summary>
    public static void FollowVideoSettings() {
        var (settings, display) = (SavedGameManager.self.gameSettings, World.Current.Display);
        (display.Quality, display.RunsInBackground) = (Math.Clamp(settings.GraphicsQuality, 0, Display.Qualities.Count - 1), settings.runInBackground);
        display.Fit((settings.ResolutionWidth, settings.ResolutionHeight));
    }
}
