namespace Bexa;

/// <summary>Helpers for a node's position, its size and its children.</summary>
public static class TransformExtensions {
    public static Node[] GetChildren(this Node transform) => [.. transform.Children];

    /// <summary>
    /// A box as large as the shapes on all active nodes of the tree, centered on this node. They count as if they
    /// weren't turned or scaled.
    /// </summary>
    public static Box GetCombinedBounds(this Node transform) => CombineBounds(transform, shape => shape.size);

    /// <summary>Like <see cref="GetCombinedBounds"/>, but with the shapes as their nodes turn and scale them.</summary>
    public static Box GetCombinedMeshRendererBounds(this Node transform) =>
        CombineBounds(transform, shape => shape.WorldSize);

    static Box CombineBounds(Node root, Func<Shape, Vector3> size) {
        var all = new Box();
        foreach (var node in root.GetActiveTree()) {
            if (node.Get<Shape>() is not { } shape) continue;
            var part = new Box(node.Position, size(shape));
            all = all.Size is { X: 0, Y: 0 } ? part : all.Around(part);
        }
        return all with { Middle = root.Position };
    }

    /// <summary>The active nodes of the tree, the root included, each before its children.</summary>
    internal static IEnumerable<Node> GetActiveTree(this Node root) =>
        root.GetDescendants().Prepend(root).Where(node => node.IsActiveInTree);

    public static void Reset(this Node transform) {
        transform.LocalPosition = Vector3.Zero;
        transform.LocalRotation = Quaternion.Identity;
        transform.LocalScale = Vector3.One;
    }

    public static void ScaleLocalScale(this Node transform, float x, float y, float z) =>
        transform.LocalScale *= new Vector3(x, y, z);
    public static void SetLocalScale(this Node transform, float x, float y, float z) =>
        transform.LocalScale = new(x, y, z);

    /// <summary>Changes only the coordinates that are given.</summary>
    public static void SetPosition(this Node transform, float? x = null, float? y = null, float? z = null) =>
        transform.Position = transform.Position.Change3(x, y, z);
    public static void SetLocalPosition(this Node transform, float? x = null, float? y = null, float? z = null) =>
        transform.LocalPosition = transform.LocalPosition.Change3(x, y, z);

    public static void SetLocalX(this Node transform, float x) => transform.SetLocalPosition(x: x);
    public static void SetLocalY(this Node transform, float y) => transform.SetLocalPosition(y: y);
    public static void SetLocalZ(this Node transform, float z) => transform.SetLocalPosition(z: z);
}
