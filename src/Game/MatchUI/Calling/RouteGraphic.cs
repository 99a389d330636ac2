namespace OrvoFootball;

/// <summary>One man's part in a diagram: his circle, up to three segments, and what stands at their end.</summary>
public sealed class RouteGraphic {
    public const int maxLineSegments = 3, lineWidth = 2, blitzLineLength = 35, blitzHorizontalAdj = 11;

    public Vector3 position;
    public RouteGraphicData? route;
    public Color color = Theme.White, circleColor = Theme.White;
    public bool isShown, isFlipped;

    public void DrawRoute(RouteGraphicData data) => route = data;
    public void DrawZoneCoverage(Vector2 zone) { }
    public void DrawBlitzRoute(Vector2 blitzPosition, int blitzOffset) { }
    public void SetPosition(float x, float y, float z) => position = new(x, y, z);
    public void HideAll() => isShown = false;
    public void HideAllSegments() { }
    public void HideAllEndCaps() { }
    public void Flip() => isFlipped = true;
    public void UnFlip() => isFlipped = false;

    public void ColorAll(Color all, bool colorPlayerCircle) {
        color = all;
        if (colorPlayerCircle) circleColor = all;
    }
    public void ColorDefault() { }
    public void ColorRunRoute() { }
    public void ColorPassRoute() { }
    public void ColorPrimaryReceiver() { }
    public void ColorBlitzRoute() { }
    public void ColorZone(int zoneType) { }
}
