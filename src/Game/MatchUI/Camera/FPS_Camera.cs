namespace OrvoFootball;

/// <summary>A camera that is turned with the mouse and walked with the keys.</summary>
public sealed class FPS_Camera : Component {
    /// <summary>How fast it turns and walks: in degrees a second for each unit of the mouse, and in units a second.</summary>
    public float HSpeed = 15, VSpeed = 15, Speed = 5;
    public bool invert = true;
}
