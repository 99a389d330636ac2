namespace OrvoFootball.Tests;

public class WorldTests {
    [Fact]
    public void SimulationsRunningInParallelGiveTheSameLogForTheSameSeed() {
        string[] logs = ManyGames.Run([1, 2, 1, 2, 1, 2, 1, 2], seed => {
            using var world = Worlds.New(scene => {
                for (int i = 0; i < 20; i++) scene.Add(new Gambler());
            }, endsOnFailure: true, (ulong)seed);
            world.RunFor(20);
            return string.Join('\n', world.Log.Lines);
        });
        Assert.Equal(2, logs.Distinct().Count());
        Assert.All(logs, log => Assert.True(log.Length > 10_000));
        Assert.Equal(logs[0], logs[2]);
    }

    class Gambler : Component {
        static Gambler? Rich { get => Door<Gambler>.Value; set => Door<Gambler>.Value = value!; }
        sealed class Statics { internal int Rounds; }

        double money = 100;

        protected override void Started() => StartRoutine(Play());
        protected override void FixedStep() {
            if (Rich is null || money > Rich.money) Rich = this;
        }

        IEnumerator<Wait> Play() {
            while (true) {
                yield return Wait.Seconds(World.Current.Dice.Float(0.1f, 1));
                money *= 1 + World.Current.Dice.InUnitSphere().X;
                World.Current.Log.Info($"{++Shared<Statics>.Value.Rounds} {money} {Rich!.money}");
            }
        }
    }

    [Fact]
    public void AGameWorldCanOnlyBeUsedOnTheThreadThatCreatedIt() {
        using var world = Worlds.New();
        Assert.Throws<InvalidOperationException>(() => Worlds.New());
        var thrown = new List<Exception?>();
        var other = new Thread(() => thrown.AddRange([
            Record.Exception(() => World.Current),
            Record.Exception(world.Frame),
            Record.Exception(world.Dispose)
        ]));
        other.Start();
        other.Join();
        Assert.All(thrown, e => Assert.IsType<InvalidOperationException>(e));
        Assert.Same(world, World.Current);
        world.Dispose();
        using var next = Worlds.New();
        world.Dispose();
        Assert.Same(next, World.Current);
    }

    [Fact]
    public void AFailedSimulationIsReportedWithItsRandomSeed() {
        void Play(int seed) => Assert.True(seed % 7 != 3, "lost");
        var failure = Assert.Throws<AggregateException>(() => ManyGames.Run(Enumerable.Range(0, 20), Play));
        Assert.Equal([3, 10, 17], failure.InnerExceptions.Select(e => int.Parse(e.Message.Split(' ')[4])));
    }

    [Fact]
    public void AChildNodeMovesRotatesAndScalesWithItsParent() {
        var parent = new Node {
            LocalPosition = new(10, 0, 0),
            LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI / 2),
            LocalScale = new(2)
        };
        var child = new Node { Parent = parent, LocalPosition = new(0, 0, 1) };
        Assert.True(Vector3.Distance(new(12, 0, 0), child.Position) < 1e-5, $"{child.Position}");
        Assert.True(Vector3.Distance(Vector3.UnitX, child.Forward) < 1e-5, $"{child.Forward}");
        child.Position = new(1, 2, 3);
        Assert.True(Vector3.Distance(new(1, 2, 3), child.Position) < 1e-5, $"{child.Position}");
        child.Rotation = Quaternion.Identity;
        Assert.True(Vector3.Distance(Vector3.UnitZ, child.Forward) < 1e-5, $"{child.Forward}");
    }
}
