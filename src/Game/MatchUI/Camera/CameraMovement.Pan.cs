namespace OrvoFootball;

// Pan: the camera flies over the stadium before the match, at halftime and after the end.
public sealed partial class CameraMovement {
    /// <summary>How near the camera comes to a point before it turns to the next, in units.</summary>
    const float PanArrivalRadius = 3;
    /// <summary>
    /// A higher value makes the flight faster. This one shows the whole stadium while the two teams are presented.
    /// </summary>
    const float PanSpeed = 2.5f;

    /// <summary>The points of the flight, and the camera's angles there, in degrees.</summary>
    public Vector3[] panPoints = [], panAngles = [];
    public int panIndex;
    public float panJourneyTime = 40;
    /// <summary>Seconds since the camera left the last point.</summary>
    float panTime;
    /// <summary>
    /// Whether the view moves although game time stands still. True at halftime; after the end, gameIsOver does it.
    /// </summary>
    bool isPanInRealTime;

    public void SetCameraPanPath(Vector3[] points, Vector3[] angles) {
        panPoints = points;
        panAngles = angles;
    }

    public void BeginIntroPan() => BeginPan(inRealTime: false);
    public void BeginHalfTimePan() => BeginPan(inRealTime: true);

    void BeginPan(bool inRealTime) {
        CancelAerialViewCoroutine();
        SetCameraType(CameraMoveType.Normal);
        if (panPoints.Length < 2 || panAngles.Length < panPoints.Length) return;
        isPanInRealTime = inRealTime;
        Node.JumpTo(panPoints[0]);
        Node.Rotation = PanRotation(0);
        HeadForPanPoint(1);
        cameraType = CameraMoveType.Pan;
    }

    Quaternion PanRotation(int point) =>
        RotationOf(float.DegreesToRadians(panAngles[point].X), float.DegreesToRadians(panAngles[point].Y));

    void HeadForPanPoint(int point) {
        panIndex = point;
        panTime = 0;
        panJourneyTime = MathF.Max(Vector3.Distance(Node.Position, panPoints[point]) / PanSpeed, 1);
    }

    void Pan() {
        float seconds = isPanInRealTime || GUIManager.instance.gameIsOver
            ? (float)World.FrameSeconds
            : World.Current.Clock.Delta;
        panTime += seconds;
        float share = Math.Clamp(panTime / panJourneyTime * seconds, 0, 1);
        Node.JumpTo(Vector3.Lerp(Node.Position, panPoints[panIndex], share));
        Node.Rotation = Quaternion.Slerp(Node.Rotation, PanRotation(panIndex), share);
        if (Vector3.Distance(Node.Position, panPoints[panIndex]) < PanArrivalRadius)
            HeadForPanPoint((panIndex + 1) % panPoints.Length);
    }
}
