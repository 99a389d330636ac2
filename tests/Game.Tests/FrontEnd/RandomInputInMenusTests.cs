namespace OrvoFootball.Tests;

/// <summary>A user presses, drags and turns whatever he can, faster than windows fade.</summary>
public class RandomInputInMenusTests {
    static readonly int[] Keyboard = [
        Keys.Up, Keys.Down, Keys.Left, Keys.Right, Keys.Return, Keys.Escape,
        Keys.PageDown, Keys.PageUp, Keys.Backspace, 'q', 'e', 'r', 'f', 'g', 'w', 'd',
    ];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void RandomInputNeverLeavesTheUserStuckInAMenu(int seed) {
        using var game = Menus.Open();
        game.Input.Attach(1);
        game.Input.Attach(2);
        var dice = new Random(seed);
        var done = new Queue<string>();
        for (int step = 0; step < 2000; step++) {
            done.Enqueue(Act(game, dice));
            if (done.Count > 30) done.Dequeue();
            game.RunFor(dice.Next(4) == 0 ? 0.5 : 0.02 * dice.Next(1, 6));
            if (step % 40 == 39) AssertCanGoOn(game, dice.Next(2), string.Join(", ", done));
        }
    }

    static string Act(World game, Random dice) {
        var input = game.Input;
        int device = dice.Next(3);
        int control = device == 0 ? Keyboard[dice.Next(Keyboard.Length)] : dice.Next(16);
        switch (dice.Next(10)) {
            case 0:
                input.MovePointer(new(dice.Next(-50, 1330), dice.Next(-50, 770)));
                return $"move {input.Pointer}";
            case 1:
                if (input.IsHeld(0, Keys.MouseLeft)) input.Release(0, Keys.MouseLeft);
                else input.Press(0, Keys.MouseLeft);
                return "mouse";
            case 2:
                if (dice.Next(2) == 0) {
                    Burst(game, dice, 2);
                    return "double click";
                }
                input.TurnWheel(dice.Next(-3, 4));
                return "wheel";
            case 3:
                if (device == 0) {
                    // Opens the keyboard over a window, as an editor does.
                    var keyboard = OnScreenKeyboard.instance;
                    if (OptionsMenuManager.instance.IsOpen && !keyboard.IsOpen)
                        keyboard.ShowWindow(maxCharacters: 7, allowNumberInput: true, allowNonNumberInput: true,
                            allowOnlyHexInput: true, startingText: "#", user: null);
                    return "keyboard";
                }
                if (input.Devices.Contains(device)) input.Detach(device);
                else input.Attach(device);
                return $"plug {device}";
            default:
                if (!input.Devices.Contains(device)) return "";
                input.Press(device, control);
                if (device == 0 && control is >= 'a' and <= 'z') input.Type($"{(char)control}");
                if (dice.Next(8) != 0) input.Release(device, control);
                return $"press {device}:{control}";
        }
    }

    /// <summary>Clicks in one place, as fast as a hand can.</summary>
    static void Burst(World game, Random dice, int clicks) {
        for (int i = 0; i < clicks; i++) {
            game.Input.Press(0, Keys.MouseLeft);
            game.RunFor(0.03 + dice.NextDouble() * 0.08);
            game.Input.Release(0, Keys.MouseLeft);
            game.RunFor(0.05 + dice.NextDouble() * 0.2);
        }
    }

    /// <summary>
    /// Fast clicks in one place must not delete anything, whatever slides under the pointer: deleting takes a
    /// deliberate second click.
    /// </summary>
    [Fact]
    public void FastClicksInOnePlaceDeleteNoSavedData() {
        using var game = Menus.Open();
        SavedGameManager.self.SaveGameSettings();
        string file = Path.Combine(game.Host.SaveFolder, "GameSettings.dat");
        var dice = new Random(1);
        var title = TitleScreenManager.instance;
        for (int place = 0; place < 250; place++) {
            title.mainMenu.ShowWindow();
            if (place % 2 == 0) title.mainMenu.SelectSettings();
            game.RunFor(0.5);
            game.Input.MovePointer(new(dice.Next(1280), dice.Next(100, 664)));
            Burst(game, dice, 6);
            Assert.True(File.Exists(file), $"{game.Input.Pointer}");
            for (int i = 0; i < 12 && !(title.mainMenu.IsOpen && title.mainMenu.topSectionBeingShown); i++)
                game.Tap(0, Keys.Escape);
        }
    }

    /// <summary>
    /// Releases everything. Then the way back must lead to the main menu, and the next press must find a focus.
    /// </summary>
    static void AssertCanGoOn(World game, int device, string done) {
        var input = game.Input;
        foreach (int key in Keyboard.Append(Keys.MouseLeft)) input.Release(0, key);
        for (int pad = 1; pad < 3; pad++)
            for (int button = 0; button < 16; button++) input.Release(pad, button);
        input.Attach(1);
        if (SavedGameManager.self.gameSettings.ignoreControllers) device = 0;
        game.RunFor(0.6);
        game.LeaveMatch();
        var title = TitleScreenManager.instance;
        // Of two users who choose their teams, only the first can leave.
        if (PersistentData.Is2PMatch && UserManager.instance.GetUser((int)Player.One) is { devices: [var his, ..] })
            device = his;
        bool IsAtTop() => title.mainMenu is { IsOpen: true, topSectionBeingShown: true }
            && !title.bottomBar.confirmExit_CG.TakesInput;
        int back = device == 0 ? Keys.Escape : Pads.East;
        for (int i = 0; i < 12 && !IsAtTop(); i++) game.Tap(device, back);
        Assert.True(title.mainMenu.IsOpen && title.mainMenu.topSectionBeingShown, done);
        game.Tap(device, device == 0 ? Keys.Down : Pads.Down);
        game.Tap(device, device == 0 ? Keys.Right : Pads.Right);
        Assert.True(game.Focus is { } focus && focus.FindObstacle() is null,
            $"{game.Focus?.Name}: {game.Focus?.FindObstacle()} after {done}");
        Assert.Empty(TextFaults.Find(game.Screen));
    }
}
