namespace OrvoFootball.Tests;

public sealed class ControllerAssignmentTests : IDisposable {
    readonly World game = Scenes.Headless();
    int pauses;

    static ControllerAssignmentManager Window => ControllerAssignmentManager.instance;
    static UserManager Users => UserManager.instance;

    public ControllerAssignmentTests() {
        PersistentData.SetUserTeam(new TeamData(13));
        PersistentData.SetCompTeam(new TeamData(20));
        game.Input.Attach(1);
        game.Input.Attach(2);
        game.Input.Press(1, Pads.Start);
        game.Frame();
        PersistentData.SetGameMode(GameMode.PlayerVsPlayer);
        game.Frame();
        game.Input.Press(2, Pads.Start);
        game.Frame();
        game.Always.Add(new ControllerAssignmentManager { showPauseWindow = () => pauses++ });
        Window.ShowWindow();
        game.RunFor(0.3);
    }

    public void Dispose() => game.Dispose();

    /// <summary>Pushes a stick to the left (-1) or right (1), and lets go.</summary>
    void Push(int device, float direction) {
        game.Input.SetStick(device, Pads.LeftStick, new(direction, 0));
        game.Frame();
        game.Input.SetStick(device, Pads.LeftStick, default);
        game.RunFor(0.25);
    }

    /// <summary>Where the controllers are: L is the left team, M the middle, R the right team.</summary>
    static string Spots() => $"{SpotOf(Window.controller1)}{SpotOf(Window.controller2)}";
    static char SpotOf(Element[] pictures) => "LMR"[Array.FindIndex(pictures, picture => picture.IsShown)];

    [Fact]
    public void TwoUsersCanSwapTeamsByMovingTheirControllersIcons() {
        Push(2, -1);
        Push(1, -1);
        Assert.Equal("ML", Spots());
        // No arrow points to the team that is taken.
        Assert.Equal([false, true], Window.controller1[1].Children.TakeLast(2).Select(arrow => arrow.IsShown));
        game.Tap(1, Pads.South);
        Assert.Equal("EACH TEAM MUST HAVE A PLAYER ASSIGNED", Window.status_Txt.Text);
        Assert.Empty(TextFaults.Find(game.Screen));
        Push(1, 1);
        Assert.Equal(("RL", ""), (Spots(), Window.status_Txt.Text));
        double before = game.Clock.GameTime;
        game.Tap(2, Pads.South);
        Assert.Equal((2, 1, false, 2),
            (Users.GetUser(0)!.devices.Single(), Users.GetUser(1)!.devices.Single(), Window.IsVisible(), pauses));
        Assert.True(game.Clock.GameTime > before);
    }

    /// <summary>The icon's side decides for which team the controller plays.</summary>
    [Fact]
    public void HoldingTheStickMovesAControllersIconAcrossToTheOtherTeam() {
        double before = game.Clock.GameTime;
        Push(1, -1);
        game.Input.SetStick(1, Pads.LeftStick, new(1, 0));
        game.RunFor(0.1);
        Assert.Equal("MM", Spots());
        game.RunFor(0.2);
        Assert.Equal("RM", Spots());
        Window.ShowWindow();
        MenuStack.self.GoBack();
        game.RunFor(0.4);
        Assert.Equal((false, 1, 2), (Window.IsVisible(), Users.GetUser(0)!.devices.Single(), pauses));
        Assert.InRange(game.Clock.GameTime, before, before + 0.41);
    }

    [Fact]
    public void AKeyboardCanBeAssignedToATeam() {
        Window.HideWindow();
        game.Input.Detach(2);
        game.RunFor(0.3);
        Window.ShowWindow();
        game.RunFor(0.3);
        Push(1, -1);
        game.Tap(0, Keys.Down);
        game.Tap(0, 'd');
        Assert.Equal("LR", Spots());
        Assert.NotEqual(Window.controller1[0][0].Icon, Window.controller2[2][0].Icon);
        game.Tap(0, Keys.Return);
        Assert.Equal((false, 0), (Window.IsVisible(), Users.GetUser(1)!.devices.Single()));
    }
}
