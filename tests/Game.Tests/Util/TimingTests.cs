using Bexa;

namespace OrvoFootball.Tests;

public class TimingTests {
    [Fact]
    public void AnActionRegisteredTwiceForUpdatesIsCalledTwicePerFrame() {
        using var world = Workshop.New();
        int steps = 0, frames = 0, late = 0;
        void Step() => steps++;
        void Frame() => frames++;
        void Late() => late += frames;
        UpdatePumpManager.Register(Step, UpdateType.FixedUpdate);
        UpdatePumpManager.Register(Frame, UpdateType.Update);
        UpdatePumpManager.Register(Frame, UpdateType.Update);
        UpdatePumpManager.Register(Late, UpdateType.LateUpdate);
        UpdatePumpManager.Register(Frame, (UpdateType)3);
        world.RunFor(1);
        Assert.Equal((50, 120, 60 * 61), (steps, frames, late));

        UpdatePumpManager.UnRegister(Frame, UpdateType.Update);
        world.Frame();
        Assert.Equal(121, frames);
        UpdatePumpManager.instance.Node.Destroy();
        UpdatePumpManager.UnRegister(Frame, UpdateType.Update);
        world.Frame();
        Assert.Equal(121, frames);
    }

    [Fact]
    public void SlowMotionLastsForTheGivenRealTimeAndThenReturnsToNormalSpeed() {
        using var world = Workshop.New();
        world.Clock.Scale = 0.85f;
        SlowMotionController.SetupSlowMotion(0.2f, duration: 1, changeSpeed: 1);
        world.RunFor(0.5);
        Assert.Equal(0.85f, world.Clock.Scale);
        SlowMotionController.instance._Enable();
        world.RunFor(0.1);
        Assert.Equal(0.75f, world.Clock.Scale, 4);
        world.RunFor(0.9);
        Assert.Equal(0.2f, world.Clock.Scale);
        long steps = world.Clock.Steps;
        world.RunFor(0.4);
        Assert.Equal(0.6f, world.Clock.Scale, 0.02f);
        // Slow motion takes fewer steps, each of them as long as before.
        Assert.Equal(8, world.Clock.Steps - steps);
        world.RunFor(1);
        Assert.Equal(1, world.Clock.Scale);
        world.Clock.Scale = 2;
        world.RunFor(1);
        Assert.Equal(2, world.Clock.Scale);
    }

    [Fact]
    public void DisablingSlowMotionOrLeavingTheSceneRestoresTheOldSpeed() {
        using var world = Workshop.New();
        world.Clock.Scale = 0.85f;
        void Slow() {
            SlowMotionController.SetupSlowMotion(0, duration: 9, changeSpeed: 9);
            SlowMotionController.instance._Enable();
            world.RunFor(1);
            Assert.Equal(0, world.Clock.Scale);
        }
        SlowMotionController.instance._Disable();
        Assert.Equal(0.85f, world.Clock.Scale);
        Slow();
        SlowMotionController.instance._Disable();
        Assert.Equal(0.85f, world.Clock.Scale);
        Slow();
        world.Load(Workshop.Bench);
        world.Frame();
        Assert.Equal(0.85f, world.Clock.Scale);
    }

    [Fact]
    public void ATimeKeeperMeasuresElapsedGameTimeFromAnyStartingValue() {
        TimeKeeper first = null!;
        TimeKeeper second = null!;
        using var world = Workshop.With(scene => {
            first = scene.Add(new TimeKeeper());
            second = scene.Add(new TimeKeeper { resetTimeOnEnable = true });
        });
        second._ResetTime();
        world.Clock.Scale = 2;
        world.RunFor(1);
        Assert.Equal(2, second.lifeTime, 3);
        TimeKeeper.SetTimeTo(5);
        Assert.Equal((5, 2), (first.lifeTime, second.lifeTime),
            (a, b) => MathF.Abs(a.Item1 - b.Item1) + MathF.Abs(a.Item2 - b.Item2) < 0.001f);
        world.Clock.Scale = 0;
        world.RunFor(1);
        Assert.Equal(5, first.lifeTime, 3);

        foreach (var keeper in (TimeKeeper[])[first, second]) {
            keeper.Node.IsActive = false;
            keeper.Node.IsActive = true;
        }
        Assert.Equal((5, 0), (MathF.Round(first.lifeTime), second.lifeTime));
        first.Node.Destroy();
        second._SetTimeTo(3);
        TimeKeeper.ResetTime();
        Assert.Equal(0, second.lifeTime);
        second.Node.Destroy();
        TimeKeeper.ResetTime();
    }
}
