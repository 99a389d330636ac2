/*
 * Renders shaded balls into two arrays with twice the picture's width and height: the color of
 * each sample, and how near to the viewer its surface lies. Limb is a row of overlapping balls,
 * and Ball compares depths, so the parts of a body may come in any order. Box paints color but
 * leaves depths alone, so a background has to be painted before the bodies in front of it. Picture
 * averages the samples into pixels.
 */
namespace OrvoFootball.Tools.Motion;

/// <summary>Draws shaded balls and limbs without perspective. Near ones hide those behind them.</summary>
sealed class Canvas {
    /// <summary>Samples along each side of a pixel, for smooth edges.</summary>
    const int SamplesPerSide = 2;
    static readonly Vector3 Light = Vector3.Normalize(new(-0.35f, 0.75f, 0.55f));

    readonly int width, height;
    readonly Vector3[] colors;
    readonly float[] depths;
    int left, right;

    public Canvas(int width, int height, Vector3 background) {
        this.width = width * SamplesPerSide;
        this.height = height * SamplesPerSide;
        colors = new Vector3[this.width * this.height];
        depths = new float[colors.Length];
        right = this.width;
        Array.Fill(colors, background);
        // The lowest float marks a sample that no ball has covered, so the first ball there shows
        // at whatever z it has.
        Array.Fill(depths, float.MinValue);
    }

    /// <summary>Limits everything drawn from now on to the space between two edges.</summary>
    public void Clip(float left, float right) {
        // The cast comes before the doubling, so an edge falls between whole pixels: 150.9 becomes
        // sample 300, not 301. Box ignores these edges.
        this.left = (int)left * SamplesPerSide;
        this.right = Math.Min(width, (int)right * SamplesPerSide);
    }

    /// <summary>Draws a ball. x and y are pixels from the lower left, z points toward the viewer.</summary>
    public void Ball(Vector3 at, float radius, Vector3 color) {
        at *= SamplesPerSide;
        radius *= SamplesPerSide;
        for (int y = Math.Max(0, (int)(at.Y - radius)); y <= Math.Min(height - 1, at.Y + radius); y++) {
            for (int x = Math.Max(left, (int)(at.X - radius)); x <= Math.Min(right - 1, at.X + radius); x++) {
                float dx = x + 0.5f - at.X;
                float dy = y + 0.5f - at.Y;
                // Squared height of the surface above the ball's center; zero or less is outside
                // the outline. With radius 5, dx 3 and dy 0 it is 16, so the surface is 4 nearer
                // than the center.
                float rise = radius * radius - dx * dx - dy * dy;
                if (rise <= 0) continue;
                rise = MathF.Sqrt(rise);
                int i = y * width + x;
                if (at.Z + rise <= depths[i]) continue;
                depths[i] = at.Z + rise;
                float lit = MathF.Max(0, Vector3.Dot(new Vector3(dx, dy, rise) / radius, Light));
                colors[i] = color * (0.45f + 0.6f * lit);
            }
        }
    }

    /// <summary>Draws a limb that narrows from one end to the other.</summary>
    public void Limb(Vector3 from, Vector3 to, float thick, float thin, Vector3 color) {
        // Balls lie about a fifth of the thinner radius apart, but not closer than 0.8 pixels. The
        // 2 keeps the division by count valid for a limb of no length.
        int count = 2 + (int)(Vector3.Distance(from, to) / MathF.Max(0.8f, MathF.Min(thick, thin) * 0.2f));
        for (int i = 0; i <= count; i++)
            Ball(Vector3.Lerp(from, to, i / (float)count), thick + (thin - thick) * i / count, color);
    }

    public void Box(float left, float bottom, float right, float top, Vector3 color) {
        for (int y = Math.Max(0, (int)(bottom * SamplesPerSide)); y < Math.Min(height, top * SamplesPerSide); y++) {
            for (int x = Math.Max(0, (int)(left * SamplesPerSide)); x < Math.Min(width, right * SamplesPerSide); x++)
                colors[y * width + x] = color;
        }
    }

    public Picture Picture() => new(width / SamplesPerSide, height / SamplesPerSide, () => {
        var pixels = new Pixel[width / SamplesPerSide * (height / SamplesPerSide)];
        for (int i = 0; i < pixels.Length; i++) {
            int at = i / (width / SamplesPerSide) * SamplesPerSide * width
                + i % (width / SamplesPerSide) * SamplesPerSide;
            // These four terms are a block of two by two samples, so they and the 4 must change
            // together with SamplesPerSide.
            var mean = (colors[at] + colors[at + 1] + colors[at + width] + colors[at + width + 1]) * (255 / 4f);
            pixels[i] = new(Byte(mean.X), Byte(mean.Y), Byte(mean.Z), 255);
        }
        return pixels;
    });

    static byte Byte(float value) => (byte)Math.Clamp(value, 0, 255);
}
