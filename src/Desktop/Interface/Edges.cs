using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// A window that is wider or taller than the interface has room beside it. Whatever reaches the interface's edge is
/// extended to the window's, and whatever waits outside the interface stays hidden.
/// </summary>
/// <param name="From">Upper left corner of the interface.</param>
/// <param name="OuterFrom">Upper left corner of the window.</param>
readonly record struct Edges(Vector2 From, Vector2 To, Vector2 OuterFrom, Vector2 OuterTo, float BarHeight) {
    const float Tolerance = 0.6f;

    internal static Edges Of(Fit fit, int width, int height) {
        var window = new Vector2(width, height);
        return new(fit.Offset, window - fit.Offset, Vector2.Zero, window, Theme.BottomBar * fit.Scale);
    }

    /// <summary>How much farther down the window ends than the interface.</summary>
    internal float Below => OuterTo.Y - To.Y;

    /// <summary>
    /// Edges for elements that stay at the bottom of the window: the interface as if it were moved down there.
    /// </summary>
    internal Edges Lowered => this with { From = From with { Y = From.Y + Below }, To = To with { Y = OuterTo.Y } };

    /// <summary>Edges for what lies over the field, which fills the whole window.</summary>
    internal Edges OfField => this with { From = OuterFrom, To = OuterTo };

    /// <summary>
    /// Edges for what lies on a plate that is drawn wider than it is: whatever reaches its sides is extended with them.
    /// </summary>
    internal Edges Within(Vector2 from, Vector2 to, Vector2 drawnFrom, Vector2 drawnTo) => this with {
        From = From with { X = from.X },
        To = To with { X = to.X },
        OuterFrom = OuterFrom with { X = drawnFrom.X },
        OuterTo = OuterTo with { X = drawnTo.X },
    };

    /// <summary>Whether any part of an area lies in the interface.</summary>
    internal bool Overlaps(Vector2 from, Vector2 to) =>
        to.X > From.X && to.Y > From.Y && from.X < To.X && from.Y < To.Y;

    /// <summary>Extends an area, in pixels, to the window's edge wherever it reaches the interface's.</summary>
    internal (Vector2 From, Vector2 To) Extend(Vector2 from, Vector2 to) {
        if (!Overlaps(from, to)) return (from, to);
        if (from.X <= From.X + Tolerance) from.X = Math.Min(from.X, OuterFrom.X);
        if (from.Y <= From.Y + Tolerance) from.Y = Math.Min(from.Y, OuterFrom.Y);
        if (to.X >= To.X - Tolerance) to.X = Math.Max(to.X, OuterTo.X);
        // An area at a side of the window that ends at the bottom bar follows the bar down.
        bool endsAtBar = Math.Abs(to.Y - (To.Y - BarHeight)) <= Tolerance;
        if (to.Y >= To.Y - Tolerance) to.Y = Math.Max(to.Y, OuterTo.Y);
        else if (endsAtBar && (from.X <= OuterFrom.X || to.X >= OuterTo.X)) to.Y += Below;
        return (from, to);
    }
}
