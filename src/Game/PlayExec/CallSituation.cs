namespace OrvoFootball;

/// <summary>What the computer looks at when it calls a play: the match at that moment, as the offense sees it.</summary>
readonly struct CallSituation {
    /// <summary>Of the game clock, as they are shown; the seconds are all that are left of the quarter.</summary>
    public readonly int Quarter, Minutes, Seconds;
    public readonly int PlayClock, Down;
    /// <summary>In yards: to the line to gain, and to the goal line.</summary>
    public readonly int ToGo, ToGoal;
    /// <summary>Points that the offense lacks; below 0 it leads.</summary>
    public readonly int Deficit;
    /// <summary>Those that are left.</summary>
    public readonly int OwnTimeouts, OtherTimeouts;
    public readonly bool IsClockRunning, IsPastMidfield;
    /// <summary>The goal is in the kicker's reach.</summary>
    public readonly bool CanKick;

    public int Lead => -Deficit;
    /// <summary>The clock runs against the offense: it calls, lines up and snaps as fast as it can.</summary>
    public bool IsHurrying => IsClockRunning
        && (Quarter >= 4 ? Deficit >= 1 && Seconds < Math.Max(60, 10 * Deficit) : Quarter == 2 && Seconds < 60 && IsPastMidfield);
    /// <summary>Another play would be one too many before the kick.</summary>
    public bool IsTimeToKick => Seconds <= 14 || IsClockRunning && OwnTimeouts == 0 && Seconds <= 25;
    /// <summary>No other play will follow: where nobody can stop the clock, a tackle or lining up takes what is left.</summary>
    public bool IsLastPlay => Seconds <= (IsClockRunning || OwnTimeouts == 0 ? 14 : Game.LongestLastPlay);
    /// <summary>
    /// A throw from here is over soon, and time for the kick is left: nobody settles for three points in front of the goal line before he has tried.
    /// </summary>
    public bool HasTimeToThrowFirst => ToGoal <= 5 && !IsFourthDown && !IsClockRunning && OwnTimeouts > 0 && Seconds > Game.LongestLastPlay;
    public bool IsFourthDown => Down == 4;

    public CallSituation(int yardsToGo) {
        var (match, offense) = (MatchManager.instance, Sides.Offense);
        (Quarter, Minutes, Seconds) = (TimeManager.GetQuarter(), TimeManager.GetDisplayMinutes(), TimeManager.GetTotalSecondsRemaining());
        (PlayClock, Down) = (TimeManager.GetPlayClockTime(), Math.Clamp(match.down, 1, 4));
        IsClockRunning = TimeManager.IsGameClockRunning() || PlaybookManager.HoldsGameClock;
        ToGo = yardsToGo;
        ToGoal = FieldManager.ConvertDistanceToYards(Math.Abs(FieldManager.OFFENSIVE_GOAL_LINE - match.ballOn));
        IsPastMidfield = FieldManager.FurtherDownfield(match.ballOn, FieldManager.MIDFIELD);
        (Deficit, OwnTimeouts, OtherTimeouts) = (-offense.Lead, offense.Timeouts, offense.Opponent.Timeouts);
        CanKick = ToGoal < FieldManager.GetFieldGoalRange(offense.Team.TeamDepthChart.GetStartingKicker()?.KickPower ?? 0);
    }
}
