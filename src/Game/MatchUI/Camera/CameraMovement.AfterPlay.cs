namespace OrvoFootball;

// AfterPlay: somebody who celebrates, or the ball.
public sealed partial class CameraMovement {
    public Node? afterPlayFaceTarget;
    /// <summary>Where the camera stands, seen from what it frames.</summary>
    public Vector3 afterPlayView;
    public float afterPlayPlayerViewZoom;
    public Vector3 afterPlayCameraMovement;
    public readonly List<PlayerAI> celebratingPlayers = [];

    public void SetAfterPlayCameraPosition(bool forceAerialView) { }
    public void CancelAerialViewCoroutine() { }
}
