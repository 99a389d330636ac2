using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>Clipping areas that can lie inside one another, which the library's own cannot.</summary>
sealed class Clips {
    readonly Stack<Rectangle> areas = [];

    internal Edges Edges { get; set; }

    /// <summary>Removes all areas: a frame that failed may have left some.</summary>
    internal void BeginFrame() => areas.Clear();

    internal void Begin(Vector2 from, Vector2 to, Matrix3x2 placed) {
        (from, to) = Edges.Extend(Vector2.Transform(from, placed), Vector2.Transform(to, placed));
        BeginPixels(from, to);
    }

    /// <summary>Begins an area in pixels of the window, which is not extended.</summary>
    internal void BeginPixels(Vector2 from, Vector2 to) {
        // Hides an area outside the interface, even if its contents reach inside.
        if (!Edges.Overlaps(from, to)) to = from;
        if (areas.TryPeek(out var outer)) {
            from = Vector2.Max(from, outer.Position);
            to = Vector2.Min(to, outer.Position + outer.Size);
        }
        var area = new Rectangle(from, Vector2.Max(to - from, Vector2.Zero));
        areas.Push(area);
        Set(area);
    }

    /// <summary>Runs an action without clipping.</summary>
    internal void PauseFor(Action action) {
        Raylib.EndScissorMode();
        action();
        if (areas.TryPeek(out var last)) Set(last);
    }

    internal void End() {
        areas.Pop();
        if (areas.TryPeek(out var outer)) Set(outer);
        else Raylib.EndScissorMode();
    }

    static void Set(Rectangle area) {
        int left = (int)MathF.Round(area.X);
        int top = (int)MathF.Round(area.Y);
        Raylib.BeginScissorMode(left, top, (int)MathF.Round(area.X + area.Width) - left,
            (int)MathF.Round(area.Y + area.Height) - top);
    }
}
