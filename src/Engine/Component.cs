namespace OrvoFootball.Engine;

/// <summary>Moments in a component's life. Each has a method of the same name.</summary>
enum Moment { FixedStep, Frame, LateFrame, Created, Enabled, Started, Disabled, Destroyed }

/// <summary>
/// An object with a life in a scene: created, enabled, started, called in each step and frame, disabled, destroyed.
/// </summary>
public abstract class Component {
    bool isEnabled;
    Scene scene = null!;

    public Node Node { get; private set; } = null!;
    public bool IsDestroyed { get; private set; }
    internal World World { get; private set; } = null!;
    internal bool HasStarted { get; private set; }
    internal bool IsTicking => isEnabled && HasStarted;
    internal int TickOrder => Order;

    /// <summary>
    /// Place in the order of each step and frame: lower numbers run first, equal ones in the order of the scene.
    /// </summary>
    protected virtual int Order => 0;
    /// <summary>Called as soon as the component is in its scene, also on an inactive node.</summary>
    protected virtual void Created() { }
    protected virtual void Enabled() { }
    /// <summary>Called once all components of the scene are created, and not before the node is active.</summary>
    protected virtual void Started() { }
    protected virtual void FixedStep() { }
    protected virtual void Frame() { }
    protected virtual void LateFrame() { }
    protected virtual void Disabled() { }
    protected virtual void Destroyed() { }

    /// <summary>Adds another component to the same scene, on the same node.</summary>
    protected T AddBeside<T>(T component) where T : Component => scene.Add(component, Node);

    /// <summary>
    /// Starts a routine: it runs to its first wait at once, goes on while the node is inactive, and
    /// ends with the component.
    /// </summary>
    protected Routine StartRoutine(IEnumerator<Wait> work) => World.Run(work, this);
    protected void StopRoutines() => World.StopRoutinesOf(this);

    /// <summary>
    /// Does something one frame later, for example so that the press that led to it doesn't count twice.
    /// </summary>
    protected Routine RunNextFrame(Action action) {
        return StartRoutine(Steps());

        IEnumerator<Wait> Steps() {
            yield return Wait.Frame;
            action();
        }
    }

    /// <summary>Runs before <see cref="Created"/>, for base classes.</summary>
    private protected virtual void Prepare() { }
    /// <summary>Runs after <see cref="Destroyed"/>, for base classes.</summary>
    private protected virtual void Clear() { }

    internal void Join(Scene into, World world, Node node) {
        if (Node is not null) throw new InvalidOperationException($"{GetType().Name} is already in a scene.");
        if (node.IsDestroyed)
            throw new InvalidOperationException($"{GetType().Name} cannot join '{node.Name}', which is destroyed.");
        scene = into;
        World = world;
        Node = node;
        node.Components.Add(this);
        Call(Moment.Created);
        if (IsDestroyed) return;
        world.Ticks.Add(this);
        ActivityChanged();
    }

    internal void Start() {
        if (HasStarted || !isEnabled) return;
        HasStarted = true;
        Call(Moment.Started);
    }

    internal void ActivityChanged() {
        bool isActive = !IsDestroyed && Node.IsActiveInTree;
        if (isActive == isEnabled) return;
        isEnabled = isActive;
        if (isActive && !HasStarted) World.Ticks.StartSoon(this);
        Call(isActive ? Moment.Enabled : Moment.Disabled);
    }

    /// <summary>
    /// Calls the component's method for that moment. A failure is logged, and other components still get their turn,
    /// unless failures end the run.
    /// </summary>
    internal void Call(Moment moment) {
        try {
            switch (moment) {
                case Moment.FixedStep: FixedStep(); break;
                case Moment.Frame: Frame(); break;
                case Moment.LateFrame: LateFrame(); break;
                case Moment.Created: Prepare(); Created(); break;
                case Moment.Enabled: Enabled(); break;
                case Moment.Started: Started(); break;
                case Moment.Disabled: Disabled(); break;
                case Moment.Destroyed: Destroyed(); break;
            }
        } catch (Exception failure) when (!World.Host.FailuresEndTheRun) {
            World.LogFailure(this, failure);
        }
    }

    /// <summary>Ends this component alone: its node stays, with the node's other components.</summary>
    public void Destroy() {
        if (IsDestroyed) return;
        if (isEnabled) {
            isEnabled = false;
            Call(Moment.Disabled);
        }
        IsDestroyed = true;
        DoorIndex.Close(World.Doors, this);
        World.StopRoutinesOf(this);
        Node.Components.Remove(this);
        scene.Forget(this);
        Call(Moment.Destroyed);
        Clear();
    }
}
