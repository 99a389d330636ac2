namespace OrvoFootball;

/// <summary>The sign that lies on the turf beside the ball: down and distance on the color of the offence. The window draws it where its node is.</summary>
public sealed class DownAndDistanceMarker : Component {
    public static DownAndDistanceMarker instance { get => Door<DownAndDistanceMarker>.Value; private set => Door<DownAndDistanceMarker>.Value = value; }

    public float alpha;
    public string text = "";
    /// <summary>Whether it is read from the sideline and not from behind the offence.</summary>
    public bool isForSidelineView;
    public Picture? logo;
    public Color background;

    protected override void Created() => instance = this;

    public void Show() { }
    public void Hide() { }
    public void SetView(CameraMoveType c) => isForSidelineView = c == CameraMoveType.Coach;
    public void SetDownMarker() { }
}
