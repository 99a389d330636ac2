/*
 * Fills the team history page with the titles, win record and yardage extremes of the user's team.
 * The page is an extra one beside the record books that the base window gets from Books.
 * ShowOtherPage is the way in: it toggles the page and reads the franchise data afresh whenever
 * the page appears, so nothing is cached between visits.
 */
namespace OrvoFootball;

/// <summary>The history of the user's team, and the records of its players.</summary>
public sealed partial class FranchiseRecordsManager : RecordsWindow {
    private protected override string Title => "Franchise records";
    private protected override string About => "";
    public override bool HasGradientCover => true;
    private protected override RecordPage[] Books => RecordPage.Franchise;
    private protected override string[] OtherPages => ["Team history"];

    private protected override void ShowOtherPage(bool isShown) {
        teamHistory.IsShown = isShown;
        if (isShown) SetTeamHistoryData();
    }

    void SetTeamHistoryData() {
        var team = FranchiseManager.self.userTeamData;
        var league = FranchiseManager.self.franchiseData;
        var color = TeamColor.Of(team);
        teamBackground.On(color.Lit);
        teamLogo_Img.Picture = team.GetLargeLogo();
        teamCity_Txt.Text = team.GetCity();
        teamName_Txt.Text = team.GetName();
        teamCity_Txt.Color = teamName_Txt.Color = color.Ink;

        // The two sets of cards overlap, so both lines must test the same flag with opposite
        // results.
        tierChampionships.IsShown = seasonsInTier.IsShown = league.UsesTierSystem;
        orvoBowls.IsShown = !league.UsesTierSystem;
        orvoBowls_Txt.Text = $"{league.orvoBowls}";
        int[] titles = [league.tier1Championships, league.tier2Championships, league.tier3Championships];
        // Seasons of 1, 2 and 1 give shares of 25%, 50% and 25%. With no seasons at all the
        // divisor becomes 1, which gives 0% instead of a division by zero. Each share is rounded
        // alone, so three equal ones read 33% and add up to 99.
        int[] seasons = [league.seasonsInTier1, league.seasonsInTier2, league.seasonsInTier3];
        for (int i = 0; i < titles.Length; i++) {
            championships_Txt[i].Text = $"{titles[i]}";
            // Not divided by the season number, which counts the next season as soon as this one is over.
            float share = (float)seasons[i] / Math.Max(1, seasons.Sum());
            tierBars[i].Fill = share;
            tierShares_Txt[i].Text = $"{MathF.Round(share * 100)}%";
        }

        winPercentage.Show(league.allTimeWins, league.allTimeLosses);
        overallRecord_Txt.Text = $"{league.allTimeWins}-{league.allTimeLosses}";
        bestSeasonRecord_Txt.Text = $"{league.bestSeason_Wins}-{league.bestSeason_Losses}";
        // The lowest yards only come down through Math.Min as games are recorded, so before the
        // first game they describe no game and 0 is shown.
        bool hasPlayed = league.allTimeWins + league.allTimeLosses > 0;
        int[] most = [league.mostTotalYards, league.mostPassYards, league.mostRushYards];
        int[] fewest = [league.lowestTotalYards, league.lowestPassYards, league.lowestRushYards];
        for (int i = 0; i < most.Length; i++) {
            most_Txt[i].Text = $"{most[i]}";
            fewest_Txt[i].Text = hasPlayed ? $"{fewest[i]}" : "0";
        }
    }
}
