namespace OrvoFootball;

/// <summary>
/// The broadcast camera: a position and a direction, with or without a window. It never influences the rules. Its modes
/// are in the other files of this class.
/// </summary>
public sealed partial class CameraMovement : Component {
    public static CameraMovement instance {
        get => Door<CameraMovement>.Value;
        private set => Door<CameraMovement>.Value = value;
    }

    public Node trans => Node;
    public CameraMoveType cameraType;
    /// <summary>The camera's direction: 1 is north, -1 south. The directions of a user's stick depend on it.</summary>
    public int cameraDirection = 1;
    public bool userPrefersCoachView;
    /// <summary>Whether the camera follows the match; false while a debug camera has taken over.</summary>
    public bool isFollowing = true;
    /// <summary>Vertical field of view while a debug camera has taken over, in degrees.</summary>
    public float freeDegrees = FollowViewDegrees;

    /// <summary>The current view.</summary>
    public Lens Lens {
        get {
            var (place, turn) = Node.Drawn(World.Current.Clock);
            if (!isFollowing) return new(place, DirectionOf(turn), freeDegrees);
            return cameraType switch {
                CameraMoveType.Pan => new(place, DirectionOf(turn), 66),
                CameraMoveType.AfterPlay => new(place, DirectionOf(turn), afterPlayViewDegrees),
                CameraMoveType.Coach => new(place, DirectionOf(turn), CoachViewDegrees, VerticalShift),
                _ => new(place, DirectionOf(turn), FollowViewDegrees, VerticalShift),
            };
        }
    }

    static Vector3 DirectionOf(Quaternion turn) => Vector3.Normalize(Vector3.Transform(Vector3.UnitZ, turn));

    protected override void Created() => instance = this;

    protected override void Started() {
        cameraDirection = Game.OffensiveFieldDirection;
        userPrefersCoachView = !PersistentData.UserControlsPlayers;
    }

    protected override void FixedStep() {
        if (!isFollowing || cameraType is CameraMoveType.Pan or CameraMoveType.Flip) return;
        Node.BeginStep(World.Current.Clock.Steps);
        Follow(World.StepSeconds);
    }

    protected override void LateFrame() {
        if (!isFollowing) return;
        if (cameraType == CameraMoveType.Pan) Pan();
        else if (cameraType == CameraMoveType.Flip) Flip();
    }

    public void init() => doShake = false;

    public void SetPosition(Vector3 p) => Node.JumpTo(p);
    public CameraMoveType GetCameraType() => cameraType;
    /// <summary>Whether the offense is on the right of the screen. From the sideline, north is on the left.</summary>
    public bool IsOffenseOnRight => cameraType == CameraMoveType.Coach && Game.OffenseGoingNorth;
    public void SetCameraDirection(int direction) => cameraDirection = direction;
    public int GetCameraDirection() => cameraDirection;
    /// <summary>
    /// Where a stick that is pushed up sends a man: 1 is north, -1 south. After a turnover this changes before the
    /// camera has swung around.
    /// </summary>
    public int Upfield {
        get {
            bool isBehindOffense = cameraType is CameraMoveType.Normal or CameraMoveType.Flip;
            bool hasBallChangedSides = Game.IsPlayActive && Game.IsTurnover;
            return isBehindOffense && hasBallChangedSides ? -Game.OffensiveFieldDirection : cameraDirection;
        }
    }

    public void SetCameraType(CameraMoveType c) {
        // A flip pauses the match. If it is cut short, the match must go on.
        if (cameraType == CameraMoveType.Flip) World.Current.Clock.Resume(this);
        cameraType = c;
        doShake = false;
        if (c != CameraMoveType.AfterPlay) GUIManager.instance?.playerFocusDisplay.Hide();
        DownAndDistanceMarker.instance?.SetView(c);
        ForceCameraIntoPosition();
    }

    /// <summary>Moves the camera at once to the place that its mode wants.</summary>
    public void ForceCameraIntoPosition() {
        target = LookPoint;
        StopMoving();
        Node.JumpTo(cameraType switch {
            CameraMoveType.Coach => target + CoachZoom(coachModeAdj),
            CameraMoveType.AfterPlay => framedPlace + afterPlayView,
            _ => target + Zoom(preSnapView),
        });
        FaceTarget();
    }

    void StopMoving() {
        speed = default;
        turnSpeed = default;
    }

    public void FaceTarget() {
        if (target == Node.Position) return;
        var angles = AnglesOf(Vector3.Normalize(target - Node.Position));
        Node.Rotation = RotationOf(angles.X, angles.Y);
    }

    /// <summary>A direction's pitch (downward from the horizon) and yaw (clockwise from north), in radians.</summary>
    static Vector2 AnglesOf(Vector3 direction) {
        float pitch = -MathF.Asin(Math.Clamp(direction.Y, -1, 1));
        float yaw = MathF.Atan2(direction.X, direction.Z);
        return new(pitch, yaw);
    }

    /// <summary>A rotation that keeps the horizon level.</summary>
    static Quaternion RotationOf(float pitch, float yaw) => Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);

    /// <summary>
    /// Chooses the view for the next play: the one that the user prefers, but kicks are always seen from behind.
    /// </summary>
    public void RestoreCameraType() {
        CancelAerialViewCoroutine();
        bool isKick = Game.IsKickoff || Game.IsFG || Game.IsPunt;
        SetCameraType(userPrefersCoachView && !isKick ? CameraMoveType.Coach : CameraMoveType.Normal);
    }

    public void ToggleCameraType() {
        if (cameraType is not (CameraMoveType.Normal or CameraMoveType.Coach)) return;
        userPrefersCoachView = cameraType == CameraMoveType.Normal;
        SetCameraType(userPrefersCoachView ? CameraMoveType.Coach : CameraMoveType.Normal);
    }

    /// <summary>How far the camera looks down, in degrees.</summary>
    public float GetXRotation() => float.RadiansToDegrees(AnglesOf(Node.Forward).X);
    /// <summary>The direction in which the camera looks, in degrees clockwise from north.</summary>
    public float GetYRotation() => float.RadiansToDegrees(AnglesOf(Node.Forward).Y);
}
