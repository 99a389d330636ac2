using OrvoFootball.Engine;
using Color = OrvoFootball.Engine.Color;

namespace OrvoFootball.Desktop;

/// <summary>Draws icons, and letters where the engine placed them.</summary>
sealed class TextView(Atlas atlas, Brush brush) {
    /// <summary>
    /// Letters are placed to the nearest quarter of a pixel: on whole pixels, the gaps between them would be uneven.
    /// </summary>
    const int PositionsPerPixel = 4;

    /// <param name="white">
    /// How far the background has turned white, from 0 to 1: letters with a color of their own turn dark on it.
    /// </param>
    /// <param name="mark">The mark of the element or row around the text.</param>
    internal void Draw(Element element, Matrix3x2 placed, float scale, Color ink,
        float white = 0, Mark mark = Mark.None) {
        var block = element.Block;
        float size = block.Style.Size * scale;
        // Scaled and rotated text stretches letters of normal size, or each frame would need letters of its own.
        var stretch = Stretch(placed, scale);
        bool isPlain = stretch.IsIdentity;
        for (int i = 0; i < block.Letters.Count; i++) {
            var letter = block.Letters[i];
            var at = Vector2.Transform(letter.At + new Vector2(element.TextLeft, 0), placed);
            int phase = 0;
            if (isPlain) {
                int quarters = (int)MathF.Floor(at.X * PositionsPerPixel + 0.5f);
                phase = quarters & PositionsPerPixel - 1;
                at = new((quarters - phase) / PositionsPerPixel, MathF.Round(at.Y));
            }
            var key = new ShapeKey(block.Style.Face, letter.Character, size * block.Squeeze, size, phase);
            if (!atlas.Has(key, out var spot)) {
                var shape = Matrix3x2.CreateScale(key.Width, size)
                    * Matrix3x2.CreateTranslation(phase / (float)PositionsPerPixel, 0);
                spot = atlas.Add(key, new Mask(block.Style.Face.Outline(letter.Character), shape));
            }
            var color = ink;
            if (letter.Color is { } own) {
                var readable = mark != Mark.None
                    ? Theme.OnMarked(own, mark)
                    : Color.Lerp(own, Theme.OnWhite(own), white);
                color = readable.WithAlpha(own.A * ink.A);
            }
            Stamp(spot, at, stretch, color);
        }
    }

    /// <summary>Draws an icon in the middle of an area of this size, as large as it fits.</summary>
    internal void Draw(Icon icon, Vector2 place, Matrix3x2 placed, float scale, Color ink) {
        float side = Math.Min(place.X, place.Y);
        var key = new ShapeKey(icon, ' ', side * scale);
        if (!atlas.Has(key, out var spot))
            spot = atlas.Add(key, new Mask(icon.Shape, Matrix3x2.CreateScale(key.Width / icon.Side)));
        var at = Vector2.Transform((place - new Vector2(side)) / 2, placed);
        var stretch = Stretch(placed, scale);
        Stamp(spot, stretch.IsIdentity ? new(MathF.Round(at.X), MathF.Round(at.Y)) : at, stretch, ink);
    }

    /// <summary>
    /// How much to stretch a shape of normal size: rarely at all, since rounding errors in the scale don't count.
    /// </summary>
    static Matrix3x2 Stretch(Matrix3x2 placed, float scale) {
        const float tolerance = 1e-4f;
        var stretch = placed with { M31 = 0, M32 = 0 } * Matrix3x2.CreateScale(1 / scale);
        var off = stretch - Matrix3x2.Identity;
        return Math.Abs(off.M11) + Math.Abs(off.M12) + Math.Abs(off.M21) + Math.Abs(off.M22) < tolerance
            ? Matrix3x2.Identity
            : stretch;
    }

    void Stamp(Spot spot, Vector2 at, Matrix3x2 stretch, Color color) {
        atlas.IsStretched = !stretch.IsIdentity;
        Vector2 At(int x, int y) => at + Vector2.Transform(new(spot.Left + x, spot.Top + y), stretch);
        brush.Stamp(spot, At(0, 0), At(0, spot.Height), At(spot.Width, spot.Height), At(spot.Width, 0), color);
    }
}
