namespace OrvoFootball.Desktop;

/// <summary>Rain and snow.</summary>
sealed class WeatherView {
    internal void Draw(in ViewPoint from) { }
}
