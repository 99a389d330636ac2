namespace OrvoFootball;

/// <summary>
/// A franchise match that is over but not yet part of the season, with what <see cref="PersistentData"/> knows of it.
/// The two teams are in the franchise.
/// </summary>
public sealed class PlayedMatch {
    GameSummary? user, comp;
    Award? offPlayer, defPlayer;
    bool userIsHome, isOfOthers;
    int tier, playoffRound;

    PlayedMatch() { }

    /// <summary>Whether the user only watched two other teams.</summary>
    internal bool IsOfOthers => isOfOthers;

    /// <summary>Whether the user's team has won.</summary>
    internal bool IsWon => user?.TeamGameStats?.score > comp?.TeamGameStats?.score;

    /// <summary>The match that has just ended.</summary>
    public static PlayedMatch Last() => new() {
        user = PersistentData.userGameSummary,
        comp = PersistentData.compGameSummary,
        offPlayer = PersistentData.offPlayerOfTheGame,
        defPlayer = PersistentData.defPlayerOfTheGame,
        userIsHome = PersistentData.userIsHome,
        isOfOthers = PersistentData.watchingNonUserMatch,
        tier = PersistentData.nonUserMatchTier,
        playoffRound = PersistentData.playoffRound,
    };

    /// <summary>Puts the match back into <see cref="PersistentData"/>, as if it had just been played.</summary>
    public void BringBack(SGD_FranchiseData league) {
        PersistentData.userGameSummary = user;
        PersistentData.compGameSummary = comp;
        PersistentData.offPlayerOfTheGame = offPlayer;
        PersistentData.defPlayerOfTheGame = defPlayer;
        PersistentData.userIsHome = userIsHome;
        PersistentData.nonUserMatchTier = tier;
        PersistentData.playoffRound = playoffRound;
        PersistentData.BeginFranchiseMatch(isOfOthers);
        PersistentData.SetUserTeam(league.GetTeamData(user!.TeamIndex));
        PersistentData.SetCompTeam(league.GetTeamData(comp!.TeamIndex));
    }
}
