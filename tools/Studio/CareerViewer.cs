using OrvoFootball.Desktop;
using OrvoFootball.Tests;

namespace OrvoFootball.Tools.Studio;

/// <summary>Shows any window of a career, at any time, after seasons that were simulated.</summary>
static class CareerViewer {
    const string Usage = """
        career WINDOW SEASON WEEK tiers|conferences [OPTIONS]
          WINDOW    a window by its field in the franchise, and what to call in it:
                    franchiseScheduleManager.ShowStandings,ChangeConference;
                    tab0 to tab4 for the pages of the hub;
                    all saves a picture of each window in the folder that --picture names
          SEASON    from 1
          WEEK      1 to 16, then the playoffs; 20 or 21 for the offseason
        OPTIONS are those of the game, such as --picture FILE, which saves a screenshot and quits.
        """;

    internal static int Run(string[] words) {
        if (words is not [var window, var season, var week, "tiers" or "conferences", .. var options]
            || !int.TryParse(season, out int years) || !int.TryParse(week, out int weeks)) {
            return ViewWindow.Fail(Usage);
        }
        void Begin(World world) => Live(world, words[3] == "tiers", years, weeks);
        if (window == "all") {
            string? folder = options.SkipWhile(word => word != "--picture").ElementAtOrDefault(1);
            if (folder is null) return ViewWindow.Fail(Usage);
            return ViewWindow.With(options, shown => {
                Begin(shown.World);
                SaveAll(shown, folder);
            });
        }
        return ViewWindow.Run(options, world => {
            Begin(world);
            FranchiseManager.self.ShowDashboardTab();
            world.RunFor(0.5);
            Open(world, window);
        });
    }

    static void Live(World world, bool usesTierSystem, int years, int weeks) {
        world.Load(Scenes.FranchiseScene);
        world.RunUntil(() => FranchiseManager.self is not null, 5);
        var franchise = FranchiseManager.self;
        franchise.CreateFranchise(13, usesTierSystem, unlimitedFunds: false, randomTierPlacement: false);
        franchise.StartFranchise(randomRosters: false);
        franchise.Init();
        for (int year = 1; year < years; year++) {
            FranchiseWorld.PlaySeason();
            // A badge that a coach has just earned would cover the window.
            franchise.badgeManager.badgeEarned = false;
            FranchiseWorld.PassSpring();
        }
        while (franchise.franchiseData.currentWeek < weeks && !franchise.IsSeasonOver()) FranchiseWorld.PlayWeek();
        franchise.badgeManager.badgeEarned = false;
        franchise.franchiseTabsManager.SetCardsInAllTabs();
    }

    static Window Find(string name) =>
        (Window)typeof(FranchiseManager).GetField(name)!.GetValue(FranchiseManager.self)!;

    static void Open(World world, string window) {
        var franchise = FranchiseManager.self;
        if (window is ['t', 'a', 'b', var tab]) {
            franchise.ShowTab((HubTab)(tab - '0'));
            world.RunFor(0.5);
            return;
        }
        string[] names = window.Split('.', ',');
        var shown = Find(names[0]);
        shown.ShowWindow();
        world.RunFor(0.5);
        foreach (string operation in names[1..]) {
            shown.GetType().GetMethod(operation, [])!.Invoke(shown, null);
            world.RunFor(0.5);
        }
    }

    static void SaveAll(GameWindow window, string picture) {
        string folder = Directory.CreateDirectory(picture).FullName;
        string[] tabs = [.. Enum.GetValues<HubTab>().Select(tab => $"tab{(int)tab}")];
        // These windows are empty unless another window opens them.
        Type[] others = [typeof(AssignCoachWindow), typeof(CoachFreeAgencyWindow), typeof(BadgeManager)];
        var windows = typeof(FranchiseManager).GetFields()
            .Where(field => field.FieldType.IsAssignableTo(typeof(HubWindow)) && !others.Contains(field.FieldType))
            .Select(field => field.Name);
        foreach (string name in tabs.Concat(windows)) {
            FranchiseManager.self.ShowDashboardTab();
            window.World.RunFor(0.5);
            Open(window.World, name);
            window.World.RunFor(0.5);
            window.SaveScreenshot(Path.Combine(folder, name + ".png"));
            if (name[..3] != "tab") Find(name).HideWindow();
        }
    }
}
