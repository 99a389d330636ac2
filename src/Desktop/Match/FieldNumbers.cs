using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// The numbers at every tenth yard, read from their sideline, with arrows toward the nearer goal. Their texture is
/// slightly blurred, and the shader draws a sharp edge where it is half white: so they are sharp even up close.
/// </summary>
static class FieldNumbers {
    /// <summary>Size of a number on the field, in yards.</summary>
    const float YardsWide = 4.5f, YardsHigh = 2.25f;
    /// <summary>
    /// Size of the texture and of its six cells, in pixels. From the lowest up, they show an arrow and 10 to 50.
    /// </summary>
    internal const int Width = 256, Cell = 128, Height = 6 * Cell;

    internal static Pixel[] Paint() {
        var ink = new float[Width * Height];
        for (int tens = 1; tens <= 5; tens++) {
            Write(ink, tens, (char)('0' + tens), 66);
            Write(ink, tens, '0', Width - 66);
        }
        // An arrow that points to the left.
        for (int y = 0; y < Cell; y++) {
            for (int x = 101; x < 150; x++)
                if (MathF.Abs(y - Cell / 2f) < (x - 100) * 0.42f) ink[y * Width + x] = 1;
        }
        return Blur(ink);
    }

    static void Write(float[] ink, int cell, char digit, int middle) {
        const float high = Cell * 2 / YardsHigh;
        const float size = high / 0.72f;
        float wide = size * 1.05f;
        var mask = new Mask(FontFace.Heavy.Outline(digit), Matrix3x2.CreateScale(wide, size));
        for (int j = 0; j < mask.Height; j++) {
            for (int i = 0; i < mask.Width; i++) {
                int x = middle - mask.Width / 2 + i;
                int y = cell * Cell + (int)((Cell - high) / 2) - mask.Top - j;
                if (x >= 0 && x < Width && y >= cell * Cell && y < (cell + 1) * Cell)
                    ink[y * Width + x] = mask.Coverage[j * mask.Width + i] / 255f;
            }
        }
    }

    static Pixel[] Blur(float[] ink) {
        var pixels = new Pixel[ink.Length];
        for (int y = 0; y < Height; y++) {
            for (int x = 0; x < Width; x++) {
                byte part = (byte)(MeanAround(ink, x, y) * 255 + 0.5f);
                pixels[y * Width + x] = new(part, part, part, part);
            }
        }
        return pixels;
    }

    /// <summary>Mean of the ink in a circle around a pixel.</summary>
    static float MeanAround(float[] ink, int x, int y) {
        const int radius = 3;
        float sum = 0, count = 0;
        for (int row = Math.Max(0, y - radius); row <= Math.Min(Height - 1, y + radius); row++) {
            for (int column = Math.Max(0, x - radius); column <= Math.Min(Width - 1, x + radius); column++) {
                int right = column - x;
                int up = row - y;
                if (right * right + up * up > radius * radius + 1) continue;
                count++;
                sum += ink[row * Width + column];
            }
        }
        return sum / count;
    }

    internal static StadiumMesh Build() {
        var mesh = new StadiumMesh();
        const float yardsFromMiddle = FieldManager.OUT_OF_BOUNDS / StadiumShape.Yard - 8;
        for (int line = -40; line <= 40; line += 10) {
            int north = Math.Sign(line);
            foreach (int side in (ReadOnlySpan<int>)[-1, 1]) {
                Add(mesh, new(side * yardsFromMiddle, 0, line), side, cell: 5 - Math.Abs(line) / 10, arrowSide: 1);
                if (north == 0) continue;
                // From the western sideline the northern goal is on the left, from the eastern one on the right.
                Add(mesh, new(side * yardsFromMiddle, 0, line + north * 2.3f), side, cell: 0, arrowSide: side * north);
            }
        }
        return mesh;
    }

    /// <summary>
    /// Adds a number or an arrow around a point. Where <paramref name="arrowSide"/> is 1, the arrow points to the
    /// right, and at -1 to the left.
    /// </summary>
    static void Add(StadiumMesh mesh, Vector3 middle, int side, int cell, int arrowSide) {
        int mirrored = cell == 0 ? -arrowSide : 1;
        mesh.Face(Corner(-1, -1), Corner(1, -1), Corner(1, 1), Corner(-1, 1));

        ushort Corner(int right, int up) {
            var place = middle + new Vector3(-side * up * YardsHigh / 2, 0, side * right * YardsWide / 2);
            Vector2 texture = new(0.5f + 0.5f * right * mirrored, (cell + 0.5f + 0.5f * up) / 6);
            return mesh.Add(StadiumShape.ToField(place), texture, default, 0);
        }
    }
}
