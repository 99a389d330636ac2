using System.Runtime.InteropServices;

namespace OrvoFootball;

// What all men share: constants, and the few things that are true of the play and not of one man.
public partial class PlayerAI {
    /// <summary>
    /// Within this many units of his target, a man has reached it. On pass plays, a yard from a point of his path is
    /// enough until the throw.
    /// </summary>
    public const float radiusOfSatisfaction = 0.2f;
    public const float speedDampTime = 0.2f, directionDampTime = 0.4f, strafeSpeedDampTime = 0.3f;
    public const float speedDecay = 6, directionDecay = 0.6f;
    public const float defaultTurnSpeed_Offense = 7, defaultTurnSpeed_Defense = 10, qbRunPlayTurnSpeed = 10,
        motionTurnSpeed = 15;
    public const float lookAtIKWeightSpeed = 6;
    public const float baseTimerCountdown = 30;
    public const float runPlaySpeed = 0.825f;
    public const float qb3StepDropSpeed = -2.7f, qb5StepDropSpeed = -1.3f;
    public const float defaultColliderRadius = 0.2f, ballHolderColliderRadius = 0.1f,
        blockFinishedColliderRadius = 0.1f;
    public const float stepsToPerformPivot = 12;
    public const float SAME_LEVEL_THRESHOLD = 2;
    public const int VERTICAL_ANGLE_THRESHOLD_FOR_DEEP_BALL = 30;

    // Where a falling ball is caught: units beyond its landing spot (negative: before it), and units above the ground.
    public const float jumpCatchDepth = -3.4f * FieldManager.ONE_YARD, jumpCatchHeight = 2.75f * FieldManager.ONE_YARD;
    public const float highCatchDepth = -1.5f * FieldManager.ONE_YARD, highCatchHeight = 2.16f * FieldManager.ONE_YARD;
    public const float midCatchDepth = -0.25f * FieldManager.ONE_YARD, midCatchHeight = 1.56f * FieldManager.ONE_YARD;
    public const float lowCatchDepth = 1.75f * FieldManager.ONE_YARD, lowCatchHeight = 1.04f * FieldManager.ONE_YARD;
    /// <summary>
    /// How far to the side of the ball's path a man stands to catch it, in units, by <see cref="CatchDepthType"/>.
    /// </summary>
    public const float insideCatchPosition = 2 * FieldManager.ONE_YARD, centerCatchPosition = 0,
        outsideCatchPosition = -2 * FieldManager.ONE_YARD;

    // Spots in the huddle by slot, measured from its center, and the men's headings there, in degrees.
    public static readonly IReadOnlyList<Vector3> offensiveHuddlePositions = [
        new(1, 0, 0), new(-0.9f, 0, 0.6f), new(0.9f, 0, 0.6f), new(-0.35f, 0, 1), new(0.35f, 0, 1), new(0, 0, -1.2f),
        new(-0.55f, 0, -1.1f), new(0.55f, 0, -1.1f), new(-0.9f, 0, -0.6f), new(0.9f, 0, -0.6f), new(-1, 0, 0),
    ];
    public static readonly IReadOnlyList<Vector3> defensiveHuddlePositions = [
        new(-0.8f, 0, 0.7f), new(-0.3f, 0, 0.7f), new(0.3f, 0, 0.7f), new(0.8f, 0, 0.7f), new(-0.55f, 0, 0),
        new(0.15f, 0, 0), new(-1.1f, 0, 1.1f), new(-0.55f, 0, 1.2f), new(0, 0, 1.2f), new(0.55f, 0, 1.2f),
        new(1, 0, 1.1f),
    ];
    public static readonly IReadOnlyList<float> offensiveHuddleRotations = [
        -180, 45, -225, 85, -265, -90, -65, -115, -25, -155, 0,
    ];
    public static readonly IReadOnlyList<float> defensiveHuddleRotations = [
        80, 90, 90, 100, -35, -100, 65, 85, 90, 95, 115,
    ];

    sealed class Statics {
        public int numberOfPlayersInHuddle_Off, numberOfPlayersInHuddle_Def, numberOfPlayersSet;
        public int qbTimeUnderPressure, flipVal = 1;
        public float intendedReceiverAnimSpeedForPass, qbDropbackSpeed, lineSurge;
        public float playStartRadiusOfSatisfaction = 0.1f, prePlayTurnSpeed = 50;
        public bool justCaughtPass, qbWindupFinished, isCurrentTackleSuccessful;
        public PlayerAI? currentTackler;
        public int[] holeLocations = new int[LaneCount];
        public int[] holeLocationValues = new int[LaneCount];
        public int[] receiverScore = new int[5];
        public List<PlayerAI> validBlockers = [], validBlockTargets = [];
    }

    /// <summary>Forgets the last match.</summary>
    internal static void ResetShared() => Shared<Statics>.Reset();

    /// <summary>The five men of the offense who may catch a pass.</summary>
    internal static ReadOnlySpan<PlayerAI> Receivers =>
        CollectionsMarshal.AsSpan(Game.OffensivePlayers).Slice(Slots.FirstReceiver, length: 5);

    public static BallManager ballManager => BallManager.instance;
    public static HashIDs hash => HashIDs.self;
    /// <summary>How near to his spot a man must be before the snap to count as standing on it, in units.</summary>
    public static ref float playStartRadiusOfSatisfaction => ref Shared<Statics>.Value.playStartRadiusOfSatisfaction;
    public static ref float prePlayTurnSpeed => ref Shared<Statics>.Value.prePlayTurnSpeed;
    public static ref int numberOfPlayersInHuddle_Off => ref Shared<Statics>.Value.numberOfPlayersInHuddle_Off;
    public static ref int numberOfPlayersInHuddle_Def => ref Shared<Statics>.Value.numberOfPlayersInHuddle_Def;
    public static ref int numberOfPlayersSet => ref Shared<Statics>.Value.numberOfPlayersSet;
    public static ref int qbTimeUnderPressure => ref Shared<Statics>.Value.qbTimeUnderPressure;
    /// <summary>Direction of the play's right side on the field: 1 is +x, -1 is -x.</summary>
    public static ref int flipVal => ref Shared<Statics>.Value.flipVal;
    public static int brokenTacklesThisPlay {
        get => LivePlay.Current.BrokenTackles;
        set => LivePlay.Current.BrokenTackles = value;
    }
    public static ref float intendedReceiverAnimSpeedForPass =>
        ref Shared<Statics>.Value.intendedReceiverAnimSpeedForPass;
    public static ref float qbDropbackSpeed => ref Shared<Statics>.Value.qbDropbackSpeed;
    public static ref bool justCaughtPass => ref Shared<Statics>.Value.justCaughtPass;
    public static bool startedPAHandoff {
        get => LivePlay.Current.IsFakeStarted;
        set => LivePlay.Current.IsFakeStarted = value;
    }
    public static bool finishPAHandoff {
        get => LivePlay.Current.IsFakeOver;
        set => LivePlay.Current.IsFakeOver = value;
    }
    public static ref bool qbWindupFinished => ref Shared<Statics>.Value.qbWindupFinished;
    public static ref bool isCurrentTackleSuccessful => ref Shared<Statics>.Value.isCurrentTackleSuccessful;
    /// <summary>The last man who began to tackle the carrier.</summary>
    public static ref PlayerAI? currentTackler => ref Shared<Statics>.Value.currentTackler;
    /// <summary>How well the whole line comes off the ball in this play, from -2 to 2.</summary>
    static ref float lineSurge => ref Shared<Statics>.Value.lineSurge;
    static int[] holeLocations => Shared<Statics>.Value.holeLocations;
    static int[] holeLocationValues => Shared<Statics>.Value.holeLocationValues;
    static int[] receiverScore => Shared<Statics>.Value.receiverScore;
    static List<PlayerAI> validBlockers => Shared<Statics>.Value.validBlockers;
    static List<PlayerAI> validBlockTargets => Shared<Statics>.Value.validBlockTargets;
}
