namespace OrvoFootball;

/// <summary>What his clips tell: the moments of a play that belong to his body.</summary>
public partial class PlayerAI {
    /// <summary>All that a clip may tell, by its name in the motion library.</summary>
    internal static readonly IReadOnlyDictionary<string, Action<PlayerAI, int>> ClipEvents = new Dictionary<string, Action<PlayerAI, int>> {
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

    /// <summary>The kicker's foot meets the ball.</summary>
    public void ExecuteKick() => PlayersManager.instance.ExecuteKick();

    /// <summary>The ball leaves the passer's hand.</summary>
    public void ExecuteThrow() {
        var men = PlayersManager.instance;
        // Who lost the ball in the middle of it may have it again: the rest of the clip throws nothing.
        if (!isTackled && Game.IsPlayActive && men.throwStarted && men.ballHolderScript == this) men.ExecuteThrow(qbHitWhileThrowing: false);
    }

    /// <summary>The ball leaves the passer for the back: 0 hand to hand, 1 through the air.</summary>
    public void ExecuteHandoff(int toss) {
        Set(hash.handBallBool, false);
        PlayersManager.instance.HandOffBall(toss != 0);
        ResetIK();
    }

    /// <summary>From here on a tackle comes too late, unless he has lost the ball and the clip only runs out.</summary>
    public void FinishQBWindup() => qbWindupFinished = PlayersManager.instance.throwStarted;
    public void FinishQBSlide() => EndPlayAtBall();

    public void SpikeBall() {
        PlayersManager.instance.ballHolderScript = null;
        var place = trans.Position;
        ballManager.SetParent(null);
        ballManager.SetPosition(new(place.X, BallManager.BALL_ON_GROUND_HEIGHT, place.Z + FieldManager.ONE_YARD * Game.OffensiveFieldDirection));
        ballManager.SetAngularVelocity(default);
        ballManager.SetBallState(BallState.OnGround);
        MatchManager.instance.EndPlay(PlayEndType.Incomplete);
    }

    /// <summary>His hands reach a loose ball.</summary>
    public void PickUpBallFromGround() {
        if (Game.IsPlayOver || Game.BS_IsPlayersHands || CoversPunt && !IsInReach(ballManager.GetPosition(), 1.5f)) return;
        if (Game.IsPunt) PickUpPunt();
        else PickUpFumbleOrKickoff();
    }

    void PickUpPunt() {
        var (match, men) = (MatchManager.instance, PlayersManager.instance);
        ballManager.BookPunt(trans.Position.Z);
        if (!onOffense) men.SetBallHolder(this);
        else if (PlayManager.instance.deflectedPassTimer > 0) {
            men.SetBallHolder(this);
            if (Game.UserControlsPlayers) men.SetUserPlayer(indexInFormation);
        } else {
            // It drops where he stops it, and does not roll on into the end zone.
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
            MatchStatsManager.instance.Of(this).fumbleRecoveries++;
        }
        PlayersManager.instance.SetBallHolder(this);
        // Nobody runs on with an onside kick, nor the kickers with any kick of theirs.
        if (!Game.IsOnsidesKick && !(Game.IsKickoff && onOffense)) return;
        FieldManager.SetTempBallPosition(trans.Position.Z);
        MatchManager.instance.EndPlay(PlayEndType.Tackle);
    }

    public void SetIsOnGroundFromAnimator() => SetIsOnGround(true);
    public void EnableRotationAfterCut() => allowRotation = true;

    /// <summary>The knee is down a moment after the snap.</summary>
    public Routine InitQBKneel() {
        return StartRoutine(Steps());
        static IEnumerator<Wait> Steps() {
            yield return Wait.Seconds(0.6f);
            EndPlayAtBall();
        }
    }

    static void EndPlayAtBall() {
        FieldManager.SetTempBallPosition(ballManager.GetPosition().Z);
        MatchManager.instance.EndPlay(PlayEndType.Tackle);
    }

    /// <summary>The ball goes back into his arm.</summary>
    public void ResetDive() {
        PlayersManager.instance.ResetBallInArm(this);
        isDiving = false;
    }

    void ClipHappened(string name, int argument) => ClipEvents[name](this, argument);
}
