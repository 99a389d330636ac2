namespace Bexa;

/// <summary>A component with one instance per scene.</summary>
public abstract class SceneSingletonBehaviour<T, P> : Component
    where T : SceneSingletonBehaviour<T, P>, new() where P : Component {
    sealed class Statics { public readonly Dictionary<string, T> _instances = []; }
    /// <summary>The instances by the names of their scenes.</summary>
    public static Dictionary<string, T> instances => Shared<Statics>.Value._instances;

    string _sceneName = "";
    /// <summary>The name of the scene that this instance belongs to. By default, the scene of its node.</summary>
    public string sceneName {
        get => _sceneName.IsEmptyOrWhiteSpaceOrNull() ? _sceneName = Node.Scene!.Name : _sceneName;
        set => _sceneName = value;
    }

    protected virtual void OnInstanceInit() { }
    protected virtual void OnInstanceDeinit() { }

    /// <summary>The scene's instance, or a new one.</summary>
    public static T InstanceOfScene(string sceneName) =>
        instances.TryGetValue(sceneName, out var found) ? found : GetInstance()!;

    static T? GetInstance() {
        if (SingletonHost.FromTemplate<T>() is not { } made) return CreateInstance();
        if (made.Get<T>() is { } found) return found;
        World.Current.Log.Warning(SingletonHost.MissingComponentText<T>(made));
        return AddInstance(made);
    }

    static T? CreateInstance() {
        if (SingletonHost.Find<T, P>($"{nameof(CreateInstance)}: ") is not { } host) return null;
        World.Current.Log.Info($"{nameof(CreateInstance)}: Creating instance of singleton component {typeof(T).Name}");
        return AddInstance(host);
    }

    static T AddInstance(Node host) {
        var added = SingletonHost.Add<T>(host);
        added.InstanceInit();
        return added;
    }

    protected void InstanceInit() {
        if (!instances.ContainsKey(sceneName)) Register(nameof(InstanceInit));
        else World.Current.Log.Warning($"{sceneName}: {GetType().Name}: for scene {sceneName} already exists");
    }

    protected void InstanciateIfNeeded() {
        if (!instances.ContainsKey(sceneName)) Register(nameof(InstanciateIfNeeded));
    }

    void Register(string caller) {
        World.Current.Log.Info($"{GetType().Name} at {caller}: Creating instance for scene {sceneName}");
        instances.Add(sceneName, (T)this);
        OnInstanceInit();
    }

    protected void InstanceDeinit() {
        string caller = $"{GetType().Name} at {nameof(InstanceDeinit)}";
        if (!instances.ContainsKey(sceneName)) {
            World.Current.Log.Warning(
                $"{caller}: Cannont remove instance for scene {sceneName} because it does not  exists");
            return;
        }
        World.Current.Log.Info($"{caller}: Removing instance for scene {sceneName}");
        instances.Remove(sceneName);
        OnInstanceDeinit();
    }
}
