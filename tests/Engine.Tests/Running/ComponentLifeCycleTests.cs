namespace OrvoFootball.Tests;

public class ComponentLifeCycleTests {
    readonly List<string> notes = [];

    string TakeNotes() {
        string text = string.Join(", ", notes);
        notes.Clear();
        return text;
    }

    /// <summary>In each frame, components run by their order.</summary>
    [Fact]
    public void EveryComponentIsCreatedBeforeAnyComponentStarts() {
        void BuildScene(Scene scene) {
            scene.Add(new Noter("a", notes));
            scene.Add(new Noter("b", notes, order: -1));
        }
        using var world = Worlds.New(("scene", BuildScene), ("next", scene => scene.Add(new Noter("c", notes))));
        world.Load("scene");
        Assert.Equal("", TakeNotes());

        world.Frame();
        Assert.Equal(
            "a created, a enabled, b created, b enabled, a started, b started, b frame, a frame, b late, a late",
            TakeNotes());
        world.Frame();
        Assert.Equal("b step, a step, b frame, a frame, b late, a late", TakeNotes());

        world.Load("next");
        Assert.Equal("", TakeNotes());
        world.Frame();
        Assert.StartsWith("a disabled, a destroyed, b disabled, b destroyed, c created, c enabled, c started, c step",
            TakeNotes());
    }

    [Fact]
    public void AComponentOnAnInactiveSceneNodeStartsWhenTheNodeBecomesActive() {
        var parent = new Node { IsActive = false };
        var node = new Node { Parent = parent };
        using var world = Worlds.With(scene => scene.Add(new Noter("a", notes), node));
        world.Frame();
        Assert.Equal("a created", TakeNotes());
        node.IsActive = false;
        parent.IsActive = true;
        Assert.Equal("", TakeNotes());
        node.IsActive = true;
        Assert.Equal("a enabled", TakeNotes());
        world.Frame();
        Assert.StartsWith("a started, a step, a frame", TakeNotes());
        parent.IsActive = false;
        parent.IsActive = true;
        world.Frame();
        Assert.StartsWith("a disabled, a enabled, a ", TakeNotes());
        Assert.DoesNotContain("a started", notes);
        node.Destroy();
        world.Frame();
        Assert.EndsWith("a disabled, a destroyed", TakeNotes());
    }

    [Fact]
    public void ADuplicateComponentThatDestroysItselfWhenCreatedNeverStarts() {
        using var world = Worlds.With(scene => {
            scene.Add(new Single());
            scene.Add(new Single { Name = "second" });
        });
        Assert.Equal("first", Single.instance.Name);
        Assert.Single(world.FindAll<Single>());
        Assert.Equal(1, Single.instance.Starts);
    }

    [Fact]
    public void TheStaticInstanceOfAComponentIsNullOnceItIsDestroyed() {
        using var world = Worlds.New(("one", scene => scene.Add(new Single())), ("none", _ => { }));
        Assert.Null(Single.instance);
        world.Load("one");
        world.Frame();
        var first = Single.instance;
        Assert.NotNull(first);
        Single.count = 5;
        world.Load("none");
        world.Frame();
        Assert.Null(Single.instance);
        Assert.True(first.IsDestroyed);
        Assert.Equal(5, Single.count);
    }

    /// <summary>A component added during a frame gets its first frame update in the next one.</summary>
    [Fact]
    public void AComponentDestroyedDuringAFrameIsNoLongerUpdated() {
        Noter second = null!;
        Noter late = null!;
        using var world = Worlds.With(scene => {
            scene.Add(new Noter("a", notes) {
                OnFrame = () => {
                    if (late is not null) return;
                    late = scene.Add(new Noter("late", notes));
                    second.Node.Destroy();
                }
            });
            second = scene.Add(new Noter("b", notes));
        });
        Assert.EndsWith("a frame, late created, late enabled, b disabled, b destroyed, late started, a late, late late",
            TakeNotes());
        world.Frame();
        Assert.Equal("a step, late step, a frame, late frame, a late, late late", TakeNotes());
    }

    [Fact]
    public void LeavingASceneDestroysOnlyThatScenesComponents() {
        var lasting = new Node();
        Noter guest = null!;
        using var world = Worlds.New(scene => scene.Add(new Noter("host", notes), lasting),
            endsOnFailure: true, seed: 1,
            ("scene", scene => guest = scene.Add(new Noter("guest", notes), lasting)), ("next", Worlds.Empty));
        world.Load("scene");
        world.Frame();
        world.Load("next");
        world.Frame();
        Assert.True(guest.IsDestroyed);
        Assert.False(lasting.IsDestroyed);
        Assert.Single(lasting.Components);
    }

    /// <summary>The exception is logged once.</summary>
    [Fact]
    public void AnExceptionInOneComponentDoesNotStopTheOtherComponents() {
        void BuildScene(Scene scene) {
            scene.Add(new Failing("Created"));
            scene.Add(new Failing("Frame"));
            scene.Add(new Noter("b", notes) { OnStep = () => throw new InvalidOperationException("in its step") });
        }
        using var world = Worlds.New(_ => { }, endsOnFailure: false, seed: 1,
            ("scene", BuildScene), ("next", scene => scene.Add(new Noter("c", notes))));
        world.Load("scene");
        world.RunFor(0.5);
        world.Tween(1, _ => throw new InvalidOperationException("in a tween"));
        world.Run(Fails());
        world.RunFor(0.5);
        Assert.Equal(60, notes.Count(n => n == "b frame"));
        Assert.Equal(["Created", "Frame", "in its step", "a routine", "in a tween"],
            world.Log.Lines.Select(l => l.Split('\n')[0].Split(": ")[^1]));
        world.Load("next");
        world.Frame();
        Assert.Contains("c frame", notes);

        static IEnumerator<Wait> Fails() {
            yield return Wait.Frame;
            throw new InvalidOperationException("a routine");
        }
    }

    [Fact]
    public void TestsFailWhenAComponentThrowsAnException() {
        using var world = Worlds.New(("scene", scene => scene.Add(new Failing("Frame"))));
        world.Load("scene");
        Assert.Equal("Frame", Assert.Throws<InvalidOperationException>(world.Frame).Message);
        Assert.Throws<ArgumentException>(() => world.Load("no such scene"));
    }

    class Failing(string when) : Component {
        protected override void Created() {
            if (when == "Created") throw new InvalidOperationException(when);
        }
        protected override void Frame() {
            if (when == "Frame") throw new InvalidOperationException(when);
        }
    }

    class Single : Component {
        internal static Single instance { get => Door<Single>.Value; private set => Door<Single>.Value = value; }
        sealed class Statics { internal int Count; }
        internal static ref int count => ref Shared<Statics>.Value.Count;

        internal string Name { get; init; } = "first";
        internal int Starts { get; private set; }
        protected override void Created() {
            if (instance is not null) Node.Destroy();
            else instance = this;
        }
        protected override void Started() => Starts++;
    }
}
