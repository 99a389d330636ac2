using System.Diagnostics;
using OrvoFootball.Desktop;
using OrvoFootball.Tools.Studio;

namespace OrvoFootball.Benchmarks;

/// <summary>
/// Measures the window. It needs a screen, but a virtual one will do. It needs no sound device, and must not have one
/// that discards its sound: such a device mixes nonstop, and the frames of a match would wait for it.
/// </summary>
static class WindowBudgets {
    const string Title = Scenes.TitleScreen;

    internal static IReadOnlyList<Budget> All => Environment.GetEnvironmentVariable("DISPLAY") is null or "" ? [] : [
        new("start of the program to the first picture, saved", 1000, "ms",
            () => Budget.Milliseconds(() => Start("--after", "0"), tries: 5)),
        new("memory of the window in the menus", 500, "MB", () => Start("--scene", Title, "--after", "60") / 1e6),
        new("a picture of a full menu, drawn without a graphics card", 8, "ms",
            () => InWindow("Kit Sheet", "Kit Sheet", window => Budget.Milliseconds(() => {
                for (int i = 0; i < 20; i++) window.RunAndDraw(0);
            }) / 20)),
        new("a picture of two men who turn, without a graphics card", 16, "ms", () => OpenWindow("Uniforms", window => {
            for (int i = 0; i < 240; i++) window.RunAndDraw(1);
            return Budget.Milliseconds(() => {
                for (int i = 0; i < 60; i++) window.RunAndDraw(1);
            }) / 60;
        })),
        new("opening the options, with their first picture", 16, "ms",
            () => InWindow(Scenes.First, Title, window => Budget.Milliseconds(() => {
                window.World.FindAll<OptionsMenuManager>()[0].ShowWindow();
                window.RunAndDraw(1);
            }, tries: 1))),
        new("a window of a career for the first time, the slowest", 16, "ms", () => Career.Value.First),
        new("a window of a career again, the slowest", 16, "ms", () => Career.Value.Again),
        new("back from a window of a career, the slowest", 16, "ms", () => Career.Value.Back),
        new("the slowest step in an editor, with its first picture", 16, "ms",
            () => InWindow(Scenes.First, Title, EditorBudgets.SlowestStep)),
        new("memory that 200 quick changes of a jersey leave behind", 300, "MB",
            () => InWindow(Scenes.First, Title, EditorBudgets.LeftByJerseys)),
        new("from the last press in the menus until the match is seen", 4000, "ms", MatchStart),
        new("a picture of a live match on Low, without a graphics card", 14, "ms",
            () => MeasureMatch(pictures => pictures[pictures.Count / 2])),
        new("the worst picture of a drive", 33, "ms", () => MeasureMatch(pictures => pictures[^1])),
        .. MatchBudgets.All,
    ];

    /// <summary>
    /// Draws a match for 20 seconds. <c>pick</c> gets the milliseconds of all drawn frames, the fastest first.
    /// </summary>
    static double MeasureMatch(Func<List<double>, double> pick) => OpenWindow("Match", window => {
        window.World.Display.Quality = 0;
        do window.RunAndDraw(1); while (window.World.Display.IsPreparing);
        var pictures = new List<double>();
        for (int i = 0; i < 1200; i++) pictures.Add(Budget.Milliseconds(() => window.RunAndDraw(1), tries: 1));
        pictures.Sort();
        return pick(pictures);
    });

    static readonly Lazy<(double First, double Again, double Back)> Career = new(MeasureCareer);

    /// <summary>Opens each window of the hub in the ninth week, draws it, and goes back.</summary>
    static (double First, double Again, double Back) MeasureCareer() => OpenWindow(Scenes.FranchiseScene, window => {
        const int tries = 4;
        void Look() {
            for (int picture = 0; picture < 20; picture++) window.RunAndDraw(1);
        }

        window.World.RunUntil(() => FranchiseManager.self is not null, 5);
        var franchise = FranchiseManager.self;
        franchise.CreateFranchise(13, usesTierSystem: true, unlimitedFunds: false, randomTierPlacement: false);
        franchise.StartFranchise(randomRosters: false);
        franchise.Init();
        for (int week = 1; week < 9; week++) franchise.SimulateWeek(true);
        franchise.badgeManager.badgeEarned = false;

        // By now a user's game has compiled its code, and has drawn each window once behind the loader.
        GameCode.Begin();
        LoadingScreenManager.self.ShowWindow();
        Look();
        LoadingScreenManager.self.HideWindow();
        Thread.Sleep(3000);
        franchise.ShowDashboardTab();
        Look();
        franchise.franchiseTabsManager.HideWindow();
        Look();

        (double First, double Again, double Back) most = default;
        string slowest = "";
        foreach (var opened in window.World.FindAll<HubWindow>().Where(found => found is not BadgeManager).ToArray()) {
            double again = double.MaxValue;
            double back = double.MaxValue;
            for (int i = 0; i < tries; i++) {
                franchise.ShowDashboardTab();
                Look();
                double took = Picture(opened.ShowWindow);
                if (i == 0 && took > most.First) {
                    most.First = took;
                    slowest = opened.GetType().Name;
                }
                if (i > 0) again = Math.Min(again, took);
                Look();
                back = Math.Min(back, Picture(opened.ReturnToPreviousMenu));
                opened.HideWindow();
            }
            most.Again = Math.Max(most.Again, again);
            most.Back = Math.Max(most.Back, back);
        }
        Budget.PrintSlowest(slowest);
        return most;

        double Picture(Action turn) => Budget.Milliseconds(() => {
            turn();
            window.RunAndDraw(1);
        }, tries: 1);
    });

    /// <summary>
    /// Milliseconds that a user waits for a match after three seconds in its settings. Each drawn frame counts for at
    /// least the time that the screen shows it.
    /// </summary>
    static double MatchStart() => OpenWindow("Game Setup", window => {
        double Show() => Math.Max(World.FrameSeconds * 1000, Budget.Milliseconds(() => window.RunAndDraw(1), tries: 1));
        while (TitleScreenManager.instance is not { gameSetup.IsOpen: true } || TitleScreenManager.IsLoading) Show();
        double looked = 0;
        for (int pictures = 0; pictures < 60 || looked < 3000; pictures++) {
            double took = Show();
            looked += took;
            Thread.Sleep((int)Math.Max(0, World.FrameSeconds * 1000 - took));
        }
        TitleScreenManager.instance.gameSetup.playGame_Btn.Press();
        double waited = 0;
        do waited += Show(); while (LoadingScreenManager.self.IsVisible());
        return waited;
    });

    static T OpenWindow<T>(string first, Func<GameWindow, T> measure) {
        string folder = Directory.CreateTempSubdirectory("orvo-benchmark-").FullName;
        using var log = new LogFile(folder);
        using var window = new GameWindow(new Options {
            SaveFolder = folder,
            Scene = Scenes.Transition,
            Size = (1280, 720)
        }, log);
        window.World.Show(first);
        return measure(window);
    }

    /// <summary>Measures in the main menu.</summary>
    internal static T InMenus<T>(Func<GameWindow, T> measure) => InWindow(Scenes.First, Title, window => {
        TitleScreenManager.instance.startScreen.HideWindow();
        TitleScreenManager.instance.mainMenu.ShowWindow();
        return measure(window);
    });

    static T InWindow<T>(string first, string scene, Func<GameWindow, T> measure) => OpenWindow(first, window => {
        // A user reaches the menus through the loader.
        while (window.World.ActiveScene.Name != scene || LoadingScreenManager.self.IsVisible()) window.RunAndDraw(1);
        // Waits until everything has faded in, and every letter has been drawn once.
        for (int i = 0; i < 60; i++) window.RunAndDraw(1);
        return measure(window);
    });

    /// <summary>Runs the game, and returns the most memory it used, in bytes.</summary>
    static long Start(params string[] options) {
        string folder = Directory.CreateTempSubdirectory("orvo-benchmark-").FullName;
        string program = Path.Combine(AppContext.BaseDirectory, "OrvoFootball.Desktop");
        using var run = Process.Start(program,
            ["--saves", folder, "--picture", Path.Combine(folder, "picture.png"), .. options]);
        long most = 0;
        for (; !run.WaitForExit(20); run.Refresh()) {
            try {
                most = Math.Max(most, run.WorkingSet64);
            } catch (InvalidOperationException) {
                // The game ended just before its memory was read.
            }
        }
        Directory.Delete(folder, recursive: true);
        return most;
    }
}
