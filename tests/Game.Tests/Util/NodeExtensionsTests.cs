using Bexa;

namespace OrvoFootball.Tests;

public class NodeExtensionsTests {
    static Node Tree(string name, params Node[] children) {
        var node = new Node { Name = name };
        foreach (var child in children) child.Parent = node;
        return node;
    }

    /// <summary>A node that is added to another is copied first.</summary>
    [Fact]
    public void AChildNodeIsFoundByItsExactName() {
        var root = Tree("Root", Tree("A", Tree("A1")), Tree("B"));
        Assert.Equal(["A", "A1", "B"], root.GetDescendants().Select(node => node.Name));
        Assert.Equal(["A", "B"], root.GetChildren().Select(node => node.Name));
        Assert.Equal((root.Children[1], null), (root.GetChildWithName("B"), root.GetChildWithName("b")));

        root.Position = new(1, 2, 3);
        Assert.Equal(("New Game Object", new Vector3(1, 2, 3)), (root.AddChild().Name, root.Children[^1].Position));
        Assert.Equal("C", root.AddChild("C").Name);
        var copy = root.Children[0].AddChild(root);
        Assert.Equal(["A", "A1", "B", "New Game Object", "C"], copy.GetDescendants().Select(node => node.Name));
        Assert.Equal((Vector3.Zero, new Vector3(1, 2, 3)), (copy.LocalPosition, copy.Position));
        Assert.Null(SceneObjectExtensions.AddChild(null, root).Parent);
    }

    [Theory]
    [InlineData("Ball(Clone)", "Ball"), InlineData("Ball(Clone)(Clone)", "Ball")]
    [InlineData("Ball", "Ball"), InlineData("Ball(clone)", "Ball(clone)")]
    public void StripCloneFromNameRemovesTheCloneSuffix(string name, string without) {
        var node = new Node { Name = name };
        node.StripCloneFromName();
        Assert.Equal(without, node.Name);
    }

    [Fact]
    public void PositionAndScaleCanBeSetOneCoordinateAtATime() {
        var node = Tree("Root", Tree("Child")).Children[0];
        node.Parent!.Position = new(10, 0, 0);
        node.SetPosition(x: 1, z: 3);
        node.SetLocalY(2);
        Assert.Equal((new Vector3(1, 2, 3), new Vector3(-9, 2, 3)), (node.Position, node.LocalPosition));
        node.SetLocalScale(1, 2, 3);
        node.ScaleLocalScale(2, 2, 2);
        Assert.Equal(new(2, 4, 6), node.LocalScale);
        node.Reset();
        Assert.Equal((Vector3.Zero, Quaternion.Identity, Vector3.One),
            (node.LocalPosition, node.LocalRotation, node.LocalScale));
        var v = new Vector3(1, 2, 3);
        Assert.Equal((new Vector3(1, 9, 3), new Vector3(0, 2, 3), new Vector2(1, 3), new Vector2(2, 3)),
            (v.Change3(y: 9), v.WithX(0), v.XZ(), v.YZ()));
    }

    /// <summary>They are centered on the node, and not on its shapes.</summary>
    [Fact]
    public void ANodesCombinedBoundsHaveTheSizeOfAllItsActiveShapes() {
        Node root = new() { Position = new(10, 0, 0) };
        Node first = new() { Parent = root };
        Node second = new() { Parent = root };
        Node hidden = new() { Parent = root };
        using var world = Workshop.With(scene => {
            Assert.Equal(new(new(10, 0, 0), default), root.GetCombinedBounds());
            // This shape has neither width nor height, so it must not count once there are others.
            scene.Add(new Shape { size = new(0, 0, 5) }, root);
            foreach (var node in (Node[])[first, second, hidden]) scene.Add(new Shape { size = Vector3.One }, node);
        });
        first.Position = default;
        second.Position = new(4, 0, 0);
        hidden.Position = new(99, 0, 0);
        hidden.IsActive = false;
        Assert.Equal(new(new(10, 0, 0), new(5, 1, 1)), root.GetCombinedBounds());
        Assert.Equal(root.GetCombinedBounds(), SceneObjectExtensions.GetCombinedBounds(root));

        second.LocalScale = new(1, 1, 3);
        second.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2);
        var box = root.GetCombinedMeshRendererBounds();
        Assert.True((box.Size - new Vector3(6, 1, 1)).Length() < 0.001f, $"{box}");
    }
}
