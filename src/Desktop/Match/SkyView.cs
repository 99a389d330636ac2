namespace OrvoFootball.Desktop;

/// <summary>The sky of the stadium, by day, at dusk and at night.</summary>
sealed class SkyView {
    internal void Draw(in ViewPoint from) { }
}
