namespace OrvoFootball.Tests;

public class EveryWindowTests {
    public static TheoryData<string> Names => [.. Scenes.All.Keys, .. Views.All.Keys];
    /// <summary>The kit sheet's arrows are samples, and do nothing.</summary>
    public static TheoryData<string> Real =>
        [.. Scenes.All.Keys, .. Views.All.Keys.Where(name => name != "Kit Sheet")];

    /// <summary>
    /// Looks at each scene for a few seconds, as it opens. Windows that open later are tested in states of their own.
    /// </summary>
    [Theory, MemberData(nameof(Names))]
    public void NoTextIsCutOffOrOverlapsOtherText(string scene) {
        using var game = Scenes.Headless();
        game.Show(scene);
        for (int i = 0; i < 8; i++) {
            game.RunFor(1);
            Assert.Empty(TextFaults.FindLasting(game));
        }
    }

    /// <summary>
    /// Presses each pair of arrows many times, in both directions. A value may end at its limit or begin again.
    /// </summary>
    [Theory, MemberData(nameof(Real))]
    public void AnArrowIsDimIfItDoesNothing(string scene) {
        const int mostPresses = 60;
        using var game = Scenes.Headless();
        game.Show(scene);
        game.RunFor(1);
        foreach (var value in Steppers(game.Screen).ToList()) {
            foreach (var arrow in (Element[])[value[0], value[1]]) {
                bool isDim = false;
                for (int i = 0; i < mostPresses && !isDim; i++) {
                    isDim = arrow.Color == Theme.EndArrow;
                    string before = value.Text;
                    arrow.Pressed!();
                    if (value.Text != before == isDim)
                        Assert.Fail($"{value.Parent!.Name}: {before}, then {value.Text}");
                }
            }
        }
    }

    static IEnumerable<Element> Steppers(Element within) {
        if (!within.IsShown || !within.IsInteractable) return [];
        return within is { Control: Stepper, Children: [{ Name: "previous" }, { Name: "next" }, ..] }
            ? [within]
            : within.Children.SelectMany(Steppers);
    }
}
