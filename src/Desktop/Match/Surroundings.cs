using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>All that lies around the field: the stadium with its crowd, the sky, and rain or snow. Made anew for a match that differs from the last.</summary>
sealed class Surroundings : IDisposable {
    readonly StadiumView stadium = new();
    readonly SkyView sky = new();
    readonly WeatherView weather = new();
    /// <summary>The match for which all is made.</summary>
    MatchSetUpManager? match;

    internal MatchDay Day { get; private set; }
    internal Air Air => Air.Of(Day.Weather);
    /// <summary>How the crowd of the running match feels.</summary>
    internal CrowdHeat Crowd { get; private set; } = new();
    /// <summary>How excited the crowd is, from 0 to 1.</summary>
    internal float Heat { get => stadium.Heat; set => stadium.Heat = value; }
    double passed;

    /// <summary>Goes with the running match, also while a window hides it. False while something is still being painted.</summary>
    internal bool Follow() {
        if (MatchSetUpManager.instance is not { IsSet: true } running) return false;
        if (running != match) {
            match = running;
            Crowd = new();
            passed = 0;
            Prepare(MatchDay.Next());
        }
        double time = World.Current.Clock.GameTime;
        // After a jump ahead the crowd does not make up for what it missed.
        Crowd.Pass((float)Math.Min(time - passed, 0.5));
        passed = time;
        (stadium.Heat, stadium.ShowsTouchdown) = (Crowd.Value, Crowd.IsTouchdown);
        if (!stadium.IsReady || !sky.IsReady) return false;
        Raise();
        return true;
    }

    internal void Prepare(in MatchDay day) {
        Day = day;
        stadium.Prepare(day);
        sky.Prepare(day);
    }

    void Raise() {
        stadium.Raise();
        sky.Raise();
    }

    /// <summary>What hides things and is hidden by them: after the grass, before the men.</summary>
    internal void Draw(in ViewPoint from, double seconds) {
        if (Day == default) return;
        stadium.Draw(from, seconds);
        sky.Draw(from);
    }

    /// <summary>What lies in the air, over all else.</summary>
    internal void DrawAir(in ViewPoint from, double seconds) {
        if (Day == default) return;
        stadium.DrawGlow(from, seconds);
        weather.Draw(from, Day.Weather, seconds);
    }

    public void Dispose() {
        stadium.Dispose();
        sky.Dispose();
        weather.Dispose();
    }
}
