namespace OrvoFootball;

/// <summary>How possession changes, and so where the next play begins.</summary>
public enum ChangePosType {
    /// <summary>At the spot where the play left the ball.</summary>
    AtPos,
    /// <summary>The offense kicks off, after a safety, too.</summary>
    TeamScored,
    /// <summary>At a given spot.</summary>
    Location,
    KickedOff, Punted,
}
