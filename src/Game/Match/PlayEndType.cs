namespace OrvoFootball;

/// <summary>How a play ended.</summary>
public enum PlayEndType {
    OOB, Tackle, Touchdown, Incomplete, MadeFG,
    /// <summary>
    /// No play is ended with this: <see cref="PlayManager.CleanUpPlay"/> finds out that it was a safety.
    /// </summary>
    Safety,
    /// <summary>No play is ended with this: a slide counts as a tackle.</summary>
    QBSlide,
    OOB_In_Endzone, MissedFG, PrePlayPenalty,
    /// <summary>The play has not ended yet.</summary>
    None,
}
