/*
 * Turns a height map from Relief into a picture of a gold coin on a transparent ground. Light
 * takes several samples per pixel and averages what Shade returns for those on the disc. Shade
 * gets the slope from neighboring heights, mirrors the view in it, and asks Surroundings how
 * bright it is in that direction. Light disposes the relief it is given, and the caller owns the
 * picture it returns.
 */
using SkiaSharp;

namespace OrvoFootball.Tools.Coin;

/// <summary>
/// Gold in the light of a stadium: bright sky above, dark stands in the middle, warm grass below, and two lamps.
/// </summary>
static class Metal {
    const int Size = 480, Samples = 3;
    /// <summary>
    /// Steep exaggerates the slopes of the relief. Dome tilts the surface outward near the rim, so
    /// that even flat metal reflects varied directions.
    /// </summary>
    const float Steep = 5, Dome = 0.34f;
    /// <summary>The coin leans back a little, so that it reflects the sky.</summary>
    static readonly (float Sin, float Cos) LeanBack = MathF.SinCos(0.38f);

    internal static SKBitmap Light(SKBitmap relief) {
        var heights = relief.Bytes;
        var metal = new SKBitmap(Size, Size, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        for (int y = 0; y < Size; y++) {
            for (int x = 0; x < Size; x++) {
                var sum = Vector3.Zero;
                int seen = 0;
                for (int i = 0; i < Samples * Samples; i++) {
                    // Centers of a 3 by 3 grid in the pixel, from -1 to 1 with y upward. The
                    // factor 1.01 shrinks the disc's radius to about 237.6 of 240 pixels, which
                    // leaves a thin margin.
                    var at = new Vector2((x + (i % Samples + 0.5f) / Samples) / Size * 2 - 1,
                        1 - (y + (i / Samples + 0.5f) / Samples) / Size * 2) * 1.01f;
                    if (at.LengthSquared() >= 1) continue;
                    sum += Shade(at);
                    seen++;
                }
                // Dividing by the samples on the disc, not by all nine, keeps the edge from
                // turning dark. Only alpha carries the coverage: 3 of 9 give 85.
                var color = seen == 0 ? Vector3.Zero : sum / seen * 255;
                byte alpha = (byte)(255 * seen / (Samples * Samples));
                metal.SetPixel(x, y, new((byte)color.X, (byte)color.Y, (byte)color.Z, alpha));
            }
        }
        relief.Dispose();
        return metal;

        float Height(float u, float v) {
            // Shade reads 1.5 pixels to each side, which can pass the border of the map.
            int column = Math.Clamp((int)u, 0, Relief.Side - 1);
            int row = Math.Clamp((int)v, 0, Relief.Side - 1);
            return heights[row * Relief.Side + column] / 255f;
        }

        Vector3 Shade(Vector2 at) {
            float u = (at.X * 0.5f + 0.5f) * Relief.Side;
            float v = (0.5f - at.Y * 0.5f) * Relief.Side;
            float across = (Height(u + 1.5f, v) - Height(u - 1.5f, v)) * Steep;
            // Negated because v grows downward, but the normal's y upward.
            float up = -(Height(u, v + 1.5f) - Height(u, v - 1.5f)) * Steep;
            var normal = Vector3.Normalize(new(-across + at.X * Dome, -up + at.Y * Dome, 1));
            // Turns the normal about the x axis. A flat spot, (0, 0, 1), becomes about (0, 0.37,
            // 0.93), and its reflection then has a y of 0.69, well up in the sky.
            normal = new(normal.X, normal.Y * LeanBack.Cos + normal.Z * LeanBack.Sin,
                normal.Z * LeanBack.Cos - normal.Y * LeanBack.Sin);
            var mirrored = new Vector3(2 * normal.Z * normal.X, 2 * normal.Z * normal.Y, 2 * normal.Z * normal.Z - 1);
            float light = Surroundings(mirrored) * (0.55f + 0.45f * Height(u, v))
                + 0.1f * Math.Max(0, normal.Y * 0.7f + normal.Z * 0.5f);
            var gold = new Vector3(1.06f, 0.7f, 0.22f) * light + new Vector3(0.05f, 0.03f, 0.01f);
            return new(ToDisplay(gold.X), ToDisplay(gold.Y), ToDisplay(gold.Z));
        }
    }

    /// <summary>
    /// The limit of 1 keeps bright reflections from overflowing the byte that Light casts to.
    /// </summary>
    static float ToDisplay(float light) => MathF.Pow(Math.Min(1, light), 1 / 2.2f);

    /// <summary>Light that comes from this direction.</summary>
    static float Surroundings(Vector3 from) {
        float light = 0.1f + 0.55f * SmoothStep(-0.1f, 0.9f, from.Y) + 0.35f * SmoothStep(-0.2f, -0.9f, from.Y);
        // Darkens the horizon by 55 % at y = 0 and by about 20 % at 0.14. The lamps are added
        // afterwards, so the band does not dim them.
        light *= 1 - 0.55f * MathF.Exp(-MathF.Pow(from.Y / 0.14f, 2));
        foreach (var lamp in (ReadOnlySpan<Vector2>)[new(-0.55f, 0.62f), new(0.62f, 0.5f)])
            light += 1.9f * MathF.Exp(-(new Vector2(from.X, from.Y) - lamp).LengthSquared() / 0.012f);
        return light;
    }

    /// <summary>
    /// Also works with the limits in falling order, as for the grass: -0.55 between -0.2 and -0.9
    /// gives 0.5.
    /// </summary>
    static float SmoothStep(float from, float to, float x) {
        x = Math.Clamp((x - from) / (to - from), 0, 1);
        return x * x * (3 - 2 * x);
    }
}
