namespace OrvoFootball.Tests;

public class MatchSetUpTests {
    static World Start(string city, int timeOfDay, int weather, Action? prepare = null) {
        var world = Scenes.Headless(5);
        StadiumSetDatabase.SetStadiumForHomeCity(city);
        PersistentData.stadiumSet = StadiumSetDatabase.GetStadiumData();
        PersistentData.timeOfDay = timeOfDay;
        PersistentData.weather = weather;
        prepare?.Invoke();
        LoadingScreenManager.self.LoadScene(Scenes.MatchScene, "Loading Team and Player Data");
        Assert.True(world.RunUntil(() => MatchSetUpManager.instance is { IsSet: true }, 5));
        return world;
    }

    [Theory]
    [InlineData("Miami", 0, 0, "city", false, false, false)]
    [InlineData("Denver", 1, 1, "mountains", true, true, false)]
    [InlineData("Denver", 0, 2, "mountains", false, false, true)]
    [InlineData("Denver", 0, 3, "mountains", false, false, false)]
    [InlineData("Houston", 0, 1, "city", false, false, false)]
    public void TheMatchHasItsStadiumsSkyAndTheChosenWeather(string city, int timeOfDay, int weather, string horizon,
        bool hasStars, bool rains, bool snows) {
        using var world = Start(city, timeOfDay, weather);
        var match = MatchSetUpManager.instance!;
        Assert.Equal(PersistentData.stadiumSet!.sceneName, world.ActiveScene.Name);
        Assert.Equal((horizon, hasStars), (match.Sky.Texture!.horizon, match.Sky.Texture.hasStars));
        Assert.Equal((rains, snows), (match.rainFX.IsActive, match.snowFX.IsActive));
        Assert.Equal(PersistentData.stadiumSet.skyboxExposure, match.Sky.Exposure);
    }

    [Fact]
    public void AMatchStartsEvenIfItsStadiumOrSkyIsMissing() {
        var missing = new StadiumSet { sceneName = "Stadium - Gone", skyboxName = "gone", skyboxExposure = 3 };
        using var world = Start("Miami", timeOfDay: 0, weather: 0, () => PersistentData.stadiumSet = missing);
        var match = MatchSetUpManager.instance!;
        Assert.Equal("Stadium - Bay Bowl", world.ActiveScene.Name);
        Assert.Equal((1f, 0f, 0.5f), (match.Sky.Exposure, match.Sky.Rotation, match.Sky.Tint.R));
        Assert.NotNull(match.Sky.Texture);
        Assert.True(world.RunUntil(() => !LoadingScreenManager.self.IsVisible(), 3));
    }

    [Theory, InlineData("Houston", "INDOORS"), InlineData("Miami", "SNOW")]
    public void TheSetupOnlyAnnouncesSnowWhereItCanFall(string stadium, string weather) {
        using var world = Scenes.Headless();
        world.Show("Game Setup");
        Assert.True(world.RunUntil(() => TitleScreenManager.instance is { gameSetup.IsOpen: true }, 10));
        var setup = TitleScreenManager.instance.gameSetup;
        StadiumSetDatabase.SetStadiumForHomeCity(stadium);
        setup.SelectStadium();
        setup.weatherType.Select(Weather.Snow);
        setup.ShowMainSection();
        Assert.Contains($"  /  {weather}  /  ", setup.gameSetupSummary_Txt.Text);
    }

    [Theory, InlineData(GameType.QuickMatch), InlineData(GameType.SeasonMode)]
    public void SettingsAreSavedWithoutAMatch(GameType type) {
        using var world = Scenes.Headless();
        world.Show("Game Setup");
        Assert.True(world.RunUntil(() => TitleScreenManager.instance is { gameSetup.IsOpen: true }, 10));
        var setup = TitleScreenManager.instance.gameSetup;
        PersistentData.gameType = type;
        setup.ShowGameSettings();
        setup.injury.Select(0);
        setup.ReturnToPreviousMenu();
        Assert.Equal((type != GameType.SeasonMode, type == GameType.SeasonMode), SavedInjuries());

        // The game may be closed while the settings are open.
        setup.ShowGameSettings();
        setup.injury.Select(1);
        world.Load(Scenes.First);
        world.RunFor(0.1);
        Assert.Equal((true, true), SavedInjuries());

        static (bool InSeason, bool InExhibition) SavedInjuries() {
            var saves = SavedGameManager.self;
            saves.gameSettings = new("/GameSettings");
            saves.exhibitionSettings = new("/ExhibitionSettings");
            saves.LoadGameSettings();
            saves.LoadExhibitionSettings();
            return (saves.gameSettings.UseInjuries, saves.exhibitionSettings.UseInjuries);
        }
    }

    [Fact]
    public void TheLoadingScreenStaysUntilTheMatchCanBeShown() {
        using var world = Start("Miami", timeOfDay: 0, weather: 0);
        world.Display.IsPreparing = true;
        world.RunFor(4);
        Assert.True(LoadingScreenManager.self.IsVisible());
        world.Display.IsPreparing = false;
        Assert.True(world.RunUntil(() => !LoadingScreenManager.self.IsVisible(), 1));
    }

    /// <summary>New York's stadium has the longest texts, except for those in cities that users make up.</summary>
    [Fact]
    public void TheCardBeforeTheMatchIsWideEnoughForTheStadiumsName() {
        using var world = Start("New York", timeOfDay: 0, weather: 0);
        Assert.InRange(GUIManager.instance.matchupWindow.stadium_Txt.Position.X, 16, 48);
    }
}
