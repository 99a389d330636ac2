namespace OrvoFootball.Tests;

/// <summary>A small world without content, for tools that need no game.</summary>
static class Workshop {
    internal const string Bench = "Bench";

    internal static World With(Action<Scene> build, params (string Name, Action<Scene> Build)[] others) {
        var host = new Host("none", "none", () => DateTime.UnixEpoch, () => { }) { FailuresEndTheRun = true };
        var scenes = others.Append((Bench, build)).ToDictionary(s => s.Item1, s => s.Item2);
        var world = new World(host, seed: 1, _ => { }, scenes);
        world.Load(Bench);
        world.Frame();
        return world;
    }

    internal static World New() => With(_ => { });
}
