namespace OrvoFootball;

/// <summary>Ends a play that hangs, and tells the log which man hung in which state.</summary>
public sealed class PlayWatchdog : Component {
    /// <summary>Seconds that a play may last, that the ball may lie still in it, and that the passer may neither throw nor run.</summary>
    public const float longestPlay = 25, longestStillBall = 3, longestWait = 5;

    /// <summary>How many plays it had to end.</summary>
    public int Fired { get; private set; }
}
