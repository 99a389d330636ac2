namespace OrvoFootball;

/// <summary>
/// The whole game without a window, from the first scene on, as a player would start it. It belongs to the thread that
/// started it, and there the game's own classes are reached as everywhere: <c>MatchManager.instance</c>.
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
