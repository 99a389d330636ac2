namespace OrvoFootball;

public enum RestartKind { Down, Try, Kickoff }

/// <summary>How the match goes on with the next snap. Places are yards from the goal line of the side with the ball.</summary>
/// <param name="At">Where the ball lies; no number where either of two places is right. Of a try where it is kicked from.</param>
/// <param name="Gain">Where the line to gain is; of a try where it is played for two.</param>
public readonly record struct Restart(RestartKind Kind, bool UserAttacks, float At, int Down, float Gain, int UserPoints, int CompPoints) {
    public Restart Turned => this with { UserAttacks = !UserAttacks };

    /// <summary>For the side with the ball.</summary>
    public Restart Score(int points) => UserAttacks ? this with { UserPoints = UserPoints + points } : this with { CompPoints = CompPoints + points };
    public Restart KickOff(float from) => this with { Kind = RestartKind.Kickoff, At = from };
    public Restart Try() => this with { Kind = RestartKind.Try, At = Referee.KickedTry, Gain = Referee.TryForTwo };
    public Restart FirstDown(float at) => this with { Kind = RestartKind.Down, At = at, Down = 1, Gain = at + 10 };
}

/// <summary>What there was to see of a play when it ended.</summary>
/// <param name="At">From the goal line of those who snapped the ball, as are all places here.</param>
/// <param name="Foul">None, when there was none or its penalty was declined.</param>
/// <param name="Landed">Where a pass came down or should have.</param>
public readonly record struct PlayEnd(PlayType Type, PlayEndType End, bool IsTurnover, bool IsKicked, float At, Penalty? Foul, float Landed);

/// <summary>
/// A second reading of the rules of football: from how a play began and how it ended it tells how the match goes on. It asks nothing of the match, which
/// works out the same for itself, so that a mistake in either is noticed.
/// </summary>
public static class Referee {
    public const float Kickoff = 35;
    const float Field = 100, FreeKick = 25, KickoffTouchback = 25, Touchback = 20, AfterKickoffOut = 35;
    internal const float KickedTry = 85, TryForTwo = 97.9167f;
    /// <summary>Nobody begins on a goal line.</summary>
    const float Inches = 0.1f / FieldManager.ONE_YARD;

    public static Restart After(Restart snap, PlayEnd play) {
        if (play.Foul is { type: PenaltyType.KickoffOutOfBounds }) return snap.Turned.FirstDown(AfterKickoffOut);
        if (play.Foul is { } foul) return AfterFoul(snap, foul, play);
        bool isTry = snap.Kind == RestartKind.Try;
        if (play.End == PlayEndType.MadeFG) return snap.Score(isTry ? 1 : 3).KickOff(Kickoff);
        // Who has the ball in the end zone that he attacks has scored, whatever stopped him there.
        bool isTouchdown = play.End == PlayEndType.Touchdown
            || play is { End: PlayEndType.Tackle, IsTurnover: false, At: >= Field } && play.Type != PlayType.Punt;
        if (isTry) return snap.Score(isTouchdown && !play.IsTurnover ? 2 : 0).KickOff(Kickoff);
        if (isTouchdown) return (play.IsTurnover ? snap.Turned : snap).Score(6).Try();
        if (IsSafety(snap, play)) return snap.Turned.Score(2).Turned.KickOff(FreeKick);
        if (snap.Kind == RestartKind.Kickoff) return play.IsTurnover ? ToOthers(snap, play, KickoffTouchback) : snap.FirstDown(play.At);
        if (play.End == PlayEndType.MissedFG) return snap.Turned.FirstDown(Math.Clamp(Field - snap.At, Inches, Field - Inches));
        // Who is stopped on his own goal line may lie on either side of it.
        if (play is { IsTurnover: true, At: > Field - 1 and < Field + 1 }) return snap.Turned.FirstDown(float.NaN);
        if (play.IsTurnover || play.Type == PlayType.Punt && play.IsKicked) return ToOthers(snap, play, Touchback);
        return Advance(snap, play.At, snap.Down + 1, play);
    }

    /// <summary>Whether the side that snapped the ball was stopped behind its own goal line.</summary>
    public static bool IsSafety(Restart snap, PlayEnd play) => play is { Foul: null, IsTurnover: false, At: <= 0 }
        && play.End is PlayEndType.Tackle or PlayEndType.OOB or PlayEndType.OOB_In_Endzone && snap.Kind != RestartKind.Try;

    /// <summary>What an accepted penalty makes of the next snap, when the play never was.</summary>
    public static Restart AfterFoul(Restart snap, Penalty foul, PlayEnd play = default) {
        if (snap.Kind == RestartKind.Try) {
            // Interference costs the whole yards that the pass was long. Each way to play the try is moved from its own spot.
            float yards = YardsOf(foul) is not 0 and var fix ? fix : MathF.Round(play.Landed - snap.Gain);
            return snap with { At = Enforce(snap.At, yards), Gain = Enforce(snap.Gain, yards) };
        }
        float from = foul switch {
            { type: PenaltyType.PassInterference, offenseOrDefense: "Defense" } => play.Landed,
            { type: PenaltyType.Facemask } => play.At,
            _ => snap.At,
        };
        float to = Enforce(from, YardsOf(foul));
        if (snap.Kind == RestartKind.Kickoff) return snap with { At = to };
        return foul.penaltyResult == PenaltyDownResult.FirstDown ? snap.FirstDown(to)
            : Advance(snap, to, foul.penaltyResult == PenaltyDownResult.LossOfDown ? snap.Down + 1 : snap.Down, play);
    }

    /// <summary>
    /// What a foul costs, towards the goal that the offense attacks; 0 where its place decides. Of a facemask only the officials know how bad it was.
    /// </summary>
    static int YardsOf(Penalty foul) => foul.type switch {
        PenaltyType.PassInterference => foul.offenseOrDefense == "Offense" ? -10 : 0,
        PenaltyType.Holding or PenaltyType.IntentionalGrounding => -10,
        PenaltyType.FalseStart or PenaltyType.DelayOfGame or PenaltyType.IllegalForwardPass => -5,
        PenaltyType.Encroachment or PenaltyType.Offsides => 5,
        PenaltyType.Facemask => Math.Clamp(foul.yards, 5, 15),
        _ => 0,
    };

    /// <summary>What happened in an end zone counts from the 1-yard line, and no penalty takes more than half the way to a goal line.</summary>
    public static float Enforce(float from, float yards) {
        const float rounding = 0.02f;
        from = Math.Clamp(from, 1, Field - 1);
        float to = from + yards;
        return to < rounding ? from / 2 : to > Field - rounding ? (from + Field) / 2 : to;
    }

    static Restart Advance(Restart snap, float to, int down, PlayEnd play) {
        // Whoever is on the line has reached it, however his way there was rounded.
        const float rounding = 0.00002f;
        return to >= snap.Gain - rounding ? snap.FirstDown(to) : down > 4 ? ToOthers(snap, play, Touchback) : snap with { At = to, Down = down };
    }

    static Restart ToOthers(Restart snap, PlayEnd play, float touchback) {
        float at = Field - play.At;
        return snap.Turned.FirstDown(at <= 0 || play.End == PlayEndType.OOB_In_Endzone ? touchback : Math.Clamp(at, Inches, Field - Inches));
    }
}
