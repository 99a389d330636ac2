namespace OrvoFootball.Tools.Balance;

/// <summary>What came of one play. Times are seconds since the snap, distances yards.</summary>
sealed record PlayResult(Situation Situation) {
    public string Offense = "", Defense = "", Concept = "";
    public PlayType Type;
    public PlayConcept Kind;
    /// <summary>How many go for the passer from the snap.</summary>
    public int Rushers;
    public PlayEndType End = PlayEndType.None;
    /// <summary>From the situation to the snap.</summary>
    public float Ready;
    public float Lasted, Yards;
    public float? HandedOff, Thrown, Kicked, CameDown;
    /// <summary>How far from the ball's spot a runner crossed the line.</summary>
    public float? Crossed;
    /// <summary>How far the nearest defender was when the ball came, and how far the ball flew or was kicked.</summary>
    public float Separation = 100, Flight, Return;
    /// <summary>Whom the pass was for, and how far past the line of scrimmage and from the middle of the field he was when it came.</summary>
    public int Receiver;
    public float Depth, Aside;
    public bool IsCaught, IsIntercepted, IsSacked, IsFumbled, IsFumbleLost, IsThrownAway, IsDropped, IsGood, PasserRan;
    /// <summary>Why a pass was not caught at once: a defender's hands, the receiver's own, or nobody's.</summary>
    public bool IsKnockedAway, IsMissed, IsOutOfReach;
    /// <summary>At the throw: how far past the line it was aimed, and how far the nearest man was from the receiver and from the passer.</summary>
    public float Aim, Cover = 100, Rush = 100;
    /// <summary>How far the nearest man was at the throw from that other receiver past the line who was most alone.</summary>
    public float Alone;
    /// <summary>Whether somebody had the receiver to himself.</summary>
    public bool IsMan;
    /// <summary>How far the ball was from the nearest hand of the man who first touched it.</summary>
    public float Gap;
    /// <summary>What the defender did who had his hands or his body in the pass; else the catch that the receiver had in mind.</summary>
    public CatchAnimation Hands;
    /// <summary>Men who broke through before the throw.</summary>
    public int BrokenTackles;
    /// <summary>A kick that the returner who waited for it did not get.</summary>
    public bool IsMuffed;
    /// <summary>A kick with which somebody of the other side ran.</summary>
    public bool IsReturned;
    /// <summary>A kick that the kickers have got back.</summary>
    public bool IsKept;
    public bool WatchdogFired;
    public List<string> Faults = [];
    /// <summary>Of all places at the end, so that two runs can be compared to the last digit.</summary>
    public int Print;

    public bool IsPass => Type == PlayType.Pass;
    /// <summary>What those who snapped the ball gained: with the ball all is lost.</summary>
    public float Gain => IsIntercepted || IsFumbleLost ? 0 : Yards;
    public bool IsAttempt => IsPass && Thrown is not null;
    public bool IsRun => Type == PlayType.Run;
}
