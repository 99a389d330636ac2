namespace OrvoFootball.Tests;

/// <summary>Somebody presses, drags and turns whatever comes to hand, faster than anything fades.</summary>
public class ImpatientTests {
    static readonly int[] Keyboard = [Keys.Up, Keys.Down, Keys.Left, Keys.Right, Keys.Return, Keys.Escape, Keys.PageDown, Keys.PageUp, Keys.Backspace, 'q', 'e', 'r', 'f', 'g', 'w', 'd'];

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void NobodyGetsStuckInTheMenus(int seed) {
        using var game = Menus.Open();
        var dice = new Random(seed);
        var done = new Queue<string>();
        for (int step = 0; step < 2000; step++) {
            done.Enqueue(Act(game, dice));
            if (done.Count > 30) done.Dequeue();
            game.RunFor(dice.Next(4) == 0 ? 0.5 : 0.02 * dice.Next(1, 6));
            if (step % 40 == 39) CanGoOn(game, dice.Next(2), string.Join(", ", done));
        }
    }

    static string Act(World game, Random dice) {
        var input = game.Input;
        int device = dice.Next(3), control = device == 0 ? Keyboard[dice.Next(Keyboard.Length)] : dice.Next(16);
        switch (dice.Next(10)) {
            case 0:
                input.MovePointer(new(dice.Next(-50, 1330), dice.Next(-50, 770)));
                return $"move {input.Pointer}";
            case 1:
                if (input.IsHeld(0, Keys.MouseLeft)) input.Release(0, Keys.MouseLeft);
                else input.Press(0, Keys.MouseLeft);
                return "mouse";
            case 2:
                input.TurnWheel(dice.Next(-3, 4));
                return "wheel";
            case 3:
                if (device == 0) {
                    // Over a window that can be left, as from an editor.
                    if (OptionsMenuManager.instance.IsOpen && !OnScreenKeyboard.instance.IsOpen) OnScreenKeyboard.instance.ShowWindow(7, true, true, true, "#", null);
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

    /// <summary>Everything let go, the way back leads home, and the next steps have a focus.</summary>
    static void CanGoOn(World game, int device, string done) {
        var input = game.Input;
        foreach (int key in Keyboard.Append(Keys.MouseLeft)) input.Release(0, key);
        for (int pad = 1; pad < 3; pad++) for (int button = 0; button < 16; button++) input.Release(pad, button);
        input.Attach(1);
        if (SavedGameManager.self.gameSettings.ignoreControllers) device = 0;
        game.RunFor(0.6);
        var title = TitleScreenManager.instance;
        int back = device == 0 ? Keys.Escape : Pads.East;
        for (int i = 0; i < 6 && !(title.mainMenu.IsOpen && title.mainMenu.topSectionBeingShown && !title.bottomBar.confirmExit_CG.TakesInput); i++) game.Tap(device, back);
        Assert.True(title.mainMenu.IsOpen && title.mainMenu.topSectionBeingShown, done);
        game.Tap(device, device == 0 ? Keys.Down : Pads.Down);
        game.Tap(device, device == 0 ? Keys.Right : Pads.Right);
        Assert.True(game.Focus is { } focus && focus.WhyNot() is null, $"{game.Focus?.Name}: {game.Focus?.WhyNot()} after {done}");
        Assert.Empty(TextFaults.Find(game.Screen));
    }
}
