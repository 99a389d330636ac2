using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A disc around a node, flat on the ground, that collides with others.</summary>
public sealed class Body {
    internal Body(Node node, float radius, int number) => (Node, Radius, Number) = (node, radius, number);

    public Node Node { get; }
    /// <summary>The component that the body belongs to, for those that touch it.</summary>
    public Component? Owner { get; set; }
    public float Radius { get; set; }
    /// <summary>Whether it collides with others. If off, it pushes and touches nobody, and rays pass through it.</summary>
    public bool IsOn { get; set; } = true;
    /// <summary>Whether it still gives way while it is off: slowly, and without reporting contacts.</summary>
    public bool GivesWay { get; set; }
    /// <summary>Its weight compared with others: the heavier one is pushed less.</summary>
    public float Weight { get; set; } = 1;
    /// <summary>How it moved in the last fixed step, in units a second.</summary>
    public Vector3 Velocity { get; internal set; }
    /// <summary>Called with the body that it touches, in the first step of a contact.</summary>
    public Action<Body>? Touched { get; set; }
    /// <summary>Called with the body that it touches, in every step of a contact.</summary>
    public Action<Body>? Touching { get; set; }
    internal int Number { get; }
}
