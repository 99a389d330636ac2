namespace OrvoFootball;

/// <summary>Takes the match's camera away from the broadcast, to look at a match from anywhere: left Alt and C.</summary>
public sealed class DebugCameraMovement : Component {
    public bool areDebugControlsOn;
    /// <summary>How far a frame moves and turns the camera, in units and degrees.</summary>
    public float moveSpeed = 0.1f, rotationSpeed = 0.8f;

    public void ToggleCanvas() { }
    public void TogglePause() { }
    public void ToggleNormalCamera() { }
    public void SetGameSpeed(float speed) { }
    public void SetCameraSpeed(float multiplier) { }
    public void MoveCameraLeft() { }
    public void MoveCameraRight() { }
    public void MoveCameraUp() { }
    public void MoveCameraDown() { }
    public void MoveCameraForward() { }
    public void MoveCameraBackward() { }
    public void PanCameraLeft() { }
    public void PanCameraRight() { }
    public void TiltCameraUp() { }
    public void TiltCameraDown() { }
}
