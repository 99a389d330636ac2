namespace OrvoFootball.Tests;

public sealed class BodyCollisionTests : IDisposable {
    readonly World world = Worlds.New();
    readonly List<string> told = [];

    public void Dispose() => world.Dispose();

    Body At(string name, float x, float z, float radius = 0.2f) {
        var body = world.Bodies.Add(new Node { Name = name, Position = new(x, 0, z) }, radius);
        body.Touched = other => told.Add($"{name} meets {other.Node.Name}");
        body.Touching = other => told.Add($"{name} at {other.Node.Name}");
        return body;
    }

    void Step(int steps = 1) {
        for (long end = world.Clock.Steps + steps; world.Clock.Steps < end;) world.Frame();
    }

    [Fact]
    public void OverlappingBodiesPushEachOtherApartAndReportTheContact() {
        Body a = At("a", 0, 0);
        Body b = At("b", 0.3f, 0);
        At("c", 5, 0);
        Step();
        Assert.Equal(-0.05f, a.Node.Position.X, 1e-5f);
        Assert.Equal(0.35f, b.Node.Position.X, 1e-5f);
        Assert.Equal(["a meets b", "a at b", "b meets a", "b at a"], told);
        told.Clear();
        // Side by side they still touch.
        Step(2);
        Assert.Equal(["a at b", "b at a", "a at b", "b at a"], told);
        told.Clear();
        b.Node.Position += new Vector3(1, 0, 0);
        Step();
        b.Node.Position -= new Vector3(1, 0, 0);
        Step();
        Assert.Equal(["a meets b", "a at b", "b meets a", "b at a"], told);
    }

    [Fact]
    public void AHeavierBodyIsPushedLess() {
        Body a = At("a", 0, 0);
        Body b = At("b", 0.3f, 0);
        a.Weight = 3;
        Step();
        Assert.Equal(-0.025f, a.Node.Position.X, 1e-5f);
        Assert.Equal(0.375f, b.Node.Position.X, 1e-5f);
    }

    /// <summary>In a crowd the pushes add up, but must not throw anybody far in one step.</summary>
    [Fact]
    public void APlayerPushedBySeveralOthersAtOnceIsNotThrownFar() {
        var a = At("a", 0, 0);
        for (int i = 1; i <= 5; i++) At("b", -0.01f * i, 0).Weight = 3;
        Step();
        Assert.Equal(0.3f, a.Node.Position.X, 1e-5f);
        Step(3);
        Assert.InRange(a.Node.Position.X, 0.35f, 1);
    }

    /// <summary>Neither do two bodies that have been told to ignore each other.</summary>
    [Fact]
    public void InactiveBodiesDoNotCollide() {
        Body a = At("a", 0, 0);
        Body b = At("b", 0.3f, 0);
        world.Bodies.Ignore(b, a, true);
        Step();
        world.Bodies.IgnoreNone();
        b.IsOn = false;
        Step();
        b.IsOn = true;
        b.Node.IsActive = false;
        Step();
        Assert.Empty(told);
        b.Node.IsActive = true;
        Step();
        Assert.NotEmpty(told);
    }

    [Fact]
    public void ARayHitsTheNearestBodyAheadButNotTheBodyItStartsIn() {
        Body self = At("self", 0, 0);
        Body near = At("near", 0, 2);
        Body far = At("far", 0.1f, 3);
        At("behind", 0, -1);
        Assert.Same(near, world.Bodies.Ray(new(0, 1, 0), Vector3.UnitZ, 5));
        Assert.Null(world.Bodies.Ray(new(0, 1, 0), Vector3.UnitZ, 1.7f));
        near.IsOn = false;
        Assert.Same(far, world.Bodies.Ray(new(0, 1, 0), Vector3.UnitZ, 5));
        Assert.Same(self, world.Bodies.Ray(new(0, 1, -0.5f), Vector3.UnitZ, 5));
    }

    /// <summary>Pushing it does.</summary>
    [Fact]
    public void TeleportingABodyGivesItNoVelocity() {
        var a = At("a", 0, 0);
        var pushing = world.Always.Add(new Pusher(a.Node));
        Step();
        Assert.Equal(5, a.Velocity.X, 1e-3f);
        pushing.Node.Destroy();
        a.Node.JumpTo(new(9, 0, 9));
        Step();
        Assert.Equal(default, a.Velocity);
    }

    sealed class Pusher(Node node) : Component {
        protected override void FixedStep() => node.Position += new Vector3(0.1f, 0, 0);
    }
}
