namespace OrvoFootball.Engine;

/// <summary>
/// A running game. It belongs to the thread that made it: one thread runs one world, several worlds run side by side.
/// </summary>
public sealed class World : IDisposable {
    public const double FrameSeconds = 1 / 60.0;
    public const float StepSeconds = 0.02f;

    [ThreadStatic] static World? current;

    readonly Dictionary<string, Action<Scene>> scenes;
    readonly List<Scene> loadedScenes = [];
    readonly List<SceneLoad> pendingLoads = [];
    readonly HashSet<string> loggedFailures = [];
    readonly Action inputFrame, interfaceFrame;
    bool hasEnded;
    readonly Routines routines;
    readonly Tweens tweens;
    internal readonly Ticks Ticks = new();
    internal object?[] Doors = new object?[64];
    internal object?[] Shared = new object?[64];

    public World(Host host, ulong seed, Action<Scene> always, IReadOnlyDictionary<string, Action<Scene>> scenes) {
        if (current is not null) throw new InvalidOperationException("This thread already runs a world.");
        current = this;
        Host = host;
        Log = new Log(host.LogTo);
        if (host.Trouble is { } trouble) Log.Error(trouble);
        Dice = new Dice(seed);
        Content = new Content(host.ContentFolder, Log);
        Clock = new Clock();
        Input = new Input();
        routines = new Routines(this);
        tweens = new Tweens(this);
        this.scenes = new Dictionary<string, Action<Scene>>(scenes);
        Screen = new Element("Screen") { Size = Theme.Screen };
        Interface = new InterfaceInput(this);
        inputFrame = () => Input.BeginFrame(Interface.TakesLetters, isInMenu: !Interface.IsForPointerOnly);
        interfaceFrame = Interface.Frame;
        Bodies = new Bodies(this);
        Always = ActiveScene = new Scene(this, "Always");

        try {
            always(Always);
            Ticks.StartNewcomers();
        } catch {
            current = null;
            throw;
        }
    }

    /// <summary>The calling thread's world; fails on a thread without one.</summary>
    public static World Current => current ?? ThrowNoWorld();
    internal static World? CurrentOrNone => current;
    /// <summary>
    /// Kept out of <see cref="Current"/>, which is read thousands of times a step and must stay small.
    /// </summary>
    static World ThrowNoWorld() => throw new InvalidOperationException("No game runs on this thread.");

    public Host Host { get; }
    public Clock Clock { get; }
    /// <summary>
    /// Source of chance in the game. Sounds and cameras in a match, and the window, have random numbers of their own,
    /// so that they can't change play.
    /// </summary>
    public Dice Dice { get; }
    public Input Input { get; }
    public Display Display { get; } = new();
    public Log Log { get; }
    public Content Content { get; }
    /// <summary>The screen, 1280 x 720. It holds the root of every window.</summary>
    public Element Screen { get; }
    /// <summary>The element that the next press acts on.</summary>
    public Element? Focus { get => Interface.Focus; set => Interface.Focus = value; }
    /// <summary>How pointer, keys and controllers reach the elements.</summary>
    public InterfaceInput Interface { get; }
    /// <summary>The scene that is made once and stays as long as the game runs.</summary>
    public Scene Always { get; }
    public Scene ActiveScene { get; private set; }
    public IReadOnlyList<Scene> LoadedScenes => loadedScenes;

    /// <summary>Keeps the men on the field from running through each other.</summary>
    public Bodies Bodies { get; }
    internal Animators Animators { get; } = new();
    /// <summary>The built-in motion library.</summary>
    public Motions Motions => Motions.Open(Path.Combine(Content.Folder, "motion"));

    public bool HasScene(string name) => scenes.ContainsKey(name);

    /// <summary>Registers another scene, such as one in which a tool or a test looks at a single window.</summary>
    public void AddScene(string name, Action<Scene> build) => scenes[name] = build;

    /// <summary>Asks for a scene. It opens between two frames, never within one.</summary>
    public SceneLoad Load(string scene, bool additive = false) {
        var load = new SceneLoad(scene, additive);
        if (HasScene(scene)) pendingLoads.Add(load);
        else if (Host.FailuresEndTheRun) throw new ArgumentException($"There is no scene '{scene}'.");
        else Log.Error($"There is no scene '{scene}'.");
        return load;
    }

    /// <summary>Makes a loaded scene the active one, which new components join.</summary>
    public bool Activate(string scene) {
        if (loadedScenes.Find(s => s.Name == scene) is not { } found) return false;
        ActiveScene = found;
        return true;
    }

    /// <summary>Starts a routine that belongs to no component. It runs to its first wait at once.</summary>
    public Routine Run(IEnumerator<Wait> work) => routines.Run(work, null);
    internal Routine Run(IEnumerator<Wait> work, Component owner) => routines.Run(work, owner);
    internal void StopRoutinesOf(Component owner) => routines.StopAll(owner);

    /// <summary>Ends the routines that belong to no component.</summary>
    public void StopRoutines() => routines.StopAll(null);

    /// <summary>Calls <paramref name="update"/> once a frame with the eased progress; the last call gets 1.</summary>
    public Tween Tween(float seconds, Action<float> update, Ease ease = Ease.OutQuart, bool realTime = false) =>
        tweens.Start(seconds, update, ease, realTime);

    internal List<SoundSource> AllSounds { get; } = [];
    /// <summary>All sound sources, on whatever node.</summary>
    public IReadOnlyList<SoundSource> Sounds => AllSounds;

    /// <summary>All active components of a class, in the order in which they were made.</summary>
    public IReadOnlyList<T> FindAll<T>() where T : Component {
        var found = new List<T>();
        foreach (var scene in (Scene[])[Always, .. loadedScenes]) {
            foreach (var component in scene.Components)
                if (component is T wanted && wanted.Node.IsActiveInTree) found.Add(wanted);
        }
        return found;
    }

    /// <summary>Runs one frame, 1/60 s.</summary>
    public void Frame() {
        if (current != this) throw new InvalidOperationException("A world runs on the thread that made it.");
        ChangeScenes();
        Clock.BeginFrame();
        Try(Input, inputFrame);
        Try(Interface, interfaceFrame);
        while (Clock.TakeStep()) FixedStep();

        Clock.BeginFrameTicks();
        Ticks.Run(Moment.Frame);
        routines.Resume(late: false);
        tweens.Advance();
        Ticks.Run(Moment.LateFrame);
        routines.Resume(late: true);
    }

    /// <summary>
    /// Runs a step: components, then animators and their events. Last, bodies are pushed apart and contacts reported.
    /// </summary>
    void FixedStep() {
        Animators.BeginStep(Clock.Steps);
        Bodies.BeginStep(Clock.Steps);
        Ticks.Run(Moment.FixedStep);
        Animators.Step();
        Bodies.Step(Clock.Steps);
        Animators.EndStep();
    }

    /// <summary>Runs frames as fast as the processor allows; false when the time ran out first.</summary>
    public bool RunUntil(Func<bool> done, double seconds) {
        for (double end = Clock.RealTime + seconds - FrameSeconds / 2; !done();) {
            if (Clock.RealTime > end) return false;
            Frame();
        }
        return true;
    }

    public void RunFor(double seconds) => RunUntil(() => false, seconds);

    /// <summary>Runs something that may fail. False if it did; the log says why.</summary>
    public bool Try(object where, Action what) {
        try {
            what();
            return true;
        } catch (Exception failure) when (!Host.FailuresEndTheRun) {
            LogFailure(where, failure);
            return false;
        }
    }

    /// <summary>Puts a failure into the log, once for each place in the code.</summary>
    public void LogFailure(object where, Exception failure) {
        string place = $"{where.GetType().Name}: {failure.GetType().Name}\n{failure.StackTrace}";
        if (loggedFailures.Add(place))
            Log.Error($"{where.GetType().Name}: {failure.GetType().Name}: {failure.Message}\n{failure.StackTrace}");
    }

    void ChangeScenes() {
        if (pendingLoads.Count == 0) return;
        // A scene that is asked for while another opens comes a frame later.
        for (int i = 0, count = pendingLoads.Count; i < count; i++) {
            if (pendingLoads[i].MayActivate) Open(pendingLoads[i]);
            else pendingLoads[i].Progress = 0.9f;
        }
        pendingLoads.RemoveAll(l => l.IsDone);
    }

    void Open(SceneLoad load) {
        if (!load.IsAdditive) {
            foreach (var left in loadedScenes) left.Leave();
            loadedScenes.Clear();
        }
        var scene = new Scene(this, load.SceneName);
        loadedScenes.Add(scene);
        if (!load.IsAdditive) ActiveScene = scene;
        Try(scene, () => scenes[load.SceneName](scene));
        Ticks.StartNewcomers();
        load.Progress = 1;
        load.IsDone = true;
    }

    /// <summary>Raised when the game is about to end, so that work in progress can be saved.</summary>
    public event Action? Ending;
    /// <summary>Raised when the game has ended, with all its scenes.</summary>
    public event Action? Ended;

    public void Dispose() {
        if (hasEnded) return;
        if (current != this) throw new InvalidOperationException("A world ends on the thread that made it.");
        hasEnded = true;
        try {
            if (Ending is { } keep) Try(this, keep);
            foreach (var scene in loadedScenes) scene.Leave();
            Always.Leave();
            StopRoutines();
        } finally {
            current = null;
            Ended?.Invoke();
        }
    }
}
