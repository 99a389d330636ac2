namespace OrvoFootball;

/// <summary>Where the other side takes over.</summary>
public enum ChangePosType {
    /// <summary>Where the play left the ball.</summary>
    AtPos,
    /// <summary>The side that scored kicks off.</summary>
    TeamScored,
    /// <summary>The ball lies at a given spot.</summary>
    Location,
    KickedOff, Punted,
}
