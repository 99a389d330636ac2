namespace Bexa;

/// <summary>Measures the game time since it was created or last reset.</summary>
public sealed class TimeKeeper : Component {
    /// <summary>The first time keeper in the scenes; null if there is none.</summary>
    public static TimeKeeper? instance => World.Current.FindAll<TimeKeeper>().FirstOrDefault();

    /// <summary>Whether the time starts at 0 again each time this component is switched on.</summary>
    public bool resetTimeOnEnable;
    double startTime;

    static double Now => World.Current.Clock.GameTime;

    public float lifeTime => (float)(Now - startTime);

    public static void SetTimeTo(float time) => instance?._SetTimeTo(time);
    public static void ResetTime() => SetTimeTo(0);
    public void _SetTimeTo(float time) => startTime = Now - time;
    public void _ResetTime() => _SetTimeTo(0);

    protected override void Started() => _ResetTime();
    protected override void Enabled() {
        if (resetTimeOnEnable) _ResetTime();
    }
}
