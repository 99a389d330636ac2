namespace OrvoFootball;

// Updating records, and the history of the user's team.
public partial class HallOfRecordsManager {
    /// <summary>
    /// Checks the latest stats against every record book. The franchise's own books only include the user's team.
    /// </summary>
    public void CheckForBrokenRecords() {
        League.TeamSeasonRecords_Franchise.CheckForBrokenRecords_TeamSeasonFranchise();
        League.IndividualGameRecords_Franchise.CheckForBrokenRecords_IndividualGameFranchise();
        League.IndividualSeasonRecords_Franchise.CheckForBrokenRecords_IndividualSeasonFranchise();
        League.IndividualCareerRecords_Franchise.CheckForBrokenRecords_IndividualCareerFranchise();
        League.TeamGameRecords_League.CheckForBrokenRecords_TeamGameLeague();
        League.TeamSeasonRecords_League.CheckForBrokenRecords_TeamSeasonLeague();
        League.IndividualGameRecords_League.CheckForBrokenRecords_IndividualGameLeague();
        League.IndividualSeasonRecords_League.CheckForBrokenRecords_IndividualSeasonLeague();
        League.IndividualCareerRecords_League.CheckForBrokenRecords_IndividualCareerLeague();
    }

    /// <summary>Adds a game of the user's team to its history. Called once per game, when it is recorded.</summary>
    public void UpdateFranchiseStats(TeamGameStats userGameStats, TeamGameStats compGameStats) {
        var league = League;
        var own = userGameStats;
        var other = compGameStats;
        if (own.score > other.score) {
            league.seasonWins++;
            league.allTimeWins++;
        } else {
            league.seasonLosses++;
            league.allTimeLosses++;
        }
        // The current season becomes the best one as soon as it has as many wins, and is updated from then on.
        int gamesInBestSeason = league.bestSeason_Wins + league.bestSeason_Losses;
        bool hasPlayedMore = gamesInBestSeason < league.allTimeWins + league.allTimeLosses;
        if (league.seasonWins >= league.bestSeason_Wins
            && (hasPlayedMore || league.seasonLosses <= league.bestSeason_Losses)) {
            league.bestSeason_Wins = league.seasonWins;
            league.bestSeason_Losses = league.seasonLosses;
        }
        league.largestWin = Math.Max(league.largestWin, own.score - other.score);
        league.mostPassYards = Math.Max(league.mostPassYards, own.passYards);
        league.mostRushYards = Math.Max(league.mostRushYards, own.rushYards);
        league.mostTotalYards = Math.Max(league.mostTotalYards, own.TotalYards);
        league.lowestPassYards = Math.Min(league.lowestPassYards, other.passYards);
        league.lowestRushYards = Math.Min(league.lowestRushYards, other.rushYards);
        league.lowestTotalYards = Math.Min(league.lowestTotalYards, other.TotalYards);
    }
}
