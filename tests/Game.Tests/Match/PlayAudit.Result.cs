namespace OrvoFootball;

// What a play brought: points, possession and figures, compared with what was seen of it.
public sealed partial class PlayAudit {
    /// <summary>How the play began.</summary>
    (bool UserAttacks, int Down, float Spot, float LineToGain, bool IsTry, PlayType Type, int Direction, int Quarter) snap;
    /// <summary>How it ended, before anybody worked out what that means.</summary>
    (PlayEndType Type, bool IsTurnover, bool IsFumbled, bool IsKicked, float Spot) end;
    int userPoints, compPoints, yards;
    readonly int[] figuresBefore = new int[Figures.Length], figures = new int[Figures.Length];
    bool wasCleanedUp = true, isFoul, turnsRound;

    /// <summary>Whose ball it has to be at the next snap.</summary>
    (bool UserAttacks, bool IsKickoff, bool IsTry, int Quarter)? next;
    /// <summary>Where player one's side attacks in this quarter.</summary>
    (int Quarter, bool IsNorth)? side;

    static readonly (string Name, Func<PlayerStats, int> Of)[] Figures = [
        ("attempts", his => his.QBAttempts), ("completions", his => his.QBCompletions), ("receptions", his => his.Receptions),
        ("interceptions thrown", his => his.QBInts), ("interceptions", his => his.Interceptions), ("tackles", his => his.Tackles),
        ("sacks", his => his.Sacks), ("runs", his => his.RushAttempts), ("rushing yards", his => his.RushYards), ("passing yards", his => his.QBPassYards),
        ("receiving yards", his => his.ReceivingYards), ("touchdowns", his => his.TotalTDs), ("punts", his => his.Punts),
        ("kicks", his => his.FGAttempted + his.XPAttempted), ("returns", his => his.KickReturns + his.PuntReturns), ("targets", his => his.Targets),
    ];

    int this[string name] {
        get {
            int i = Array.FindIndex(Figures, figure => figure.Name == name);
            return figures[i] - figuresBefore[i];
        }
    }

    static void Count(int[] sums) {
        Array.Clear(sums);
        var men = PlayersManager.instance;
        foreach (var team in new[] { men.userTeamData, men.compTeamData })
            foreach (var player in team.MainRoster.GetPlayers())
                if (player?.CurrentGameStats is { } his)
                    for (int i = 0; i < sums.Length; i++) sums[i] += Figures[i].Of(his);
    }

    void BeginResult(MatchManager match) {
        var (stats, play, userAttacks) = (MatchStatsManager.instance, PlayManager.instance, Game.IsPlayerOneOnOffense);
        if (next is { } due && due.Quarter == TimeManager.GetQuarter()) {
            if (due.UserAttacks != userAttacks) Note($"The wrong side has the ball after {end.Type} of a {snap.Type} on down {snap.Down}");
            if (due.IsKickoff != Game.IsKickoff) Note($"{(due.IsKickoff ? "No kickoff" : "A kickoff")} follows {end.Type} of a {snap.Type}");
            if (due.IsTry != match.runningPat) Note($"{(due.IsTry ? "No try" : "A try")} follows {end.Type} of a {snap.Type}");
        }
        bool isNorth = Game.OffenseGoingNorth == userAttacks;
        if (side is { } before && before.Quarter == TimeManager.GetQuarter() && before.Quarter != 5 && before.IsNorth != isNorth != turnsRound)
            Note($"The sides were changed within a quarter, after {end.Type} of a {snap.Type}");
        side = (TimeManager.GetQuarter(), isNorth);
        var timeouts = TimeoutManager.instance;
        if (timeouts.userTimeouts is < 0 or > 3 || timeouts.compTimeouts is < 0 or > 3) Note("There are more or fewer than three time-outs");
        snap = (userAttacks, match.down, match.ballOn, match.firstDown, match.runningPat, play.playType, Game.OffensiveFieldDirection,
            TimeManager.GetQuarter());
        (userPoints, compPoints, yards) = (stats.userTeamStats.score, stats.compTeamStats.score, TeamYards);
        Count(figuresBefore);
        (wasCleanedUp, isFoul) = (false, false);
        helped = World.Current.FindAll<PlayWatchdog>().Sum(dog => dog.Fired);
    }

    static int TeamYards => MatchStatsManager.instance.userTeamStats.TotalYards + MatchStatsManager.instance.compTeamStats.TotalYards;

    void Ended() {
        var (match, play) = (MatchManager.instance, PlayManager.instance);
        end = (play.playEndType, match.turnover, match.fumbleOccured, play.ballWasThrownOrKicked, FieldManager.tempBallPos);
    }

    void LookAtResult() {
        var play = PlayManager.instance;
        if (play.playActive || wasCleanedUp) return;
        isFoul |= PenaltyManager.instance.isPenaltyOnPlay;
        if (!play.playIsCleanedUp && !Game.GameIsOver) return;
        wasCleanedUp = true;
        if (World.Current.FindAll<PlayWatchdog>().FirstOrDefault() is { } dog && dog.Fired > helped) Note($"The watchdog had to help: {dog.Last}");
        Count(figures);
        bool isWiped = isFoul && PenaltyManager.instance.isPenaltyAccepted;
        if (play.playEndType == PlayEndType.Safety) end.Type = PlayEndType.Safety;
        LookAtPoints(isWiped);
        // A safety and a try that was not kicked turn the field round.
        turnsRound = !isWiped && (end.Type == PlayEndType.Safety || snap.IsTry && snap.Type != PlayType.FG);
        if (isWiped) LookForTraces();
        else LookAtFigures();
        next = isWiped || Game.GameIsOver ? null : FindNext();
    }

    void LookAtPoints(bool isWiped) {
        int points = isWiped ? 0 : end.Type switch {
            PlayEndType.Touchdown when snap.IsTry => end.IsTurnover ? 0 : 2,
            PlayEndType.Touchdown => 6,
            PlayEndType.MadeFG => snap.IsTry ? 1 : 3,
            PlayEndType.Safety => 2,
            _ => 0,
        };
        bool userScores = snap.UserAttacks != (end.Type == PlayEndType.Safety || end.IsTurnover && end.Type == PlayEndType.Touchdown);
        var stats = MatchStatsManager.instance;
        var (user, comp) = (stats.userTeamStats.score - userPoints, stats.compTeamStats.score - compPoints);
        if ((user, comp) != (userScores ? points : 0, userScores ? 0 : points)) Note($"{end.Type} of a {snap.Type} brought {user} and {comp} points");
        foreach (var team in new[] { stats.userTeamStats, stats.compTeamStats })
            if (team.score != team.scoreByQuarter.Sum()) Note($"The quarters add up to {team.scoreByQuarter.Sum()}, the score is {team.score}");
    }

    /// <summary>A play that a penalty has undone is in no figure.</summary>
    void LookForTraces() {
        for (int i = 0; i < figures.Length; i++)
            if (figures[i] != figuresBefore[i]) Note($"A play that never was left {figures[i] - figuresBefore[i]} {Figures[i].Name}");
        if (TeamYards != yards) Note($"A play that never was left {TeamYards - yards} yards");
    }

    void LookAtFigures() {
        if (this["completions"] != this["receptions"] || this["completions"] > this["attempts"] || this["attempts"] > 1)
            Note($"{this["attempts"]} attempts, {this["completions"]} completions and {this["receptions"]} receptions in a play");
        if (this["interceptions"] != this["interceptions thrown"] || this["interceptions"] > 1)
            Note($"{this["interceptions thrown"]} interceptions thrown and {this["interceptions"]} made in a play");
        if (this["passing yards"] != this["receiving yards"]) Note($"{this["passing yards"]} passing and {this["receiving yards"]} receiving yards in a play");
        if (this["sacks"] > 0 && this["attempts"] > 0 && !end.IsFumbled) Note("A sack counts as an attempt");
        if (this["tackles"] > 2) Note($"{this["tackles"]} tackles in a play");
        bool isCounted = snap.Type is PlayType.Run or PlayType.Pass && !end.IsTurnover && !end.IsFumbled;
        if (!isCounted) return;
        float to = end.Type == PlayEndType.Touchdown ? snap.Direction > 0 ? FieldManager.NORTH_GOAL_LINE : FieldManager.SOUTH_GOAL_LINE : end.Spot;
        int gained = (int)MathF.Round((to - snap.Spot) * snap.Direction / FieldManager.ONE_YARD);
        if (Math.Abs(TeamYards - yards - gained) > 1) Note($"{end.Type} of a {snap.Type} {gained} yards ahead counts as {TeamYards - yards}");
    }

    (bool, bool, bool, int)? FindNext() {
        bool own = snap.UserAttacks;
        if (snap.IsTry || end.Type is PlayEndType.Safety or PlayEndType.MadeFG) return (own, true, false, snap.Quarter);
        if (end.Type == PlayEndType.Touchdown) return (own != end.IsTurnover, false, true, snap.Quarter);
        bool isReached = (end.Spot - snap.LineToGain) * snap.Direction >= 0;
        bool isLost = end.IsTurnover || end.Type == PlayEndType.MissedFG || snap.Type == PlayType.Punt && end.IsKicked
            || snap.Down == 4 && !isReached && snap.Type != PlayType.Kickoff;
        return (own != isLost, false, false, snap.Quarter);
    }
}
