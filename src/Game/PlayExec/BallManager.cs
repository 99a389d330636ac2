namespace OrvoFootball;

/// <summary>The ball: where it is, on whom it hangs, how it sounds.</summary>
public partial class BallManager : Component {
    public static BallManager instance { get => Door<BallManager>.Value; private set => Door<BallManager>.Value = value; }

    /// <summary>Of a ball that lies on the field.</summary>
    public const float BALL_ON_GROUND_HEIGHT = 0.05f;
    /// <summary>At or below it a kick has come down.</summary>
    public const float BALL_HIT_GROUND_HEIGHT = 0.2f;
    public const float BALL_ON_TEE_HEIGHT = 0.1f;
    /// <summary>The ball lies as far behind its spot.</summary>
    public const float BALL_LENGTH = 0.197f;
    /// <summary>What men expect of a pass at least.</summary>
    public const float MIN_BALL_PASS_VELOCITY = 10;
    public const float normalColliderSize = 0.1f;

    public BallState ballState;

    /// <summary>Where the pass or kick is aimed at, and where it is expected to come down. The first stays from play to play.</summary>
    public Vector3 passTarget, passDestination;
    /// <summary>Of the launch, in degrees.</summary>
    public float passAngle;
    /// <summary>To whom a snap or a pitch goes.</summary>
    public PlayerAI? tossTarget;
    /// <summary>From a pitch to the next change of the holder.</summary>
    public bool toss;
    /// <summary>Fixed steps.</summary>
    public int framesBallHasBeenInAir, framesToGetBallToDestination;
    /// <summary>The last catch that failed was a drop.</summary>
    public bool passWasDropped;

    /// <summary>Its own sounds, and the quarterback's voice.</summary>
    public SoundSource aud, qbAudioSource;

    protected override void Created() => instance = this;

    /// <summary>Also says whether it can be touched and whether it is free to move.</summary>
    public void SetBallState(BallState state) => ballState = state;

    /// <summary>Hangs it on a hand or an arm, or frees it.</summary>
    public void SetParent(Node? holder) { }

    /// <summary>Stops it and lays it on the next spot.</summary>
    public void FreezeAfterPlay() { }

    public Vector3 GetPosition() => Node.Position;
    public Vector2 GetPosition_XZ() => new(Node.Position.X, Node.Position.Z);
    public void SetPosition(Vector3 position) => Node.Position = position;
    public void SetScale(Vector3 scale) { }
    public void SetRotation_X(float degrees) { }
    public void SetRotation_Y(float degrees) { }
    public bool IsBallCloseToGround() => Node.Position.Y < FieldManager.ONE_YARD / 4;

    public void EnableCollider() { }
    public void DisableCollider() { }
    public void ResetColliderSize() { }

    public void SetPassDestination(Vector3 destination) => passDestination = destination;
    public Vector2 GetPassDestination_XZ() => new(passDestination.X, passDestination.Z);
    public void SetTossOrSnapTarget(PlayerAI? target) => tossTarget = target;
    public void SetPassWasDropped(bool wasDropped) => passWasDropped = wasDropped;
    public bool WasPassDropped() => passWasDropped;

    public void SetVolume(float volume) { }
    /// <param name="kind">0 is the ground, 1 a kick, 2 a catch.</param>
    public void PlayBallSound(int kind) { }
}
