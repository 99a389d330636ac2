namespace OrvoFootball.Desktop;

/// <summary>
/// How excited the home crowd is, from 0 to 1: this decides how it looks and sounds. It hushes for its own quarterback,
/// gets loud against the visitors' and falls silent when they score. It never affects the football.
/// </summary>
sealed class CrowdHeat {
    const float SecondsToRise = 0.7f, SecondsToCalm = 2.8f;

    /// <summary>Heat after an event, and for how many more seconds it holds.</summary>
    float eventHeat, eventSecondsLeft;
    float secondsReadyToSnap;
    int homeScore, awayScore;
    bool wasTurnover, wasDecided, wasKickMissed;

    internal float Value { get; private set; } = 0.25f;
    /// <summary>Whether the home team has just scored a touchdown, and the match goes on.</summary>
    internal bool IsTouchdown { get; private set; }
    /// <summary>Whether confetti flies: for a touchdown of the home team, and for its victory.</summary>
    internal bool HasConfetti { get; private set; }

    /// <summary>Whether the visitors face a third or fourth down, and the whole stadium wants a stop.</summary>
    internal bool WantsStop { get; private set; }

    /// <summary>Updates the crowd's mood after this many seconds of game time.</summary>
    internal void Advance(float seconds) {
        if (MatchManager.instance is not { } match || seconds <= 0) return;
        NoticeEvents(match);
        eventSecondsLeft -= seconds;
        secondsReadyToSnap = match.allowSnap && !Game.IsPlayActive ? secondsReadyToSnap + seconds : 0;
        WantsStop = match.allowSnap && !Game.IsPlayActive && Game.IsAwayTeamOnOffense && match.down >= 3;
        float target = eventSecondsLeft > 0 ? eventHeat : TargetHeat(match);
        Value += (target - Value) * (1 - MathF.Exp(-seconds / (target > Value ? SecondsToRise : SecondsToCalm)));
    }

    /// <summary>Whether the home team has the ball now, turnovers included.</summary>
    static bool HomeHasBall => Game.IsHomeTeamOnOffense != Game.IsTurnover;

    void NoticeEvents(MatchManager match) {
        int home = Sides.Home.Stats.score;
        int away = Sides.Away.Stats.score;
        bool scores = Game.IsPlayOver && Game.PET_IsTouchdown;
        bool isMissed = Game.IsPlayOver && Game.PET_IsMissedFG;
        // Confetti flies while the camera shows the home team celebrating. When nobody celebrates, a flag holds it
        // back: the touchdown may not count.
        HasConfetti = CameraMovement.instance?.Jubilation is { } seen ? seen.IsHome
            : scores
                && HomeHasBall
                && !Game.IsRunningPAT
                && !match.isTakenBack
                && !PenaltyManager.instance.isPenaltyOnPlay;
        IsTouchdown = HasConfetti && !match.isDecided;
        if (match.isDecided && !wasDecided) React(home > away);
        // The crowd reacts to a touchdown before the points are on the board.
        else if (scores && eventSecondsLeft <= 0) React(HomeHasBall);
        else if (home > homeScore || away > awayScore) React(home > homeScore);
        else if (Game.IsTurnover && !wasTurnover && Game.IsPlayActive && !Game.IsKickoff && !Game.IsPunt)
            React(HomeHasBall);
        else if (isMissed && !wasKickMissed) React(Game.IsAwayTeamOnOffense);
        (homeScore, awayScore, wasTurnover, wasDecided, wasKickMissed) = (home, away, Game.IsTurnover,
            match.isDecided, isMissed);
    }

    void React(bool isJoy) => (eventHeat, eventSecondsLeft) = isJoy ? (1, 5) : (0.08f, 4);

    float TargetHeat(MatchManager match) {
        float target = Game.IsPlayActive ? HeatInPlay(match)
            : !match.allowSnap ? 0.25f
            : Game.IsHomeTeamOnOffense ? 0.12f
            : match.down switch { 3 => 0.75f, 4 => 0.90f, _ => 0.50f } + MathF.Min(0.2f, 0.03f * secondsReadyToSnap);
        int lead = Math.Abs(homeScore - awayScore);
        if (TimeManager.GetQuarter() is 2 or >= 4
            && TimeManager.GetTotalSecondsRemaining() <= 120
            && lead <= 8
            && target > 0.2f) {
            target += 0.1f;
        }
        if (lead >= 24) target *= 0.8f;
        return Math.Clamp(target, 0, 1);
    }

    static float HeatInPlay(MatchManager match) {
        if (BallManager.instance is not { } ball) return 0.5f;
        float yards = FieldManager.FindDifference(ball.GetPosition().Z, match.ballOn) / FieldManager.ONE_YARD;
        if (!HomeHasBall) return Math.Clamp(0.70f - 0.02f * (Game.IsTurnover ? -yards : yards), 0.20f, 0.9f);
        if (Game.BS_IsInAirPass
            && FieldManager.FindDifference(ball.passDestination.Z, match.ballOn) > 20 * FieldManager.ONE_YARD) {
            return 0.80f;
        }
        return Math.Clamp(0.50f + 0.02f * (Game.IsTurnover ? -yards : yards), 0.3f, 0.95f);
    }
}
