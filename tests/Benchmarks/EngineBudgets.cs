namespace OrvoFootball.Benchmarks;

static class EngineBudgets {
    internal static IReadOnlyList<Budget> All => [
        new("60 frames of 200 components beside 3,000 elements", 1, "ms",
            () => WithBusyWorld(world => Budget.Milliseconds(() => world.RunFor(1), tries: 200))),
        new("garbage of such a frame", 10_000, "bytes", () => WithBusyWorld(Garbage)),
        new("a door read", 3, "ns", () => WithBusyWorld(_ => Budget.Milliseconds(ReadDoors) * 1e6 / Reads)),
    ];

    static double WithBusyWorld(Func<World, double> measure) {
        using var world = Scenes.Headless();
        for (int i = 0; i < 200; i++) world.Always.Add(new Worker());
        var parent = world.Screen;
        for (int i = 0; i < 3000; i++) {
            if (i % 30 == 0) world.Screen.Add(parent = new Element("group"));
            parent.Add(new Element("element") { Text = "text" });
        }
        world.RunFor(5);
        return measure(world);
    }

    static double Garbage(World world) {
        const int frames = 600;
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < frames; i++) world.Frame();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)frames;
    }

    const int Reads = 1_000_000;

    static void ReadDoors() {
        int sum = 0;
        for (int i = 0; i < Reads; i++) sum += Door<Worker>.Value.Work;
        GC.KeepAlive(sum);
    }

    sealed class Worker : Component {
        internal int Work { get; private set; }

        protected override void Created() => Door<Worker>.Value = this;
        protected override void Started() => StartRoutine(Wait());
        protected override void FixedStep() => Work++;
        protected override void Frame() => Work++;
        protected override void LateFrame() => Work++;

        IEnumerator<Wait> Wait() {
            while (true) yield return Engine.Wait.Seconds(1);
        }
    }
}
