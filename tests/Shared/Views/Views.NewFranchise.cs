/*
 * Shows the screens on which a franchise is chosen, set up or deleted. Title loads the title
 * scene, waits for the main menu and runs the steps one by one; ChooseTeam or SaveFranchises goes
 * first, as both put the main menu away. SaveFranchises plays real leagues through StartFranchise,
 * so that the slots have true saves to list.
 */
using OrvoFootball.Tests;

namespace OrvoFootball;

public static partial class Views {
    const int Houston = 13, OklahomaCity = 25;

    /// <summary>The start of a franchise. What comes after it has views of its own.</summary>
    static Dictionary<string, Action<Scene>> NewFranchises() => new() {
        ["Franchise Slots"] = scene => Title(scene, _ => SaveFranchises(),
            title => title.franchiseFileSelect.ShowWindow()),
        ["Franchise Slots Delete"] = scene => Title(scene, _ => SaveFranchises(),
            title => title.franchiseFileSelect.ShowWindow(),
            title => title.franchiseFileSelect.ShowConfirmDeleteWindow(0)),
        ["New Franchise"] = scene => Title(scene, ChooseTeam),
        ["New Franchise Options"] = scene => Title(scene, ChooseTeam, title => title.franchiseTeamSelect.SelectTeam(),
            title => title.franchiseSetup.ToggleLeagueConfiguration()),
        ["New Franchise Conferences"] = scene => Title(scene, ChooseTeam,
            title => title.franchiseTeamSelect.SelectTeam()),
        ["Team Assignment"] = scene => Title(scene, ChooseTeam, title => title.franchiseTeamSelect.SelectTeam(),
            title => title.franchiseSetup.CreateFranchise()),
        ["Team Assignment Replace"] = scene => Title(scene, ChooseTeam, title => title.franchiseTeamSelect.SelectTeam(),
            title => title.franchiseSetup.ToggleLeagueConfiguration(),
            title => title.franchiseSetup.CreateFranchise(),
            title => title.franchiseTeamAssignment.OpenPopupWindow(30)),
    };

    static void ChooseTeam(TitleScreenManager title) {
        title.mainMenu.HideWindow();
        title.franchiseTeamSelect.ShowWindow();
    }

    /// <summary>Saves one franchise of each kind, and a broken file.</summary>
    static void SaveFranchises() {
        TitleScreenManager.instance.mainMenu.HideWindow();
        StartFranchise(Houston, tiers: true, week: 8);
        // SaveIfNeeded gets no slot, so it has to be chosen here beforehand. StartFranchise
        // replaces the current league, so each one is saved before the next begins.
        PersistentData.saveSlot = "0";
        FranchiseManager.self.SaveIfNeeded();
        StartFranchise(OklahomaCity, tiers: false, week: 18);
        PersistentData.saveSlot = "1";
        FranchiseManager.self.SaveIfNeeded();
        // Plain text where a save is expected, so the list also has to deal with a file that
        // cannot be read as a franchise.
        File.WriteAllText(World.Current.Host.SaveFolder + "/FranchiseData3.dat", "no franchise at all");
    }

    static void StartFranchise(int team, bool tiers, int week) {
        // Two leagues are made in a row; clearing the cache keeps team data of the first out of
        // the second. Play then stops at the wanted week or at the end of the season, whichever
        // comes first.
        TeamDataCache.ClearTeamDataCache();
        var franchise = FranchiseManager.self;
        franchise.CreateFranchise(team, tiers, unlimitedFunds: false, randomTierPlacement: false);
        franchise.StartFranchise(randomRosters: false);
        while (franchise.franchiseData.currentWeek < week && !franchise.IsSeasonOver()) FranchiseWorld.PlayWeek();
    }

    /// <summary>Opens the title scene, and takes a step each half second.</summary>
    static void Title(Scene scene, params Action<TitleScreenManager>[] steps) {
        PersistentData.previousScene = Scenes.MatchScene;
        Scenes.All[Scenes.TitleScreen](scene);
        World.Current.Run(Go());

        IEnumerator<Wait> Go() {
            // The pattern also fails while instance is null, so waiting may begin before the title
            // screen exists.
            yield return Wait.Until(() => TitleScreenManager.instance is { mainMenu.IsOpen: true }
                && !LoadingScreenManager.self.IsVisible());
            foreach (var step in steps) {
                step(TitleScreenManager.instance);
                yield return Wait.RealSeconds(0.5f);
            }
        }
    }
}
