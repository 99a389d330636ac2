namespace OrvoFootball;

/// <summary>
/// The experts' sentences about a match to come. W and L are the cities of winner and loser, P a player, and Q the
/// loser's quarterback. The rows of a table are equally likely.
/// </summary>
static class Predictions {
    internal static readonly string[] DefensiveStar = [
        "I'm expecting a big defensive performance out of {P} today.",
        "{P} is going to shut down {L}'s offense today.",
        "Look for {P} to step it up on the defensive side of the ball today for {W}.",
        "{P} has a monster game on defense today to secure the win for {W}.",
        "{P} leads the defensive effort in a win for {W} today.",
    ];
    internal static readonly string[] OffensiveStar = [
        "Expect a star offensive performance out of {P} today.",
        "{P} is going to light up the scoreboard today.",
        "Keep your eyes on {P} today. He's going to make a couple trips into the endzone.",
        "{P} is going to have a field day with {L}'s defense today.",
        "{P} leads the offense in a win for {W} today.",
    ];
    internal static readonly string[] BestPlayer = [
        "{P} has another solid performance today, leading {W} to victory.",
        "I just don't see how {P} can be contained. He helps secure the win today for {W}.",
        "{P} is the best player on his team. He shows us why again today.",
    ];
    internal static readonly string[] Defense = [
        "{W}'s defense is just too much for {L} today.",
        "{W}'s defense is going to shut everything down. They get the W.",
        "I'm predicting a big day for {W}'s defense. I just don't see {L} moving the ball.",
        "{W}'s defenders swarm to the ball and make a long day for {Q}.",
        "{W}'s defense will overpower {L}'s offense. In the end, it's a W for {W}.",
    ];
    internal static readonly string[] ModerateScore = [
        "{W} is just a better team all-around. They'll get the victory today.",
        "{L} just doesn't have the talent to match up with {W}. They will fall short.",
        "At the end of the day, I just don't see {L} pulling this one out. I'm going with {W}.",
    ];
    internal static readonly string[] Offense = [
        "Expect {W} to put on an offensive clinic today.",
        "I foresee {W} lighting up the scoreboard in this matchup.",
        "{W} is going to have a field day with {L}'s defense.",
        "I'm going with a big offensive performance for {W} in today's contest.",
        "{W}'s offense is going to be too much for {L} to handle today.",
    ];
    internal static readonly string[] WinnerWins = [
        "{W} continues their winning streak today with an impressive win.",
        "{W} had an impressive win last week. I see them repeating that again today.",
        "{W} adds another tally in the win column today to keep their streak going.",
        "I don't see {L} breaking {W}'s win streak. I'm going with {W}.",
    ];
    internal static readonly string[] WinnerLoses = [
        "{W} breaks their losing streak today and gets the W.",
        "I see {W} turning a corner today and starting a winning streak.",
        "I think {W} breaks their losing streak with a statement win today.",
        "{W} is better than they played last week. They will turn it around today.",
    ];
    internal static readonly string[] LoserLoses = [
        "{L} has been struggling. I'd like to say they'll turn it around today, but I don't see that happening.",
        "Coming off of a loss last week, {L} will struggle again today. They'll take another loss.",
        "{L} will scramble much like they did last week. I don't see them getting the win today.",
        "More bad news for {L}. They will continue their losing streak today.",
    ];
    internal static readonly string[] NoStreak = [
        "{W} starts the season off on the right foot today.",
        "I predict {W} begins the season with a big statement win.",
        "I see {L} starting off this season out with a mark in the loss column.",
        "{L} gets a bad start to the season today. They'll take an L in their first game.",
    ];
    internal static readonly string[] LoserWins = [
        "{L} is riding high off their win last week, but things will come crashing down today.",
        "{L} will get a dose of reality today when they face a tough {W} team.",
        "{W} will break {L}'s winning record today with a statement win.",
        "After a solid victory last week, {L} falls in a tough loss today.",
    ];
    internal static readonly string[] Favorite = [
        "I'm going with the obvious choice here. {W} gets the win today.",
        "{W} is simply a much better team. They'll be the victor today.",
        "{L} just doesn't match up with {W}. They'll play catch-up all day.",
        "Don't expect an upset today. {W} beats a team they should beat.",
    ];
    internal static readonly string[] Underdog = [
        "I'm going with the upset today. I just feel like {W} is going to do something special.",
        "Upset time! Look for {W} to shock the crowd today.",
        "{L} really drops the ball today and takes a loss against a team they should beat.",
        "{L} underestimates {W} and loses a game that they should have won.",
        "The underdog gets the win today. This will be a big upset victory for {W}.",
    ];
    internal static readonly string[] Even = [
        "These teams are pretty evenly matched, but I think {W} has the edge.",
        "These teams are pretty closely matched, but I'm going to go with {W}.",
        "On paper, these teams are very closely matched, but my gut tells me to go with {W}.",
        "{W} gets the win in this close matchup.",
    ];
    internal static readonly string[] Blowout = [
        "{W} makes it look like they're playing in a different league today.",
        "It's going to be a rough day for {L} fans. They're going to take a big loss.",
        "{W} will put on a clinic today in this blowout win.",
        "{L} will look silly out there today. They'll feel this loss for a while.",
        "{W} wins in decisive style. {L} simply won't be able to keep up.",
    ];
    internal static readonly string[] ClearWin = [
        "{L} will keep it close for a while, but {W} makes some good second-half adjustments to pull away.",
        "{L} will fight hard, but they'll simply run out of ways to contain {W}.",
        "{W} tires {L} out and gets the win in the end.",
        "I see this one going back-and-forth a bit, but I just don't think that {L} can hang with {W} for an entire "
            + "game.",
    ];
    internal static readonly string[] CloseWin = [
        "{W} squeaks out a win in this close one.",
        "After a back-and-forth match, {L} just isn't able to pull this one out.",
        "This will be a close game, but I think {W} pulls it out in the end.",
        "I struggled to pick a winner in this one, but I think {W} squeaks by in a nail-biter.",
        "{L} will put up a good fight today, but they will fall short in the end.",
    ];

    /// <summary>Sentences that are only true if both teams have played last week.</summary>
    internal static readonly string[] AboutLastWeek = [..
        new[] { WinnerWins, WinnerLoses, LoserLoses, LoserWins }.SelectMany(table => table)
            .Where(sentence => sentence.Contains("last week"))
    ];
}
