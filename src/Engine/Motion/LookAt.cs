namespace OrvoFootball.Engine;

/// <summary>Turns a man's head toward something.</summary>
public sealed class LookAt {
    public Node? Target { get; set; }
    /// <summary>How far he turns his head: 0 leaves it as the clip holds it, 1 turns it as far as a neck can.</summary>
    public float Weight { get; set; }
}
