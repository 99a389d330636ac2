namespace OrvoFootball.Engine;

/// <summary>What a routine waits for.</summary>
public readonly struct Wait {
    internal enum Kind { Frame, LateFrame, GameTime, RealTime }

    internal Kind For { get; private init; }
    internal float Time { get; private init; }

    public static Wait Frame => default;
    /// <summary>Later in the same frame, when hands are posed.</summary>
    public static Wait LateFrame => new() { For = Kind.LateFrame };
    public static Wait Seconds(float gameTime) => new() { For = Kind.GameTime, Time = gameTime };
    public static Wait RealSeconds(float time) => new() { For = Kind.RealTime, Time = time };
}

/// <summary>A piece of work that runs over many frames.</summary>
public sealed class Routine {
    readonly IEnumerator<Wait> steps;
    Wait.Kind waitsFor;
    long frame;
    double until;

    internal Routine(IEnumerator<Wait> steps, Component? owner) => (this.steps, Owner) = (steps, owner);

    internal Component? Owner { get; }
    public bool IsRunning { get; private set; } = true;
    public void Stop() => IsRunning = false;

    internal bool IsDue(Clock clock, bool late) => IsRunning && waitsFor switch {
        Wait.Kind.LateFrame => late && clock.Frames >= frame,
        Wait.Kind.Frame => !late && clock.Frames >= frame,
        Wait.Kind.GameTime => !late && clock.Frames >= frame && clock.GameTime >= until - 1e-6,
        _ => !late && clock.Frames >= frame && clock.RealTime >= until - 1e-6,
    };

    internal void Advance(Clock clock, bool late) {
        if (!steps.MoveNext()) {
            IsRunning = false;
            return;
        }
        var wait = steps.Current;
        waitsFor = wait.For;
        // Only a wait for the late part of a frame may end in the frame in which it began.
        frame = waitsFor == Wait.Kind.LateFrame && !late ? clock.Frames : clock.Frames + 1;
        until = wait.Time + (waitsFor == Wait.Kind.GameTime ? clock.GameTime : clock.RealTime);
    }
}

sealed class Routines(World world) {
    readonly List<Routine> all = [];

    internal Routine Run(IEnumerator<Wait> steps, Component? owner) {
        var routine = new Routine(steps, owner);
        // Known before it runs, so that its own first stretch can end it.
        all.Add(routine);
        Advance(routine, late: false);
        if (owner is { IsDestroyed: true }) routine.Stop();
        return routine;
    }

    internal void Resume(bool late) {
        for (int i = 0, count = all.Count; i < count; i++)
            if (all[i].IsDue(world.Clock, late)) Advance(all[i], late);
        if (late) all.RemoveAll(r => !r.IsRunning);
    }

    internal void StopAll(Component? owner) {
        foreach (var routine in all) if (routine.Owner == owner) routine.Stop();
    }

    void Advance(Routine routine, bool late) {
        try {
            routine.Advance(world.Clock, late);
        } catch (Exception failure) when (!world.Host.FailuresEndTheRun) {
            routine.Stop();
            world.Failed((object?)routine.Owner ?? routine, failure);
        }
    }
}
