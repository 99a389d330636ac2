namespace Bexa;

/// <summary>A component that keeps at hand what else stands on its node. What is not there reads as none, and is looked for again the next time.</summary>
public abstract class CachedComponent : Component {
    Camera? _camera;
    Body? _body;
    Shape? _renderer;

    public Node transform => Node;
    public Camera? camera => Find(ref _camera);
    /// <summary>What meets others, and moves: both are one thing here.</summary>
    public Body? body => _body ??= World.Current.Bodies.Of(Node);
    public Shape? renderer => Find(ref _renderer);

    T? Find<T>(ref T? kept) where T : Component => kept is { IsDestroyed: false } ? kept : kept = Node.Get<T>();
}
