namespace OrvoFootball;

/// <summary>The IDs of the animators' parameters and states.</summary>
public sealed class HashIDs {
    /// <summary>One instance for all matches: the IDs never change, and are read hundreds of times in a step.</summary>
    public static readonly HashIDs self = new();

    HashIDs() { }

    // States, by their full names.
    public readonly int locomotionState = Animator.Id("Base Layer.Locomotion");
    public readonly int qbHasBallIdleState = Animator.Id("Base Layer.QBHasBallIdle");
    /// <summary>States of a man who has noticed the end of the play: he slows down, stops or watches.</summary>
    public readonly int playOverGroup = Animator.Id("Base Layer.Play Over");
    public readonly int tackleGroup = Animator.Id("Base Layer.Tackle");
    public readonly int groundGroup = Animator.Id("Base Layer.Ground");
    public readonly int idleState = Animator.Id("Base Layer.Idle");
    public readonly int pivotLeft135State = Animator.Id("Base Layer.Pivots.Pivot Left 135");
    public readonly int pivotRight135State = Animator.Id("Base Layer.Pivots.Pivot Right 135");
    public readonly int pivotLeft90State = Animator.Id("Base Layer.Pivots.Pivot Left 90");
    public readonly int pivotRight90State = Animator.Id("Base Layer.Pivots.Pivot Right 90");
    public readonly int pivotLeft45State = Animator.Id("Base Layer.Pivots.Pivot Left 45");
    public readonly int pivotRight45State = Animator.Id("Base Layer.Pivots.Pivot Right 45");
    public readonly int defenderStrafeState = Animator.Id("Base Layer.Defender Strafe");
    public readonly int idleToRunLeftState = Animator.Id("Base Layer.Idle To Run Left");
    public readonly int idleToRunRightState = Animator.Id("Base Layer.Idle To Run Right");
    public readonly int catchGroup = Animator.Id("Base Layer.Catch");
    /// <summary>States of the passer from the snap on: his drops, handoffs and throws.</summary>
    public readonly int qbGroup = Animator.Id("Base Layer.QB");
    public readonly int qbUnderCenterState = Animator.Id("Base Layer.Play Stances.QB Under Center Idle");
    public readonly int qbShotgunIdleState = Animator.Id("Base Layer.Play Stances.QB Shotgun Idle");
    public readonly int inactivePlayLocomotion = Animator.Id("Base Layer.Inactive Play Locomotion");
    public readonly int playStance_3PointState = Animator.Id("Base Layer.Play Stances.3 Point Stance");
    public readonly int playStance_WRState = Animator.Id("Base Layer.Play Stances.WR Stance");
    public readonly int playStance_WRAfterStepUpState = Animator.Id("Base Layer.Play Stances.WR Stance After Step Up");
    public readonly int playStance_RBState = Animator.Id("Base Layer.Play Stances.RB Stance");

    // Float parameters.
    public readonly int speedFloat = Animator.Id("Speed");
    public readonly int directionFloat = Animator.Id("Direction");
    public readonly int angleFloat = Animator.Id("Angle");
    public readonly int movementTypeFloat = Animator.Id("MovementType");
    public readonly int rightMovementFloat = Animator.Id("Right");
    public readonly int forwardMovementFloat = Animator.Id("Forward");

    // Integer parameters.
    public readonly int stanceInt = Animator.Id("Stance");
    public readonly int catchAnimationInt = Animator.Id("CatchAnimation");
    public readonly int throwAnimationInt = Animator.Id("ThrowAnimation");
    public readonly int playTypeInt = Animator.Id("PlayType");
    public readonly int playTypeSpecificInt = Animator.Id("PlayTypeSpecific");
    public readonly int shiftInt = Animator.Id("Shift");
    public readonly int tackleAnimationInt = Animator.Id("TackleAnimation");
    public readonly int defenseTypeInt = Animator.Id("DefenseType");
    public readonly int runnerActionInt = Animator.Id("RunnerAction");
    public readonly int blockTypeInt = Animator.Id("BlockType");
    public readonly int audibleInt = Animator.Id("Audible");
    public readonly int ballStateInt = Animator.Id("BallState");
    public readonly int indexInFormation = Animator.Id("IndexInFormation");
    public readonly int handoffDirection = Animator.Id("HandoffDirection");
    public readonly int dropbackTypeInt = Animator.Id("DropbackType");
    public readonly int randomNumberInt = Animator.Id("RandomNumber");
    public readonly int playersInHuddleInt = Animator.Id("PlayersInHuddle");
    public readonly int celebrationTypeInt = Animator.Id("CelebrationType");
    public readonly int motionAnimationInt = Animator.Id("MotionAnimation");

    // Bool parameters: 0 or 1.
    public readonly int playActiveBool = Animator.Id("PlayActive");
    public readonly int hasBallBool = Animator.Id("HasBall");
    public readonly int isBallThrownBool = Animator.Id("IsBallThrown");
    public readonly int handBallBool = Animator.Id("HandBall");
    public readonly int isBlockingBool = Animator.Id("IsBlocking");
    public readonly int playOverBool = Animator.Id("PlayOver");
    public readonly int takeHandoffBool = Animator.Id("TakeHandoff");
    public readonly int isStrafingBool = Animator.Id("IsStrafing");
    public readonly int allowPivotBool = Animator.Id("AllowPivot");
    public readonly int pivotRequestedBool = Animator.Id("PivotRequested");
    public readonly int isSprintingBool = Animator.Id("IsSprinting");
    /// <summary>Whether he stops short of a tackle, so that he does not run over the men in it.</summary>
    public readonly int pullsUpBool = Animator.Id("PullsUp");
    public readonly int onOffenseBool = Animator.Id("OnOffense");
    public readonly int leftSideOfBallBool = Animator.Id("LeftSideOfBall");
    public readonly int leftSideOfBlockerBool = Animator.Id("LeftSideOfBlocker");
    /// <summary>Whether a defender has just shed this man's block.</summary>
    public readonly int beatenBool = Animator.Id("Beaten");
    public readonly int controlledByUser = Animator.Id("ControlledByUser");
    public readonly int forceIdleBool = Animator.Id("ForceIdle");
    /// <summary>Whether he is a lead blocker, who gets up to speed sooner from a three-point stance.</summary>
    public readonly int leadsBool = Animator.Id("Leads");
    public readonly int atHuddlePositionBool = Animator.Id("AtHuddlePosition");
    public readonly int atPlayPositionBool = Animator.Id("AtPlayPosition");

    // Triggers.
    public readonly int normal_Trigger = Animator.Id("Normal");
    public readonly int highlighted_Trigger = Animator.Id("Highlighted");
    public readonly int kickReturnTurnToBlockTrigger = Animator.Id("KickReturnTurnToBlock");
}
