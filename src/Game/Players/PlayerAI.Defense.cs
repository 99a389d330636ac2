namespace OrvoFootball;

/// <summary>The defence: assignments, man coverage and the way to the carrier.</summary>
public partial class PlayerAI {
    public DefensiveAssignment defensiveAssignment;
    /// <summary>The receiver whom he covers; on a receiver, who covers him.</summary>
    public PlayerAI? coverageOn, coveringPlayer;
    /// <summary>Runs down before he follows his receiver's cut.</summary>
    public float reactionDelayToReceiverCut;
    /// <summary>He has seen that the ball is on its way.</summary>
    public bool isNotifiedOfThrownBall;

    public void SetToDefense() {
        onOffense = false;
        Set(hash.onOffenseBool, false);
    }

    /// <summary>Gives him his part in the called defence.</summary>
    public void SetupDefPlay(RouteData routeData, int flip, Position formPosition) { }
    public void SetManDefense(int coverThisReceiver) { }
    public void SetZoneDefense(ReadOnlySpan<float> route) { }
    public void SetBlitzDefense(ReadOnlySpan<float> route) { }
    public void SetPuntReturnDefense(ReadOnlySpan<float> route) { }

    /// <summary>In each step of a play, for a man of the defence.</summary>
    public void RunDefense() { }
    public void RunManDefense() { }
    public Vector3 GetBallHolderPursuitAngle() => target;
    public void NotifyDefenderOfHandoff() { }
    public Routine SetReactionToHandoff() => StartRoutine(Nothing());
    public Routine RunTowardsKickoffOutOfBounds() => StartRoutine(Nothing());
    public void CheckForPickUpBallAnimation() { }
}
