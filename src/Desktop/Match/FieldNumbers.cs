using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// The numbers at every tenth yard, read from their sideline, with arrows toward the nearer goal. Their texture is
/// slightly blurred, and the shader draws a sharp edge where it is half white: so they stay sharp however near the
/// camera comes.
/// </summary>
static class FieldNumbers {
    /// <summary>Size of a number on the field, in yards.</summary>
    const float YardsWide = 4.5f, YardsHigh = 2.25f;
    /// <summary>
    /// Size of the texture and of its six cells, in pixels. The cells show an arrow and the numbers 10 to 50, one above
    /// the other.
    /// </summary>
    internal const int Width = 256, Cell = 128, Height = 6 * Cell;

    internal static Pixel[] Paint() {
        var ink = new float[Width * Height];
        for (int tens = 1; tens <= 5; tens++) {
            Write(ink, tens, (char)('0' + tens), 66);
            Write(ink, tens, '0', Width - 66);
        }
        for (int y = 0; y < Cell; y++)
            for (int x = 0; x < Width; x++)
                // Paints an arrow that points to the left.
                if (x > 100 && x < 150 && MathF.Abs(y - Cell / 2f) < (x - 100) * 0.42f) ink[y * Width + x] = 1;
        return Blur(ink);
    }

    static void Write(float[] ink, int cell, char digit, int middle) {
        const float high = Cell * 2 / YardsHigh;
        const float size = high / 0.72f;
        float wide = size * 1.05f;
        var mask = new Mask(FontFace.Heavy.Outline(digit), Matrix3x2.CreateScale(wide, size));
        for (int j = 0; j < mask.Height; j++)
            for (int i = 0; i < mask.Width; i++) {
                int x = middle - mask.Width / 2 + i;
                int y = cell * Cell + (int)((Cell - high) / 2) - mask.Top - j;
                if (x >= 0 && x < Width && y >= cell * Cell && y < (cell + 1) * Cell)
                    ink[y * Width + x] = mask.Coverage[j * mask.Width + i] / 255f;
            }
    }

    static Pixel[] Blur(float[] ink) {
        const int blurRadius = 3;
        var pixels = new Pixel[ink.Length];
        for (int y = 0; y < Height; y++)
            for (int x = 0; x < Width; x++) {
                float sum = 0, all = 0;
                for (int j = -blurRadius; j <= blurRadius; j++)
                    for (int i = -blurRadius; i <= blurRadius; i++) {
                        if (i * i + j * j > blurRadius * blurRadius + 1
                            || y + j < 0
                            || y + j >= Height
                            || x + i < 0
                            || x + i >= Width) {
                            continue;
                        }
                        all++;
                        sum += ink[(y + j) * Width + x + i];
                    }
                byte part = (byte)(sum / all * 255 + 0.5f);
                pixels[y * Width + x] = new(part, part, part, part);
            }
        return pixels;
    }

    internal static StadiumMesh Build() {
        var mesh = new StadiumMesh();
        const float yardsFromMiddle = FieldManager.OUT_OF_BOUNDS / StadiumShape.Yard - 8;
        for (int line = -40; line <= 40; line += 10)
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) {
                Add(mesh, new(side * yardsFromMiddle, 0, line), side, 5 - Math.Abs(line) / 10, 1);
                // From the western sideline the northern goal is on the left, from the eastern one on the right.
                if (line != 0)
                    Add(mesh, new(side * yardsFromMiddle, 0, line + Math.Sign(line) * 2.3f), side, 0,
                        side * Math.Sign(line));
            }
        return mesh;
    }

    /// <summary>
    /// Adds a number or an arrow around a point. The arrow points to the right if <paramref name="arrowSide"/> is 1, to
    /// the left if it is -1.
    /// </summary>
    static void Add(StadiumMesh mesh, Vector3 middle, int side, int cell, int arrowSide) {
        ushort Corner(int right, int up) => mesh.Add(StadiumShape.ToField(
            middle + new Vector3(-side * up * YardsHigh / 2, 0, side * right * YardsWide / 2)),
            new(0.5f + 0.5f * right * (cell == 0 ? -arrowSide : 1), (cell + 0.5f + 0.5f * up) / 6), default, 0);
        mesh.Face(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));
    }
}
