namespace Bexa;

/// <summary>Marks a node from which something is seen. Of several that are on, the one of the greatest depth is seen on top.</summary>
public sealed class Camera : Component {
    public float depth;
    public bool isOn = true;
}

/// <summary>The room that something on a node takes up, and whether it is shown.</summary>
public sealed class Shape : Component {
    /// <summary>As the thing itself measures it, before its node turns or stretches it.</summary>
    public Vector3 size;
    public bool isOn = true;

    /// <summary>Along the axes of the world, with its node's turn and scale.</summary>
    public Vector3 WorldSize {
        get {
            var stretched = size * Node.Scale;
            return Turned(new(stretched.X, 0, 0)) + Turned(new(0, stretched.Y, 0)) + Turned(new(0, 0, stretched.Z));
        }
    }

    Vector3 Turned(Vector3 edge) => Vector3.Abs(Vector3.Transform(edge, Node.Rotation));
}

/// <summary>A box along the axes.</summary>
public readonly record struct Box(Vector3 Middle, Vector3 Size) {
    /// <summary>The smallest box around both.</summary>
    public Box Around(Box other) {
        var low = Vector3.Min(Middle - Size / 2, other.Middle - other.Size / 2);
        var high = Vector3.Max(Middle + Size / 2, other.Middle + other.Size / 2);
        return new((low + high) / 2, high - low);
    }
}

/// <summary>Makes nodes from others and from templates.</summary>
public static class Scenery {
    sealed class Statics { public readonly Dictionary<string, Action<Scene, Node>> templates = []; }
    /// <summary>By name, what each template puts on a new node.</summary>
    public static Dictionary<string, Action<Scene, Node>> Templates => Shared<Statics>.Value.templates;

    /// <summary>A new node as the template makes it; none where no template has that name.</summary>
    public static Node? Make(string template) {
        if (!Templates.TryGetValue(template, out var build)) return null;
        var node = new Node { Name = template };
        build(World.Current.ActiveScene, node);
        return node;
    }

    /// <summary>A node that looks like the other, with all below it: places, names and shapes, and nothing that acts.</summary>
    public static Node Copy(Node node) {
        var copy = new Node {
            Name = node.Name,
            IsActive = node.IsActive,
            LocalPosition = node.LocalPosition,
            LocalRotation = node.LocalRotation,
            LocalScale = node.LocalScale,
        };
        if (node.Get<Shape>() is { } shape) node.Scene!.Add(new Shape { size = shape.size, isOn = shape.isOn }, copy);
        foreach (var child in node.Children) Copy(child).Parent = copy;
        return copy;
    }
}
