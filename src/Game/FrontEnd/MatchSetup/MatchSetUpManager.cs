namespace OrvoFootball;

/// <summary>Adds the chosen stadium to the match's scene, sets sky and weather, and then hides the loader.</summary>
public sealed class MatchSetUpManager : Component {
    const string DefaultStadium = "Stadium - Bay Bowl";

    public static MatchSetUpManager? instance {
        get => Door<MatchSetUpManager>.Value;
        private set => Door<MatchSetUpManager>.Value = value!;
    }

    /// <summary>Active while it rains or snows.</summary>
    public required Node rainFX, snowFX;
    public string stadiumSceneName = "";
    public SkyMaterial Sky { get; private set; } = new();
    /// <summary>Whether stadium, sky and weather of the match are decided.</summary>
    public bool IsSet { get; private set; }

    protected override void Created() {
        instance = this;
        rainFX.IsActive = snowFX.IsActive = false;
        // The match is paused while the loader hides it.
        if (LoadingScreenManager.self.IsOpen) World.Current.Clock.Pause(this);
    }

    protected override void Started() {
        stadiumSceneName = PersistentData.stadiumSet?.sceneName ?? DefaultStadium;
        if (!World.Current.HasScene(stadiumSceneName)) {
            World.Current.Log.Error($"There is no stadium '{stadiumSceneName}': the match is played in the first one.");
            stadiumSceneName = DefaultStadium;
        }
        StartRoutine(InitStadiumSceneLoading(stadiumSceneName));
    }

    public IEnumerator<Wait> InitStadiumSceneLoading(string stadiumSceneName) {
        yield return Wait.Frame;
        var loader = LoadingScreenManager.self;
        loader.ResetLoadingBar();
        loader.SetLoadingText("Loading Stadium Data...");
        var stadium = World.Current.Load(stadiumSceneName, additive: true);
        while (!stadium.IsDone) {
            loader.SetLoadingBarFill(stadium.Progress);
            yield return Wait.Frame;
        }
        loader.SetLoadingBarFill(stadium.Progress);
        StartRoutine(SetSceneAsActive(stadiumSceneName));
    }

    public IEnumerator<Wait> SetSceneAsActive(string stadiumSceneName) {
        yield return Wait.Frame;
        World.Current.Activate(stadiumSceneName);
        Sky = SkyMaterial.OfMatch();
        if (PersistentData.weather == Weather.Rain) TurnRainOn();
        else if (PersistentData.weather == Weather.Snow) TurnSnowOn();
        IsSet = true;

        var loader = LoadingScreenManager.self;
        loader.HideWindowAfterDelay(framesToWait: 120);
        while (loader.IsOpen) yield return Wait.Frame;
        World.Current.Clock.Resume(this);
    }

    public void TurnRainOn() => rainFX.IsActive = CanRainOrSnow;
    public void TurnSnowOn() => snowFX.IsActive = CanRainOrSnow;
    static bool CanRainOrSnow => PersistentData.stadiumSet?.allowsPrecipitation ?? true;

    protected override void Destroyed() {
        if (instance == this) instance = null;
    }
}
