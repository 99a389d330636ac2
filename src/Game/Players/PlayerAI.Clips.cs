namespace OrvoFootball;

// Moments of a play that a man's clips report: the kick, the throw, the handoff, a ball picked up.
public partial class PlayerAI {
    /// <summary>All that a clip can report, by its name in the motion library.</summary>
    internal static readonly IReadOnlyDictionary<string, Action<PlayerAI, int>> ClipEvents =
        new Dictionary<string, Action<PlayerAI, int>> {
            ["ExecuteKick"] = (man, _) => man.ExecuteKick(),
            ["DropPunt"] = (_, _) => PlayersManager.instance.DropPunt(),
            ["ExecuteThrow"] = (man, _) => man.ExecuteThrow(),
            ["ExecuteHandoff"] = (man, toss) => man.ExecuteHandoff(toss),
            ["FinishQBWindup"] = (man, _) => man.FinishQBWindup(),
            ["BeginPlayActionSequence"] = (man, _) => man.BeginPlayActionSequence(),
            ["FinishQBSlide"] = (man, _) => man.FinishQBSlide(),
            ["SpikeBall"] = (man, _) => man.SpikeBall(),
            ["PickUpBallFromGround"] = (man, _) => man.PickUpBallFromGround(),
            ["OnTackledRunnerDown"] = (man, _) => man.OnTackledRunnerDown(),
            ["OnTackleBroken"] = (man, _) => man.OnTackleBroken(),
            ["SetIsOnGroundFromAnimator"] = (man, _) => man.SetIsOnGroundFromAnimator(),
            ["EnableRotationAfterCut"] = (man, _) => man.EnableRotationAfterCut(),
        };

    /// <summary>Called when the kicker's foot meets the ball.</summary>
    public void ExecuteKick() => PlayersManager.instance.ExecuteKick();

    /// <summary>Called when the ball leaves the passer's hand.</summary>
    public void ExecuteThrow() {
        var men = PlayersManager.instance;
        // If he lost the ball in mid-throw he may have it again by now: the rest of the clip must not throw it.
        if (!isTackled && Game.IsPlayActive && men.throwStarted && men.ballHolderScript == this)
            men.ExecuteThrow(qbHitWhileThrowing: false);
    }

    /// <summary>Moves the ball from the passer to the back.</summary>
    /// <param name="toss">0 if he hands it over, 1 if he tosses it.</param>
    public void ExecuteHandoff(int toss) {
        Set(hash.handBallBool, false);
        PlayersManager.instance.HandOffBall(toss != 0);
        ResetIK();
    }

    /// <summary>
    /// Called during the throw: from now on a tackle comes too late to stop it, unless he has already lost the ball.
    /// </summary>
    public void FinishQBWindup() => qbWindupFinished = PlayersManager.instance.throwStarted;
    public void FinishQBSlide() => EndPlayAtBall();

    public void SpikeBall() {
        PlayersManager.instance.ballHolderScript = null;
        // A spike counts as an incomplete pass.
        StatsOf(this).QBAttempts++;
        var place = trans.Position;
        ballManager.SetParent(null);
        ballManager.SetPosition(new(place.X, BallManager.BALL_ON_GROUND_HEIGHT,
            place.Z + FieldManager.ONE_YARD * Game.OffensiveFieldDirection));
        ballManager.SetAngularVelocity(default);
        ballManager.SetBallState(BallState.OnGround);
        MatchManager.instance.EndPlay(PlayEndType.Incomplete);
    }

    /// <summary>
    /// Called when his hands are down at a loose ball. If it has moved away in the meantime, he doesn't get it, unless
    /// he returns a punt.
    /// </summary>
    public void PickUpBallFromGround() {
        if (Game.IsPlayOver || Game.BS_IsPlayersHands) return;
        if (CoversPunt && !IsInReach(ballManager.GetPosition(), yards: 1.5f)) return;
        if (Game.IsPunt) PickUpPunt();
        else PickUpFumbleOrKickoff();
    }

    void PickUpPunt() {
        var match = MatchManager.instance;
        var men = PlayersManager.instance;
        ballManager.RecordPunt(trans.Position.Z);
        if (!onOffense) men.SetBallHolder(this);
        else if (PlayManager.instance.deflectedPassTimer > 0) {
            men.SetBallHolder(this);
            if (Game.UserControlsPlayers) men.SetUserPlayer(indexInFormation);
        } else {
            // The ball drops where he stops it, and does not roll on into the end zone.
            ballManager.SetVelocity(default);
            ballManager.SetAngularVelocity(default);
            match.turnover = true;
            match.EndPlay(PlayEndType.OOB);
        }
    }

    void PickUpFumbleOrKickoff() {
        float reach = (Game.IsKickoff ? 3 : 1.5f) * FieldManager.ONE_YARD;
        if (Vector3.DistanceSquared(ballManager.GetPosition(), trans.Position) > reach * reach) return;
        if (Game.IsRunOrPass && !onOffense) {
            PlayManager.instance.StatsOf(this).FumbleRecoveries++;
            MatchStatsManager.instance.TeamStatsOf(this).fumbleRecoveries++;
        }
        PlayersManager.instance.SetBallHolder(this);
        // The play ends here after an onside kick, and if the kicking team picks up its own kickoff.
        if (!Game.IsOnsidesKick && !(Game.IsKickoff && onOffense)) return;
        FieldManager.SetTempBallPosition(trans.Position.Z);
        MatchManager.instance.EndPlay(PlayEndType.Tackle);
    }

    public void SetIsOnGroundFromAnimator() => SetIsOnGround(true);
    public void EnableRotationAfterCut() => allowRotation = true;

    /// <summary>Ends a kneel-down a moment after the snap, when his knee is down.</summary>
    public Routine InitQBKneel() {
        return StartRoutine(Steps());
        static IEnumerator<Wait> Steps() {
            yield return Wait.Seconds(0.6f);
            EndPlayAtBall();
        }
    }

    static void EndPlayAtBall() {
        // A runner may slide out of bounds. The ball then stays where he left the field.
        if (Game.IsPlayOver) return;
        FieldManager.SetTempBallPosition(ballManager.GetPosition().Z);
        MatchManager.instance.EndPlay(PlayEndType.Tackle);
    }

    /// <summary>Ends a dive, and puts the ball back into his arm.</summary>
    public void ResetDive() {
        PlayersManager.instance.ResetBallInArm(this);
        isDiving = false;
    }

    void HandleClipEvent(string name, int argument) => ClipEvents[name](this, argument);
}
