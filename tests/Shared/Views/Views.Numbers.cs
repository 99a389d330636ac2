/*
 * Shows the statistics, records and standings of a franchise, in most views after some weeks have
 * really been played. Career gets the steps in order: PlayWeeks simulates first, and later steps
 * open the window that reads the results. PlayWeeks(9) plays until currentWeek is 10, so week 9 is
 * complete; it does nothing if that week has passed already. Views of a league with conferences
 * call Conferences before PlayWeeks, because it starts a new league and weeks played before would
 * be gone.
 */
using OrvoFootball.Tests;

namespace OrvoFootball;

public static partial class Views {
    /// <summary>Stats of a franchise, some weeks into a season.</summary>
    static Dictionary<string, Action<Scene>> Numbers() => new() {
        ["Hub Dashboard"] = scene => Career(scene, PlayWeeks(9), f => f.franchiseTabsManager.SetCardsInAllTabs(),
            f => f.ShowDashboardTab()),
        ["Hub Personnel"] = scene => Career(scene, PlayWeeks(9), f => f.franchiseTabsManager.SetCardsInAllTabs(),
            f => f.ShowPersonnelTab()),
        ["Hub Statistics First Week"] = scene => Career(scene, f => f.franchiseTabsManager.SetCardsInAllTabs(),
            f => f.ShowStatisticsTab()),
        ["Hub Statistics"] = scene => Career(scene, PlayWeeks(9), f => f.franchiseTabsManager.SetCardsInAllTabs(),
            f => f.ShowStatisticsTab()),
        ["Awards"] = scene => Career(scene, PlayWeeks(9), f => f.franchiseAwardsManager.ShowWindow()),
        ["Awards Of The Year"] = scene => Career(scene, PlayWeeks(16), f => f.franchiseAwardsManager.ShowWindow()),
        ["Career"] = scene => Career(scene, PlayWeeks(9), f => {
            // The weeks played before this step give the quarterback his season stats, which the
            // non-null marks count on.
            var player = f.userTeamData.TeamDepthChart.GetStartingQB()!;
            var season = player.CurrentSeasonStats!;
            // Invents some past years with the same stats.
            for (int year = 5; year > 0; year--)
                player.CareerStats!.Add(new(season.StatYear - year, year > 3 ? "ORL" : season.StatYearTeam));
            // The loop above counts year down from 5 to 1, so the new entries go from oldest to
            // newest: 5 and 4 years back for "ORL", 3 to 1 for the present team. This loop covers
            // the whole list, so entries that were there before get the season's figures added as
            // well.
            foreach (var past in player.CareerStats!) past.AddToStats(season);
            f.careerStatsManager.ShowWindow(player, f.userTeamData);
        }),
        ["Hall Of Records"] = scene => Career(scene, PlayWeeks(16), f => f.hallOfRecordsManager.ShowWindow()),
        ["Franchise History"] = scene => Career(scene, PlayWeeks(16),
            f => f.hallOfRecordsManager.franchiseRecords.ShowWindow()),
        ["Franchise History Conferences"] = scene => Career(scene, Conferences,
            f => f.hallOfRecordsManager.franchiseRecords.ShowWindow()),
        ["Individual Records"] = scene => Career(scene, PlayWeeks(16),
            f => f.hallOfRecordsManager.individualRecords.ShowWindow()),
        ["Team Records"] = scene => Career(scene, PlayWeeks(16), f => f.hallOfRecordsManager.teamRecords.ShowWindow()),
        ["League Schedule"] = scene => Career(scene, PlayWeeks(2), f => f.franchiseScheduleManager.ShowWindow(),
            f => f.franchiseScheduleManager.ShowLeagueScheduleWindow()),
        ["League Schedule Conferences"] = scene => Career(scene, Conferences, PlayWeeks(2),
            f => f.franchiseScheduleManager.ShowWindow(), f => f.franchiseScheduleManager.ShowLeagueScheduleWindow()),
        ["Standings"] = scene => Career(scene, PlayWeeks(9), f => f.franchiseScheduleManager.ShowStandings()),
        ["Standings Conferences"] = scene => Career(scene, Conferences, PlayWeeks(9),
            f => f.franchiseScheduleManager.ShowStandings()),
        ["League Leaders"] = scene => Career(scene, PlayWeeks(9), f => f.leagueLeaders.ShowWindow()),
        ["League Leaders List"] = scene => Career(scene, PlayWeeks(9), f => f.leagueLeaders.ShowWindow(),
            f => f.leagueLeaders.FirstFocus!.Press()),
        ["Hub Player Stats"] = scene => Career(scene, PlayWeeks(9), f => f.ShowStatisticsTab(),
            f => f.ShowPlayerStatsWindow()),
        ["Hub Depth Chart"] = scene => Career(scene, f => f.ShowPersonnelTab(), f => f.depthChartWindow.ShowWindow()),
        ["Team Statistics"] = scene => Career(scene, PlayWeeks(9), f => f.teamStatsManager.ShowWindow()),
    };

    /// <summary>Starts over in a league with two conferences.</summary>
    static void Conferences(FranchiseManager franchise) {
        // Replaces the league that Career has set up. Turning the tier system off is what gives
        // conferences, and StartFranchise follows so that weeks can be played.
        franchise.CreateFranchise(13, usesTierSystem: false, unlimitedFunds: false, randomTierPlacement: false);
        franchise.StartFranchise(randomRosters: false);
    }

    /// <summary>Simulates the league up to the end of this week.</summary>
    public static Action<FranchiseManager> PlayWeeks(int weeks) => franchise => {
        while (franchise.franchiseData.currentWeek <= weeks) FranchiseWorld.PlayWeek();
    };
}
