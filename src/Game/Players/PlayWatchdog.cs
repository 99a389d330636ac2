namespace OrvoFootball;

/// <summary>Ends a play that hangs, and tells the log which man hung in which state.</summary>
public sealed class PlayWatchdog : Component {
    /// <summary>
    /// Seconds after which it ends a play. The first counts from the snap, the second while a loose ball lies still,
    /// and the third while the computer's passer keeps the ball, not counting the first eight seconds of the play.
    /// </summary>
    public const float LongestPlay = 25, LongestStillBall = 3, LongestWait = 5;
    /// <summary>Seconds that the offense has to reach its spots before the snap.</summary>
    public const float LongestWalk = 20;

    int stillBallSteps, idlePasserSteps, lineUpSteps;
    Vector3 lastBallPlace;

    /// <summary>How many times the watchdog had to step in.</summary>
    public int Interventions { get; private set; }
    /// <summary>The last problem it logged.</summary>
    public string LastProblem { get; private set; } = "";

    protected override void FixedStep() {
        if (PersistentData.inLabScene) return;
        if (Game.IsPlayActive) EndPlayIfStuck();
        else {
            stillBallSteps = idlePasserSteps = 0;
            if (Game.PlayIsNotOver && PlayerAI.numberOfPlayersSet < 11) PlaceLateMen();
            else lineUpSteps = 0;
        }
    }

    void EndPlayIfStuck() {
        var match = MatchManager.instance;
        var men = PlayersManager.instance;
        var place = BallManager.instance.GetPosition();
        stillBallSteps = men.ballHolderScript is null && Vector3.DistanceSquared(place, lastBallPlace) < 1e-6f
            ? stillBallSteps + 1
            : 0;
        lastBallPlace = place;

        // Only the computer's passer counts: a user may evade the rush for as long as he can.
        bool hesitates = Game.IsPass
            && Game.QBHasBallInPocket
            && men.ballHolderScript is { isTackled: false } passer
            && (Game.UserDoesNotControlPlayers || passer != men.userPlayerScript && passer != men.userPlayerScriptP2)
            && match.playTimer * World.StepSeconds > 8;
        idlePasserSteps = hesitates ? idlePasserSteps + 1 : 0;

        string why;
        if (match.playTimer * World.StepSeconds > LongestPlay) why = $"lasts {LongestPlay} s";
        else if (stillBallSteps * World.StepSeconds > LongestStillBall)
            why = $"left the ball lying for {LongestStillBall} s";
        else if (idlePasserSteps * World.StepSeconds > LongestWait) why = $"waits for its passer for {LongestWait} s";
        else return;

        var carrier = men.ballHolderScript;
        Report($"A play {why}: {Describe(carrier ?? Nearest(place))}, ball {BallManager.instance.ballState}");
        FieldManager.SetTempBallPosition(
            Math.Clamp(place.Z, FieldManager.SOUTH_GOAL_LINE, FieldManager.NORTH_GOAL_LINE));
        match.EndPlay(carrier is null && Game.IsPass ? PlayEndType.Incomplete : PlayEndType.Tackle);
    }

    /// <summary>Puts men of the offense on their spots if they take too long to get there.</summary>
    void PlaceLateMen() {
        if (++lineUpSteps * World.StepSeconds <= LongestWalk) return;
        lineUpSteps = 0;
        foreach (var man in Game.OffensivePlayers) {
            if (man.HasPlayerReachedPlayStartPosition()) continue;
            Report($"A man did not reach his spot: {Describe(man)}");
            man.SetPosition(man.playStartPosition);
            man.PutPlayerInPlayStartPosition();
        }
    }

    static PlayerAI Nearest(Vector3 place) =>
        Game.OffensivePlayers.Concat(Game.DefensivePlayers)
            .MinBy(man => Vector3.DistanceSquared(man.trans.Position, place))!;

    static string Describe(PlayerAI man) {
        string side = man.onOffense ? "offense" : "defense";
        return $"{man.playerName} ({man.formationPosition}, slot {man.indexInFormation} of the {side}) "
            + $"in {man.anim.State}";
    }

    void Report(string what) {
        Interventions++;
        LastProblem = what;
        World.Current.Log.Error(what);
    }
}
