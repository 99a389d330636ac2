/*
 * Shows windows on a small league that is put together by hand, without loading the franchise
 * scene. InFranchise builds the league and its manager first and only then calls the function that
 * makes the window, so the window finds its data when it is initialized.
 */
namespace OrvoFootball;

public static partial class Views {
    /// <summary>Windows that franchises and matches share, in a league of three teams.</summary>
    static Dictionary<string, Action<Scene>> Franchises() => new() {
        ["Franchise Depth Chart"] = scene => InFranchise(scene, () => {
            // The way back does nothing, because there is no menu behind this window.
            var window = scene.Add(new GUI_DepthChartWindow { previousMenu = () => { } });
            window.Init();
            return window;
        }),
        ["Franchise Player Stats"] = scene => InFranchise(scene, () => {
            var window = scene.Add(new GUI_PlayerStatsWindow { previousMenu = () => { } });
            window.Init();
            return window;
        }),
    };

    static void InFranchise(Scene scene, Func<Window> make) {
        scene.Add(new MenuBackground());
        // The count must match the list, and the user's team must be in it.
        var league = new SGD_FranchiseData("") {
            NumberOfTeamsInFranchise = 3,
            TeamIndexMasterList = [13, 20, 5],
            UserTeamIndex = 13
        };
        // Each team is saved before the list is sorted and the user's team is read back.
        foreach (int team in league.TeamIndexMasterList) {
            var data = new TeamData(team);
            data.CreateNewSeasonStatsForAllPlayers(1);
            league.SaveTeamData(data, team);
        }
        league.CreateAlphabetizedMasterList();
        scene.Add(new FranchiseManager {
            franchiseTabsManager = scene.Add(new FranchiseTabsManager()),
            franchiseData = league,
            userTeamData = league.GetTeamData(13),
        });
        var window = make();
        scene.Add(new BottomBarManager());
        window.ShowWindow();
    }
}
