using OrvoFootball.Engine;
using Raylib_cs;

namespace OrvoFootball.Desktop;

/// <summary>
/// The game's icon beside the window's title and in the taskbar: a white ball on the leaning blue plate.
/// </summary>
static class WindowIcon {
    /// <summary>Sizes of the icon in pixels. The system takes the one that suits the place.</summary>
    static readonly int[] Sides = [16, 32, 48, 128];

    static readonly Icon Plate = new("M 4.5 1 L 23.5 1 L 19.5 23 L 0.5 23 Z");

    internal static unsafe void Show() {
        var images = Array.ConvertAll(Sides, Draw);
        fixed (Image* first = images) Raylib.SetWindowIcons(first, images.Length);
        foreach (var image in images) Raylib.UnloadImage(image);
    }

    internal static Image Draw(int side) {
        var image = Raylib.GenImageColor(side, side, Raylib_cs.Color.Blank);
        float scale = side / 24f;
        Paint(ref image, new(Plate.Shape, Matrix3x2.CreateScale(scale)), Theme.Blue);
        var ballPlace = Matrix3x2.CreateScale(scale * 0.72f) * Matrix3x2.CreateTranslation(new Vector2(side * 0.14f));
        Paint(ref image, new(Logo.Ball.Shape, ballPlace), Theme.White);
        return image;
    }

    static void Paint(ref Image image, Mask mask, Engine.Color color) {
        for (int i = 0; i < mask.Coverage.Length; i++) {
            int x = mask.Left + i % mask.Width;
            int y = mask.Top + i / mask.Width;
            if (mask.Coverage[i] == 0 || x < 0 || y < 0 || x >= image.Width || y >= image.Height) continue;
            var under = Raylib.GetImageColor(image, x, y);
            byte coverage = mask.Coverage[i];
            float alpha = coverage / 255f;
            // Over a transparent pixel the color stays whole, and only its alpha is partial.
            byte Mix(byte below, float above) =>
                (byte)(under.A == 0 ? above * 255 : below + (above * 255 - below) * alpha);
            var mixed = new Raylib_cs.Color(Mix(under.R, color.R), Mix(under.G, color.G), Mix(under.B, color.B),
                Math.Max(under.A, coverage));
            Raylib.ImageDrawPixel(ref image, x, y, mixed);
        }
    }
}
