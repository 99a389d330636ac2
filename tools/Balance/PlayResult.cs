namespace OrvoFootball.Tools.Balance;

/// <summary>Result of one play. Times are seconds since the snap, distances are yards.</summary>
sealed record PlayResult(Situation Situation) {
    public string Offense = "", Defense = "", Concept = "";
    public PlayType Type;
    public PlayConcept Kind;
    /// <summary>Defenders who rush the passer from the snap.</summary>
    public int Rushers;
    public PlayEndType End = PlayEndType.None;
    /// <summary>Seconds from the start of the situation to the snap.</summary>
    public float Ready;
    public float Lasted, Yards;
    public float? HandedOff, Thrown, Kicked, CameDown;
    /// <summary>Yards to the side of the ball's spot where the runner crossed the line.</summary>
    public float? Crossed;
    /// <summary>
    /// In yards: from the receiver to the nearest defender when the ball came, the flight of a pass or kick, and the
    /// return of a kick.
    /// </summary>
    public float Separation = 100, Flight, Return;
    /// <summary>
    /// Index of the intended receiver. When the ball came, he was <see cref="Depth"/> yards past the line, and
    /// <see cref="Aside"/> from the middle of the field.
    /// </summary>
    public int Receiver;
    public float Depth, Aside;
    public bool IsCaught, IsIntercepted, IsSacked, IsFumbled, IsFumbleLost, IsThrownAway, IsDropped, IsGood, PasserRan;
    /// <summary>
    /// Why a pass was not caught at once: a defender knocked it away, the receiver missed it, or nobody could reach it.
    /// </summary>
    public bool IsKnockedAway, IsMissed, IsOutOfReach;
    /// <summary>
    /// At the throw, in yards: how far past the line it was aimed, how far the nearest defender was from the receiver,
    /// and how far the nearest unblocked one was from the passer.
    /// </summary>
    public float Aim, Cover = 100, Rush = 100;
    /// <summary>
    /// At the throw: yards between the most open of the other receivers past the line and the nearest defender.
    /// </summary>
    public float Alone;
    /// <summary>Whether a defender had the receiver in man coverage.</summary>
    public bool IsMan;
    /// <summary>Yards from the ball to the nearest hand of the man who first touched it.</summary>
    public float Gap;
    /// <summary>
    /// Animation of the defender who knocked the pass away; otherwise the catch that the receiver was about to make.
    /// </summary>
    public CatchAnimation Hands;
    /// <summary>Tackles that a carrier broke.</summary>
    public int BrokenTackles;
    /// <summary>Whether a returner waited for the kick and did not get it.</summary>
    public bool IsMuffed;
    /// <summary>Whether the receiving team ran with the kick.</summary>
    public bool IsReturned;
    /// <summary>Whether the kicking team got the ball back.</summary>
    public bool IsKept;
    public bool WatchdogFired;
    public List<string> Faults = [];
    /// <summary>Hash of all men's places at the end, to compare two runs exactly.</summary>
    public int Checksum;

    public bool IsPass => Type == PlayType.Pass;
    /// <summary>Yards for the offense; 0 when it lost the ball.</summary>
    public float Gain => IsIntercepted || IsFumbleLost ? 0 : Yards;
    public bool IsAttempt => IsPass && Thrown is not null;
    public bool IsRun => Type == PlayType.Run;
}
