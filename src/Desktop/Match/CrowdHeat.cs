namespace OrvoFootball.Desktop;

/// <summary>
/// How excited the home crowd is, from 0 to 1, for picture and sound. It hushes for its own quarterback, gets loud against the visitors' and falls silent when
/// they score. It never affects the football.
/// </summary>
sealed class CrowdHeat {
    const float SecondsUp = 0.7f, SecondsDown = 2.8f;

    /// <summary>Heat after an event, and for how many more seconds it holds.</summary>
    float moment, momentLeft;
    float waited;
    int homeScore, awayScore;
    bool wasTurnover, wasDecided, wasMissed;

    internal float Value { get; private set; } = 0.25f;
    /// <summary>Whether the home team has just scored a touchdown.</summary>
    internal bool IsTouchdown { get; private set; }
    /// <summary>Whether confetti flies: for a touchdown of the home team, and for its victory.</summary>
    internal bool IsFeast { get; private set; }

    /// <summary>Whether the visitors face a third or fourth down, and the whole stadium wants a stop.</summary>
    internal bool WantsStop { get; private set; }

    /// <summary>Lets so many seconds of game time pass in the running match.</summary>
    internal void Pass(float seconds) {
        if (MatchManager.instance is not { } match || seconds <= 0) return;
        Notice(match);
        momentLeft -= seconds;
        waited = match.allowSnap && !Game.IsPlayActive ? waited + seconds : 0;
        WantsStop = match.allowSnap && !Game.IsPlayActive && Game.IsAwayTeamOnOffense && match.down >= 3;
        float aim = momentLeft > 0 ? moment : Aim(match);
        Value += (aim - Value) * (1 - MathF.Exp(-seconds / (aim > Value ? SecondsUp : SecondsDown)));
    }

    /// <summary>Whether the home team has the ball now, turnovers included.</summary>
    static bool HomeHasBall => Game.IsHomeTeamOnOffense != Game.IsTurnover;

    void Notice(MatchManager match) {
        int home = Sides.Home.Stats.score, away = Sides.Away.Stats.score;
        bool scores = Game.IsPlayOver && Game.PET_IsTouchdown, isMissed = Game.IsPlayOver && Game.PET_IsMissedFG;
        // Confetti flies as long as the camera shows the scorer's joy. Otherwise a flag may still take the score back.
        IsFeast = CameraMovement.instance?.Jubilation is { } seen ? seen.IsHome
            : scores && HomeHasBall && !Game.IsRunningPAT && !match.isTakenBack && !PenaltyManager.instance.isPenaltyOnPlay;
        IsTouchdown = IsFeast && !match.isDecided;
        if (match.isDecided && !wasDecided) Feel(home > away);
        // The crowd reacts to a touchdown before the points are on the board.
        else if (scores && momentLeft <= 0) Feel(HomeHasBall);
        else if (home > homeScore || away > awayScore) Feel(home > homeScore);
        else if (Game.IsTurnover && !wasTurnover && Game.IsPlayActive && !Game.IsKickoff && !Game.IsPunt) Feel(HomeHasBall);
        else if (isMissed && !wasMissed) Feel(Game.IsAwayTeamOnOffense);
        (homeScore, awayScore, wasTurnover, wasDecided, wasMissed) = (home, away, Game.IsTurnover, match.isDecided, isMissed);
    }

    void Feel(bool isJoy) => (moment, momentLeft) = isJoy ? (1, 5) : (0.08f, 4);

    float Aim(MatchManager match) {
        float aim = Game.IsPlayActive ? Live(match) : !match.allowSnap ? 0.25f : Game.IsHomeTeamOnOffense ? 0.12f
            : match.down switch { 3 => 0.75f, 4 => 0.90f, _ => 0.50f } + MathF.Min(0.2f, 0.03f * waited);
        int lead = Math.Abs(homeScore - awayScore);
        if (TimeManager.GetQuarter() is 2 or >= 4 && TimeManager.GetTotalSecondsRemaining() <= 120 && lead <= 8 && aim > 0.2f) aim += 0.1f;
        if (lead >= 24) aim *= 0.8f;
        return Math.Clamp(aim, 0, 1);
    }

    static float Live(MatchManager match) {
        if (BallManager.instance is not { } ball) return 0.5f;
        float yards = FieldManager.FindDifference(ball.GetPosition().Z, match.ballOn) / FieldManager.ONE_YARD;
        if (!HomeHasBall) return Math.Clamp(0.70f - 0.02f * (Game.IsTurnover ? -yards : yards), 0.20f, 0.9f);
        if (Game.BS_IsInAirPass && FieldManager.FindDifference(ball.passDestination.Z, match.ballOn) > 20 * FieldManager.ONE_YARD) return 0.80f;
        return Math.Clamp(0.50f + 0.02f * (Game.IsTurnover ? -yards : yards), 0.3f, 0.95f);
    }
}
