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

    protected override void Started() =>
        (CameraMovement.instance.isFollowing, CameraMovement.instance.freeDegrees) = (false, ViewDegrees);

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
        var way = Vector3.Normalize(at - place);
        var turn = Quaternion.CreateFromYawPitchRoll(MathF.Atan2(way.X, way.Z) + TurnAsideRadians,
            -MathF.Asin(way.Y), 0);
        camera.Rotation = Quaternion.Slerp(camera.Rotation, turn, MathF.Min(1, cameraTurnSpeed * seconds));
    }
}
