namespace Bexa;

/// <summary>
/// Slows the game down for some seconds of real time, then brings it back to speed 1. The rules stay the same: there
/// are just fewer steps per second.
/// </summary>
public sealed class SlowMotionController : SingletonBehaviour<SlowMotionController, Component> {
    /// <summary>Slow motion only works while this is true.</summary>
    public bool slowMotionEnabled;
    /// <summary>
    /// The slowest speed, the real seconds until the game speeds up again, and how much the speed changes per second.
    /// </summary>
    public float slowMotionSpeed, slowMotionDuration, slowMotionChangeSpeed;
    float regularTimeScale = Clock.Scale;
    double previousRealTime;

    static Clock Clock => World.Current.Clock;

    public static void SetupSlowMotion(float slowSpeed, float duration, float changeSpeed) =>
        instance._SetupSlowMotion(slowSpeed, duration, changeSpeed);

    public void _SetupSlowMotion(float slowSpeed, float duration, float changeSpeed) {
        slowMotionSpeed = slowSpeed;
        slowMotionDuration = duration;
        slowMotionChangeSpeed = changeSpeed;
    }

    public void _Enable() {
        previousRealTime = Clock.RealTime;
        slowMotionEnabled = true;
    }

    /// <summary>Returns at once to the speed that the game had when the controller started.</summary>
    public void _Disable() {
        slowMotionEnabled = false;
        Clock.Scale = regularTimeScale;
    }

    protected override void Started() => regularTimeScale = Clock.Scale;

    protected override void Frame() {
        if (!slowMotionEnabled) return;
        float deltaRealTime = (float)(Clock.RealTime - previousRealTime);
        previousRealTime = Clock.RealTime;
        float change = slowMotionChangeSpeed * deltaRealTime;
        if (slowMotionDuration > 0) {
            slowMotionDuration = MoveToward(slowMotionDuration, 0, deltaRealTime);
            Clock.Scale = MoveToward(Clock.Scale, slowMotionSpeed, change);
        } else if (Clock.Scale < 1) {
            Clock.Scale = MoveToward(Clock.Scale, 1, change);
        }
    }

    static float MoveToward(float value, float target, float maxChange) =>
        MathF.Abs(target - value) <= maxChange ? target : value + MathF.Sign(target - value) * maxChange;

    /// <summary>Restores the speed, or the next scene would be slow, too.</summary>
    protected override void Destroyed() {
        if (slowMotionEnabled) _Disable();
    }
}
