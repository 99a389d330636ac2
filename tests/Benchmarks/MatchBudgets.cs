using OrvoFootball.Desktop;

namespace OrvoFootball.Benchmarks;

/// <summary>Memory and processor time of a series of matches, which a weak laptop must be able to afford.</summary>
static class MatchBudgets {
    const int Matches = 10, Visitors = 20;

    static readonly Lazy<(double First, double Tenth)> memory = new(() => WindowBudgets.InMenus(window => {
        var after = new List<double>();
        for (int home = 0; home < Matches; home++) {
            Open(window, home);
            after.Add(Environment.WorkingSet / 1e6);
            Leave(window);
        }
        return (after[0], after[^1]);
    }));

    static readonly Lazy<(double First, double Again)> work = new(() => WindowBudgets.InMenus(window => {
        const int home = 5;
        double first = Open(window, home);
        Leave(window);
        return (first, Open(window, home));
    }));

    internal static IReadOnlyList<Budget> All => [
        new("memory of the window in the first match", 650, "MB", () => memory.Value.First),
        new("memory of the window that nine more home teams add", 300, "MB",
            () => memory.Value.Tenth - memory.Value.First),
        new("processor time from the choice of the teams to the first match", 4000, "ms", () => work.Value.First),
        new("processor time to a second match in the same place", 1500, "ms", () => work.Value.Again),
    ];

    /// <summary>
    /// Goes from the main menu into a match, and watches it for a second. Returns the milliseconds of work before that.
    /// </summary>
    static double Open(GameWindow window, int home) {
        var title = TitleScreenManager.instance;
        var last = SavedGameManager.self.exhibitionSettings;
        last.Away.Team = Visitors;
        last.Home.Team = home;
        double before = WorkMilliseconds();
        title.mainMenu.ProceedToTeamSelect(GameMode.PlayerVsAI);
        Until(window, () => title.teamSelect.IsOpen);
        var teams = title.teamSelect;
        Element[] buttons = [teams.away.select_Btn, teams.away.ready_Btn, teams.home.select_Btn, teams.home.ready_Btn];
        foreach (var button in buttons) {
            Look(window, 0.5);
            button.Press();
        }
        Until(window, () => title.gameSetup.IsOpen && !TitleScreenManager.IsLoading);
        Look(window, 3);
        title.gameSetup.playGame_Btn.Press();
        Until(window, () => LoadingScreenManager.self.IsVisible());
        Until(window, () => !LoadingScreenManager.self.IsVisible());
        double took = WorkMilliseconds() - before;
        Look(window, 1);
        return took;
    }

    /// <summary>
    /// Milliseconds of processor time so far, on all cores. Threads that draw in place of a graphics card are left out:
    /// drawing has budgets of its own.
    /// </summary>
    static double WorkMilliseconds() {
        const string threads = "/proc/self/task";
        double drawn = 0;
        if (Directory.Exists(threads)) {
            drawn = Directory.GetDirectories(threads)
                .Where(thread => File.ReadAllText(thread + "/comm").StartsWith("llvmpipe"))
                .Sum(thread => double.Parse(File.ReadAllText(thread + "/schedstat").Split(' ')[0]) / 1e6);
        }
        return Environment.CpuUsage.TotalTime.TotalMilliseconds - drawn;
    }

    static void Leave(GameWindow window) {
        GUIManager.instance.ExitGame();
        bool IsInMenu() => TitleScreenManager.instance is { mainMenu.IsOpen: true };
        Until(window, () => IsInMenu() && !LoadingScreenManager.self.IsVisible());
    }

    /// <summary>Runs the game at normal speed until the condition is met, but draws few frames.</summary>
    static void Until(GameWindow window, Func<bool> isDone) {
        while (!isDone()) {
            window.RunAndDraw(5);
            Thread.Sleep(50);
        }
    }

    static void Look(GameWindow window, double seconds) {
        double until = window.World.Clock.RealTime + seconds;
        Until(window, () => window.World.Clock.RealTime >= until);
    }
}
