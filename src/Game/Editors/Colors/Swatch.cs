namespace OrvoFootball;

/// <summary>A sample of a color: a slanted plate with a rim that can be seen on light and on dark.</summary>
static class Swatch {
    static readonly Color Rim = Color.FromBytes(127, 145, 163, 115);

    static Plate PlateOf(Color color) => new(color) { IsSlanted = true, Outline = Rim, OutlineWidth = 2 };

    /// <summary>
    /// Paints a swatch inside a button or row. The swatch keeps its color while the button has the focus.
    /// </summary>
    internal static void Paint(this Element swatch, Color color) => swatch.Plate = swatch.LitPlate = PlateOf(color);

    /// <summary>Paints a swatch that is a button itself.</summary>
    internal static void PaintButton(this Element swatch, Color color) {
        var plate = PlateOf(color);
        var litPlate = plate with {
            Outline = Theme.White,
            OutlineWidth = 3,
            IsOutlineOutside = true,
            Underline = Theme.Blue,
            UnderlineHeight = 4,
        };
        var pressedPlate = plate with { Outline = Theme.Blue, OutlineWidth = 4 };
        swatch.Look = new(plate, litPlate, pressedPlate, Off: plate) { IsLitWhite = false };
    }
}
