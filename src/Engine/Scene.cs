namespace OrvoFootball.Engine;

/// <summary>A set of components that come and go together. The order of adding is the order of creation, start and ticks.</summary>
public sealed class Scene {
    readonly World world;
    readonly List<Component> components = [];

    internal Scene(World world, string name) {
        this.world = world;
        Name = name;
    }

    public string Name { get; }
    internal IReadOnlyList<Component> Components => components;

    /// <summary>Creates the component at once, on the given node or on one of its own.</summary>
    public T Add<T>(T component, Node? on = null) where T : Component {
        on ??= new Node { Name = component.GetType().Name };
        on.Scene ??= this;
        components.Add(component);
        component.Join(this, world, on);
        return component;
    }

    internal void Leave() {
        foreach (var component in components.ToArray()) {
            // Of a component on another scene's node, only the component goes.
            if (component.Node.Scene == this) component.Node.Destroy();
            else component.Destroy();
        }
    }

    internal void Forget(Component component) => components.Remove(component);
}

/// <summary>A scene that is on its way.</summary>
public sealed class SceneLoad {
    internal SceneLoad(string scene, bool additive) => (SceneName, IsAdditive) = (scene, additive);

    public string SceneName { get; }
    public bool IsAdditive { get; }
    /// <summary>How far the scene is: below 0.9 while loading, 0.9 when loaded and held, 1 when it stands.</summary>
    public float Progress { get; internal set; }
    public bool IsDone { get; internal set; }
    /// <summary>False holds the loaded scene back until it is set again.</summary>
    public bool MayActivate { get; set; } = true;
}
