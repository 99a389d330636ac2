using OrvoFootball.Desktop;

namespace OrvoFootball.Tools.Fields;

/// <summary>
/// The grass of a field with its mowing pattern and worn spots, but without lines. Places are yards from midfield, x
/// along the field and y across it. Colors are linear.
/// </summary>
/// <param name="Mown">Brightness of the mown grass at a place, from 0 to 1.</param>
/// <param name="Dark">Color of the darkest grass.</param>
/// <param name="Light">
/// Color of the brightest grass. If it is much brighter than the darkest, stripes flicker while the camera follows a
/// pass.
/// </param>
sealed record Turf(string Name, Func<float, float, float> Mown, Vector3 Dark, Vector3 Light) {
    /// <summary>Share of worn grass between the hashes: on average, and in the worst spots.</summary>
    (float Mean, float Most) Wear { get; init; }
    Vector3 Soil { get; init; } = new(0.12f, 0.10f, 0.05f);
    /// <summary>
    /// Color of the ground this many yards outside the white line. Without it, the grass continues there.
    /// </summary>
    Func<float, Vector3>? Border { get; init; }
    /// <summary>Share of the home team's color in the ground outside the white line.</summary>
    float Painted { get; init; }
    /// <summary>Color that covers the mown grass in places, and its share at each place.</summary>
    Func<float, float, (float Share, Vector3 Color)> Other { get; init; } = (_, _) => default;

    /// <summary>Half the length and width of the field inside the white line, in yards.</summary>
    const float HalfLength = 60, HalfWidth = 26.67f;
    /// <summary>Yards over which one stripe of the mower blends into the next.</summary>
    const float BlendYards = 0.25f;

    static readonly Vector3 DarkGreen = new(0.026f, 0.070f, 0.014f);

    internal static readonly Turf[] All = [
        // The usual grass of the stadiums.
        new("Classic Cut", (x, _) => Stripes(x, 5), new(0.034f, 0.078f, 0.016f), new(0.050f, 0.106f, 0.021f)) {
            Wear = (0.15f, 0.45f)
        },
        new("Broad Cut", (x, _) => 1 - Stripes(x, 10), new(0.031f, 0.077f, 0.016f), new(0.048f, 0.106f, 0.021f)) {
            Wear = (0.14f, 0.37f),
            Border = _ => new(0.031f, 0.077f, 0.016f)
        },
        new("Long Cut", (_, y) => Stripes(y, 16 / 3f), new(0.020f, 0.066f, 0.022f), new(0.042f, 0.112f, 0.034f)) {
            Wear = (0.27f, 0.54f)
        },
        new("Split Cut", (x, y) => ExactlyOne(Stripes(x, 5), SoftStep(y)),
            new(0.034f, 0.078f, 0.016f), new(0.050f, 0.106f, 0.021f)) {
            Wear = (0.29f, 0.71f),
            Border = beyond => Vector3.Lerp(new(0.043f, 0.093f, 0.018f), new(0.034f, 0.078f, 0.016f),
                SoftStep(beyond - 4)),
        },
        new("Checkerboard", (x, y) => ExactlyOne(Stripes(x, 10), Stripes(y + 16 / 3f, 32 / 3f)),
            new(0.036f, 0.080f, 0.017f), new(0.053f, 0.109f, 0.022f)) {
            Wear = (0.20f, 0.46f),
            Border = _ => new(0.040f, 0.090f, 0.018f),
        },
        new("Diamonds", (x, y) => 1 - Stripes((MathF.Abs(x) + MathF.Abs(y)) / MathF.Sqrt(2), 6),
            DarkGreen, new(0.058f, 0.124f, 0.024f)) {
            Wear = (0.27f, 0.62f),
        },
        new("Rings", (x, y) => 1 - Stripes(MathF.Sqrt(x * x + y * y), 5),
            new(0.036f, 0.080f, 0.016f), new(0.053f, 0.109f, 0.022f)) {
            Wear = (0.23f, 0.53f),
        },
        new("New Turf", (x, _) => Stripes(x, 5), new(0.030f, 0.072f, 0.016f), new(0.047f, 0.101f, 0.021f)) {
            Border = _ => new(0.030f, 0.072f, 0.016f),
            Painted = 0.8f,
            Other = Seam,
        },
        new("Late October", (x, _) => Stripes(x, 5, 1), new(0.082f, 0.100f, 0.028f), new(0.128f, 0.128f, 0.044f)) {
            Wear = (0.62f, 0.92f),
            Soil = new(0.070f, 0.046f, 0.022f),
            Other = GreenPatch,
            Border = beyond => beyond < 4 ? default : new(0.095f, 0.072f, 0.038f),
        },
    ];

    /// <summary>Stripes of 1 and 0 in turn. The first one, from 0 on, is 1.</summary>
    static float Stripes(float at, float wide, float soft = BlendYards) {
        float turn = at / wide;
        float edge = (0.5f - MathF.Abs(turn - MathF.Floor(turn) - 0.5f)) * wide;
        float inside = 0.5f + MathF.Min(0.5f, edge / soft);
        return (int)MathF.Floor(turn) % 2 == 0 ? inside : 1 - inside;
    }

    /// <summary>0 for values below 0, 1 above, with a soft step between them.</summary>
    static float SoftStep(float at) => Math.Clamp(at / BlendYards + 0.5f, 0, 1);
    /// <summary>Bright where exactly one of two patterns is bright.</summary>
    static float ExactlyOne(float a, float b) => a + b - 2 * a * b;

    /// <summary>Dark lines between the rolls of turf.</summary>
    static (float, Vector3) Seam(float x, float y) {
        float off = MathF.Abs(x - 5 * MathF.Round(x / 5));
        return (Math.Clamp((0.06f - off) * 14 + 0.5f, 0, 1), new Vector3(0.038f, 0.086f, 0.018f) * 0.72f);
    }

    /// <summary>Patches of grass that are still green in autumn.</summary>
    static (float, Vector3) GreenPatch(float x, float y) {
        float left = 0.65f * Noise.Soft(x / 7 + 40, y / 7 + 11) + 0.35f * Noise.Soft(x / 3 + 5, y / 3 + 70);
        return (0.5f * Math.Clamp((left - 0.35f) * 4, 0, 1), new(0.050f, 0.092f, 0.022f));
    }

    internal Picture Paint() {
        const int width = FieldManager.FieldTextureWidth;
        const int height = FieldManager.FieldTextureHeight;
        var (gain, power) = FitWear();
        var pixels = new Pixel[width * height];
        for (int row = 0; row < height; row++) {
            for (int column = 0; column < width; column++) {
                var at = FieldManager.ToYards(column, row);
                pixels[row * width + column] = ColorAt(at.X, at.Y, gain, power);
            }
        }
        return new(width, height, () => pixels);
    }

    Pixel ColorAt(float x, float y, float gain, float power) {
        float beyond = MathF.Max(MathF.Abs(x) - HalfLength, MathF.Abs(y) - HalfWidth);
        var other = Other(x, y);
        var ground = Vector3.Lerp(Vector3.Lerp(Dark, Light, Mown(x, y)), other.Color, other.Share);
        ground = Vector3.Lerp(ground, Soil, MathF.Min(Wear.Most, gain * MathF.Pow(Trodden(x, y), power)));
        bool isPainted = beyond > 0 && Painted > 0;
        if (beyond > 0 && Border?.Invoke(beyond) is { } border && border != default) ground = border;
        float grain = 1
            + 0.30f * (0.7f * Noise.Soft(x * 0.12f, y * 0.12f) + 0.5f * Noise.Soft(x * 0.7f + 50, y * 0.7f) - 0.6f);
        return Air.ByDay(ground * grain) with { A = (byte)(isPainted ? 255 * (1 - Painted) : 255) };
    }

    /// <summary>
    /// How much a place is walked on, from 0 to 1: most between the hashes, and more in front of the end zones.
    /// </summary>
    static float Trodden(float x, float y) {
        float reach = 2.2f + 3.4f * Noise.Soft(x * 0.16f + 60, y * 0.1f) + 1.6f * Noise.Soft(x * 0.9f, y * 0.9f + 20);
        float across = Math.Clamp(1.6f - 1.6f * MathF.Abs(y) / reach, 0, 1);
        float goal = MathF.Exp(-MathF.Pow((MathF.Abs(x) - 46) / 5, 2));
        float uneven = 0.6f * Noise.Soft(x * 0.22f + 7, y * 0.3f + 3) + 0.28f * Noise.Soft(x * 0.8f + 31, y * 0.8f)
            + 0.12f * Noise.Soft(x * 2.3f, y * 2.3f + 9);
        return MathF.Abs(x) > 50 ? 0 : across * Math.Clamp((uneven - 0.25f) * 1.6f, 0, 1) * (0.67f + 0.33f * goal);
    }

    /// <summary>Strength and exponent of the wear that give exactly the shares in <see cref="Wear"/>.</summary>
    (float Gain, float Power) FitWear() {
        if (Wear.Mean == 0) return (0, 1);
        List<float> places = [];
        for (float x = -49.75f; x < 50; x += 0.5f) {
            for (float y = -3.25f; y < 3.5f; y += 0.5f) places.Add(Trodden(x, y));
        }
        float strongest = places.Order().ElementAt(places.Count * 98 / 100);
        float low = 0.05f;
        float high = 6;
        for (int i = 0; i < 30; i++) {
            float power = (low + high) / 2;
            float gain = Wear.Most / MathF.Pow(strongest, power);
            float mean = places.Average(place => MathF.Min(Wear.Most, gain * MathF.Pow(place, power)));
            if (mean > Wear.Mean) low = power;
            else high = power;
        }
        return (Wear.Most / MathF.Pow(strongest, low), low);
    }
}
