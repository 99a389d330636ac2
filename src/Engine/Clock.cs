namespace OrvoFootball.Engine;

/// <summary>The one virtual clock: 60 logic frames a second of real time, fixed steps of 0.02 s of game time.</summary>
public sealed class Clock {
    readonly List<object> pausedBy = [];
    double unstepped;
    float frameDelta;

    /// <summary>Game speed. Kept while paused, and set during a pause it counts after it.</summary>
    public float Scale { get; set; } = 1;
    public long Frames { get; private set; }
    public long Steps { get; private set; }
    public double GameTime { get; private set; }
    /// <summary>Whether the game's time has come to that moment. Frames add up with a rounding that no wait may depend on.</summary>
    public bool HasReached(double moment) => GameTime >= moment - 1e-6;
    /// <summary>The sixtieths of a second of game time that have passed.</summary>
    public long GameFrames => (long)(GameTime / World.FrameSeconds + 1e-6);
    public double RealTime => Frames * World.FrameSeconds;
    /// <summary>How long the running step or frame is, in seconds of game time.</summary>
    public float Delta { get; private set; }
    /// <summary>How far the moment that is drawn lies between the last two fixed steps, 0 to 1.</summary>
    public float StepShare => (float)Math.Clamp(unstepped / World.StepSeconds, 0, 1);

    public bool IsPaused {
        get {
            if (pausedBy.Count > 0) pausedBy.RemoveAll(by => by is Component { IsDestroyed: true });
            return pausedBy.Count > 0;
        }
    }

    /// <summary>
    /// Stands still for somebody's sake: the game runs again when nobody pauses it any more. A component that is destroyed resumes by itself.
    /// </summary>
    public void Pause(object by) {
        if (!pausedBy.Contains(by)) pausedBy.Add(by);
    }

    public void Resume(object by) => pausedBy.Remove(by);

    internal void BeginFrame() {
        Frames++;
        double passed = IsPaused ? 0 : World.FrameSeconds * Scale;
        GameTime += passed;
        unstepped += passed;
        frameDelta = (float)passed;
    }

    internal bool TakeStep() {
        // A pause that begins within a step stops the steps that are still due.
        if (unstepped < World.StepSeconds - 1e-9 || IsPaused) return false;
        unstepped -= World.StepSeconds;
        Steps++;
        Delta = World.StepSeconds;
        return true;
    }

    internal void BeginFrameTicks() => Delta = IsPaused ? 0 : frameDelta;
}
