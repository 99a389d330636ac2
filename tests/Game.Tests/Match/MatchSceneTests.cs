namespace OrvoFootball.Tests;

public class MatchSceneTests {
    /// <summary>The number of ready players must not carry over from the last match.</summary>
    [Fact]
    public void ANewMatchStartsWithNoPlayersReadyForTheSnap() {
        using var game = Scenes.Headless(seed: 7);
        PersistentData.SetGameMode(GameMode.Spectate);
        for (int match = 0; match < 2; match++) {
            game.Load(Scenes.MatchScene);
            game.RunFor(2);
            Assert.Equal(22, game.FindAll<PlayerAI>().Count);
            Assert.Equal(0, PlayerAI.numberOfPlayersSet);
            Assert.False(Game.IsPlaybookVisible || Game.HasScreenOverlay);
            PlayerAI.numberOfPlayersSet = 5;
        }
    }

    /// <summary>Portraits must not be those of the last match's teams.</summary>
    [Fact]
    public void AMatchWithoutMenusShowsThePortraitsOfItsOwnPlayers() {
        using var game = Scenes.Headless();
        for (int team = 0; team < 2; team++) {
            PersistentData.instance.startFromGameScene_UserTeamIndex = team;
            game.Load(Scenes.MatchScene);
            game.Frame();
            Assert.All(PersistentData.GetUserTeam().MainRoster.GetPlayers().OfType<PlayerData>(), player =>
                Assert.Equal(PortraitManager.self.LoadPlayerPortrait(player)?.Name,
                    PortraitManager.self.GetPlayerPortrait(player, onUserTeam: true)?.Name));
        }
    }

    [Fact]
    public void TheFastestClockSettingNeverCausesADelayOfGamePenalty() {
        using var game = Scenes.Headless(seed: 3);
        PersistentData.SetGameMode(GameMode.Spectate);
        SavedGameManager.self.gameSettings.AcceleratedClockValue = 0;
        SavedGameManager.self.gameSettings.PenaltyFrequency = -100;
        game.Load(Scenes.MatchScene);
        Assert.False(game.RunUntil(() => PenaltyManager.instance?.penaltyOnPlay.type == PenaltyType.DelayOfGame, 300));
        Assert.True(MatchStatsManager.instance.userTeamStats.TotalPlays
            + MatchStatsManager.instance.compTeamStats.TotalPlays > 5);
    }

    /// <summary>Pictures of the match's windows show this sample.</summary>
    [Fact]
    public void PlayerStatsAddUpToTeamStatsInTheMatchUsedForScreenshots() {
        using var game = Scenes.Headless();
        game.Show("Match Play Calling");
        game.RunFor(0.2);
        var windows = GUIManager.instance;
        var match = MatchManager.instance;
        var stats = MatchStatsManager.instance;
        Assert.Equal("2:07", windows.scoreClock.GetGameClockString());
        Assert.Equal((4, 2, 14), (TimeManager.GetQuarter(), match.down, TimeManager.GetPlayClockTime()));
        Assert.Equal("MIA 41", FieldManager.GetYardLineStringByFieldLocation(match.ballOn));
        Assert.Equal(7, MathF.Abs(match.firstDown - match.ballOn) / FieldManager.ONE_YARD, 0.01f);
        Assert.True(windows.playbookP1.IsVisible());
        foreach (var (team, men, score) in ((TeamGameStats, TeamData, int)[])[
            (stats.userTeamStats, PersistentData.GetUserTeam(), 14),
            (stats.compTeamStats, PersistentData.GetCompTeam(), 17),
        ]) {
            var players = men.MainRoster.GetPlayers().Select(player => player?.CurrentGameStats)
                .OfType<PlayerStats>().ToList();
            Assert.Equal((score, score), (team.score, team.scoreByQuarter.Sum()));
            Assert.Equal(team.rushYards, players.Sum(man => man.RushYards));
            Assert.Equal(players.Sum(man => man.QBPassYards), players.Sum(man => man.ReceivingYards));
        }
    }

    [Fact]
    public void EveryScreenOfTheMatchOpensWithSampleDataWithoutErrors() {
        using var game = Scenes.Headless();
        foreach (string scene in Views.All.Keys.Where(name => name.StartsWith("Match"))) {
            game.Show(scene);
            game.RunFor(1);
            Assert.Equal(scene, game.LoadedScenes[0].Name);
        }
        Assert.DoesNotContain(game.Log.Problems, line => line.StartsWith("Error"));
    }

    [Fact]
    public void AMatchStartsAfterTheLoadingScreenEvenIfItsStadiumIsMissing() {
        using var game = Scenes.Headless(seed: 7);
        PersistentData.SetGameMode(GameMode.Spectate);
        PersistentData.instance.scenarioDoCoinToss = true;
        PersistentData.stadiumSet = new StadiumSet { sceneName = "Nowhere", skyboxName = "nothing" };
        LoadingScreenManager.self.LoadScene(Scenes.MatchScene, "Loading");
        Assert.True(game.RunUntil(() => MatchSetUpManager.instance is { IsSet: true }, 10));
        double begun = game.Clock.GameTime;
        Assert.True(game.RunUntil(() => !LoadingScreenManager.self.IsOpen, 10));
        Assert.Equal(begun, game.Clock.GameTime);
        game.RunFor(1);
        Assert.True(game.Clock.GameTime > begun && GUIManager.instance.matchupWindow.IsVisible());
        Assert.Single(game.Log.Problems, line => line.Contains("Nowhere"));
    }

    [Fact]
    public void EveryStadiumHasIts3DScene() {
        using var game = Scenes.Headless();
        var stadiums = game.Content.Open("stadium_sets")!.LoadAll<StadiumSet>();
        Assert.NotEmpty(stadiums);
        Assert.All(stadiums, stadium => Assert.True(game.HasScene(stadium.sceneName), stadium.sceneName));
    }
}
