namespace OrvoFootball.Tests;

/// <summary>One man's body on an empty field, controlled through parameters alone.</summary>
sealed class Man : IDisposable {
    sealed class Driver : Component {
        public Action? Each;
        protected override void FixedStep() => Each?.Invoke();
    }

    readonly World world;
    readonly Driver driver;

    public Man(World? shared = null, float heading = 0) {
        world = shared ?? Scenes.Headless();
        // Time must run as fast as in a match, although none is loaded.
        world.Clock.Scale = PersistentData.globalTimeScale;
        driver = world.Always.Add(new Driver());
        Node.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, heading * MathF.PI / 180);
        Body = new Animator(Node, world.Motions, "player") {
            EventFired = (name, argument) => Events.Add((name, argument, Steps))
        };
        driver.Each = () => Each?.Invoke();
        Start = world.Clock.Steps;
    }

    public World World => world;
    public static HashIDs Ids => HashIDs.self;
    public Node Node { get; } = new();
    public Animator Body { get; }
    public List<(string Name, int Argument, long Step)> Events { get; } = [];
    /// <summary>Called in each step, in place of the game's own code.</summary>
    public Action? Each { get; set; }
    /// <summary>The step from which <see cref="Steps"/> counts.</summary>
    public long Start { get; set; }
    public long Steps => world.Clock.Steps - Start;

    public void Set(int parameter, int value) => Body.SetInteger(parameter, value);
    public void Set(int parameter, bool value) => Body.SetInteger(parameter, value ? 1 : 0);
    public bool IsIn(string state) => Body.IsIn(Animator.Id("Base Layer." + state));

    /// <summary>A man who stands still during a play.</summary>
    public Man Live() {
        Set(Ids.playActiveBool, true);
        return this;
    }

    /// <summary>A man who runs at full speed during a play.</summary>
    public Man Running(float playback = 1) {
        Live();
        Body.Speed = playback;
        Body.SetFloat(Ids.speedFloat, 1);
        Step(5);
        Start = world.Clock.Steps;
        return this;
    }

    public void Step(int steps) {
        long end = world.Clock.Steps + steps;
        foreach (int _ in Tries.Until(() => world.Clock.Steps >= end, most: 1000 + 2 * steps)) world.Frame();
    }

    /// <summary>Steps from <see cref="Start"/> until the condition is met. Fails after ten seconds.</summary>
    public long Until(Func<bool> done) {
        for (int i = 0; !done(); i++) {
            Assert.True(i < 500, $"still in {Body.State} after ten seconds");
            Step(1);
        }
        return Steps;
    }

    public long Until(string happened) {
        Until(() => Events.Exists(e => e.Name == happened));
        return Events.Find(e => e.Name == happened).Step;
    }

    public void Dispose() => world.Dispose();
}
