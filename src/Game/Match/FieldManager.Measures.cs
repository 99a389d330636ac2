namespace OrvoFootball;

// The field's measures, in units. x goes across it, positive to the east; z along it, positive to the north, from goal
// line to goal line. Yaw 0 looks north.
public partial class FieldManager {
    public const float ONE_YARD = 0.48f, ONE_FOOT = 0.16f, SIX_INCHES = 0.08f, THREE_INCHES = 0.04f;
    /// <summary>Yards in a unit, rounded the way the formulas expect it.</summary>
    public const float ONE_UNIT_PER_YARD = 2.083f;
    public const float FIELD_WIDTH = 25.5f, FIELD_LENGTH = 48;
    public const float NORTH_GOAL_LINE = 48, SOUTH_GOAL_LINE = 0;
    public const float NORTH_BACK_OF_ENDZONE = 53, SOUTH_BACK_OF_ENDZONE = -5;
    public const float NORTH_TWO_POINT_ATTEMPT_LINE = 47, SOUTH_TWO_POINT_ATTEMPT_LINE = 1;
    public const float FG_CROSSBAR_HEIGHT = 1.6f;
    /// <summary>Distance of each upright from the middle of the field.</summary>
    public const float FG_POST_OFFSET = 1.56f;
    public const float FG_POST_TOP = 15 * ONE_YARD;
    /// <summary>
    /// The nets: distance behind the posts, extent to each side, and heights of the lower and upper edges.
    /// </summary>
    public const float NET_BEHIND_POSTS = 7 * ONE_YARD, NET_OFFSET = 8 * ONE_YARD;
    public const float NET_BOTTOM = 3 * ONE_YARD, NET_TOP = 13 * ONE_YARD;
    /// <summary>Distance of each sideline from the middle of the field.</summary>
    public const float OUT_OF_BOUNDS = FIELD_WIDTH / 2;

    // Distance of these lines from the nearest goal line.
    public const float FIVE_YARD_LINE = 2.4f, TEN_YARD_LINE = 4.8f;
    public const float TWENTY_YARD_LINE = 9.6f, TWENTY_FIVE_YARD_LINE = 12;
    public const float THIRTY_FIVE_YARD_LINE = 16.8f;
    public const float FORTY_YARD_LINE = 19.2f, FORTY_FIVE_YARD_LINE = 21.6f;
    public const float MIDFIELD = 24;

    /// <summary>Units between the ball and the front line of the offense, and of the defense.</summary>
    public const float OFFENSIVE_SETBACK = 0.3f, DEFENSIVE_SETBACK = 0.4f;
    /// <summary>
    /// Radius of the circle around a receiver, in units, in which defenders can be called for interference.
    /// </summary>
    public const float CATCH_HALO = 1.5f;
    public const float THROW_LENIENCY = ONE_YARD * 3;

    /// <summary>Usual distance of the hash marks from the middle of the field.</summary>
    public const float DEFAULT_HASH_OFFSET = 1.7f;
    /// <summary>
    /// Distance of the hash marks from the middle of the home team's field; 0 until it is first looked up in a match.
    /// </summary>
    public static ref float HASH_OFFSET => ref Shared<Statics>.Value.hashOffset;
    public static float POSITIVE_HASH_XPOS =>
        HASH_OFFSET == 0 ? HASH_OFFSET = PersistentData.GetHomeTeamData().GetTeamHashLocation() : HASH_OFFSET;
    public static float NEGATIVE_HASH_XPOS => -POSITIVE_HASH_XPOS;

    // ---- by the direction of play at the snap: a turnover changes nothing here

    static bool GoesNorth => instance?.offenseGoingNorth ?? true;
    /// <summary>The z of the line that lies this far from the offense's own goal line.</summary>
    public static float FromOwnGoal(float line) => GoesNorth ? line : FIELD_LENGTH - line;
    static float FromOpponentsGoal(float line) => GoesNorth ? FIELD_LENGTH - line : line;

    /// <summary>The back of the end zone that the offense attacks.</summary>
    public static float OFFENSIVE_BACK_OF_ENDZONE => GoesNorth ? NORTH_BACK_OF_ENDZONE : SOUTH_BACK_OF_ENDZONE;
    public static float DEFENSIVE_BACK_OF_ENDZONE => GoesNorth ? SOUTH_BACK_OF_ENDZONE : NORTH_BACK_OF_ENDZONE;
    /// <summary>The z at which a kicked try begins, for an offense that goes north.</summary>
    public const float NORTH_PAT_LOCATION = 40.8f;
    public static float DEFAULT_PAT_LOCATION => FromOwnGoal(NORTH_PAT_LOCATION);
    public static float OWN_FIVE_YARD_LINE => FromOwnGoal(FIVE_YARD_LINE);
    public static float OPPONENT_FIVE_YARD_LINE => FromOpponentsGoal(FIVE_YARD_LINE);
    public static float OWN_TEN_YARD_LINE => FromOwnGoal(TEN_YARD_LINE);
    public static float OPPONENT_TEN_YARD_LINE => FromOpponentsGoal(TEN_YARD_LINE);
    public static float OWN_TWENTY_YARD_LINE => FromOwnGoal(TWENTY_YARD_LINE);
    public static float OPPONENT_TWENTY_YARD_LINE => FromOpponentsGoal(TWENTY_YARD_LINE);
    public static float OWN_TWENTY_FIVE_YARD_LINE => FromOwnGoal(TWENTY_FIVE_YARD_LINE);
    public static float OPPONENT_TWENTY_FIVE_YARD_LINE => FromOpponentsGoal(TWENTY_FIVE_YARD_LINE);
    public static float OWN_FORTY_YARD_LINE => FromOwnGoal(FORTY_YARD_LINE);
    public static float OPPONENT_FORTY_YARD_LINE => FromOpponentsGoal(FORTY_YARD_LINE);
    public static float OWN_FORTY_FIVE_YARD_LINE => FromOwnGoal(FORTY_FIVE_YARD_LINE);
    public static float OPPONENT_FORTY_FIVE_YARD_LINE => FromOpponentsGoal(FORTY_FIVE_YARD_LINE);
    public static float TWO_POINT_ATTEMPT_LINE =>
        GoesNorth ? NORTH_TWO_POINT_ATTEMPT_LINE : SOUTH_TWO_POINT_ATTEMPT_LINE;
    public static float KICKOFF_LOCATION => FromOwnGoal(THIRTY_FIVE_YARD_LINE);
    public static float SAFETY_KICKOFF_LOCATION => FromOwnGoal(TWENTY_FIVE_YARD_LINE);
    /// <summary>The z at which the receivers begin after a kickoff out of bounds.</summary>
    public static float KICKOFF_OOB_LOCATION => FromOpponentsGoal(THIRTY_FIVE_YARD_LINE);

    // Rotation of a man who faces the line of scrimmage, as a quaternion and in degrees.
    public static Quaternion DEFENSE_TOWARDS_LOS_QUATERNION => GoesNorth ? FacingSouth : Quaternion.Identity;
    public static Vector3 DEFENSE_TOWARDS_LOS_VECTOR => GoesNorth ? new(0, 180, 0) : default;
    public static Quaternion OFFENSE_TOWARDS_LOS_QUATERNION => GoesNorth ? Quaternion.Identity : FacingSouth;
    public static Vector3 OFFENSE_TOWARDS_LOS_VECTOR => GoesNorth ? default : new(0, 180, 0);
    static Quaternion FacingSouth => new(0, 1, 0, 0);

    // ---- by the direction in which the side with the ball attacks: a turnover changes it

    /// <summary>Whether the side that has the ball now attacks the northern goal.</summary>
    public static bool BallGoesNorth => GoesNorth != (MatchManager.instance?.turnover ?? false);

    public static float ONE_YARD_FORWARD => BallGoesNorth ? ONE_YARD : -ONE_YARD;
    public static float ONE_YARD_LEFT => -ONE_YARD_FORWARD;
    public static float ONE_YARD_RIGHT => ONE_YARD_FORWARD;
    /// <summary>The goal line that the side with the ball attacks.</summary>
    public static float OFFENSIVE_GOAL_LINE => BallGoesNorth ? NORTH_GOAL_LINE : SOUTH_GOAL_LINE;
    public static float DEFENSIVE_GOAL_LINE => BallGoesNorth ? SOUTH_GOAL_LINE : NORTH_GOAL_LINE;
    public static float LEFT_OUT_OF_BOUNDS => -RIGHT_OUT_OF_BOUNDS;
    public static float RIGHT_OUT_OF_BOUNDS => BallGoesNorth ? OUT_OF_BOUNDS : -OUT_OF_BOUNDS;
    public static int LEFT_OOB_DIRECTION => -RIGHT_OOB_DIRECTION;
    public static int RIGHT_OOB_DIRECTION => BallGoesNorth ? 1 : -1;
}
