using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// In a window of another shape than the interface there is room beside it. What reaches the interface's edge goes on to the
/// window's, and what waits beyond it is not seen there.
/// </summary>
readonly record struct Edges(Vector2 From, Vector2 To, Vector2 Window, float BarHeight) {
    const float Near = 0.6f;

    internal static Edges Of(Fit fit, int width, int height) =>
        new(fit.Offset, new Vector2(width, height) - fit.Offset, new(width, height), Theme.BottomBar * fit.Scale);

    /// <summary>How much farther down the window ends than the interface.</summary>
    internal float Below => Window.Y - To.Y;

    /// <summary>The edges for what keeps to the window's own: the interface as it would lie at the bottom.</summary>
    internal Edges Lowered => this with { From = From with { Y = From.Y + Below }, To = To with { Y = Window.Y } };

    /// <summary>Whether anything of an area lies in the interface.</summary>
    internal bool Sees(Vector2 from, Vector2 to) => to.X > From.X && to.Y > From.Y && from.X < To.X && from.Y < To.Y;

    /// <summary>An area in pixels, drawn out where it reaches an edge.</summary>
    internal (Vector2 From, Vector2 To) DrawOut(Vector2 from, Vector2 to) {
        if (!Sees(from, to)) return (from, to);
        if (from.X <= From.X + Near) from.X = Math.Min(from.X, 0);
        if (from.Y <= From.Y + Near) from.Y = Math.Min(from.Y, 0);
        if (to.X >= To.X - Near) to.X = Math.Max(to.X, Window.X);
        if (to.Y >= To.Y - Near) to.Y = Math.Max(to.Y, Window.Y);
        // What is as wide as the bar and ends on it goes on to it.
        else if (to.Y >= To.Y - BarHeight - Near && to.Y <= To.Y - BarHeight + Near && from.X <= 0 && to.X >= Window.X) to.Y += Below;
        return (from, to);
    }
}
