namespace OrvoFootball;

// Flip: half round the ball when the defence has won it.
public sealed partial class CameraMovement {
    const float flipJourneyTime = 1;

    public Routine BeginCameraFlip() => StartRoutine(CameraFlip());

    IEnumerator<Wait> CameraFlip() {
        yield break;
    }

    /// <summary>Brings the camera behind the offence again, for the play that follows.</summary>
    public void ForceUnflip() { }
}
