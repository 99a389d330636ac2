namespace OrvoFootball;

/// <summary>
/// The situation of a match at one moment, so that an accepted penalty can undo a play. Changing a copy leaves the
/// original as it was.
/// </summary>
public struct SavedMatchState(
    float yardLine, float firstDownLine, float hash, int down,
    int teamOnOffense, int teamOnDefense,
    int quarterLength, int playerScore, int compScore,
    bool runClock, bool runningPAT) {
    /// <summary>The line of scrimmage before a play, the ball's spot after it.</summary>
    public float YardLine { get; set; } = yardLine;
    public float FirstDownLine { get; set; } = firstDownLine;
    public float Hash { get; set; } = hash;
    public int Down { get; set; } = down;
    /// <summary>The index of the team that has the ball.</summary>
    public int TeamOnOffense { get; set; } = teamOnOffense;
    public int TeamOnDefense { get; set; } = teamOnDefense;
    public int QuarterLength { get; set; } = quarterLength;
    public int PlayerScore { get; set; } = playerScore;
    public int CompScore { get; set; } = compScore;
    /// <summary>Whether the game clock ran.</summary>
    public bool RunClock { get; set; } = runClock;
    public bool RunningPAT { get; set; } = runningPAT;
}
