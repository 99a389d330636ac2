using Bexa;

namespace OrvoFootball.Tests;

public class UserInputTests {
    static UserManager Users => UserManager.instance;

    [Fact]
    public void InASinglePlayerMatchPlayerOneHasAllDevices() {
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
        Assert.True(Users.UserIsAttached(0) && !Users.UserIsAttached(1));

        SavedGameManager.self.gameSettings.ignoreControllers = true;
        game.Input.Release(0, 'w');
        game.Input.Press(0, Keys.Return);
        game.Input.Press(0, '1');
        game.Input.Press(0, '2');
        game.Frame();
        Assert.True(Users.Action1WasPressed(0) && !Users.IsControllerAttached(0) && !Users.UserIsAttached(0));
        Assert.True(Users.LeftTriggerWasPressed(0) && Users.RightTriggerWasPressed(0));
        Assert.Equal(0, Users.LeftStickX(0));
    }

    [Fact]
    public void AControllerThatLiesOnItsStickDoesNotDisturbTheOneInUse() {
        using var game = Scenes.Headless();
        foreach (int device in (int[])[1, 2]) game.Input.Attach(device);
        game.Input.SetStick(1, Pads.LeftStick, new(1, 0));
        game.Tap(2, Pads.South);
        game.Input.SetStick(2, Pads.LeftStick, new(-0.6f, 0));
        game.Frame();
        Assert.Equal(-0.6f, Users.LeftStickX(0));
        game.Tap(1, Pads.South);
        Assert.Equal(1, Users.LeftStickX(0));
    }

    [Fact]
    public void PlayerTwoGetsTheNextControllerOrKeyboardOnWhichAButtonIsPressed() {
        using var game = Scenes.Headless();
        game.Input.Attach(1);
        game.Input.Attach(2);
        game.Input.Press(1, Pads.South);
        game.Frame();
        // Moving the mouse or a stick, as when somebody bumps the table, doesn't make a new user.
        game.Input.MovePointer(new(300, 300));
        PersistentData.SetGameMode(GameMode.PlayerVsPlayer);
        game.Frame();
        game.Input.MovePointer(new(400, 300));
        game.Input.SetStick(2, Pads.LeftStick, new(1, 0));
        game.Frame();
        Assert.Equal([[1], []], [Users.GetUser(0)!.devices, Users.GetUser(1)!.devices]);
        game.Input.Press(0, Keys.Return);
        game.Frame();
        game.Input.Press(2, Pads.South);
        game.Frame();
        Assert.Equal([[1], [0]], [Users.GetUser(0)!.devices, Users.GetUser(1)!.devices]);

        Users.SwapUsersRealIndex();
        game.Input.Press(1, Pads.West);
        game.Frame();
        Assert.True(Users.Action3WasPressed(1) && !Users.Action3WasPressed(0));
    }

    [Fact]
    public void AReconnectedControllerStillBelongsToTheSameUser() {
        using var game = Scenes.Headless();
        game.Input.Attach(1);
        game.Input.Attach(2);
        game.Input.Press(2, Pads.South);
        game.Frame();
        PersistentData.SetGameMode(GameMode.PlayerVsPlayer);
        game.Frame();
        game.Input.Press(1, Pads.South);
        game.Frame();
        game.Input.Release(1, Pads.South);
        game.Frame();
        var second = Users.GetUser(1)!;
        game.Input.Detach(1);
        game.RunFor(0.1);
        Assert.Empty(second.devices);
        game.Input.Attach(1);
        game.Frame();
        Assert.Equal([1], second.devices);

        // Until the controller is back, its user can use another device.
        game.Input.Detach(1);
        game.Input.Press(0, Keys.Return);
        game.Frame();
        Assert.True(Users.Action1WasPressed(1) && !Users.IsControllerAttached(1));
        game.Input.Attach(1);
        game.Frame();
        Assert.True(Users.PlaysWithPad(1));
        // It may only be charging while he plays on.
        game.Input.Release(0, Keys.Return);
        game.Frame();
        game.Input.Press(0, Keys.Return);
        game.Frame();
        Assert.True(Users.Action1WasPressed(1) && !Users.PlaysWithPad(1));
        game.Input.Press(1, Pads.North);
        game.Frame();
        Assert.Equal([[1], [2]], [second.devices, Users.GetUser(0)!.devices]);
        Assert.True(Users.Action4WasPressed(1));
    }

    [Fact]
    public void AButtonIsReportedOnceAsPressedAndRepeatedlyAsHeld() {
        using var game = Scenes.Headless();
        var heard = new List<string>();
        NotificationCenter<Player>.AddListener(NotificationIDs.action1WasPressed,
            player => heard.Add($"pressed {player}"));
        NotificationCenter<Player>.AddListener(NotificationIDs.Action1IsPressed, player => heard.Add($"held {player}"));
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

    [Fact]
    public void AClickOnAWindowDoesNotAlsoReachTheMatchBehindIt() {
        using var game = Scenes.Headless();
        int presses = 0;
        NotificationCenter.AddListener(NotificationIDs.GetMouseInputDown, () => presses++);
        void Click() {
            game.Input.Press(0, Keys.MouseLeft);
            game.Frame();
            game.Input.Release(0, Keys.MouseLeft);
            game.Frame();
        }
        Click();
        Assert.Equal(1, presses);
        LoadingScreenManager.self.ShowWindow();
        Click();
        Assert.Equal(1, presses);
    }

    [Fact]
    public void ButtonHintsShowControllerButtonsOrKeysDependingOnTheLastUsedDevice() {
        using var game = Scenes.Headless();
        var ui = new Layout(game.Screen);
        Element pad = ui.Text("LT");
        Element key = ui.Text("B");
        var forPad = new ContollerButtonManager(pad);
        var forKeys = new KeyboardButtonManager(key);
        Assert.False(pad.IsShown);
        KeyboardButtonManager.AddToList(forKeys);
        game.Input.Attach(1);
        void Use(int device) {
            game.Input.Press(device, device == 0 ? 'x' : Pads.West);
            game.Input.Release(device, device == 0 ? 'x' : Pads.West);
            game.RunFor(0.1);
        }
        Use(1);
        Assert.Equal((false, true), (pad.IsShown, key.IsShown));
        ContollerButtonManager.AddToList(forPad);
        Use(0);
        Use(1);
        Assert.Equal((true, false), (pad.IsShown, key.IsShown));
        Use(0);
        Assert.Equal((false, true), (pad.IsShown, key.IsShown));
    }

    sealed class Nothing : Component;

    /// <summary>Actions can be limited to a platform, too. Spinning nodes must also keep turning.</summary>
    [Fact]
    public void SceneObjectsCanBeShownOrHiddenOnDesktopComputersOnly() {
        var seen = new Node();
        var hidden = new Node();
        var spun = new Node { LocalRotation = Quaternion.CreateFromYawPitchRoll(MathF.PI / 18, 0.3f, 0) };
        var calls = new List<string>();
        void Build(Scene scene) {
            scene.Add(new Nothing(), hidden);
            scene.Add(new PlatformEnabler {
                objectToDisable = seen,
                enableOnPlatforms = [PlatformEnabler.Platform.StandAlone],
                disableOnPlatforms = [PlatformEnabler.Platform.Android]
            });
            scene.Add(new PlatformEnabler {
                objectToDisable = hidden,
                enableOnPlatforms = [PlatformEnabler.Platform.StandAlone],
                disableOnPlatforms = [PlatformEnabler.Platform.StandAlone],
                runOnPlatforms = [
                    new() {
                        platform = PlatformEnabler.Platform.AndroidTV,
                        m_PlatformEvent = { () => calls.Add("tv") }
                    },
                    new() {
                        platform = PlatformEnabler.Platform.StandAlone,
                        m_PlatformEvent = { () => calls.Add("desktop") }
                    }
                ],
            });
            scene.Add(new LifecycleEvents {
                onCreated = { () => calls.Add("created") },
                onStarted = { () => calls.Add("started") }
            });
            scene.Add(new EndlessRotation { trans = spun, rotationSpeed = 90 }, spun);
        }
        seen.IsActive = false;
        var host = new Host("", "", () => default, () => { }) { FailuresEndTheRun = true };
        var scenes = new Dictionary<string, Action<Scene>> { ["Parts"] = Build };
        using var game = new World(host, seed: 1, _ => { }, scenes);
        game.Load("Parts");
        game.RunFor(0.5);
        Assert.True(seen.IsActive && !hidden.IsActive);
        Assert.Equal(["desktop", "created", "started"], calls);
        Assert.Equal(-35, MathF.Atan2(spun.Forward.X, spun.Forward.Z) * 180 / MathF.PI, 2f);
        Assert.Equal(0, spun.Forward.Y, 0.001f);
    }
}
