namespace OrvoFootball.Tests;

public sealed class MatchWindowTests : IDisposable {
    readonly World game = Scenes.Headless();

    public MatchWindowTests() {
        PersistentData.SetUserTeam(new TeamData(MatchMenus.Houston));
        PersistentData.SetCompTeam(new TeamData(MatchMenus.Miami));
        PersistentData.SetGameMode(GameMode.Spectate);
        game.Load(Scenes.MatchScene);
        game.RunFor(0.1);
    }

    public void Dispose() => game.Dispose();

    static Penalty Foul => new("Holding", "Offense", -10, PenaltyTime.DuringPlay, PenaltyType.Holding,
        PenaltyDownResult.Repeat, MatchMenus.Houston, PersistentData.GetUserTeam().GetPlayer(0)!);

    /// <summary>When nobody plays, a window that the match waits for closes by itself.</summary>
    [Fact]
    public void WhenTheComputerPlaysBothTeamsMatchWindowsCloseByThemselves() {
        var windows = GUIManager.instance;
        var foul = Foul;
        (Window Window, Action Show)[] all = [
            (windows.penaltyGUI, () => windows.penaltyGUI.ShowWindow(foul, userCanDecide: false)),
            (windows.quarterWindow, () => windows.quarterWindow.ShowWindow("END OF 1ST", 1)),
            (windows.pauseWindow, windows.pauseWindow.SetHalftimeDisplay),
        ];
        foreach (var (window, show) in all) {
            show();
            game.RunFor(1);
            Assert.True(window.IsVisible());
            game.RunFor(16);
            Assert.False(window.IsVisible() || Game.HasScreenOverlay || windows.IsGamePaused());
        }
    }

    [Theory, InlineData(true), InlineData(false)]
    public void AnInjuryNoticeWaitsForPenaltiesAndCoinTosses(bool isPenalty) {
        const string news = "Knee Injury";
        var windows = GUIManager.instance;
        var player = PersistentData.GetUserTeam().GetPlayer(0)!;
        player.CurrentInjury = new(InjuryType.Knee_Injury, news, StartingPosition.QB, "", 0, 3);
        windows.injuryPopup.ShowInjuredPlayer(player, isUserTeam: true);
        Window window = isPenalty ? windows.penaltyGUI : windows.coinTossManager;
        if (isPenalty) windows.penaltyGUI.ShowWindow(Foul, userCanDecide: false);
        else windows.coinTossManager.ShowWindow();
        game.RunFor(3);
        Assert.True(window.IsOpen && !game.Sees(news));
        Assert.True(game.RunUntil(() => game.Sees(news), 20));
        Assert.False(window.IsOpen);
    }

    [Fact]
    public void SubstitutionsAreShownAfterThePenaltyDecisionForTheirFullTime() {
        const string news = "Substitutions";
        var windows = GUIManager.instance;
        PlayManager.instance.playType = PlayType.Run;
        windows.substitutionWindowP1.ShowWindow();
        game.RunFor(1);
        Assert.True(game.Sees(news));
        windows.penaltyGUI.ShowWindow(Foul, userCanDecide: false);
        game.RunFor(1);
        Assert.True(windows.penaltyGUI.IsVisible() && !game.Sees(news));
        Assert.True(game.RunUntil(() => game.Sees(news), 20));
        Assert.False(windows.penaltyGUI.IsVisible());
        game.RunFor(4);
        Assert.True(game.Sees(news));
        game.RunFor(1.5);
        Assert.False(game.Sees(news));
    }

    /// <summary>The notice of an injury has the logo of the man's team, and says whether he should return.</summary>
    [Theory, InlineData(true, 0), InlineData(false, 3)]
    public void InjuryNoticesNameThePlayerAndHisTeam(bool isUsers, int weeks) {
        var windows = GUIManager.instance;
        var team = isUsers ? PersistentData.GetUserTeam() : PersistentData.GetCompTeam();
        var player = team.GetPlayer(4)!;
        player.CurrentInjury = new(InjuryType.Knee_Injury, "Knee Injury", StartingPosition.QB, "", weeks, 3);
        windows.injuryPopup.ShowInjuredPlayer(player, isUsers);
        Assert.True(game.RunUntil(() => game.Sees(weeks == 0 ? "EXPECTED TO RETURN" : "NOT EXPECTED TO RETURN"), 20));
        var notices = game.Screen.Children.Single(part => part.Name == nameof(GUI_InjuryPopup));
        Assert.True(game.Sees(player.FirstInitalAndLastName));
        Assert.Equal([team.GetSmallLogo()], LogosIn(notices));

        Assert.True(game.RunUntil(() => !game.Sees(player.FirstInitalAndLastName), 20));
        windows.injuryPopup.ShowReturningPlayer(player, isUsers);
        Assert.True(game.RunUntil(() => game.Sees(player.FirstInitalAndLastName), 20));
        Assert.Equal([team.GetSmallLogo()], LogosIn(notices));

        static IEnumerable<Picture?> LogosIn(Element within) {
            if (within is not { IsShown: true, Alpha: > 0.5f }) return [];
            return within.Name == "logo" ? [within.Picture] : within.Children.SelectMany(LogosIn);
        }
    }
}
