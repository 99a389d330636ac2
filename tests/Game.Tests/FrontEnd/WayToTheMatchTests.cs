namespace OrvoFootball.Tests;

/// <summary>From the start of the game into a match and back, as players with different devices go.</summary>
public sealed class WayToTheMatchTests : IDisposable {
    readonly World game = Scenes.Headless(seed: 3);

    public void Dispose() => game.Dispose();

    static TitleScreenManager Title => TitleScreenManager.instance;
    static TeamSelectManager Teams => Title.teamSelect;
    static GameSetupManager Setup => Title.gameSetup;

    public static TheoryData<string> AllDevices => ["mouse", "keys", "controller"];

    /// <summary>The first press of each device that does more than light the way.</summary>
    Action<Element> Of(string device) {
        if (device == "mouse") return game.Click;
        var (from, right, accept) = device == "keys" ? (0, Keys.Right, (int)Keys.Return) : (1, Pads.Right, Pads.South);
        return element => {
            for (int i = 0; i < 6 && !element.IsLit; i++) game.Tap(from, right);
            Assert.True(element.IsLit, $"'{element.Name}' cannot be reached.");
            game.Tap(from, accept);
        };
    }

    void GoToStart() {
        game.Input.Attach(1);
        game.Load(Scenes.First);
        Assert.True(game.RunUntil(() => TitleScreenManager.instance?.startScreen.allowUserToProceed == true, 15));
    }

    void WaitFor(MenuWindow window) {
        Assert.True(game.RunUntil(() => window.IsOpen && !TitleScreenManager.IsLoading, 5), $"{window} does not open.");
        game.RunFor(0.4);
    }

    [Theory, MemberData(nameof(AllDevices))]
    public void EveryDeviceGetsIntoAMatchInHalfAMinute(string device) {
        GoToStart();
        double began = game.Clock.RealTime;
        game.Tap(device == "controller" ? 1 : 0, device == "mouse" ? Keys.MouseLeft : device == "keys" ? Keys.Return : Pads.South);
        WaitFor(Title.mainMenu);
        var choose = Of(device);
        choose(Title.mainMenu.playNow_Btn);
        choose(Title.mainMenu.exhibition_Btn);
        WaitFor(Teams);
        choose(Teams.away.select_Btn);
        choose(Teams.away.ready_Btn);
        choose(Teams.home.select_Btn);
        choose(Teams.home.ready_Btn);
        WaitFor(Setup);
        choose(Setup.playGame_Btn);
        Assert.InRange(game.Clock.RealTime - began, 0, 30);
        Assert.True(game.RunUntil(() => MatchManager.instance is not null && !LoadingScreenManager.self.IsVisible(), 10));
    }
}
