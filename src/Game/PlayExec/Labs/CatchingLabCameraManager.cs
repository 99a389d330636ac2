namespace OrvoFootball;

/// <summary>The camera of the practice labs. It follows a man from above and behind him.</summary>
public sealed class CatchingLabCameraManager : Component {
    /// <summary>
    /// Radians. The options cover the left of the screen, so the man is shown to the right of its center.
    /// </summary>
    const float TurnAsideRadians = -0.2f;
    const float ViewDegrees = 38;

    public Node? cameraTarget;
    public float cameraHeight = 5, cameraDepth = -8, cameraFollowSpeed = 7, cameraTurnSpeed = 5;
    public Vector3 cameraPositionOffset;

    protected override void Started() {
        CameraMovement.instance.isFollowing = false;
        CameraMovement.instance.freeDegrees = ViewDegrees;
    }

    protected override void LateFrame() => Follow(World.Current.Clock.Delta);

    public void ForceCameraIntoPosition() {
        cameraPositionOffset = new(0, cameraHeight, cameraDepth * Game.OffensiveFieldDirection);
        Follow(float.PositiveInfinity);
    }

    /// <summary>
    /// Moves the camera part of the way to the man. The more seconds have passed, the larger the part.
    /// </summary>
    void Follow(float seconds) {
        if (cameraTarget is null) return;
        var camera = CameraMovement.instance.trans;
        var at = cameraTarget.Drawn(World.Current.Clock).Position;
        var place = Vector3.Lerp(camera.Position, at + cameraPositionOffset, MathF.Min(1, cameraFollowSpeed * seconds));
        camera.JumpTo(place);
        var direction = Vector3.Normalize(at - place);
        float yaw = MathF.Atan2(direction.X, direction.Z) + TurnAsideRadians;
        float pitch = -MathF.Asin(direction.Y);
        var turn = Quaternion.CreateFromYawPitchRoll(yaw, pitch, 0);
        camera.Rotation = Quaternion.Slerp(camera.Rotation, turn, MathF.Min(1, cameraTurnSpeed * seconds));
    }
}
