namespace OrvoFootball.Tests;

public class KitSheetTests {
    [Fact]
    public void NoTextOfTheKitIsCutOrRunsIntoAnother() {
        using var game = Scenes.Headless();
        game.Load("Kit Sheet");
        game.RunFor(0.5);
        Assert.Empty(TextFaults.Find(game.Screen));

        // And the search itself finds both.
        var ui = new Layout(game.Screen.Children.Single(w => w.Name == nameof(KitSheet)));
        ui.Box(Theme.Panel).Sized(400, 400);
        ui.Text("A long text in a small place", "t28").At(100, 300).Sized(40, 32);
        ui.Text("One", "t28").At(100, 5);
        ui.Text("Two", "t28").At(110, 10);
        Assert.Equal(["'A long text in a small place' (text) is too long for its place of 40 x 32", "'One' (text) runs into 'Two' (text)"], TextFaults.Find(game.Screen));
    }
}
