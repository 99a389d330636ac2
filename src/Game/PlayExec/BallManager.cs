namespace OrvoFootball;

/// <summary>The ball: where it is, who carries it, how it sounds.</summary>
public partial class BallManager : Component {
    public static BallManager instance {
        get => Door<BallManager>.Value;
        private set => Door<BallManager>.Value = value;
    }

    /// <summary>Height of a ball that lies on the field.</summary>
    public const float BALL_ON_GROUND_HEIGHT = 0.05f;
    /// <summary>At or below this height a kick has come down.</summary>
    public const float BALL_HIT_GROUND_HEIGHT = 0.2f;
    public const float BALL_ON_TEE_HEIGHT = 0.1f;
    /// <summary>On the tee and after a penalty, the ball is its own length behind its spot.</summary>
    public const float BALL_LENGTH = 0.197f;
    /// <summary>
    /// Minimum speed that men assume for a pass, in units a second, when they work out its time of arrival.
    /// </summary>
    public const float MIN_BALL_PASS_VELOCITY = 10;
    /// <summary>Distance at which the ball touches a man, in units.</summary>
    const float TouchDistance = 0.07f;

    public BallState ballState = BallState.PlayOver;

    /// <summary>The point at which a pass or a kick is aimed. Not cleared between plays.</summary>
    public Vector3 passTarget;
    /// <summary>The point where a pass or a kick is expected to come down. Not cleared between plays.</summary>
    public Vector3 passDestination;
    /// <summary>Angle of the launch, in degrees.</summary>
    public float passAngle;
    /// <summary>The man who gets a snap or a pitch.</summary>
    public PlayerAI? tossTarget;
    /// <summary>Whether a pitch is on its way: from its release until the next man has the ball.</summary>
    public bool toss;
    /// <summary>In steps, not frames.</summary>
    public int framesBallHasBeenInAir, framesToGetBallToDestination;
    /// <summary>Whether the last catch that failed was a drop.</summary>
    public bool passWasDropped;

    /// <summary>The ball's own sounds, and the quarterback's voice.</summary>
    public SoundSource aud = null!, qbAudioSource = null!;

    /// <summary>Whether men can touch the ball.</summary>
    bool isTouchable;
    /// <summary>Rotation of the ball about its three axes, in degrees.</summary>
    Vector3 angles;
    /// <summary>
    /// The position of a ball in a hand, once it is known. 22 men ask for it in each step, and finding it anew means
    /// posing the holder.
    /// </summary>
    Vector3? placeOnHand;

    /// <summary>The ball moves before the rules look at it.</summary>
    protected override int Order => -2;

    protected override void Created() => instance = this;
    protected override void Frame() => placeOnHand = null;

    /// <summary>Sets the ball's state, and with it whether men can touch it at once, later or not at all.</summary>
    public void SetBallState(BallState state) {
        ballState = state;
        switch (state) {
            case BallState.InAirPass:
                AvoidCollisions(Vector3.Distance(Node.Position, passTarget) > 2 ? 1 : 0.75f);
                break;
            case BallState.InAirToss or BallState.InAirSnap:
                AvoidCollisions(1);
                PrepareWaitingMan();
                break;
            case BallState.Kick:
                AvoidCollisions(3);
                break;
            case BallState.InAirDeflected:
                // It won't come down there anymore.
                Men.ballLandingSpot.Hide();
                break;
            case BallState.OnGround or BallState.Fumble:
            case BallState.PlayOver when Node.Parent is null:
                EnableCollider();
                break;
            case BallState.InCentersHandsBeforeSnap or BallState.PlayersHands or BallState.OnTee:
                DisableCollider();
                break;
        }
    }

    /// <summary>
    /// Attaches the ball to a hand or an arm; null releases it. Its position and rotation stay the same.
    /// </summary>
    public void SetParent(Node? holder) {
        if (Node.Parent == holder) return;
        var place = Node.Position;
        var turn = Node.Rotation;
        Node.Parent = holder;
        Node.JumpTo(place);
        Node.Rotation = turn;
        placeOnHand = null;
        if (holder is not null) return;

        var nose = Node.Forward;
        float pitch = -float.RadiansToDegrees(MathF.Asin(Math.Clamp(nose.Y, -1, 1)));
        float yaw = float.RadiansToDegrees(MathF.Atan2(nose.X, nose.Z));
        angles = new(pitch, yaw, 0);
    }

    /// <summary>Sets how the ball lies in the hand or against the arm that carries it.</summary>
    public void SetGrip(Vector3 position, Quaternion rotation) {
        Node.LocalPosition = position;
        Node.LocalRotation = rotation;
        placeOnHand = null;
    }

    /// <summary>Stops the ball, and puts it on the spot of the next play.</summary>
    public void FreezeAfterPlay() {
        var match = MatchManager.instance;
        int direction = Game.OffensiveFieldDirection;
        velocity = spin = default;
        SetParent(null);
        bool isOnTee = ballState == BallState.OnTee;
        SetAngles(isOnTee ? new(70 * direction, 0, 0) : new(0, 0, 1));
        Node.JumpTo(isOnTee
            ? new(-0.2f * direction, BALL_ON_TEE_HEIGHT, match.ballOn - BALL_LENGTH * direction)
            : new(match.ballHashPosition + 0.1f * direction, BALL_ON_GROUND_HEIGHT, match.ballOn));
    }

    /// <summary>The ball's position. For a ball in a hand, it is worked out only once in each step or frame.</summary>
    public Vector3 GetPosition() => Node.Parent is null ? Node.Position : placeOnHand ??= Node.Position;

    public Vector2 GetPosition_XZ() {
        var place = GetPosition();
        return new(place.X, place.Z);
    }

    public bool IsBallCloseToGround() => GetPosition().Y < FieldManager.ONE_YARD / 4;

    public void SetPosition(Vector3 position) {
        Node.Position = position;
        placeOnHand = null;
    }

    public void SetRotation_X(float degrees) => SetAngles(angles with { X = degrees });
    public void SetRotation_Y(float degrees) => SetAngles(angles with { Y = degrees });

    void SetAngles(Vector3 degrees) {
        angles = degrees;
        Node.Rotation = Quaternion.CreateFromYawPitchRoll(
            float.DegreesToRadians(degrees.Y), float.DegreesToRadians(degrees.X), float.DegreesToRadians(degrees.Z));
    }

    public void EnableCollider() {
        isTouchable = true;
        untouchableDistance = 0;
    }

    public void DisableCollider() {
        isTouchable = false;
        untouchableDistance = 0;
    }

    public void SetPassDestination(Vector3 destination) => passDestination = destination;

    public void SetVolume(float volume) => aud.Volume = volume;

    internal const int GroundSound = 0, KickSound = 1, CatchSound = 2, PostSound = 3;

    /// <param name="kind">One of the sounds above.</param>
    public void PlayBallSound(int kind) {
        if (Game.IsSoundOff) return;
        var sounds = AudioManager.self.gameAudio;
        aud.Sound = kind switch {
            GroundSound => sounds.GetBallHitGroundSound(),
            KickSound => sounds.GetBallKickedSound(),
            CatchSound => sounds.GetBallCaughtSound(),
            PostSound => sounds.GetBallHitPostSound(),
            _ => aud.Sound,
        };
        if (aud.Sound is not null) aud.Play();
    }
}
