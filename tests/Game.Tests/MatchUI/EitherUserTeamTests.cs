/*
 * Shows each listed view of a match twice, once with the home team as the user's and once with the
 * away team, and requires identical contents. Read plays one run, overwrites the statistics, opens
 * the view and has Texts flatten the element tree into lines. These lines also hold position,
 * colour, value and a picture hash, so more than a change of wording fails the comparison.
 */
namespace OrvoFootball.Tests;

/// <summary>A match reads the same, whichever of its two teams is the user's.</summary>
public sealed class EitherUserTeamTests {
    /// <summary>
    /// The keys are also the test cases, so a new entry here is tested without further changes.
    /// </summary>
    static readonly Dictionary<string, Action<GUIManager>> views = new() {
        ["card"] = windows => windows.matchupWindow.ShowWindow(),
        ["quarter"] = windows => windows.quarterWindow.ShowWindow("END OF 3RD", 0),
        ["pause"] = windows => windows.pauseWindow.ShowWindow(),
        ["leaders"] = windows => {
            windows.pauseWindow.ShowWindow();
            windows.pauseWindow.ShowStatsSection();
        },
        ["stats"] = windows => windows.gameStatsWindow.ShowWindow(),
    };

    public static TheoryData<string> Names => [.. views.Keys];

    [Theory, MemberData(nameof(Names))]
    public void MenusAndStatsShowTheSameTextWhetherTheUserIsHomeOrAway(string view) =>
        Assert.Equal(Read(view, isUsersHome: true), Read(view, isUsersHome: false));

    /// <summary>Boston has the ball at home, and is either the user's team or the other one.</summary>
    static string[] Read(string view, bool isUsersHome) {
        // Attack follows the user's side, so the home team has the ball in both runs.
        using var scenario = new Scenario(quarter: 3, userIsHome: isUsersHome, userAttacks: isUsersHome,
            home: 10, away: 7, set: () => Scenario.SetTeams(isUsersHome));
        TimeManager.SetRunGameClock(false);
        Scenario.SetLuck(scenario.World);
        var run = (PlayDataOff)Plays.self.GetPlayCategory_InsideRun(true)[4];
        scenario.Call(run, Plays.self.GetPlayCategory_Cover2_Medium(true)[1]);
        scenario.End(PlayEndType.Tackle, yards: 6);
        scenario.RunToCleanUp();
        // The test sets more stats than one play could bring, which the audit would report.
        scenario.Audit.Node.IsActive = false;
        var home = Sides.Home.Stats;
        var away = Sides.Away.Stats;
        // Each figure set for both sides differs between them, such as 120 against 210 passing
        // yards, so swapped columns cannot go unnoticed.
        home.passYards = 120;
        home.sacks = 2;
        home.turnovers = 1;
        home.totalPassPlays = 14;
        away.passYards = 210;
        away.rushYards = 80;
        away.sacks = 3;
        away.turnovers = 4;
        away.totalPassPlays = 25;
        away.totalRunPlays = 16;
        views[view](GUIManager.instance);
        scenario.World.RunFor(0.5);
        return [.. Texts(scenario.World.Screen, "")];
    }

    /// <summary>
    /// Walks depth first. A hidden or fully transparent part drops out with its whole subtree,
    /// while a visible part without content yields no line but its children are still visited.
    /// </summary>
    static IEnumerable<string> Texts(Element within, string path) {
        for (int i = 0; i < within.Children.Count; i++) {
            var part = within.Children[i];
            if (!part.IsShown || part.Alpha == 0) continue;
            string name = $"{path}/{i} {part.Name}";
            if (part.Text != "" || part.Picture is not null || part.Value != 0)
                yield return $"{name}: {part.Text} {part.Color} {part.Value} {part.Picture?.Pixels.Aggregate(17, Mix)}";
            foreach (string text in Texts(part, name)) yield return text;
        }
    }

    /// <summary>
    /// Depends on pixel order: from 17, a pixel hash of 5 gives 31 * 17 + 5 = 532. Overflow wraps
    /// instead of throwing.
    /// </summary>
    static int Mix(int sum, Pixel pixel) => unchecked(31 * sum + pixel.GetHashCode());
}
