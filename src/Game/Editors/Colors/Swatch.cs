namespace OrvoFootball;

/// <summary>A color as it is, whatever it lies on: a slanted plate with a rim that is seen on light and on dark.</summary>
static class Swatch {
    static readonly Color Rim = Color.FromBytes(127, 145, 163, 115);

    static Plate Of(Color color) => new(color) { IsSlanted = true, Outline = Rim, OutlineWidth = 2 };

    /// <summary>Paints a swatch that lies on something else.</summary>
    internal static void Paint(this Element swatch, Color color) => swatch.Plate = swatch.LitPlate = Of(color);

    /// <summary>Paints a swatch that can be pressed itself.</summary>
    internal static void PaintButton(this Element swatch, Color color) {
        var plate = Of(color);
        swatch.Look = new(plate, plate with { Outline = Theme.White, OutlineWidth = 3, IsOutlineOutside = true, Under = Theme.Blue, UnderHeight = 4 },
            plate with { Outline = Theme.Blue, OutlineWidth = 4 }, plate) { IsLitWhite = false };
    }
}
