using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A disc in the plane that a node carries.</summary>
public sealed class Body {
    internal Body(Node node, float radius, int number) => (Node, Radius, Number) = (node, radius, number);

    public Node Node { get; }
    /// <summary>Whose body it is, for those who meet it.</summary>
    public Component? Owner { get; set; }
    public float Radius { get; set; }
    /// <summary>Off: he pushes and touches nobody, and rays pass him.</summary>
    public bool IsOn { get; set; } = true;
    /// <summary>His way in the last fixed step, units a second.</summary>
    public Vector3 Velocity { get; internal set; }
    /// <summary>In the first step of a contact.</summary>
    public Action<Body>? Touched { get; set; }
    /// <summary>In every step of it.</summary>
    public Action<Body>? Touching { get; set; }
    internal int Number { get; }
}
