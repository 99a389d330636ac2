using System.Diagnostics.CodeAnalysis;
using System.Runtime.ExceptionServices;

namespace OrvoFootball.Engine;

/// <summary>What the outside gives a running game.</summary>
public sealed record Host(string SaveFolder, string ContentFolder, Func<DateTime> Now, Action Quit) {
    /// <summary>A failure in a component's step ends the run (tests) instead of being logged once (the window).</summary>
    public bool FailuresEndTheRun { get; init; }
}

/// <summary>
/// A running game. It belongs to the thread that made it: one thread runs one world, several worlds run side by side.
/// </summary>
public sealed class World : IDisposable {
    public const double FrameSeconds = 1 / 60.0;
    public const float StepSeconds = 0.02f;

    [ThreadStatic] static World? current;

    readonly Dictionary<string, Action<Scene>> scenes;
    readonly List<Scene> loaded = [];
    readonly List<SceneLoad> loads = [];
    readonly HashSet<string> failures = [];
    readonly Ticks ticks = new();
    readonly Routines routines;
    readonly Tweens tweens;
    internal object?[] Doors = new object?[64];
    internal object?[] Shared = new object?[64];

    public World(Host host, ulong seed, Action<Scene> always, IReadOnlyDictionary<string, Action<Scene>> scenes) {
        if (current is not null) throw new InvalidOperationException("This thread already runs a world.");
        current = this;
        Host = host;
        Dice = new Dice(seed);
        Content = new Content(host.ContentFolder, Log);
        Clock = new Clock();
        Input = new Input();
        routines = new Routines(this);
        tweens = new Tweens(Clock);
        this.scenes = new Dictionary<string, Action<Scene>>(scenes);
        Screen = new Element("Screen") { Size = new(1280, 720) };
        Interface = new InterfaceInput(this);
        Always = ActiveScene = new Scene(this, "Always");
        try {
            always(Always);
            ticks.StartNewcomers();
        } catch {
            current = null;
            throw;
        }
    }

    /// <summary>The calling thread's world; fails on a thread without one.</summary>
    public static World Current => current ?? throw new InvalidOperationException("No game runs on this thread.");
    internal static World? CurrentOrNone => current;

    public Host Host { get; }
    public Clock Clock { get; }
    /// <summary>The only source of chance. The window has its own.</summary>
    public Dice Dice { get; }
    public Input Input { get; }
    public Log Log { get; } = new();
    public Content Content { get; }
    /// <summary>1280 x 720; the root of every window lies in it.</summary>
    public Element Screen { get; }
    /// <summary>What the next press acts on.</summary>
    public Element? Focus { get => Interface.Focus; set => Interface.Focus = value; }
    /// <summary>How pointer, keys and controllers reach the elements.</summary>
    public InterfaceInput Interface { get; }
    /// <summary>Holds what is made once and never left.</summary>
    public Scene Always { get; }
    public Scene ActiveScene { get; private set; }
    public IReadOnlyList<Scene> LoadedScenes => loaded;

    public bool HasScene(string name) => scenes.ContainsKey(name);

    /// <summary>Asks for a scene. It changes between two frames, never within one.</summary>
    public SceneLoad Load(string scene, bool additive = false) {
        var load = new SceneLoad(scene, additive);
        if (HasScene(scene)) loads.Add(load);
        else Log.Error($"There is no scene '{scene}'.");
        return load;
    }

    /// <summary>Makes a loaded scene the one that newcomers join.</summary>
    public bool Activate(string scene) {
        if (loaded.Find(s => s.Name == scene) is not { } found) return false;
        ActiveScene = found;
        return true;
    }

    /// <summary>Runs a routine that belongs to no component: up to its first wait within this call.</summary>
    public Routine Run(IEnumerator<Wait> steps) => routines.Run(steps, null);
    internal Routine Run(IEnumerator<Wait> steps, Component owner) => routines.Run(steps, owner);
    internal void StopRoutinesOf(Component owner) => routines.StopAll(owner);

    /// <summary>Ends the routines that belong to no component.</summary>
    public void StopRoutines() => routines.StopAll(null);

    /// <summary>Calls <paramref name="step"/> once a frame with the eased share of the way, 1 in the last call.</summary>
    public Tween Tween(float seconds, Action<float> step, Ease ease = Ease.OutQuart, bool realTime = false) =>
        tweens.Start(seconds, step, ease, realTime);

    public IEnumerable<T> FindAll<T>() where T : Component =>
        Everything().SelectMany(s => s.Components).OfType<T>().Where(c => !c.IsDestroyed && c.Node.IsActiveInTree);

    IEnumerable<Scene> Everything() => [Always, .. loaded];

    /// <summary>One logic frame, 1/60 s.</summary>
    public void Frame() {
        ChangeScenes();
        Clock.BeginFrame();
        Input.BeginFrame();
        Interface.Frame();
        while (Clock.TakeStep()) {
            Tick(TickKind.FixedStep);
            Stepped?.Invoke();
        }
        Clock.BeginFrameTicks();
        Tick(TickKind.Frame);
        routines.Resume(late: false);
        tweens.Advance();
        Tick(TickKind.LateFrame);
        routines.Resume(late: true);
        Input.EndFrame();
    }

    /// <summary>After the components of a fixed step: animators, their events, bodies and contacts.</summary>
    public event Action? Stepped;

    /// <summary>As fast as the processor allows; false when the time ran out first.</summary>
    public bool RunUntil(Func<bool> done, double seconds) {
        for (double end = Clock.RealTime + seconds - FrameSeconds / 2; !done();) {
            if (Clock.RealTime > end) return false;
            Frame();
        }
        return true;
    }

    public void RunFor(double seconds) => RunUntil(() => false, seconds);

    void Tick(TickKind kind) {
        ticks.StartNewcomers();
        ticks.Run(kind, this);
    }

    internal void Enroll(Component component) => ticks.Add(component);

    /// <summary>Reports a failure once for each place; in a test it ends the run.</summary>
    internal void Failed(object where, Exception failure) {
        if (Host.FailuresEndTheRun) ExceptionDispatchInfo.Throw(failure);
        string line = $"{where.GetType().Name}: {failure.GetType().Name}: {failure.Message}";
        if (failures.Add(line)) Log.Error(line + "\n" + failure.StackTrace);
    }

    void ChangeScenes() {
        for (int i = 0; i < loads.Count; i++) {
            var load = loads[i];
            if (!load.MayActivate) { load.Progress = 0.9f; continue; }
            loads.RemoveAt(i--);
            Open(load);
        }
    }

    void Open(SceneLoad load) {
        if (!load.IsAdditive) {
            foreach (var left in loaded) left.Leave();
            loaded.Clear();
        }
        var scene = new Scene(this, load.SceneName);
        loaded.Add(scene);
        if (!load.IsAdditive) ActiveScene = scene;
        try {
            scenes[load.SceneName](scene);
            ticks.StartNewcomers();
        } catch (Exception failure) when (!Host.FailuresEndTheRun) {
            Failed(scene, failure);
        }
        load.Progress = 1;
        load.IsDone = true;
    }

    public void Dispose() {
        if (current != this) return;
        foreach (var scene in loaded) scene.Leave();
        Always.Leave();
        current = null;
    }
}
