using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using Color = OrvoFootball.Engine.Color;
using Pixel = OrvoFootball.Engine.Pixel;

namespace OrvoFootball.Desktop;

/// <summary>
/// Light and haze of a match, in linear colors. They never change during it, so most light is baked into textures.
/// </summary>
/// <param name="Sun">Direction to the sun.</param>
/// <param name="Grass">Light on the grass: from the sun, and from everywhere else.</param>
/// <param name="Seats">Light on the stands: from the sun, and from everywhere else.</param>
/// <param name="Haze">Color of the haze, and how much it hides of a thing 100 yards away.</param>
/// <param name="InShadow">Share of the light that is left in a man's shadow.</param>
/// <param name="Men">Light on the men.</param>
sealed record Air(Vector3 Sun, (Vector3 Sun, Vector3 Other) Grass, (Vector3 Sun, Vector3 Other) Seats,
    (Vector3 Color, float Share) Haze, Vector3 InShadow, Light Men) {
    /// <summary>How much of the lamps' light reaches the stands; 0 while they are off.</summary>
    internal float Spill { get; init; }
    /// <summary>How brightly boards, screens and lamps shine.</summary>
    internal float BoardLight { get; init; } = 0.9f;
    /// <summary>Color of the sky at the horizon, and overhead.</summary>
    internal (Vector3 Low, Vector3 Top) Sky { get; init; } = (new(0.36f, 0.53f, 0.80f), new(0.055f, 0.17f, 0.50f));
    internal bool HasLamps => Spill > 0;

    static readonly Vector3 DaySun = Vector3.Normalize(new(-0.62f, 0.70f, -0.36f)),
        DuskSun = Vector3.Normalize(new(0.30f, 0.24f, 0.93f));

    internal static Air Of(Conditions weather) => weather switch {
        Conditions.Day => Day,
        Conditions.Dusk => Dusk,
        Conditions.Night => Night,
        Conditions.Overcast => Overcast,
        Conditions.Rain => Rain,
        Conditions.RainAtNight => RainAtNight,
        Conditions.Snow => Snow,
        Conditions.SnowAtNight => SnowAtNight,
        _ => Indoors,
    };

    static readonly Air Day = new(DaySun,
        Grass: (new(1.95f, 1.76f, 1.42f), new(0.40f, 0.47f, 0.58f)),
        Seats: (new(1.02f, 0.90f, 0.70f), new(0.23f, 0.28f, 0.39f)),
        Haze: (new(0.25f, 0.34f, 0.50f), 0.06f),
        InShadow: new(0.40f, 0.45f, 0.56f),
        Light.Day);
    static readonly Light DuskLight = new(
        Vector3.Normalize(new(-0.3f, 0.8f, -0.4f)),
        SunColor: new(2.0f, 1.85f, 1.93f),
        Sky: new(0.64f, 0.58f, 0.70f),
        Ground: new(0.09f, 0.10f, 0.08f),
        RimFrom: DuskSun,
        RimColor: new(6.5f, 2.9f, 1)) { Lamps = [DuskSun] };
    static readonly Air Dusk = new(DuskSun,
        Grass: (new(1.08f, 0.55f, 0.20f), new(1.22f, 1.16f, 1.28f)),
        Seats: (new(1.9f, 0.85f, 0.32f), new(0.20f, 0.18f, 0.28f)),
        Haze: (new(0.30f, 0.16f, 0.17f), 0.09f),
        InShadow: new(0.54f, 0.60f, 0.66f),
        DuskLight) {
        Spill = 0.20f,
        BoardLight = 1.1f,
        Sky = (new(0.62f, 0.20f, 0.065f), new(0.02f, 0.04f, 0.15f)),
    };
    static readonly Air Night = new(default,
        Grass: (default, new(1.62f, 1.72f, 1.86f)),
        Seats: (default, new(0.02f, 0.03f, 0.055f)),
        Haze: (new(0.04f, 0.06f, 0.10f), 0.26f),
        InShadow: new(0.30f, 0.33f, 0.42f),
        Light.Night with { SunColor = new(2.15f, 2.3f, 2.5f), Sky = new(0.22f, 0.27f, 0.38f), Hardness = 0.30f }) {
        Spill = 0.26f,
        BoardLight = 1.5f,
        Sky = (new(0.035f, 0.045f, 0.085f), new(0.004f, 0.008f, 0.024f)),
    };
    static readonly Air RainAtNight = Night with {
        Grass = (default, new(1.20f, 1.32f, 1.46f)),
        Seats = (default, new(0.03f, 0.04f, 0.06f)),
        Spill = 0.24f,
        Haze = (new(0.085f, 0.105f, 0.145f), 0.39f),
        Men = Night.Men with { SunColor = new(1.95f, 2.1f, 2.3f), Sky = new(0.20f, 0.26f, 0.35f), Hardness = 0.16f },
    };
    static readonly Light CloudedLight = Light.Day with {
        SunColor = new(0.95f, 1, 1.06f),
        Sky = new(0.92f, 0.98f, 1.08f),
        Hardness = 0.34f
    };
    // Snow reflects light, so men are also lit from below.
    static readonly Air Snow = new(DaySun,
        Grass: (default, new(1.18f, 1.26f, 1.39f)),
        Seats: (default, new(0.46f, 0.50f, 0.58f)),
        Haze: (new(0.52f, 0.57f, 0.65f), 0.20f),
        InShadow: new(0.45f, 0.50f, 0.60f),
        CloudedLight with { Ground = new(0.58f, 0.62f, 0.68f) }) {
        Sky = (new(0.70f, 0.74f, 0.80f), new(0.50f, 0.55f, 0.62f)),
    };
    static readonly Air SnowAtNight = RainAtNight with {
        Grass = (default, new(1.3f, 1.4f, 1.55f)),
        Haze = (new(0.12f, 0.14f, 0.19f), 0.32f),
        Men = RainAtNight.Men with { Ground = new(0.55f, 0.60f, 0.68f) },
    };
    static readonly Air Overcast = Snow with {
        Men = CloudedLight,
        Grass = (default, new(1.35f, 1.38f, 1.40f)),
        Seats = (default, new(0.42f, 0.45f, 0.50f)),
        Haze = (new(0.36f, 0.41f, 0.48f), 0.10f),
        Sky = (new(0.52f, 0.57f, 0.64f), new(0.28f, 0.33f, 0.41f)),
    };
    static readonly Air Rain = Overcast with {
        Grass = (default, new(1.28f, 1.34f, 1.39f)),
        Seats = (default, new(0.38f, 0.41f, 0.46f)),
        Haze = (new(0.22f, 0.26f, 0.32f), 0.17f),
        Sky = (new(0.32f, 0.36f, 0.42f), new(0.16f, 0.19f, 0.24f)),
    };
    static readonly Air Indoors = new(default,
        Grass: (default, new(1.70f)),
        Seats: (default, new(0.19f, 0.20f, 0.24f)),
        Haze: (new(0.08f, 0.09f, 0.115f), 0.10f),
        InShadow: new(0.36f, 0.38f, 0.44f),
        Light.Night with { SunColor = new(1.95f), Sky = new(0.40f, 0.42f, 0.46f), Hardness = 0.24f }) {
        Spill = 0.26f,
        BoardLight = 1.2f,
        Sky = (new(0.05f, 0.055f, 0.07f), new(0.03f, 0.035f, 0.05f)),
    };

    internal static Vector3 Linear(Color color) =>
        new(MathF.Pow(color.R, 2.2f), MathF.Pow(color.G, 2.2f), MathF.Pow(color.B, 2.2f));

    /// <summary>The tone curve, as in <see cref="ToneFunction"/>, for light that is baked into textures.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Vector3 ToneOf(Vector3 c) => ToneOf(new Vector4(c, 0)).AsVector3();

    /// <summary>The tone curve for four values at once.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Vector4 ToneOf(Vector4 c) {
        c *= 1.02f;
        return Vector4.SquareRoot(c * (2.51f * c + new Vector4(0.03f))
            / (c * (2.43f * c + new Vector4(0.59f)) + new Vector4(0.14f)));
    }

    /// <summary>The tone curve for one color channel of many pixels.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Vector<float> ToneOf(Vector<float> c) {
        c *= 1.02f;
        return Vector.SquareRoot(c * (2.51f * c + new Vector<float>(0.03f))
            / (c * (2.43f * c + new Vector<float>(0.59f)) + new Vector<float>(0.14f)));
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static PixelColors ToneOf(PixelColors colors) =>
        new(ToneOf(colors.Red), ToneOf(colors.Green), ToneOf(colors.Blue));

    /// <summary>The tone curve for paint. It keeps team colors true: the usual one turns orange into yellow.</summary>
    /// <param name="toned">The same colors after the usual curve.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static PixelColors PaintToneOf(PixelColors colors, PixelColors toned) {
        var squared = toned * toned;
        var gain = squared.Most / Vector.Max(colors.Most, new(0.001f));
        var kept = PixelColors.Lerp(squared, colors * gain, new(0.75f));
        return new(Vector.SquareRoot(kept.Red), Vector.SquareRoot(kept.Green), Vector.SquareRoot(kept.Blue));
    }

    static Vector3 DaylightOnGrass => Day.Grass.Sun + Day.Grass.Other;
    /// <summary>Inverse of the tone curve: the light for each value on the screen, from 0 to 1023.</summary>
    static readonly float[] InverseToneCurve = [.. Enumerable.Range(0, 1024).Select(value => {
        float t = MathF.Pow(value / 1023f, 2);
        float a = 2.51f - 2.43f * t;
        float b = 0.03f - 0.59f * t;
        return MathF.Min(1.6f, (-b + MathF.Sqrt(b * b + 0.56f * a * t)) / (2 * a) / 1.02f);
    })];
    /// <summary>
    /// For each value on the screen, from 0 to 1023, the linear color that looks like it in daylight. One table each
    /// for red, green and blue.
    /// </summary>
    internal static readonly float[][] Colors =
        [ColorsUnder(DaylightOnGrass.X), ColorsUnder(DaylightOnGrass.Y), ColorsUnder(DaylightOnGrass.Z)];

    static float[] ColorsUnder(float daylight) => Array.ConvertAll(InverseToneCurve, light => light / daylight);

    /// <summary>How a color looks in the sun.</summary>
    internal static Pixel ByDay(Vector3 color) {
        var seen = Vector3.Clamp(ToneOf(color * DaylightOnGrass), default, Vector3.One) * 255 + new Vector3(0.5f);
        return new((byte)seen.X, (byte)seen.Y, (byte)seen.Z);
    }

    /// <summary>
    /// The linear color of a thing that looks like <paramref name="seen"/>, from 0 to 255, in the sun.
    /// </summary>
    /// <param name="colors"><see cref="Colors"/>, which callers with millions of pixels look up only once.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    internal static Vector3 SeenByDay(Vector3 seen, float[][] colors) {
        seen = seen * (1023 / 255f) + new Vector3(0.5f);
        return new(colors[0][(int)seen.X], colors[1][(int)seen.Y], colors[2][(int)seen.Z]);
    }

    /// <summary>The tone curve for everything in a match, from linear light to the screen.</summary>
    internal const string ToneFunction = """

        vec3 tone(vec3 c) { c *= 1.02; return sqrt(c * (2.51 * c + .03) / (c * (2.43 * c + .59) + .14)); }
        """;
}
