namespace OrvoFootball.Tests;

/// <summary>
/// Small worlds for tests of the engine, without content and saves, and with only the scenes of the test.
/// </summary>
static class Worlds {
    internal static World New(params (string Name, Action<Scene> Build)[] scenes) =>
        New(_ => { }, endsOnFailure: true, seed: 1, scenes);

    internal static World New(Action<Scene> always, bool endsOnFailure, ulong seed,
        params (string Name, Action<Scene> Build)[] scenes) {
        var host = new Host("none", "none", () => DateTime.UnixEpoch, () => { }) { FailuresEndTheRun = endsOnFailure };
        return new(host, seed, always, scenes.ToDictionary(s => s.Name, s => s.Build));
    }

    /// <summary>Builds a scene without components.</summary>
    internal static void Empty(Scene scene) { }

    /// <summary>A world with a single scene, already loaded.</summary>
    internal static World With(Action<Scene> build) {
        var world = New(("scene", build));
        world.Load("scene");
        world.Frame();
        return world;
    }
}

/// <summary>A component that notes each event in its life, such as its start and end.</summary>
class Noter(string name, List<string> notes, int order = 0) : Component {
    protected List<string> Notes => notes;
    internal Action? OnFrame { get; set; }
    internal Action? OnStep { get; set; }
    protected override int Order => order;
    protected override void Created() => notes.Add(name + " created");
    protected override void Enabled() => notes.Add(name + " enabled");
    protected override void Started() => notes.Add(name + " started");
    protected override void FixedStep() {
        notes.Add(name + " step");
        OnStep?.Invoke();
    }
    protected override void Frame() {
        notes.Add(name + " frame");
        OnFrame?.Invoke();
    }
    protected override void LateFrame() => notes.Add(name + " late");
    protected override void Disabled() => notes.Add(name + " disabled");
    protected override void Destroyed() => notes.Add(name + " destroyed");
    internal Routine Start(IEnumerator<Wait> steps) => StartRoutine(steps);
}
