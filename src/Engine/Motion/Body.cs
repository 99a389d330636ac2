using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A flat disc on the ground, around a node, that collides with other bodies.</summary>
public sealed class Body {
    internal Body(Node node, float radius, int number) {
        Node = node;
        Radius = radius;
        Number = number;
    }

    public Node Node { get; }
    /// <summary>The component that the body belongs to, so that others know whom they touch.</summary>
    public Component? Owner { get; set; }
    public float Radius { get; set; }
    /// <summary>
    /// Whether the body collides with others. If not, it touches nobody, and rays pass through it. It also pushes
    /// nobody, unless <see cref="GivesWay"/> is set.
    /// </summary>
    public bool IsOn { get; set; } = true;
    /// <summary>
    /// Whether the body and others still push each other apart while <see cref="IsOn"/> is false: slowly, and
    /// without reporting contacts.
    /// </summary>
    public bool GivesWay { get; set; }
    /// <summary>Weight compared with that of other bodies: the heavier one is pushed less.</summary>
    public float Weight { get; set; } = 1;
    /// <summary>Movement in the last step, in units a second.</summary>
    public Vector3 Velocity { get; internal set; }
    /// <summary>Called with the other body in the first step of a contact.</summary>
    public Action<Body>? Touched { get; set; }
    /// <summary>Called with the other body in every step of a contact.</summary>
    public Action<Body>? Touching { get; set; }
    internal int Number { get; }
}
