namespace Bexa;

/// <summary>
/// A component that caches the others on its node. A missing one reads as null, and is looked for again the next time.
/// </summary>
public abstract class CachedComponent : Component {
    Camera? _camera;
    Body? _body;
    Shape? _renderer;

    public Node transform => Node;
    public Camera? camera => Find(ref _camera);
    /// <summary>The node's body, for movement as well as collisions.</summary>
    public Body? body => _body ??= World.Current.Bodies.Of(Node);
    public Shape? renderer => Find(ref _renderer);

    T? Find<T>(ref T? kept) where T : Component => kept is { IsDestroyed: false } ? kept : kept = Node.Get<T>();
}
