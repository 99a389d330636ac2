using Bexa;

namespace OrvoFootball.Tests;

public class SingletonTests {
    sealed class Sun : SingletonBehaviour<Sun, Component> {
        internal int Inits;
        protected override void OnInstanceInit() => Inits++;
        internal bool EndsOthers() => EnforceSingleton();
        internal bool GivesWay() => !EnforceSingletonComponent();
        internal void StepsIn() => InstancitateIfNeeded();
    }
    sealed class Planet : Component;
    sealed class Moon : SingletonBehaviour<Moon, Planet>;
    [SingletonPrefab("Comet")]
    sealed class Comet : SingletonBehaviour<Comet, Component>;

    [Fact]
    public void AMissingSingletonIsCreatedOnFirstUse() {
        using var world = Workshop.New();
        Assert.False(Sun.Exists);
        var sun = Sun.instance;
        Assert.Equal((true, "Sun", 1, sun), (Sun.Exists, sun.Node.Name, sun.Inits, Sun.instance));
        Assert.Equal([sun], world.FindAll<Sun>());

        sun.Node.Destroy();
        Assert.False(Sun.Exists);
        Assert.NotSame(sun, Sun.instance);
        Assert.Equal((1, 1), (sun.Inits, Sun.instance.Inits));
    }

    [Fact]
    public void OfSeveralSingletonsInASceneOnlyTheFirstStays() {
        Sun first = null!;
        Sun second = null!;
        Sun third = null!;
        Planet beside = null!;
        using var world = Workshop.With(scene => {
            first = scene.Add(new Sun());
            second = scene.Add(new Sun());
            beside = scene.Add(new Planet(), second.Node);
            third = scene.Add(new Sun(), first.Node);
        });
        Assert.Same(first, Sun.instance);
        Assert.Equal((1, 0, true), (first.Inits, second.Inits, beside.IsDestroyed));
        Assert.Equal((false, true), (first.IsDestroyed, third.IsDestroyed));
        const string warning = "Warning: Multiple instances of singleton OrvoFootball.Tests.SingletonTests+Sun found; "
            + "destroying all but the first.";
        Assert.Equal([warning], world.Log.Lines);
    }

    /// <summary>The node of the second instance stays or goes with it, as the caller asks.</summary>
    [Fact]
    public void ASecondInstanceOfASingletonComponentIsDestroyed() {
        using var world = Workshop.New();
        var sun = Sun.instance;
        Sun Another() => world.ActiveScene.Add(new Sun());
        var second = Another();
        var third = Another();
        Assert.True(second.GivesWay());
        Assert.Equal((true, false), (second.IsDestroyed, second.Node.IsDestroyed));
        Assert.False(sun.GivesWay());
        Assert.True(sun.EndsOthers());
        Assert.True(third.Node.IsDestroyed);
    }

    [Fact]
    public void AfterASingletonIsDestroyedANewInstanceTakesItsPlace() {
        using var world = Workshop.New();
        Sun.instance.Node.Destroy();
        var next = world.ActiveScene.Add(new Sun());
        Assert.False(next.GivesWay());
        Assert.True(next.EndsOthers());
        Assert.Equal((1, false), (next.Inits, next.IsDestroyed));

        next.Node.Destroy();
        var last = world.ActiveScene.Add(new Sun());
        last.StepsIn();
        Assert.Equal((true, 0), (Sun.Exists, last.Inits));
        Assert.Same(last, Sun.instance);
        Assert.Equal(1, last.Inits);
    }

    /// <summary>Once the other component exists, the singleton is added to the same node.</summary>
    [Fact]
    public void ASingletonThatRequiresAnotherComponentIsNotCreatedWithoutIt() {
        using var world = Workshop.New();
        Assert.Null(Moon.instance);
        Assert.Equal(["Error: Could not find object with required component Planet"], world.Log.Lines);
        var planet = world.ActiveScene.Add(new Planet());
        Assert.Same(planet.Node, Moon.instance!.Node);
    }

    /// <summary>The log then names what was missing.</summary>
    [Theory]
    [InlineData("no template",
        "Could not find prefab Comet for singleton of type OrvoFootball.Tests.SingletonTests+Comet.")]
    [InlineData("an empty one",
        "There wasn't a component of type \"OrvoFootball.Tests.SingletonTests+Comet\" inside prefab \"Comet\"; "
        + "creating one now.")]
    [InlineData("a whole one", null)]
    [InlineData("one that is off", null)]
    public void ASingletonIsCreatedEvenIfItsTemplateIsMissingOrIncomplete(string template, string? error) {
        using var world = Workshop.New();
        if (template != "no template") {
            Scenery.Templates["Comet"] = (scene, node) => {
                node.IsActive = template != "one that is off";
                scene.Add(new Planet(), node);
                if (template != "an empty one") scene.Add(new Comet(), node);
            };
        }
        var comet = Comet.instance;
        Assert.Same(comet, Comet.instance);
        Assert.Equal(template != "no template", comet.Node.Get<Planet>() is not null);
        Assert.Equal("Comet", comet.Node.Name);
        Assert.Equal(error is null ? [] : ["Error: " + error], world.Log.Lines);
    }

    class Judge : SceneSingletonBehaviour<Judge, Component> {
        internal string Told = "";
        protected override void OnInstanceInit() => Told += "init ";
        protected override void OnInstanceDeinit() => Told += "deinit ";
        internal void Come() => InstanceInit();
        internal void ComeIfNeeded() => InstanciateIfNeeded();
        internal void Go() => InstanceDeinit();
    }
    sealed class Clerk : SceneSingletonBehaviour<Clerk, Planet>;
    [SingletonPrefab("Guard")]
    sealed class Guard : SceneSingletonBehaviour<Guard, Component>;

    /// <summary>The log tells of each instance that comes, goes or is refused.</summary>
    [Fact]
    public void EachSceneHasOnlyOneInstanceOfASceneSingleton() {
        using var world = Workshop.New();
        var first = world.ActiveScene.Add(new Judge());
        var second = world.ActiveScene.Add(new Judge { sceneName = "  " });
        first.ComeIfNeeded();
        second.ComeIfNeeded();
        second.Come();
        Assert.Same(first, Judge.InstanceOfScene("Bench"));
        Assert.Equal(("init ", ""), (first.Told, second.Told));
        second.Go();
        first.Go();
        Assert.Equal(("init ", "deinit "), (first.Told, second.Told));
        Assert.Equal([
            "Judge at InstanciateIfNeeded: Creating instance for scene Bench",
            "Warning: Bench: Judge: for scene Bench already exists",
            "Judge at InstanceDeinit: Removing instance for scene Bench",
            "Warning: Judge at InstanceDeinit: Cannont remove instance for scene Bench because it does not  exists",
        ], world.Log.Lines);
    }

    [Fact]
    public void AMissingSingletonRequestedForAnotherSceneIsCreatedInTheActiveScene() {
        using var world = Workshop.New();
        var judge = Judge.InstanceOfScene("Elsewhere");
        Assert.Same(judge, Judge.instances["Bench"]);
        Assert.False(Judge.instances.ContainsKey("Elsewhere"));
        Assert.Null(Clerk.InstanceOfScene("Bench"));
        Scenery.Templates["Guard"] = (scene, node) => scene.Add(new Planet(), node);
        Assert.NotNull(Guard.InstanceOfScene("Bench").Node.Get<Planet>());
        Assert.Equal([
            "CreateInstance: Creating instance of singleton component Judge",
            "Judge at InstanceInit: Creating instance for scene Bench",
            "Error: CreateInstance: Could not find object with required component Planet",
            "Warning: There wasn't a component of type \"OrvoFootball.Tests.SingletonTests+Guard\" "
                + "inside prefab \"Guard\"; creating one now.",
            "Guard at InstanceInit: Creating instance for scene Bench",
        ], world.Log.Lines);
    }

    sealed class Thing : CachedComponent;

    [Fact]
    public void ACachedComponentLookupFindsNewComponentsAndForgetsDestroyedOnes() {
        using var world = Workshop.New();
        var thing = world.ActiveScene.Add(new Thing());
        Assert.Equal((null, null, null, thing.Node), (thing.camera, thing.renderer, thing.body, thing.transform));
        var camera = world.ActiveScene.Add(new Camera(), thing.Node);
        var body = world.Bodies.Add(thing.Node, 1);
        Assert.Equal((camera, body), (thing.camera, thing.body));
        camera.Destroy();
        Assert.Null(thing.camera);
    }
}
