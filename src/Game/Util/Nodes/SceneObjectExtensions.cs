namespace Bexa;

/// <summary>Helpers for a node's name and for the nodes below it.</summary>
public static class SceneObjectExtensions {
    const string CloneSuffix = "(Clone)";

    public static Box GetCombinedBounds(Node sceneObject) => TransformExtensions.GetCombinedBounds(sceneObject);
    public static Node[] GetChildren(Node sceneObject) => TransformExtensions.GetChildren(sceneObject);

    public static Node AddChild(this Node sceneObject) => sceneObject.AddChild("New Game Object");

    public static Node AddChild(this Node sceneObject, string name) {
        var child = sceneObject.AddChild(template: null);
        child.Name = name;
        return child;
    }

    /// <summary>
    /// Adds a child: a copy of the template, or an empty node if there is none. Without a parent, the
    /// new node has none, either.
    /// </summary>
    public static Node AddChild(this Node? sceneObject, Node? template) {
        var child = template is null ? new Node() : Scenery.Copy(template);
        if (sceneObject is null) return child;
        child.Parent = sceneObject;
        child.Reset();
        return child;
    }

    public static Node? GetChildWithName(this Node sceneObject, string name) =>
        sceneObject.Children.FirstOrDefault(child => child.Name.IsEqual(name));

    public static string GetNameWithoutClone(this Node sceneObject) => sceneObject.Name.Split(CloneSuffix)[0];
    public static void StripCloneFromName(this Node sceneObject) =>
        sceneObject.Name = sceneObject.GetNameWithoutClone();

    /// <summary>All nodes below this one, each before its own children.</summary>
    public static IEnumerable<Node> GetDescendants(this Node sceneObject) {
        foreach (var child in sceneObject.Children) {
            yield return child;
            foreach (var descendant in child.GetDescendants()) yield return descendant;
        }
    }
}
