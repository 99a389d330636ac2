namespace OrvoFootball.Tests;

public class TimeTests {
    readonly List<string> notes = [];

    int Count(string note) => notes.Count(n => n == note);

    [Theory]
    [InlineData(1f, 50), InlineData(0.85f, 42), InlineData(5f, 250), InlineData(0f, 0)]
    public void TheGameSpeedChangesTheSimulationStepsPerSecondButNotTheFrameRate(float speed, int steps) {
        using var world = Worlds.New(scene => scene.Add(new Noter("a", notes)), endsOnFailure: true, seed: 1);
        world.Clock.Scale = speed;
        world.RunFor(1);
        Assert.Equal((60, steps), (Count("a frame"), Count("a step")));
        Assert.Equal(speed, world.Clock.GameTime, 4);
        Assert.Equal(1, world.Clock.RealTime, 4);
        Assert.Equal(speed / 60, world.Clock.Delta, 4);
    }

    [Fact]
    public void TheGameStaysPausedWhileAnyObjectStillPausesIt() {
        Noter by = null!;
        using var world = Worlds.With(scene => by = scene.Add(new Noter("a", notes)));
        double before = world.Clock.GameTime;
        world.Clock.Pause(by);
        world.Clock.Pause(by);
        world.Clock.Pause(this);
        world.Clock.Scale = 2;
        notes.Clear();
        world.RunFor(1);
        Assert.Equal((60, 0), (Count("a frame"), Count("a step")));
        Assert.Equal(before, world.Clock.GameTime);
        Assert.Equal(0, world.Clock.Delta);

        world.Clock.Resume(this);
        Assert.True(world.Clock.IsPaused);
        by.Node.Destroy();
        Assert.False(world.Clock.IsPaused);
        world.RunFor(1);
        Assert.Equal(before + 2, world.Clock.GameTime, 4);
    }

    [Fact]
    public void PausingDuringASimulationStepSkipsTheRemainingStepsOfThatFrame() {
        Noter noter = null!;
        using var world = Worlds.With(scene => noter = scene.Add(new Noter("a", notes)));
        world.Clock.Scale = 10;
        noter.OnStep = () => world.Clock.Pause(this);
        notes.Clear();
        world.Frame();
        Assert.Equal(1, Count("a step"));
    }

    [Fact]
    public void CoroutinesStartImmediatelyAndContinueAfterEachWait() {
        using var world = Worlds.New();
        world.Clock.Scale = 0.5f;
        var routine = world.Run(Steps());
        Assert.Equal(["0: start"], notes);
        world.RunFor(5);
        Assert.False(routine.IsRunning);
        Assert.Equal([
            "0: start", "1: frame", "1: late", "61: half a second of the game", "91: half a second",
            "92: no time", "93: late frame",
        ], notes);

        IEnumerator<Wait> Steps() {
            void Note(string what) => notes.Add($"{world.Clock.Frames}: {what}");
            Note("start");
            yield return Wait.Frame;
            Note("frame");
            yield return Wait.LateFrame;
            Note("late");
            yield return Wait.Seconds(0.5f);
            Note("half a second of the game");
            yield return Wait.RealSeconds(0.5f);
            Note("half a second");
            yield return Wait.Seconds(0);
            Note("no time");
            yield return Wait.Frame;
            yield return Wait.LateFrame;
            Note("late frame");
        }
    }

    [Fact]
    public void CoroutinesStopWhenTheirOwnerIsDestroyedButNotWhenItIsInactive() {
        Noter owner = null!;
        using var world = Worlds.With(scene => owner = scene.Add(new Noter("a", notes)));
        int ticks = 0;
        var free = world.Run(Endless(null));
        var owned = owner.Start(Endless(null));
        owner.Node.IsActive = false;
        world.RunFor(1);
        Assert.Equal(122, ticks);

        var ownEnd = owner.Start(Endless(owner.Node));
        Assert.False(ownEnd.IsRunning || owned.IsRunning);
        Assert.True(free.IsRunning);
        Assert.False(owner.Start(Endless(null)).IsRunning);
        world.StopRoutines();
        ticks = 0;
        world.RunFor(1);
        Assert.Equal(0, ticks);

        IEnumerator<Wait> Endless(Node? destroyed) {
            destroyed?.Destroy();
            while (true) {
                ticks++;
                yield return Wait.Frame;
            }
        }
    }

    /// <summary>
    /// A game frame is 1/60 s of game time, and any other frame 1/60 s of real time. During a pause there are no game
    /// frames.
    /// </summary>
    [Theory]
    [InlineData(1f, 30), InlineData(0.5f, 15), InlineData(3f, 90)]
    public void TheGameSpeedSetsHowManyGameFramesPassPerRealSecond(float speed, int expected) {
        using var world = Worlds.New();
        world.Clock.Scale = speed;
        int count = 0;
        world.Run(Counting());
        world.RunFor(0.5);
        Assert.Equal(expected, count);
        world.Clock.Pause(this);
        world.RunFor(0.5);
        Assert.Equal(expected, count);

        IEnumerator<Wait> Counting() {
            while (true) {
                yield return Wait.GameFrame;
                count++;
            }
        }
    }

    /// <summary>A stopped routine still runs its finally block.</summary>
    [Fact]
    public void CoroutinesCanWaitForAConditionOrForAnotherCoroutine() {
        using var world = Worlds.New();
        bool isOpen = false;
        Routine first = world.Run(First());
        Routine second = null!;
        second = world.Run(Second());
        world.RunFor(1);
        Assert.Empty(notes);
        isOpen = true;
        world.Frame();
        Assert.Equal(["open"], notes);
        first.Stop();
        Assert.Equal(["open", "cleared"], notes);
        world.Frame();
        Assert.Equal(["open", "cleared", "over", "ended itself"], notes);
        Assert.False(second.IsRunning);

        IEnumerator<Wait> First() {
            try {
                yield return Wait.Until(() => isOpen);
                notes.Add("open");
                yield return Wait.Seconds(100);
                notes.Add("never");
            } finally {
                notes.Add("cleared");
            }
        }

        IEnumerator<Wait> Second() {
            yield return Wait.For(first);
            notes.Add("over");
            try {
                second.Stop();
                yield return Wait.Frame;
                notes.Add("never");
            } finally {
                notes.Add("ended itself");
            }
        }
    }

    [Fact]
    public void TweensCanRunInGameTimeOrInRealTime() {
        using var world = Worlds.New();
        world.Clock.Scale = 0.5f;
        float game = 0, real = 0;
        var slow = world.Tween(0.15f, t => game = t, Ease.Linear);
        var quick = world.Tween(0.15f, t => real = t, realTime: true);
        world.RunFor(8 / 60.0);
        Assert.InRange(real, 0.9f, 0.9999f);
        world.Frame();
        Assert.Equal((1, false), (real, quick.IsRunning));
        Assert.Equal(0.5f, game, 3);
        world.Clock.Pause(this);
        world.RunFor(1);
        Assert.Equal(0.5f, game, 3);
        slow.Stop();
        world.Clock.Resume(this);
        world.RunFor(1);
        Assert.Equal(0.5f, game, 3);
    }

    /// <summary><c>MayActivate</c> permits it. Until then, an additive scene can open beside the current one.</summary>
    [Fact]
    public void ALoadedSceneWaitsForPermissionBeforeItReplacesTheCurrentScene() {
        using var world = Worlds.New(
            ("first", s => s.Add(new Noter("first", notes))),
            ("held", s => s.Add(new Noter("held", notes))),
            ("more", Worlds.Empty));
        world.Load("first");
        world.Frame();
        var held = world.Load("held");
        held.MayActivate = false;
        Assert.Equal(0, held.Progress);
        world.RunFor(0.1);
        Assert.Equal((0.9f, false, "first"), (held.Progress, held.IsDone, world.ActiveScene.Name));

        var more = world.Load("more", additive: true);
        world.Frame();
        Assert.True(more.IsDone);
        Assert.Equal("first", world.ActiveScene.Name);
        Assert.True(world.Activate("more"));
        Assert.Equal("more", world.ActiveScene.Name);
        Assert.DoesNotContain("first destroyed", notes);

        held.MayActivate = true;
        Assert.DoesNotContain("held created", notes);
        world.Frame();
        Assert.Equal((1f, true, "held"), (held.Progress, held.IsDone, world.ActiveScene.Name));
        Assert.Equal(["held"], world.LoadedScenes.Select(s => s.Name));
        Assert.True(notes.IndexOf("first destroyed") < notes.IndexOf("held created"));
    }

    [Fact]
    public void APausedSoundResumesWhereItStoppedAndPlaysToItsEnd() {
        SoundSource source = null!;
        using var world = Worlds.With(scene => source = scene.Add(new SoundSource()));
        source.Play();
        Assert.False(source.IsPlaying);
        source.Sound = new Sound("clip", "none", 1);
        source.Play();
        world.RunFor(0.5);
        source.Pause();
        world.RunFor(2);
        Assert.False(source.IsPlaying);
        source.Resume();
        Assert.Equal(0.5, source.Time, 3);
        Assert.True(source.IsPlaying);
        world.RunFor(0.6);
        Assert.False(source.IsPlaying);
        source.Loops = true;
        Assert.True(source.IsPlaying);
    }
}
