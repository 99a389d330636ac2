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
