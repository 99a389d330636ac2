namespace OrvoFootball;

// Pan: over the stadium, before the match, at halftime and after the end.
public sealed partial class CameraMovement {
    public Vector3[] panPoints = [], panAngles = [];
    public int panIndex;
    public float panJourneyTime = 40;

    public void SetCameraPanPath(Vector3[] points, Vector3[] angles) => (panPoints, panAngles) = (points, angles);
    public void BeginIntroPan() { }
    public void BeginHalfTimePan() { }
}
