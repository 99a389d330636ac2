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

    /// <summary>Walks through each window with the arrow keys, at random.</summary>
    [Theory, MemberData(nameof(Real))]
    public void TheBottomBarNamesTheArrowsThatDoSomething(string scene) {
        using var game = Scenes.Headless();
        game.Show(scene);
        game.RunFor(1);
        var chance = new Random(5);
        int[] arrows = [Keys.Up, Keys.Down, Keys.Left, Keys.Right];
        for (int step = 0; step < 20 && MenuStack.self?.Uppermost is { HasBottomBar: true }; step++) {
            string at = $"{game.Focus?.Name}, {string.Join(", ", Menus.ActionsInBar())}";
            Assert.True(game.ArrowsMissingInBar() is [], $"{at} lacks {string.Join(' ', game.ArrowsMissingInBar())}");
            bool canChange = game.Interface.CanChange(Vector2.UnitX);
            Assert.True(canChange || Menus.ArrowActionsInBar().All(action => action is not ("Change" or "Sort")), at);
            game.Tap(0, arrows[chance.Next(arrows.Length)]);
        }
    }

    /// <summary>
    /// Presses each pair of arrows many times, in both directions, and each pair of buttons that turn pages. A value
    /// may end at its limit or begin again.
    /// </summary>
    [Theory, MemberData(nameof(Real))]
    public void AnArrowIsDimIfItDoesNothing(string scene) {
        using var game = Scenes.Headless();
        game.Show(scene);
        game.RunFor(1);
        foreach (var value in Steppers(game.Screen).ToList()) {
            foreach (var arrow in (Element[])[value[0], value[1]])
                PressOften(arrow, () => value.Text, isDim: () => arrow.Color == Theme.EndArrow);
        }
        foreach (var pages in PageSwitches(game.Screen).ToList()) {
            foreach (var button in (Element[])[pages[0], pages[3]])
                PressOften(button, () => string.Join('/', Suites.Shown(game.Screen)), isDim: () => button.Alpha < 1);
        }
    }

    static void PressOften(Element button, Func<string> read, Func<bool> isDim) {
        const int mostPresses = 60;
        bool wasDim = false;
        for (int i = 0; i < mostPresses && !wasDim; i++) {
            wasDim = isDim();
            string before = read();
            button.Pressed!();
            if (read() != before == wasDim) Assert.Fail($"{button.Parent!.Name}: {before}, then {read()}");
        }
    }

    /// <summary>Each is a row of a button, a logo, a text and another button.</summary>
    static IEnumerable<Element> PageSwitches(Element within) {
        if (!within.IsShown || !within.TakesInput) return [];
        return within.Children is [{ IsPointerOnly: true }, { Text: "" }, { Text: not "" }, { IsPointerOnly: true }]
            ? [within]
            : within.Children.SelectMany(PageSwitches);
    }

    static IEnumerable<Element> Steppers(Element within) {
        if (!within.IsShown || !within.IsInteractable) return [];
        return within is { Control: Stepper, Children: [{ Name: "previous" }, { Name: "next" }, ..] }
            ? [within]
            : within.Children.SelectMany(Steppers);
    }
}
