namespace OrvoFootball;

/// <summary>Who has the ball, how he carries it, and what changes when another gets it.</summary>
public partial class PlayersManager {
    /// <summary>At his finger, or tucked against his arm.</summary>
    public enum BallPos { hand, arm }

    // Where the ball's middle lies in the frame of the hand that holds it, and how it is turned there; its length is its z axis.
    public static readonly Vector3 armPosition = new(-0.050f, 0.014f, 0.004f), passPosition = new(-0.056f, -0.050f, -0.002f);
    public static readonly Quaternion armRotation = Figure.Between(Vector3.UnitZ, new(-0.12f, 1, 0.05f)), passRotation = Figure.Between(Vector3.UnitZ, new(0.1f, -0.25f, 1));
    public static readonly Vector3 handPosition = passPosition, divePosition = armPosition, qbBeforeHandoffPosition = passPosition, handOffPosition = passPosition;
    public static readonly Quaternion handRotation = passRotation, diveRotation = armRotation, qbBeforeHandoffRotation = passRotation, handOffRotation = passRotation;

    /// <summary>None while the ball flies, lies or is dead.</summary>
    public PlayerAI? ballHolderScript;
    public BallPos ballPosition;
    /// <summary>The ball is in a runner's hands: both sides go for him.</summary>
    public bool convergeOnBall;
    /// <summary>Runs with the carrier; those who block for him take its spots.</summary>
    public readonly BlockZoneScript blockScript = new();
    /// <summary>The blockers of a kick return have been told to turn.</summary>
    public bool hasNotifiedBlockersToTurn;

    public Animator? ballHolderAnim => ballHolderScript?.anim;

    /// <summary>Makes him the man with the ball, with all that follows from it.</summary>
    public void SetBallHolder(PlayerAI player) => SetBallHolder(player.indexInFormation, player.onUserTeam);

    /// <param name="index">-1 for nobody.</param>
    public void SetBallHolder(int index, bool onUserTeam) => ballHolderScript = index < 0 ? null : (onUserTeam ? curUserScriptRef : curCompScriptRef)[index];

    /// <summary>Puts the ball where its holder carries it. In each frame.</summary>
    public void UpdateBallHolder() { }
    /// <summary>After a dive.</summary>
    public void ResetBallInArm(PlayerAI p) { }
    /// <summary>In each step of a play.</summary>
    public void SetBlockZone() { }

    /// <summary>The other side has it, in the middle of a play.</summary>
    void SetTurnover() { }
}
