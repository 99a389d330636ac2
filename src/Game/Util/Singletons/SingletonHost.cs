namespace Bexa;

/// <summary>Finds or creates the nodes for new singletons.</summary>
static class SingletonHost {
    /// <summary>
    /// The node of the first <typeparamref name="P"/>, or a new node if P is just
    /// <see cref="Component"/>; null if there is no P.
    /// </summary>
    internal static Node? Find<T, P>(string caller = "") where P : Component {
        if (typeof(P) == typeof(Component)) return new Node { Name = typeof(T).Name };
        if (World.Current.FindAll<P>() is [var host, ..]) return host.Node;
        World.Current.Log.Error($"{caller}Could not find object with required component {typeof(P).Name}");
        return null;
    }

    /// <summary>
    /// A new node from the class's template; null if the class names no template, or one that doesn't exist.
    /// </summary>
    internal static Node? FromTemplate<T>() {
        if (SingletonPrefabAttribute.NameFor<T>() is not { } name) return null;
        var made = Scenery.Make(name);
        if (made is null)
            World.Current.Log.Error($"Could not find prefab {name} for singleton of type {typeof(T).FullName}.");
        return made;
    }

    internal static string MissingComponentText<T>(Node made) =>
        $"There wasn't a component of type \"{typeof(T).FullName}\" inside prefab \"{made.Name}\"; creating one now.";

    internal static T Add<T>(Node host) where T : Component, new() =>
        (host.Scene ?? World.Current.ActiveScene).Add(new T(), host);
}
