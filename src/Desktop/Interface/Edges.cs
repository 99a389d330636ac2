using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// A window that is wider or taller than the interface has room beside it. Whatever reaches the interface's edge is extended to the window's, and whatever
/// waits outside the interface stays hidden.
/// </summary>
readonly record struct Edges(Vector2 From, Vector2 To, Vector2 Window, float BarHeight) {
    const float Tolerance = 0.6f;

    internal static Edges Of(Fit fit, int width, int height) =>
        new(fit.Offset, new Vector2(width, height) - fit.Offset, new(width, height), Theme.BottomBar * fit.Scale);

    /// <summary>How much farther down the window ends than the interface.</summary>
    internal float Below => Window.Y - To.Y;

    /// <summary>Edges for elements that stay at the bottom of the window: the interface as if it were moved down there.</summary>
    internal Edges Lowered => this with { From = From with { Y = From.Y + Below }, To = To with { Y = Window.Y } };

    /// <summary>Whether any part of an area lies in the interface.</summary>
    internal bool Overlaps(Vector2 from, Vector2 to) => to.X > From.X && to.Y > From.Y && from.X < To.X && from.Y < To.Y;

    /// <summary>Extends an area, in pixels, to the window's edge wherever it reaches the interface's.</summary>
    internal (Vector2 From, Vector2 To) Extend(Vector2 from, Vector2 to) {
        if (!Overlaps(from, to)) return (from, to);
        if (from.X <= From.X + Tolerance) from.X = Math.Min(from.X, 0);
        if (from.Y <= From.Y + Tolerance) from.Y = Math.Min(from.Y, 0);
        if (to.X >= To.X - Tolerance) to.X = Math.Max(to.X, Window.X);
        if (to.Y >= To.Y - Tolerance) to.Y = Math.Max(to.Y, Window.Y);
        // An area of full width that ends at the bottom bar follows the bar down.
        else if (to.Y >= To.Y - BarHeight - Tolerance && to.Y <= To.Y - BarHeight + Tolerance && from.X <= 0 && to.X >= Window.X) to.Y += Below;
        return (from, to);
    }
}
