using System.Runtime.CompilerServices;

namespace OrvoFootball;

/// <summary>
/// A word painted on the grass, as two masks: its letters alone, and its letters with their dark edge.
/// </summary>
public sealed class Lettering {
    /// <summary>Pixels per yard: twice as many as the grass has, so that edges are smooth up close.</summary>
    const int PixelsPerYard = 56;
    const int SampleSide = 4;
    /// <summary>Height of capital letters at text size 1.</summary>
    const float CapitalHeight = 0.72f;

    readonly int width, height;
    readonly byte[] letters, lettersAndEdge;

    /// <summary>Width and height are in yards, without the edge.</summary>
    public Lettering(string text, float wide, float high, float edge) {
        int border = (int)(edge * PixelsPerYard) + 2;
        width = (int)(wide * PixelsPerYard) + 2 * border;
        height = (int)(high * PixelsPerYard) + 2 * border;
        letters = new byte[width * height];
        Write(text, border);
        lettersAndEdge = Widen(edge * PixelsPerYard);
    }

    void Write(string text, int border) {
        var shapes = text.Select(ShapeOf).ToArray();
        // Spreads the name over the width: letters are stretched by up to half, then gaps widen. Both have limits, so a
        // short name stays narrower.
        float natural = shapes.Sum(shape => shape.Width);
        float size = (height - 2 * border) / CapitalHeight;
        float room = width - 2 * border;
        float stretch = MathF.Min(1.5f, room / (natural * size));
        float gap = 0;
        if (text.Length > 1) gap = MathF.Min(size * 0.35f, (room - natural * size * stretch) / (text.Length - 1));
        float x = (width - natural * size * stretch - gap * (text.Length - 1)) / 2;
        foreach (var (outline, fit, letterWidth) in shapes) {
            var place = Matrix3x2.CreateScale(size * stretch, size) * Matrix3x2.CreateTranslation(x, 0);
            Stamp(new(outline, fit * place), border);
            x += letterWidth * size * stretch + gap;
        }
    }

    void Stamp(Mask mask, int baseline) {
        for (int j = 0; j < mask.Height; j++) {
            int up = baseline - mask.Top - j;
            if (up < 0 || up >= height) continue;
            for (int i = 0; i < mask.Width; i++) {
                int right = mask.Left + i;
                if (right < 0 || right >= width) continue;
                ref byte under = ref letters[up * width + right];
                under = Math.Max(under, mask.Coverage[j * mask.Width + i]);
            }
        }
    }

    /// <summary>
    /// Outline and width of a letter at text size 1. The matrix flattens J and Q to the height of the other letters,
    /// because they reach below the baseline, where the mask ends.
    /// </summary>
    static (Outline Outline, Matrix3x2 Fit, float Width) ShapeOf(char letter) {
        // Round letters such as O reach below the baseline by a hundredth, and look right that way.
        const float deepestUnchanged = 0.02f;
        var outline = FontFace.Heavy.Outline(letter);
        float width = FontFace.Heavy.Width(letter);
        var points = outline.Contours.SelectMany(contour => contour).ToList();
        float below = points.Select(point => point.Y).DefaultIfEmpty().Max();
        if (below < deepestUnchanged) return (outline, Matrix3x2.Identity, width);
        // The hook of a J also begins to the left of its place, where the mask of a name with J in front ends.
        float before = MathF.Max(0, -points.Min(point => point.X));
        var flatten = Matrix3x2.CreateScale(1, CapitalHeight / (CapitalHeight + below));
        return (outline, Matrix3x2.CreateTranslation(before, -below) * flatten, width + before);
    }

    /// <summary>Makes the letters thicker, by a radius in pixels.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    byte[] Widen(float radius) {
        // Dilates by a circle: first widens all rows once for each row of the circle, then combines the results.
        int reach = (int)radius;
        var wide = new byte[reach + 1][];
        Parallel.For(0, reach + 1, [MethodImpl(MethodImplOptions.AggressiveOptimization)] (away) => {
            int half = (int)MathF.Sqrt(radius * radius - away * away);
            var row = wide[away] = new byte[letters.Length];
            for (int y = 0; y < height; y++) {
                int last = -1_000_000;
                int line = y * width;
                for (int x = 0; x < width + half; x++) {
                    if (x < width && letters[line + x] > 127) last = x;
                    if (x >= half && x - half < width && last >= x - 2 * half) row[line + x - half] = 255;
                }
            }
        });
        var result = new byte[letters.Length];
        for (int y = 0; y < height; y++) {
            var to = result.AsSpan(y * width, width);
            for (int away = -reach; away <= reach; away++) {
                if (y + away < 0 || y + away >= height) continue;
                var from = wide[Math.Abs(away)].AsSpan((y + away) * width, width);
                for (int x = 0; x < width; x++) to[x] |= from[x];
            }
        }
        return result;
    }

    /// <summary>
    /// Share of ink at a point: from the letters alone, and with their dark edge. The word's center is at 0, 0 yards.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public (float Letter, float All) At(float x, float y) {
        int left = (int)(x * PixelsPerYard + (width - SampleSide) * 0.5f);
        int low = (int)(y * PixelsPerYard + (height - SampleSide) * 0.5f);
        if (left < 0 || low < 0 || left + SampleSide > width || low + SampleSide > height) return default;
        int letter = 0, both = 0;
        for (int row = low; row < low + SampleSide; row++) {
            for (int column = left; column < left + SampleSide; column++) {
                letter += letters[row * width + column];
                both += lettersAndEdge[row * width + column];
            }
        }
        return (letter / (255f * SampleSide * SampleSide), both / (255f * SampleSide * SampleSide));
    }
}
