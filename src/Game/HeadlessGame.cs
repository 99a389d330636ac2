namespace OrvoFootball;

/// <summary>
/// The whole game without a window, from the first scene on, as a user would start it. Use it on the thread that
/// started it: there <c>MatchManager.instance</c> and all others belong to this game.
/// </summary>
public sealed class HeadlessGame : IDisposable {
    HeadlessGame(World world) => World = world;

    public World World { get; }

    public static HeadlessGame Start(int seed) {
        var world = Scenes.Headless((ulong)seed);
        world.Load(Scenes.First);
        return new HeadlessGame(world);
    }

    /// <summary>Lets time pass, as fast as the processor allows.</summary>
    public void Advance(double seconds) => World.RunFor(seconds);

    public void Dispose() => World.Dispose();
}
