namespace OrvoFootball.Tests;

/// <summary>A window whose layout comes from a test.</summary>
sealed class Sheet(Action<Layout> build) : Window {
    internal new Element Root => base.Root;
    protected override void BuildLayout(Layout ui) => build(ui);
    protected override void Started() => ShowWindow();
}

static class Sheets {
    /// <summary>Opens these windows in a new world, the last one on top.</summary>
    internal static World Open(params Action<Layout>[] builds) {
        var world = Worlds.With(scene => { foreach (var build in builds) scene.Add(new Sheet(build)); });
        world.RunFor(0.3);
        return world;
    }

    internal static void Tap(this World world, int device, int control) {
        world.Input.Press(device, control);
        world.Input.Release(device, control);
        world.RunFor(0.05);
    }

    internal static void Click(this World world, Vector2 at) {
        world.Input.MovePointer(at);
        world.Tap(0, Keys.MouseLeft);
    }
}
