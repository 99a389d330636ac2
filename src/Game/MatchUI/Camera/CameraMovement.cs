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
    /// <summary>1 looks north, -1 south; what a player's stick means follows it.</summary>
    public int cameraDirection = 1;
    public bool userPrefersCoachView;
    /// <summary>False while a debug camera has taken over.</summary>
    public bool isFollowing = true;

    /// <summary>What is seen now.</summary>
    public Lens Lens => new(Node.Position, Node.Forward, Degrees, Shift);

    protected override void Created() => instance = this;

    protected override void Started() {
        cameraDirection = Game.OffenseGoingNorth ? 1 : -1;
        userPrefersCoachView = !PersistentData.UserControlsPlayers;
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

    /// <summary>For the next play: the view that the player prefers, but kicks are always seen from behind.</summary>
    public void RestoreCameraType() { }
    public void ToggleCameraType() { }

    /// <summary>Pitch, in degrees.</summary>
    public float GetXRotation() => -MathF.Asin(Math.Clamp(Node.Forward.Y, -1, 1)) * 180 / MathF.PI;
    /// <summary>Yaw, in degrees.</summary>
    public float GetYRotation() => MathF.Atan2(Node.Forward.X, Node.Forward.Z) * 180 / MathF.PI;
}
