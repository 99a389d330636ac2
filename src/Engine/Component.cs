namespace OrvoFootball.Engine;

/// <summary>A thing with a life in a scene: created, enabled, started, ticked while active, disabled, destroyed.</summary>
public abstract class Component {
    bool enabled;

    public Node Node { get; private set; } = null!;
    public bool IsDestroyed { get; private set; }
    internal World World { get; private set; } = null!;
    internal bool HasStarted { get; private set; }
    internal bool IsTicking => enabled && HasStarted;
    internal int TickOrder => Order;

    /// <summary>Of its steps and frames: lower first, then in the order of the scene's lines.</summary>
    protected virtual int Order => 0;
    /// <summary>Also on inactive nodes.</summary>
    protected virtual void Created() { }
    protected virtual void Enabled() { }
    /// <summary>Once all of the scene are created.</summary>
    protected virtual void Started() { }
    protected virtual void FixedStep() { }
    protected virtual void Frame() { }
    protected virtual void LateFrame() { }
    protected virtual void Disabled() { }
    protected virtual void Destroyed() { }

    /// <summary>Runs to its first wait at once, goes on while the node is inactive, and ends with the component.</summary>
    protected Routine StartRoutine(IEnumerator<Wait> steps) => World.Run(steps, this);
    protected void StopRoutines() => World.StopRoutinesOf(this);

    /// <summary>What a base class must do before its heirs are created.</summary>
    private protected virtual void Prepare() { }

    internal void Join(World world, Node node) {
        if (Node is not null) throw new InvalidOperationException($"{GetType().Name} is already in a scene.");
        World = world;
        Node = node;
        node.Components.Add(this);
        Prepare();
        Created();
        if (IsDestroyed) return;
        world.Enroll(this);
        ActivityChanged();
    }

    internal void Start() {
        // An inactive component starts when its node first becomes active.
        if (HasStarted || IsDestroyed || !enabled) return;
        HasStarted = true;
        Started();
    }

    internal void ActivityChanged() {
        bool active = !IsDestroyed && Node.IsActiveInTree;
        if (active == enabled) return;
        enabled = active;
        if (active) Enabled(); else Disabled();
    }

    internal void Run(TickKind kind) {
        if (kind == TickKind.FixedStep) FixedStep();
        else if (kind == TickKind.Frame) Frame();
        else LateFrame();
    }

    internal void End() {
        if (IsDestroyed) return;
        if (enabled) {
            enabled = false;
            Disabled();
        }
        World.StopRoutinesOf(this);
        IsDestroyed = true;
        Destroyed();
    }
}
