namespace OrvoFootball;

/// <summary>Both sides of a finished match, and its best players.</summary>
public sealed class GameResults {
    public required GameSummary HomeGameSummary, AwayGameSummary;
    public Award? OffensivePlayerOfTheGame, DefensivePlayerOfTheGame;

    /// <summary>The winner's index; the away team's when the scores are equal.</summary>
    public int WinningTeam {
        get {
            bool homeWins = HomeGameSummary.TeamGameStats.score > AwayGameSummary.TeamGameStats.score;
            return homeWins ? HomeGameSummary.TeamIndex : AwayGameSummary.TeamIndex;
        }
    }
}
