namespace OrvoFootball;

/// <summary>
/// The state of one play, from its set-up until the next one is set up. Each play gets a new one, so that nothing of the last play can be left. An audible
/// keeps it.
/// </summary>
public sealed class LivePlay {
    /// <summary>The play that is set up, runs, or has ended.</summary>
    public static LivePlay Current => Shared<LivePlay>.Value;
    /// <summary>Forgets the play before. The managers keep the new one at hand, as they are asked for it all the time.</summary>
    public static void Begin() {
        Shared<LivePlay>.Reset();
        if (MatchManager.instance is { } match) match.live = Current;
        if (PlayManager.instance is { } play) play.live = Current;
        if (PlayersManager.instance is { } men) men.live = Current;
    }

    // ---- how far the play is

    /// <summary>Set by the snap, before the men and the ball hear of it. Cleared by the play's end and by the penalty window.</summary>
    public bool IsActive;
    /// <summary>Set by the play's end, by the reset of a play and by the penalty window.</summary>
    public bool IsOver;
    /// <summary>Set when the play ends, and by the clean-up for a safety.</summary>
    public PlayEndType End = PlayEndType.None;
    /// <summary>Fixed steps since the snap, 1 at the snap.</summary>
    public int Steps;
    /// <summary>Whether the play scored in overtime, and nothing follows. Its resolution then leaves everything as it is.</summary>
    public bool EndsMatch;
    /// <summary>Whether a penalty has undone the play: nobody celebrates it anymore.</summary>
    public bool IsTakenBack;
    /// <summary>Whether the play's stats count in spite of an accepted penalty, which only adds yards to it.</summary>
    public bool CountsDespiteFoul;
    public bool IsCheckedForInjuries;

    // ---- the ball

    /// <summary>
    /// Whether the ball changed sides in this play. That happens once at most: after it nobody fumbles. Set when a man of the defense gets the ball and by dead
    /// kicks, partly after the play's end. Cleared by the clean-up and a penalty on the defense.
    /// </summary>
    public bool IsTurnover;
    public bool IsFumble, IsOnsideKick;
    /// <summary>Set by a throw and a kick, and by a handoff, too.</summary>
    public bool IsThrownOrKicked;
    /// <summary>Whether a runner has the ball, so that both sides go for him.</summary>
    public bool IsRunnersBall;
    /// <summary>The fixed steps at which a pass was dropped or deflected, or the ball was fumbled.</summary>
    public int DroppedAt, DeflectedAt, FumbledAt;
    /// <summary>The z at which a pass or a kick was caught.</summary>
    public float CaughtAt;

    // ---- the passer

    /// <summary>Whether a user wants to throw; the next step sets it up.</summary>
    public bool WantsToThrow;
    public bool IsThrowStarted, IsThrownAway;
    /// <summary>The receiver's button that was pressed, 0 to 4; -1 throws the ball away.</summary>
    public int ReceiversButton = -1;
    /// <summary>The man the pass is meant for; null if it is thrown away.</summary>
    public PlayerAI? Receiver;
    /// <summary>Whether the computer's passer was told to run.</summary>
    public bool Scrambles;
    /// <summary>Whether the passer and his back have come together, and whether a fake has begun and is over.</summary>
    public bool IsHandoffStarted, IsFakeStarted, IsFakeOver;

    // ---- the others

    /// <summary>Set by the snap: from 0 to 1, how well the defense knows the call, because it keeps coming.</summary>
    public float Familiarity;
    /// <summary>In the same way, how well the offense knows the defense.</summary>
    public float DefenseFamiliarity;
    /// <summary>Set by the snap: the slot of the man who mostly gets the ball in this call, if the defense knows it.</summary>
    public int? Favorite;
    /// <summary>Set by the snap: whether more than four go for the passer, so that he has to throw soon.</summary>
    public bool IsBlitz;

    /// <summary>The man whose tackle ended the play.</summary>
    public PlayerAI? Tackler;
    public int BrokenTackles;
    /// <summary>Whether the blockers of a kick return have been told to turn.</summary>
    public bool HaveBlockersTurned;
}
