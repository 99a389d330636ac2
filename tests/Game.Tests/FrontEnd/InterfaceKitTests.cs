namespace OrvoFootball.Tests;

/// <summary>The kit sheet shows every widget of the interface in all its states.</summary>
public class InterfaceKitTests {
    [Fact]
    public void TextsInMenuElementsAreNeitherCutOffNorOverlapping() {
        using var game = Scenes.Headless();
        game.Show("Kit Sheet");
        game.RunFor(0.5);
        Assert.Empty(TextFaults.Find(game.Screen));

        // The search must report two texts that are broken on purpose: one is too long, and one runs into another.
        var ui = new Layout(game.Screen.Children.Single(w => w.Name == nameof(KitSheet)));
        ui.Box(Theme.Panel).Sized(400, 400);
        ui.Text("A long text in a small place", "t28").At(100, 300).Sized(40, 32);
        ui.Text("One", "t28").At(100, 5);
        ui.Text("Two", "t28").At(110, 10);
        string[] expected = [
            "'A long text in a small place' (text) is too long for its place of 40 x 32",
            "'One' (text) runs into 'Two' (text)",
        ];
        Assert.Equal(expected, TextFaults.Find(game.Screen));
    }

    /// <summary>The highlight ends when the user selects another button with a key.</summary>
    [Fact]
    public void AButtonHighlightedByTheGameStaysHighlightedWhenTheMouseLeavesIt() {
        using var game = Scenes.Headless();
        new Layout(game.Screen).Place(out var window, default, new(400, 400), _ => { });
        var ui = new Layout(window);
        Element first = ui.Button("first", () => { }).At(0, 0).Sized(100, 40);
        Element second = ui.Button("second", () => { }).At(0, 100).Sized(100, 40);
        var one = new ButtonAnimator_Style1(first);
        var two = new ButtonAnimator_Style5(second);
        int Toggles() => UISoundManager.instance.audioSource.StartCount;
        one.SetToHighlightedState(true);
        int heard = Toggles();
        Assert.Equal(1, heard);
        game.RunFor(1);
        one.SetToHighlightedState(true);
        Assert.Equal(heard, Toggles());

        game.Input.MovePointer(first.Center);
        game.Frame();
        game.Input.MovePointer(second.Center);
        game.RunFor(0.2);
        Assert.True(one.IsHighlighted() && one.IsInForcedHighlightedState());
        Assert.True(two.IsHighlighted() && !two.IsInForcedHighlightedState());

        game.Tap(0, Keys.Up);
        Assert.False(two.IsHighlighted());
        game.Tap(0, Keys.Down);
        Assert.True(!one.IsHighlighted() && !one.IsInForcedHighlightedState() && two.IsHighlighted());

        one.SetIsInteractable(false);
        game.Tap(0, Keys.Up);
        Assert.False(one.IsHighlighted());
        one.SetToHighlightedState(false);
        Assert.True(one.IsHighlighted());
    }

    /// <summary>Buttons of a controller act on the man beside the list, so he must be the highlighted one.</summary>
    [Theory]
    [InlineData("Franchise Depth Chart", 0)]
    [InlineData("Franchise Player Stats", 2)]
    [InlineData("Practice Squad", 0)]
    [InlineData("Coach Market", 0)]
    [InlineData("Facilities", 0)]
    public void AfterTheMouseTheCardBesideAListShowsTheHighlightedRow(string view, int page) {
        using var game = Scenes.Headless();
        game.Show(view);
        game.RunFor(4);
        if (MenuStack.self.Uppermost is MenuPopup) game.Tap(0, Keys.Escape);
        game.Tap(0, 'e', page);
        var first = game.Focus!;
        string[] aboutFirst = [.. Suites.Shown(game.Screen)];
        game.Tap(0, Keys.Down);
        string[] aboutSecond = [.. Suites.Shown(game.Screen)];
        Assert.NotEqual(aboutFirst, aboutSecond);

        game.Input.MovePointer(first.Center);
        game.RunFor(0.1);
        game.Tap(0, Keys.Down);
        Assert.Equal(aboutSecond, Suites.Shown(game.Screen));
        game.Input.MovePointer(first.Center + Vector2.UnitX * 50);
        game.RunFor(0.1);
        // This key does nothing here, but puts the mouse away.
        game.Tap(0, 'p');
        Assert.Equal(aboutFirst, Suites.Shown(game.Screen));
    }
}
