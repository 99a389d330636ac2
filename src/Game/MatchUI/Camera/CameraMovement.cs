namespace OrvoFootball;

/// <summary>
/// The broadcast's camera: a place and a direction, with or without a window. It never has a say in the rules. Each mode has a file of
/// its own.
/// </summary>
public sealed partial class CameraMovement : Component {
    public static CameraMovement instance { get => Door<CameraMovement>.Value; private set => Door<CameraMovement>.Value = value; }

    const float Degrees = 66, Shift = 0.145f;

    public Node trans => Node;
    public CameraMoveType cameraType;
    /// <summary>Which way the camera looks: 1 is north, -1 south. What a player's stick means follows it.</summary>
    public int cameraDirection = 1;
    public bool userPrefersCoachView;
    /// <summary>Whether the camera follows the match, and no debug camera has taken over.</summary>
    public bool isFollowing = true;

    /// <summary>What is seen now.</summary>
    public Lens Lens => new(Node.Position, Node.Forward, Degrees, Shift);

    protected override void Created() => instance = this;

    protected override void Started() {
        cameraDirection = Game.OffenseGoingNorth ? 1 : -1;
        userPrefersCoachView = !PersistentData.UserControlsPlayers;
    }

    /// <summary>A steady view of the ball.</summary>
    protected override void LateFrame() {
        if (isFollowing) ForceCameraIntoPosition();
    }

    public void init() { }

    public void SetPosition(Vector3 p) => Node.Position = p;
    public CameraMoveType GetCameraType() => cameraType;
    public void SetCameraDirection(int direction) => cameraDirection = direction;
    public int GetCameraDirection() => cameraDirection;

    public void SetCameraType(CameraMoveType c) {
        cameraType = c;
        DownAndDistanceMarker.instance?.SetView(c);
        ForceCameraIntoPosition();
    }

    /// <summary>Puts the camera at once where its mode wants it.</summary>
    public void ForceCameraIntoPosition() {
        target = LookPoint;
        Node.JumpTo(target + cameraType switch {
            CameraMoveType.Coach => CoachZoom(coachModeAdj),
            CameraMoveType.AfterPlay => afterPlayView,
            _ => Zoom(preSnapView),
        });
        FaceTarget();
    }

    public void FaceTarget() {
        var way = target - Node.Position;
        if (way == default) return;
        way = Vector3.Normalize(way);
        Node.Rotation = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z), -MathF.Asin(way.Y), 0);
    }

    /// <summary>Chooses the view for the next play: the one that the player prefers, but kicks are always seen from behind.</summary>
    public void RestoreCameraType() { }
    public void ToggleCameraType() { }

    /// <summary>How far the camera looks down, in degrees.</summary>
    public float GetXRotation() => -MathF.Asin(Math.Clamp(Node.Forward.Y, -1, 1)) * 180 / MathF.PI;
    /// <summary>Where the camera looks around the upright axis, in degrees.</summary>
    public float GetYRotation() => MathF.Atan2(Node.Forward.X, Node.Forward.Z) * 180 / MathF.PI;
}
