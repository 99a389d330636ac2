namespace OrvoFootball;

/// <summary>How possession changes, and so where the next play begins.</summary>
public enum ChangePosType {
    /// <summary>At the spot where the play left the ball.</summary>
    AtPos,
    /// <summary>The side that scored kicks off.</summary>
    TeamScored,
    /// <summary>At a given spot.</summary>
    Location,
    KickedOff, Punted,
}
