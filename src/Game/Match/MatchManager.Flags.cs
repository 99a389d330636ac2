namespace OrvoFootball;

// Flags that rules change in many places. Each comment says who sets and who clears it.
public partial class MatchManager {
    // These last for one play.
    internal LivePlay live = null!;
    public bool turnover { get => live.IsTurnover; set => live.IsTurnover = value; }
    public bool fumbleOccured { get => live.IsFumble; set => live.IsFumble = value; }
    public bool onsideKick { get => live.IsOnsideKick; set => live.IsOnsideKick = value; }
    public bool isTakenBack { get => live.IsTakenBack; set => live.IsTakenBack = value; }
    public int playTimer { get => live.Steps; set => live.Steps = value; }
    public float caughtPassOrKickAtPos { get => live.CaughtAt; set => live.CaughtAt = value; }

    /// <summary>
    /// Whether the play is the try after a touchdown. Set by <see cref="PlayManager.CleanUpPlay"/> after a touchdown,
    /// before its points are added, and by a scenario. Cleared by a change of possession and by the end of an overtime.
    /// An accepted penalty restores it.
    /// </summary>
    public bool runningPat;

    /// <summary>
    /// Whether a touchdown came as time ran out, so that its try is still played. Set at the play's end. Cleared by a
    /// change of possession, by the end of an overtime and by a penalty that undoes the touchdown.
    /// </summary>
    public bool allowPATAfterTimeHasExpired;

    /// <summary>
    /// Whether the offense gets another play, because the half ran out in one that an accepted foul of the defense
    /// undid. Set by a play's resolution. Cleared by that of the next play.
    /// </summary>
    public bool isPlayOwed;

    /// <summary>Whether a play is still due although the quarter has run out.</summary>
    public bool GoesOnWithoutTime => allowPATAfterTimeHasExpired || runningPat || isPlayOwed;

    /// <summary>
    /// Whether a quarter that has run out may end now. Set by <see cref="PlayManager.CleanUpPlay"/>, by the choice of a
    /// new play after a penalty and by the end of an overtime. Cleared by the snap, by a touchdown, by a foul before the
    /// snap, by the answer to a penalty and by <see cref="EndHalf"/>.
    /// </summary>
    public bool checkForEndOfQuarter;
    /// <summary>
    /// Whether the last whistle has been blown. The match counts from then on, and only its end is still to be shown.
    /// </summary>
    public bool isDecided;

    /// <summary>
    /// The down, 1 to 4 at the snap. Raised by a play's resolution, and 1 again with a new series. So in
    /// <see cref="PlayManager.CleanUpPlay"/>, 4 means that a third down was played, and 5 a fourth.
    /// </summary>
    public int down;

    /// <summary>
    /// Set by <see cref="AllowSnap"/>. Cleared by <see cref="DisallowSnap"/>, the snap, <see cref="ResetPlay"/>, the
    /// choice of a new play and a foul before the snap.
    /// </summary>
    public bool allowSnap;

    /// <summary>
    /// The z of the next play's spot. Set by a play's resolution to where the play ended, then by
    /// <see cref="PlayManager.CleanUpPlay"/>. The play's yards are counted in between.
    /// </summary>
    public float ballOn;

    /// <summary>
    /// The z of this play's line of scrimmage. Set to <see cref="ballOn"/> after the play's yards have been counted.
    /// </summary>
    public float savedLineOfScrim;
}
