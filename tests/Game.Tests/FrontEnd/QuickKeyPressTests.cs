namespace OrvoFootball.Tests;

/// <summary>Quick taps of arrows and flicks of sticks, faster than a held one would repeat.</summary>
public class QuickKeyPressTests {
    [Fact]
    public void TappingAnArrowKeyMovesTheSelectionOnceAndHoldingItRepeats() {
        using var game = Menus.Open();
        var menu = TitleScreenManager.instance.mainMenu;
        game.Tap(0, Keys.Return);
        MenuStack.self.GoBack();
        game.RunFor(0.5);
        menu.HighlightFranchiseMode();
        for (int i = 0; i < 3; i++) {
            game.Input.Press(0, Keys.Right);
            game.Input.Release(0, Keys.Right);
            game.RunFor(0.05);
        }
        Assert.Equal(3, menu.activeMenuButtonIndex);
        game.Input.Press(0, Keys.Left);
        game.RunFor(0.1);
        Assert.Equal(2, menu.activeMenuButtonIndex);
        game.RunFor(0.15);
        Assert.Equal(1, menu.activeMenuButtonIndex);
    }

    /// <summary>He wants the last line of a list. The next press would undo his work.</summary>
    [Theory]
    [InlineData("Options", "Reset this page")]
    [InlineData("Edit Colors", "Restore default colors")]
    [InlineData("Edit Logo Colors", "Reset")]
    public void AHeldArrowDoesNotRunOutOfAListOntoAButton(string view, string button) {
        using var game = Scenes.Headless();
        game.Show(view);
        game.RunFor(2);
        game.Input.Press(0, Keys.Down);
        game.RunFor(6);
        game.Input.Release(0, Keys.Down);
        game.Frame();
        Assert.NotEqual(button, game.Focused());
        Menus.PressUntil(() => game.Focused() == button, () => game.Tap(0, Keys.Down));
    }

    /// <summary>
    /// No thumb keeps a stick still where a push begins, or between two directions. That is one push, not a new one in
    /// each frame.
    /// </summary>
    [Theory]
    [InlineData("Options", 0, -0.42f)]
    [InlineData("New Franchise", 0, -0.42f)]
    [InlineData("Match Play Calling", 0, -0.52f)]
    [InlineData("Match Play Calling", 0.72f, -0.7f)]
    public void ATremblingStickStepsLikeAStillOne(string view, float x, float y) {
        string[] after = [.. new[] { 0, 0.04f }.Select(trembling => {
            using var game = Scenes.Headless();
            game.Input.Attach(1);
            game.Show(view);
            game.RunFor(2);
            game.Tap(1, Pads.Down);
            for (int frame = 0; frame < 30; frame++) {
                float less = frame % 2 * trembling;
                game.Input.SetStick(1, Pads.LeftStick, x == 0 ? new(x, y + less) : new(x - less, y));
                game.Frame();
            }
            return $"{game.Focused()}, {string.Join('/', Suites.Shown(game.Screen))}";
        })];
        Assert.Equal(after[0], after[1]);
    }

    /// <summary>All presses come between two frames.</summary>
    [Fact]
    public void KeysPressedWithinOneFrameTakeEffectInOrder() {
        using var game = Menus.Open();
        TitleScreenManager.instance.mainMenu.SelectPlayNow();
        game.RunFor(0.5);
        foreach (int key in (int[])[Keys.Right, Keys.Right, Keys.Return, Keys.Left]) {
            game.Input.Press(0, key);
            game.Input.Release(0, key);
        }
        game.RunFor(0.2);
        Assert.Equal(GameMode.PlayerVsPlayerCoach, PersistentData.GameMode);
    }
}
