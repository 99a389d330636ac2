using OrvoFootball.Engine;
using Raylib_cs;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

// Slanted plates that cut off what lies on them.
sealed partial class InterfaceView {
    /// <summary>
    /// A slanted plate as it is drawn, in pixels of the window. <paramref name="Left"/> and <paramref name="Right"/>
    /// are where its sides are at half its height.
    /// </summary>
    readonly record struct SlantedPlate(Element Element, Vector2 From, Vector2 To, float Left, float Right,
        float LeanLeft, float LeanRight, Color UpperFill, Color LowerFill) {
        internal float LeftAt(float y) => Left + LeanLeft * (0.5f - (y - From.Y) / (To.Y - From.Y));
        internal float RightAt(float y) => Right + LeanRight * (0.5f - (y - From.Y) / (To.Y - From.Y));
    }

    /// <summary>Draws a slanted plate, and what lies on it so that it ends where the plate does.</summary>
    /// <remarks>
    /// There are two ways, with the same pixels. <see cref="DrawAnew"/> works for every plate, but each time it fills a
    /// texture and cuts it. That is slow for large plates, most of which never change: <see cref="DrawKept"/> keeps the
    /// texture, and draws only the rest. It can't fade, and it can't cut that rest.
    /// </remarks>
    void DrawCut(Element element, Plate plate, Inherited inherited) {
        var edgesAround = edges;
        var slanted = Place(element, plate, inherited);
        clips.BeginPixels(slanted.From, slanted.To);
        var onPlate = inherited with { Alpha = 1, White = 0, Mark = Mark.None };
        int stillCount = StillPlates.Count(element);
        // Always asked, since it remembers how the plate looks now.
        bool isSame = stillPlates.IsSame(element, stillCount,
            new(slanted.UpperFill, slanted.LowerFill, inherited.Placed, element.Size, edges, inherited.IsOff));

        if (isSame
            && inherited.Alpha >= 1
            && !groups.IsOpen
            && element is { Picture: null, Icon: null, Text: "", Drawing: null, IsList: false }
            && ArePicturesLoaded(element, stillCount)
            && AreBetweenSides(slanted, stillCount, inherited.Placed)) {
            DrawKept(slanted, stillCount, onPlate);
        } else {
            DrawAnew(slanted, onPlate, inherited.Alpha);
        }
        clips.End();
        SetEdges(edgesAround);
    }

    /// <summary>Finds where a slanted plate is drawn, and sets the edges for what lies on it.</summary>
    SlantedPlate Place(Element element, Plate plate, Inherited inherited) {
        var (leanLeft, leanRight) = PlateView.Leans(plate, element.Size.Y);
        Vector2 ownFrom = Vector2.Transform(new(-leanLeft / 2, 0), inherited.Placed);
        Vector2 ownTo = Vector2.Transform(element.Size + new Vector2(leanRight / 2, 0), inherited.Placed);
        var (from, to) = edges.Extend(ownFrom, ownTo);
        if (leanLeft > 0 && to.Y > ownTo.Y || leanRight > 0 && from.Y < ownFrom.Y) {
            // Leaning sides go on in their direction, so a plate that is extended up or down becomes wider, too.
            if (leanLeft > 0) from.X -= (to.Y - ownTo.Y) * Theme.Slant;
            if (leanRight > 0) to.X += (ownFrom.Y - from.Y) * Theme.Slant;
            SetEdges(edges.Within(ownFrom, ownTo, from, to));
        }

        float shift = PlateView.Shift((ownFrom, ownTo), (from, to));
        float left = Vector2.Transform(Vector2.Zero, inherited.Placed).X + shift;
        float right = Vector2.Transform(element.Size, inherited.Placed).X + shift;
        var (drawnLeanLeft, drawnLeanRight) = PlateView.Leans(plate, to.Y - from.Y);
        var fill = inherited.IsOff ? Theme.FillWhenOff(plate.Fill) : plate.Fill;
        return new(element, from, to, left, right, drawnLeanLeft, drawnLeanRight, fill, plate.FillTo ?? fill);
    }

    /// <summary>Draws the plate and all that lies on it into a texture, cuts that, and puts it on the screen.</summary>
    void DrawAnew(SlantedPlate plate, Inherited onPlate, float alpha) {
        BeginTexture(plate);
        DrawContents(plate.Element, onPlate);
        CutSides(plate);
        groups.End(alpha);
    }

    /// <summary>
    /// Draws the plate and the still things on it from their kept texture, and the others straight onto the screen.
    /// </summary>
    void DrawKept(SlantedPlate plate, int stillCount, Inherited onPlate) {
        int x = Math.Max(0, (int)MathF.Floor(plate.From.X));
        int y = Math.Max(0, (int)MathF.Floor(plate.From.Y));
        int wide = Math.Min(width, (int)MathF.Ceiling(plate.To.X)) - x;
        int high = Math.Min(height, (int)MathF.Ceiling(plate.To.Y)) - y;
        var children = plate.Element.Children;
        if (wide > 0 && high > 0) {
            var kept = stillPlates.Get(plate.Element, wide, high, texture => clips.PauseFor(() => {
                BeginTexture(plate);
                for (int i = 0; i < stillCount; i++) Draw(children[i], onPlate);
                CutSides(plate);
                groups.EndInto(texture, x, y);
            }));
            LayOver(plate, kept, x, y);
        }
        for (int i = stillCount; i < children.Count; i++) Draw(children[i], onPlate);
    }

    void BeginTexture(SlantedPlate plate) {
        groups.Begin(width, height);
        brush.Box(plate.From.X - 1, plate.From.Y, plate.To.X + 1, plate.To.Y, plate.UpperFill, plate.LowerFill);
    }

    /// <summary>Erases what was drawn beside the plate's leaning sides.</summary>
    void CutSides(SlantedPlate plate) => groups.Erase(() => {
        float top = plate.From.Y;
        float bottom = plate.To.Y;
        if (plate.LeanLeft > 0) brush.FillBeside(plate.Left, top, bottom, plate.LeanLeft, until: plate.From.X - 2);
        if (plate.LeanRight > 0) brush.FillBeside(plate.Right, top, bottom, plate.LeanRight, until: plate.To.X + 2);
    });

    /// <summary>
    /// Lays a plate's kept texture over the screen. Blending is slow, and only the leaning sides need it: the part
    /// between them replaces what lies below.
    /// </summary>
    static void LayOver(SlantedPlate plate, Texture2D kept, int x, int y) {
        int wide = kept.Width;
        int solidFrom = 0;
        int solidTo = wide;
        if (plate.LeanLeft > 0)
            solidFrom = Math.Clamp((int)MathF.Ceiling(plate.Left + plate.LeanLeft / 2 + 1) - x, 0, wide);
        if (plate.LeanRight > 0)
            solidTo = Math.Clamp((int)MathF.Floor(plate.Right - plate.LeanRight / 2 - 1) - x, solidFrom, wide);

        if (plate.UpperFill.A >= 1 && plate.LowerFill.A >= 1 && solidTo > solidFrom) {
            Rlgl.DrawRenderBatchActive();
            Rlgl.DisableColorBlend();
            DrawPart(solidFrom, solidTo);
            Rlgl.DrawRenderBatchActive();
            Rlgl.EnableColorBlend();
        } else {
            solidFrom = wide;
            solidTo = wide;
        }
        Raylib.BeginBlendMode(BlendMode.AlphaPremultiply);
        if (solidFrom > 0) DrawPart(0, solidFrom);
        if (solidTo < wide) DrawPart(solidTo, wide);
        Raylib.EndBlendMode();

        void DrawPart(int first, int last) =>
            Raylib.DrawTextureRec(kept, new(first, 0, last - first, -kept.Height), new(x + first, y),
                Raylib_cs.Color.White);
    }

    /// <summary>
    /// Whether the things on a plate, from the given one on, stay clear of its leaning sides, which would cut them off.
    /// </summary>
    static bool AreBetweenSides(SlantedPlate plate, int first, Matrix3x2 placed) {
        var children = plate.Element.Children;
        for (int i = first; i < children.Count; i++) {
            var child = children[i];
            if (!child.IsShown || child.Alpha <= 0) continue;
            var (from, to) = BoundsOf(child);
            if (from.X >= to.X || from.Y >= to.Y) continue;
            from = Vector2.Transform(child.Position + from, placed);
            to = Vector2.Transform(child.Position + to, placed);
            if (plate.LeanLeft > 0 && from.X < plate.LeftAt(from.Y)) return false;
            if (plate.LeanRight > 0 && to.X > plate.RightAt(to.Y)) return false;
        }
        return true;
    }

    /// <summary>Whether the pictures of the first things on an element have all been loaded.</summary>
    bool ArePicturesLoaded(Element element, int count) {
        bool areLoaded = true;
        for (int i = 0; i < count; i++) {
            if (element.Children[i] is { IsShown: true, Alpha: > 0, Picture: { } picture } thing)
                areLoaded &= pictures.IsLoaded(thing, picture);
        }
        return areLoaded;
    }
}
