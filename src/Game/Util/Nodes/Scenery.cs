namespace Bexa;

/// <summary>A camera on a node. Of several that are on, the one with the greatest depth is drawn on top.</summary>
public sealed class Camera : Component {
    public float depth;
    public bool isOn = true;
}

/// <summary>Something visible on a node: its size, and whether it is shown.</summary>
public sealed class Shape : Component {
    /// <summary>The shape's own size, before its node turns or scales it.</summary>
    public Vector3 size;
    public bool isOn = true;

    /// <summary>The size along the world's axes, after its node has turned and scaled it.</summary>
    public Vector3 WorldSize {
        get {
            var stretched = size * Node.Scale;
            return ExtentOf(new(stretched.X, 0, 0))
                + ExtentOf(new(0, stretched.Y, 0))
                + ExtentOf(new(0, 0, stretched.Z));
        }
    }

    Vector3 ExtentOf(Vector3 edge) => Vector3.Abs(Vector3.Transform(edge, Node.Rotation));
}

/// <summary>A box whose edges are parallel to the axes.</summary>
public readonly record struct Box(Vector3 Middle, Vector3 Size) {
    /// <summary>The smallest box that contains both boxes.</summary>
    public Box Around(Box other) {
        var low = Vector3.Min(Middle - Size / 2, other.Middle - other.Size / 2);
        var high = Vector3.Max(Middle + Size / 2, other.Middle + other.Size / 2);
        return new((low + high) / 2, high - low);
    }
}

/// <summary>Creates nodes from templates, or as copies of others.</summary>
public static class Scenery {
    sealed class Statics { public readonly Dictionary<string, Action<Scene, Node>> templates = []; }
    /// <summary>The templates by name. Each adds its components to a new node.</summary>
    public static Dictionary<string, Action<Scene, Node>> Templates => Shared<Statics>.Value.templates;

    /// <summary>A new node made by the template; null if there is no such template.</summary>
    public static Node? Make(string template) {
        if (!Templates.TryGetValue(template, out var build)) return null;
        var node = new Node { Name = template };
        build(World.Current.ActiveScene, node);
        return node;
    }

    /// <summary>A copy of a node and all below it. Of their components, only shapes are copied.</summary>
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
