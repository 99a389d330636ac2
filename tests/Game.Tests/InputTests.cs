using Bexa;

namespace OrvoFootball.Tests;

public class InputTests {
    static UserManager Users => UserManager.instance;

    [Fact]
    public void AllDevicesTogetherAreThePlayerOfAMatchForOne() {
        using var game = Scenes.Headless();
        game.Input.Attach(1);
        game.Input.Attach(2);
        game.Input.SetStick(2, Pads.LeftStick, new(0.7f, 0));
        game.Input.Press(0, 'w');
        game.Input.Press(1, Pads.North);
        game.Frame();
        Assert.Equal((0f, 1f), (Users.LeftStickX(0), Users.LeftStickY(0)));
        Assert.True(Users.Action4WasPressed(0) && !Users.Action4WasPressed(1));
        Assert.Equal(0, Users.LeftStickX(1));

        SavedGameManager.self.gameSettings.ignoreControllers = true;
        game.Input.Release(0, 'w');
        game.Input.Press(0, Keys.Return);
        game.Frame();
        Assert.True(Users.Action1WasPressed(0) && !Users.IsControllerAttached(0));
        Assert.Equal(0, Users.LeftStickX(0));
    }

    [Fact]
    public void AMatchForTwoGivesTheSecondPlayerTheNextDeviceThatIsUsed() {
        using var game = Scenes.Headless();
        game.Input.Attach(1);
        game.Input.Attach(2);
        game.Input.Press(1, Pads.South);
        game.Frame();
        PersistentData.SetGameMode(GameMode.PlayerVsPlayer);
        game.Frame();
        game.Input.Press(0, Keys.Return);
        game.Frame();
        game.Input.Press(2, Pads.South);
        game.Frame();
        Assert.Equal([[1], [0]], [Users.GetUser(0)!.devices, Users.GetUser(1)!.devices]);

        Users.SwapUsersRealIndex();
        game.Input.Press(1, Pads.West);
        game.Frame();
        Assert.True(Users.Action3WasPressed(1) && !Users.Action3WasPressed(0));

        // Whose controller is unplugged takes the next one that he uses.
        game.Input.Detach(1);
        game.Input.Press(2, Pads.North);
        game.Frame();
        Assert.Equal([2], Users.GetUser(1)!.devices);
    }

    [Fact]
    public void PressesAreToldOnceAndHeldControlsInEveryFrame() {
        using var game = Scenes.Headless();
        var heard = new List<string>();
        NotificationCenter<Player>.AddListener(NotificationIDs.action1WasPressed, player => heard.Add($"pressed {player}"));
        NotificationCenter<Player>.AddListener(NotificationIDs.action1IsPressed, player => heard.Add($"held {player}"));
        NotificationCenter<int>.AddListener(NotificationIDs.keyDown, key => heard.Add($"down {key}"));
        NotificationCenter<int>.AddListener(NotificationIDs.keyUp, key => heard.Add($"up {key}"));
        game.Input.Attach(1);
        game.Input.Press(1, Pads.South);
        for (int i = 0; i < 3; i++) game.Frame();
        game.Input.Release(1, Pads.South);
        game.Input.Press(0, Keys.Space);
        game.Input.Release(0, Keys.Space);
        for (int i = 0; i < 3; i++) game.Frame();
        Assert.Equal(["pressed One", "held One", "held One", "held One", "down 32", "up 32"], heard);
    }
}
