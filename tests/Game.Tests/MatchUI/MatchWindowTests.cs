namespace OrvoFootball.Tests;

public sealed class MatchWindowTests : IDisposable {
    readonly World game = Scenes.Headless();

    public MatchWindowTests() {
        PersistentData.SetUserTeam(new TeamData(13));
        PersistentData.SetCompTeam(new TeamData(20));
        PersistentData.SetGameMode(GameMode.Spectate);
        game.Load(Scenes.MatchScene);
        game.RunFor(0.1);
    }

    public void Dispose() => game.Dispose();

    static Penalty Foul => new("Holding", "Offense", -10, PenaltyTime.DuringPlay, PenaltyType.Holding, PenaltyDownResult.Repeat, 13,
        PersistentData.GetUserTeam().GetPlayer(0)!);

    /// <summary>Where a match waits for a window and nobody plays, the window goes by itself.</summary>
    [Fact]
    public void AMatchThatNobodyPlaysWaitsForNoWindow() {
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

    [Fact]
    public void NewsOfAnInjuryWaitUntilThePenaltyIsSettled() {
        const string news = "Knee Injury";
        var (windows, player) = (GUIManager.instance, PersistentData.GetUserTeam().GetPlayer(0)!);
        player.CurrentInjury = new(InjuryType.Knee_Injury, news, StartingPosition.QB, "", 0, 3);
        windows.injuryPopup.ShowInjuredPlayer(player, isUserTeam: true);
        windows.penaltyGUI.ShowWindow(Foul, userCanDecide: false);
        game.RunFor(3);
        Assert.True(windows.penaltyGUI.IsVisible() && !game.Sees(news));
        Assert.True(game.RunUntil(() => game.Sees(news), 20));
        Assert.False(windows.penaltyGUI.IsVisible());
    }
}
