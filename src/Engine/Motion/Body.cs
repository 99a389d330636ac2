using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A disc in the plane that a node carries.</summary>
public sealed class Body {
    internal Body(Node node, float radius, int number) => (Node, Radius, Number) = (node, radius, number);

    public Node Node { get; }
    /// <summary>Whose body it is, for those who meet it.</summary>
    public Component? Owner { get; set; }
    public float Radius { get; set; }
    /// <summary>Whether it meets others. Off, it pushes and touches nobody, and rays pass it.</summary>
    public bool IsOn { get; set; } = true;
    /// <summary>Whether he still makes way while it is off: slowly, and nobody is told of it.</summary>
    public bool GivesWay { get; set; }
    /// <summary>How hard it is to push aside, beside others.</summary>
    public float Weight { get; set; } = 1;
    /// <summary>How it moved in the last fixed step, in units a second.</summary>
    public Vector3 Velocity { get; internal set; }
    /// <summary>Told whom it touches, in the first step of a contact.</summary>
    public Action<Body>? Touched { get; set; }
    /// <summary>Told whom it touches, in every step of a contact.</summary>
    public Action<Body>? Touching { get; set; }
    internal int Number { get; }
}
