namespace OrvoFootball;

/// <summary>How a play ended.</summary>
public enum PlayEndType {
    OOB, Tackle, Touchdown, Incomplete, MadeFG,
    /// <summary>Never ends a play: the clean-up finds it.</summary>
    Safety,
    /// <summary>Never ends a play: a slide ends as a tackle.</summary>
    QBSlide,
    OOB_In_Endzone, MissedFG, PrePlayPenalty,
    /// <summary>The play has not ended yet.</summary>
    None,
}
