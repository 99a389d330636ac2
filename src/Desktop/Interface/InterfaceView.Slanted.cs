using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

// Slanted plates, and what lies on them.
sealed partial class InterfaceView {
    /// <summary>Draws what lies on a slanted plate so that it ends where the plate does.</summary>
    void DrawCut(Element element, Plate plate, Inherited inherited) {
        var (leanLeft, leanRight) = PlateView.Leans(plate, element.Size.Y);
        Vector2 from = new(-leanLeft / 2, 0);
        Vector2 to = element.Size + new Vector2(leanRight / 2, 0);
        Vector2 a = Vector2.Transform(from, inherited.Placed);
        Vector2 b = Vector2.Transform(to, inherited.Placed);
        var (upper, lower) = edges.Extend(a, b);
        var around = edges;
        if (leanLeft > 0 && lower.Y > b.Y || leanRight > 0 && upper.Y < a.Y) {
            // Leaning sides go on in their direction, so a plate that is extended up or down becomes wider, too.
            if (leanLeft > 0) upper.X -= (lower.Y - b.Y) * Theme.Slant;
            if (leanRight > 0) lower.X += (a.Y - upper.Y) * Theme.Slant;
            SetEdges(edges.Within(a, b, upper, lower));
        }
        clips.BeginPixels(upper, lower);
        (leanLeft, leanRight) = PlateView.Leans(plate, lower.Y - upper.Y);
        var color = inherited.IsOff ? Theme.FillWhenOff(plate.Fill) : plate.Fill;
        float shift = PlateView.Shift((a, b), (upper, lower));
        float left = Vector2.Transform(Vector2.Zero, inherited.Placed).X + shift;
        float right = Vector2.Transform(element.Size, inherited.Placed).X + shift;
        var on = inherited with { Alpha = 1, White = 0, IsBlue = false };
        int stillCount = StillPlates.Count(element);
        bool isStill = stillPlates.IsSame(element, stillCount,
            new(color, plate.FillTo ?? color, inherited.Placed, element.Size, edges, inherited.IsOff));
        if (isStill
            && inherited.Alpha >= 1
            && !groups.IsOpen
            && element is { Picture: null, Icon: null, Text: "", Drawing: null, IsList: false }
            && ArePicturesLoaded(element, stillCount) && AreBetweenSides(element, stillCount)) {
            DrawStill();
            for (int i = stillCount; i < element.Children.Count; i++) Draw(element.Children[i], on);
        } else {
            Begin();
            DrawContents(element, on);
            Cut();
            groups.End(inherited.Alpha);
        }
        clips.End();
        SetEdges(around);

        void Begin() {
            groups.Begin(width, height);
            brush.Box(upper.X - 1, upper.Y, lower.X + 1, lower.Y, color, plate.FillTo ?? color);
        }

        void Cut() => groups.Erase(() => {
            if (leanLeft > 0) brush.FillBeside(left, upper.Y, lower.Y, leanLeft, upper.X - 2);
            if (leanRight > 0) brush.FillBeside(right, upper.Y, lower.Y, leanRight, lower.X + 2);
        });

        void DrawStill() {
            int x = Math.Max(0, (int)MathF.Floor(upper.X));
            int y = Math.Max(0, (int)MathF.Floor(upper.Y));
            int wide = Math.Min(width, (int)MathF.Ceiling(lower.X)) - x;
            int high = Math.Min(height, (int)MathF.Ceiling(lower.Y)) - y;
            if (wide <= 0 || high <= 0) return;
            var kept = stillPlates.Get(element, wide, high, texture => clips.PauseFor(() => {
                Begin();
                for (int i = 0; i < stillCount; i++) Draw(element.Children[i], on);
                Cut();
                groups.EndInto(texture, x, y);
            }));
            // Only the leaning sides have to be blended with what lies below.
            int solidLeft = leanLeft > 0 ? Math.Clamp((int)MathF.Ceiling(left + leanLeft / 2 + 1) - x, 0, wide) : 0;
            int solidRight = leanRight > 0
                ? Math.Clamp((int)MathF.Floor(right - leanRight / 2 - 1) - x, solidLeft, wide)
                : wide;
            void Part(int first, int last) =>
                Raylib.DrawTextureRec(kept, new(first, 0, last - first, -high), new(x + first, y),
                    Raylib_cs.Color.White);
            bool isSolid = color.A >= 1 && (plate.FillTo?.A ?? 1) >= 1 && solidRight > solidLeft;
            if (isSolid) {
                Rlgl.DrawRenderBatchActive();
                Rlgl.DisableColorBlend();
                Part(solidLeft, solidRight);
                Rlgl.DrawRenderBatchActive();
                Rlgl.EnableColorBlend();
            } else solidLeft = solidRight = wide;
            Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
            if (solidLeft > 0) Part(0, solidLeft);
            if (solidRight < wide) Part(solidRight, wide);
            Raylib.EndBlendMode();
        }

        // Whether nothing on the plate reaches a leaning side, where it would have to be cut off.
        bool AreBetweenSides(Element element, int first) {
            float Lean(float y, float lean) => lean * (0.5f - (y - upper.Y) / (lower.Y - upper.Y));
            for (int i = first; i < element.Children.Count; i++) {
                var child = element.Children[i];
                if (!child.IsShown || child.Alpha <= 0) continue;
                var (start, end) = BoundsOf(child);
                if (start.X >= end.X || start.Y >= end.Y) continue;
                (start, end) = (Vector2.Transform(child.Position + start, inherited.Placed),
                    Vector2.Transform(child.Position + end, inherited.Placed));
                if (leanLeft > 0 && start.X < left + Lean(start.Y, leanLeft)
                    || leanRight > 0 && end.X > right + Lean(end.Y, leanRight)) {
                    return false;
                }
            }
            return true;
        }
    }

    /// <summary>Whether the pictures of the first things on an element have all been loaded.</summary>
    bool ArePicturesLoaded(Element element, int count) {
        bool areLoaded = true;
        for (int i = 0; i < count; i++)
            if (element.Children[i] is { IsShown: true, Alpha: > 0, Picture: { } picture } thing)
                areLoaded &= pictures.IsLoaded(thing, picture);
        return areLoaded;
    }
}
