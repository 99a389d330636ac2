using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>How much of each pixel a shape covers.</summary>
public sealed class Mask {
    /// <summary>Exponent for the coverage. Below 1, thin strokes stay strong on a dark background.</summary>
    const float CoverageExponent = 0.82f;

    public int Left { get; }
    public int Top { get; }
    public int Width { get; }
    public int Height { get; }
    public byte[] Coverage { get; }

    /// <param name="placed">Converts the outline's coordinates to pixels.</param>
    public Mask(Outline outline, Matrix3x2 placed) {
        var contours = outline.Contours.Select(c => Array.ConvertAll(c, p => Vector2.Transform(p, placed))).ToArray();
        Vector2 least = new(float.MaxValue);
        Vector2 most = new(float.MinValue);
        foreach (var contour in contours) {
            foreach (var point in contour) {
                least = Vector2.Min(least, point);
                most = Vector2.Max(most, point);
            }
        }
        if (contours.Length == 0) {
            least = default;
            most = default;
        }
        Left = (int)MathF.Floor(least.X);
        Top = (int)MathF.Floor(least.Y);
        Width = (int)MathF.Ceiling(most.X) - Left + 2;
        Height = (int)MathF.Ceiling(most.Y) - Top + 1;

        var changes = new float[Width * Height + 1];
        var corner = new Vector2(Left, Top);
        foreach (var contour in contours) {
            var from = contour[^1] - corner;
            foreach (var point in contour) {
                AddLine(changes, from, point - corner);
                from = point - corner;
            }
        }
        Coverage = new byte[Width * Height];
        float sum = 0;
        for (int i = 0; i < Coverage.Length; i++) {
            if (i % Width == 0) sum = 0;
            sum += changes[i];
            Coverage[i] = (byte)(MathF.Pow(Math.Min(1, Math.Abs(sum)), CoverageExponent) * 255 + 0.5f);
        }
    }

    /// <summary>
    /// Adds a line of the outline: along it, the coverage changes from each pixel to the next. Summed up along a row,
    /// these changes give the exact coverage.
    /// </summary>
    void AddLine(float[] changes, Vector2 a, Vector2 b) {
        if (a.Y == b.Y) return;
        float direction = a.Y > b.Y ? -1 : 1;
        if (a.Y > b.Y) (a, b) = (b, a);
        float slope = (b.X - a.X) / (b.Y - a.Y);
        float x = a.X;
        for (int row = (int)a.Y; row < Math.Min(Height, (int)MathF.Ceiling(b.Y)); row++) {
            float high = Math.Min(row + 1, b.Y) - Math.Max(row, a.Y);
            float next = x + slope * high;
            float change = high * direction;
            float left = Math.Min(x, next);
            float right = Math.Max(x, next);
            float covered = 0;
            int first = (int)left;
            int last = Math.Max(first, (int)MathF.Ceiling(right) - 1);
            int at = row * Width;
            // A pixel's change is its share right of the line, minus the share of the pixel before.
            for (int pixel = first; pixel <= last; pixel++) {
                float until = ShareRightOf(pixel + 1, left, right);
                changes[at + pixel] += change * (until - covered);
                covered = until;
            }
            changes[at + last + 1] += change * (1 - covered);
            x = next;
        }
    }

    /// <summary>
    /// How much of the pixel that ends at <paramref name="side"/> lies right of the line, from 0 to 1.
    /// </summary>
    static float ShareRightOf(float side, float left, float right) {
        float Until(float x) {
            if (x <= left) return 0;
            if (x >= right) return x - (left + right) / 2;
            return (x - left) * (x - left) / (2 * (right - left));
        }
        return Until(side) - Until(side - 1);
    }
}
