namespace OrvoFootball.Engine;

/// <summary>The event that a routine waits for.</summary>
public readonly struct Wait {
    internal enum Kind { Frame, GameFrame, LateFrame, GameTime, RealTime, Condition, Routine }

    internal Kind Reason { get; private init; }
    internal float Time { get; private init; }
    /// <summary>The condition or the routine that is waited for.</summary>
    internal object? Awaited { get; private init; }

    public static Wait Frame => default;
    /// <summary>
    /// Waits 1/60 s of game time: forever while the game is paused, and less than a frame when it runs faster. The men
    /// on the field count time with this.
    /// </summary>
    public static Wait GameFrame => new() { Reason = Kind.GameFrame };
    /// <summary>Waits for the end of the frame, when all components have run.</summary>
    public static Wait LateFrame => new() { Reason = Kind.LateFrame };
    public static Wait Seconds(float gameTime) => new() { Reason = Kind.GameTime, Time = gameTime };
    public static Wait RealSeconds(float time) => new() { Reason = Kind.RealTime, Time = time };
    /// <summary>Waits until the condition holds. It is checked once a frame, from the next one on.</summary>
    public static Wait Until(Func<bool> condition) => new() { Reason = Kind.Condition, Awaited = condition };
    /// <summary>Waits until the other routine has ended, in whatever way.</summary>
    public static Wait For(Routine routine) => new() { Reason = Kind.Routine, Awaited = routine };
}

/// <summary>A piece of work that runs over many frames.</summary>
public sealed class Routine {
    readonly IEnumerator<Wait> work;
    Wait wait;
    long dueFrame, dueGameFrame;
    double dueTime;
    bool isAdvancing;

    internal Routine(IEnumerator<Wait> work, Component? owner) {
        this.work = work;
        Owner = owner;
    }

    internal Component? Owner { get; }
    public bool IsRunning { get; private set; } = true;

    /// <summary>Ends the routine where it waits. Its <c>finally</c> blocks run.</summary>
    public void Stop() {
        if (!IsRunning) return;
        IsRunning = false;
        // A routine that ends itself goes on to its next wait first.
        if (!isAdvancing) work.Dispose();
    }

    internal bool CountsGameFrames => wait.Reason == Wait.Kind.GameFrame;

    internal bool IsDue(Clock clock, bool late) {
        if (!IsRunning || late != (wait.Reason == Wait.Kind.LateFrame)) return false;
        if (wait.Reason == Wait.Kind.GameFrame) return clock.GameFrames >= dueGameFrame;
        return clock.Frames >= dueFrame && wait.Reason switch {
            Wait.Kind.GameTime => clock.HasReached(dueTime),
            Wait.Kind.RealTime => clock.RealTime >= dueTime - 1e-6,
            Wait.Kind.Condition => ((Func<bool>)wait.Awaited!)(),
            Wait.Kind.Routine => !((Routine)wait.Awaited!).IsRunning,
            _ => true,
        };
    }

    internal void Advance(Clock clock, bool late) {
        bool goesOn = false;
        isAdvancing = true;
        try {
            goesOn = work.MoveNext();
        } finally {
            isAdvancing = false;
            if (!goesOn) IsRunning = false;
            else if (!IsRunning) work.Dispose();
        }
        if (!IsRunning) return;

        bool countsOn = wait.Reason == Wait.Kind.GameFrame && dueGameFrame > 0;
        long lastGameFrame = countsOn ? dueGameFrame : clock.GameFrames;
        wait = work.Current;
        // A wait may end in the frame in which it began only if it is for the late part of that frame, or for game
        // frames, which don't use this number.
        dueFrame = wait.Reason == Wait.Kind.LateFrame && !late ? clock.Frames : clock.Frames + 1;
        dueGameFrame = wait.Reason == Wait.Kind.GameFrame ? lastGameFrame + 1 : 0;
        dueTime = wait.Time + (wait.Reason == Wait.Kind.GameTime ? clock.GameTime : clock.RealTime);
    }
}

sealed class Routines(World world) {
    readonly List<Routine> routines = [];

    internal Routine Run(IEnumerator<Wait> work, Component? owner) {
        var routine = new Routine(work, owner);
        // Listed before it runs, so that it can be stopped even before its first wait.
        routines.Add(routine);
        Advance(routine, late: false);
        if (owner is { IsDestroyed: true }) routine.Stop();
        return routine;
    }

    internal void Resume(bool late) {
        for (int i = 0, count = routines.Count; i < count; i++) {
            while (routines[i].IsDue(world.Clock, late)) {
                Advance(routines[i], late);
                // Several game frames can pass in one frame. All other waits end at most once a frame.
                if (!routines[i].CountsGameFrames) break;
            }
        }
        if (late) routines.RemoveAll(r => !r.IsRunning);
    }

    internal void StopAll(Component? owner) {
        // A routine may start others when it is stopped: those go on.
        for (int i = 0, count = routines.Count; i < count; i++) if (routines[i].Owner == owner) routines[i].Stop();
    }

    void Advance(Routine routine, bool late) {
        try {
            routine.Advance(world.Clock, late);
        } catch (Exception failure) when (!world.Host.FailuresEndTheRun) {
            routine.Stop();
            world.LogFailure((object?)routine.Owner ?? routine, failure);
        }
    }
}
