namespace OrvoFootball.Engine;

/// <summary>
/// Components that come and go together. They are created and started in the order in which they are added. They run in
/// that order, too, unless their <c>Order</c> differs.
/// </summary>
public sealed class Scene {
    readonly World world;
    readonly List<Component> components = [];

    internal Scene(World world, string name) {
        this.world = world;
        Name = name;
    }

    public string Name { get; }
    internal IReadOnlyList<Component> Components => components;

    /// <summary>
    /// Adds a component, and calls its <c>Created</c> at once. It sits on the given node, or on one of its own.
    /// </summary>
    public T Add<T>(T component, Node? on = null) where T : Component {
        on ??= new Node { Name = component.GetType().Name };
        on.Scene ??= this;
        components.Add(component);
        component.Join(this, world, on);
        return component;
    }

    internal void Leave() {
        foreach (var component in components.ToArray()) {
            // If the node belongs to another scene, only the component ends.
            if (component.Node.Scene == this) component.Node.Destroy();
            else component.Destroy();
        }
    }

    internal void Forget(Component component) => components.Remove(component);
}

/// <summary>A scene that is being loaded.</summary>
public sealed class SceneLoad {
    internal SceneLoad(string scene, bool additive) {
        SceneName = scene;
        IsAdditive = additive;
    }

    public string SceneName { get; }
    public bool IsAdditive { get; }
    /// <summary>
    /// Progress: below 0.9 while loading, 0.9 when loaded but held back, 1 when the scene is running.
    /// </summary>
    public float Progress { get; internal set; }
    public bool IsDone { get; internal set; }
    /// <summary>
    /// Whether the scene may start when it is loaded. While this is false, the loaded scene is held back.
    /// </summary>
    public bool MayActivate { get; set; } = true;
}
