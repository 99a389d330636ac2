namespace OrvoFootball;

/// <summary>What the computer looks at when it calls a play: the match at that moment, as the offense sees it.</summary>
readonly struct CallSituation {
    /// <summary>Quarter and minutes as the game clock shows them; the seconds are all that are left in the quarter.</summary>
    public readonly int Quarter, Minutes, Seconds;
    public readonly int PlayClock, Down;
    /// <summary>In yards: to the line to gain, and to the goal line.</summary>
    public readonly int ToGo, ToGoal;
    /// <summary>Points that the offense lacks; below 0 it leads.</summary>
    public readonly int Deficit;
    /// <summary>Timeouts that are left.</summary>
    public readonly int OwnTimeouts, OtherTimeouts;
    public readonly bool IsClockRunning, IsPastMidfield;
    /// <summary>Whether a field goal is within the kicker's range.</summary>
    public readonly bool CanKick;

    public int Lead => -Deficit;
    /// <summary>Whether the clock runs against the offense: it then calls, lines up and snaps as fast as it can.</summary>
    public bool IsHurrying => IsClockRunning
        && (Quarter >= 4 ? Deficit >= 1 && Seconds < Math.Max(60, 10 * Deficit) : Quarter == 2 && Seconds < 60 && IsPastMidfield);
    /// <summary>Whether there is no time left for another play before the kick.</summary>
    public bool IsTimeToKick => Seconds <= 14 || IsClockRunning && OwnTimeouts == 0 && Seconds <= 25;
    /// <summary>Whether no other play will follow. If nobody can stop the clock, a tackle or lining up takes the time that is left.</summary>
    public bool IsLastPlay => Seconds <= (IsClockRunning || OwnTimeouts == 0 ? 14 : Game.LongestLastPlay);
    /// <summary>
    /// Whether there is time for a throw from here and then a kick. So close to the goal line, nobody settles for three points before he has tried.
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
