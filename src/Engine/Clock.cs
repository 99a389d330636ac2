namespace OrvoFootball.Engine;

/// <summary>The game's clock: 60 frames in a second of real time, and steps of 0.02 s of game time.</summary>
public sealed class Clock {
    readonly List<object> pausedBy = [];
    double unsteppedTime;
    float frameDelta;

    /// <summary>Game speed; 1 is normal. A change during a pause takes effect after it.</summary>
    public float Scale { get; set; } = 1;
    public long Frames { get; private set; }
    public long Steps { get; private set; }
    public double GameTime { get; private set; }
    /// <summary>
    /// Whether game time has reached that moment. The margin covers the rounding errors of many added frames.
    /// </summary>
    public bool HasReached(double moment) => GameTime >= moment - 1e-6;
    /// <summary>Game time that has passed, in 1/60 s.</summary>
    public long GameFrames => (long)(GameTime / World.FrameSeconds + 1e-6);
    public double RealTime => Frames * World.FrameSeconds;
    /// <summary>Length of the current step or frame, in seconds of game time.</summary>
    public float Delta { get; private set; }
    /// <summary>Position of the drawn moment between the last two steps: 0 at the first, 1 at the second.</summary>
    public float StepShare => (float)Math.Clamp(unsteppedTime / World.StepSeconds, 0, 1);

    public bool IsPaused {
        get {
            if (pausedBy.Count > 0) pausedBy.RemoveAll(by => by is Component { IsDestroyed: true });
            return pausedBy.Count > 0;
        }
    }

    /// <summary>
    /// Pauses the game until everybody who paused it has resumed it. Destroying a component ends its pause, too.
    /// </summary>
    public void Pause(object by) {
        if (!pausedBy.Contains(by)) pausedBy.Add(by);
    }

    public void Resume(object by) => pausedBy.Remove(by);

    internal void BeginFrame() {
        Frames++;
        double passed = IsPaused ? 0 : World.FrameSeconds * Scale;
        GameTime += passed;
        unsteppedTime += passed;
        frameDelta = (float)passed;
    }

    internal bool TakeStep() {
        // A pause that begins within a step also stops the steps that are still due in this frame.
        if (unsteppedTime < World.StepSeconds - 1e-9 || IsPaused) return false;
        unsteppedTime -= World.StepSeconds;
        Steps++;
        Delta = World.StepSeconds;
        return true;
    }

    internal void BeginFrameTicks() => Delta = IsPaused ? 0 : frameDelta;
}
