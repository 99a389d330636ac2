namespace OrvoFootball;

/// <summary>The way to a thrown ball: where he meets it, how high, and from which side.</summary>
public partial class PlayerAI {
    public bool isGoingForThrownBall;
    public CatchApproachType catchApproachType;
    public CatchHeightType catchHeightType;
    public CatchDepthType catchDepthType;
    /// <summary>From the ball to where it comes down, as he sees it; degrees, clockwise.</summary>
    public float ballApproachAngle;
    /// <summary>A steep ball is met on a shorter stretch.</summary>
    public float verticalPassAngleAdjust;
    /// <summary>Where his hands will meet it.</summary>
    public Vector3 ballCatchPosition;

    /// <summary>A defender turns to the ball after his reaction time.</summary>
    public Routine NotifyDefenderOfThrownBall() => StartRoutine(Nothing());
    public Routine GotoCatchPosition() => StartRoutine(Nothing());
    public void RunCatchApproachSequence() { }
    public void SetBallApproachAngleAndCatchApproachType(float approachAngle) { }
    public void SetVerticalPassAngleAdjust() { }
    public void SetApproachPosition_BallLeftRight(Vector3 dest) { }
    public void SetApproachPosition_BallFrontBack(Vector3 dest) { }
    public void SetBallCatchPosition(Vector3 pos) => ballCatchPosition = pos;
    public bool IsPlayerAlreadyCloseToPassDestination(Vector2 passDestination, float ballStepsToDestination) => false;
    public void SetCatchHeightForPlayerAlreadyNearPass(float ballStepsToDestination) { }
    public void SetPlayerCatchPositionTarget(Vector3 catchPosition) { }
    public void ChangeCatchApproachTypeToWaitForBall() { }
    public void NudgeTowardsCatchPosition() { }
    public void GetIntoStandingStillCatchPosition() { }
    /// <summary>As a share of his top speed.</summary>
    public float GetRequiredSpeedToReachThrownBall() => 1;

    public CatchHeightType GetCatchHeightType() => catchHeightType;
    public void SetCatchApproachType(CatchApproachType type) => catchApproachType = type;
    public void SetCatchHeightType(CatchHeightType type) => catchHeightType = type;
    public void SetCatchDepthType(CatchDepthType type) => catchDepthType = type;
}
