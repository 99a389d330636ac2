namespace OrvoFootball;

/// <summary>Follows a man of the catching lab.</summary>
public sealed class CatchingLabCameraManager : Component {
    public Node? cameraTarget;
    public float cameraHeight = 5, cameraDepth = -8, cameraFollowSpeed = 7, cameraTurnSpeed = 5;
    public Vector3 cameraPositionOffset;

    public void ForceCameraIntoPosition() { }
}
