namespace Bexa;

public enum InstanceState { Uninitialized, Initialized, Destroyed }

/// <summary>
/// A component with only one instance. The first request finds it, or creates it on the node of a
/// <typeparamref name="P"/>, or on a node of its own if P is just <see cref="Component"/>.
/// </summary>
public abstract class SingletonBehaviour<T, P> : Component
    where T : SingletonBehaviour<T, P>, new() where P : Component {
    sealed class Statics {
        public InstanceState instanceState;
        public T? _instance;
    }
    static ref InstanceState instanceState => ref Shared<Statics>.Value.instanceState;
    static ref T? _instance => ref Shared<Statics>.Value._instance;

    /// <summary>Null only if it needs the node of a <typeparamref name="P"/>, and there is none.</summary>
    public static T instance => GetInstance()!;
    public static bool Exists => _instance is { IsDestroyed: false };

    /// <summary>Called when the component has become the singleton.</summary>
    protected virtual void OnInstanceInit() { }

    /// <summary>Whether there is an initialized instance. Once it is destroyed, another may take its place.</summary>
    static bool IsInitialized => Exists && instanceState == InstanceState.Initialized;

    static T? GetInstance() {
        if (!Exists) {
            instanceState = InstanceState.Uninitialized;
            _instance = null;
        }
        if (IsInitialized || TryClaimInstance()) return _instance;

        if (SingletonHost.FromTemplate<T>() is { } made) {
            _instance = made.Get<T>();
            if (_instance is null) {
                World.Current.Log.Error(SingletonHost.MissingComponentText<T>(made));
                _instance = SingletonHost.Add<T>(made);
            }
        } else {
            CreateInstance();
        }
        // TryClaimInstance misses a component that its template has switched off. It still becomes the singleton.
        if (Exists && instanceState == InstanceState.Uninitialized && !TryClaimInstance()) UpdateInstanceState(true);
        return _instance;
    }

    /// <summary>Takes the first instance in the scenes, and destroys the others.</summary>
    static bool TryClaimInstance() {
        var found = World.Current.FindAll<T>();
        if (found.Count == 0) return false;
        _instance = found[0];
        UpdateInstanceState(true);
        if (found.Count == 1) return true;
        World.Current.Log.Warning(
            $"Multiple instances of singleton {typeof(T).FullName} found; destroying all but the first.");
        DestroyOthers(found);
        return true;
    }

    /// <summary>
    /// Destroys all instances but the singleton. Their nodes go with them, except the singleton's own node.
    /// </summary>
    static void DestroyOthers(IEnumerable<T> all) {
        foreach (var other in all) {
            if (other == _instance) continue;
            if (other.Node == _instance!.Node) other.Destroy();
            else other.Node.Destroy();
        }
    }

    static void CreateInstance() {
        if (SingletonHost.Find<T, P>() is not { } host) return;
        _instance = SingletonHost.Add<T>(host);
        UpdateInstanceState(true);
    }

    protected static void UpdateInstanceState(bool instanciated) {
        if (instanceState != InstanceState.Uninitialized || !instanciated) return;
        instanceState = InstanceState.Initialized;
        instance.OnInstanceInit();
    }

    /// <summary>Destroys all instances but the singleton. True if this is the singleton.</summary>
    protected bool EnforceSingleton() {
        if (IsInitialized) DestroyOthers(World.Current.FindAll<T>());
        return this == instance;
    }

    /// <summary>
    /// Destroys this component, but not its node, if another one is the singleton. False if it was destroyed.
    /// </summary>
    protected bool EnforceSingletonComponent() {
        if (!IsInitialized || this == _instance) return true;
        Destroy();
        return false;
    }

    /// <summary>If there is no singleton yet, this node's component becomes it.</summary>
    protected void InstancitateIfNeeded() {
        if (Exists) return;
        instanceState = InstanceState.Uninitialized;
        _instance = Node.Get<T>();
    }
}
