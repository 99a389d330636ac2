using System.Runtime.CompilerServices;
using OrvoFootball.Engine;

namespace OrvoFootball.Desktop;

/// <summary>
/// All that lies beyond a stadium, painted once for a match: the sky with its clouds or stars, mountains or a city, and
/// the land in front of them.
/// </summary>
sealed class SkyPicture(MatchDay day) {
    internal const int Width = 4096, Height = 1024;
    /// <summary>The lowest and highest angle, in degrees, and how strongly rows gather near the horizon.</summary>
    const float LowestDegrees = -24, HighestDegrees = 90, RowCurve = 1.5f;

    const int RidgeCount = 5;

    /// <summary>A column of pixels: its direction, and the height of each ridge there, in degrees.</summary>
    readonly record struct Column(float East, float North, float Around, float[] Ridges);

    readonly Air air = Air.Of(day.Conditions);
    readonly bool isDark = day.Conditions is Conditions.Night or Conditions.RainAtNight or Conditions.SnowAtNight,
        isSnowy = day.Conditions is Conditions.Snow or Conditions.SnowAtNight;

    /// <summary>Angle of a row above the horizon, in degrees. <paramref name="row"/> runs from 0 to 1.</summary>
    internal static float Angle(float row) {
        float below = MathF.Pow(-LowestDegrees, 1 / RowCurve);
        float above = MathF.Pow(HighestDegrees, 1 / RowCurve);
        float horizon = below / (below + above);
        float up = row - horizon;
        return up < 0
            ? LowestDegrees * MathF.Pow(-up / horizon, RowCurve)
            : HighestDegrees * MathF.Pow(up / (1 - horizon), RowCurve);
    }

    /// <summary>Values of a row that are computed for many pixels at once.</summary>
    sealed class Line {
        /// <summary>
        /// Noise for each pixel. In the sky: clouds here, and a little nearer to the sun. On land: coarse and fine
        /// patches of fields and woods.
        /// </summary>
        internal readonly float[] First = new float[Width], Second = new float[Width];
    }

    readonly float[] east = new float[Width], north = new float[Width];

    internal Pixel[] Paint() {
        var pixels = LargeMemory.NewArray<Pixel>(Width * Height);
        var columns = new Column[Width];
        Parallel.For(0, Width, x => {
            columns[x] = ColumnAt(x);
            east[x] = columns[x].East;
            north[x] = columns[x].North;
        });
        float highest = columns.Max(column => column.Ridges.Max());
        Parallel.For(0, Height, () => new Line(),
            (y, _, line) => PaintRow(pixels, columns, y, highest, line), _ => { });
        return pixels;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Column ColumnAt(int x) {
        float around = (x + 0.5f) / Width * MathF.Tau;
        var (east, north) = MathF.SinCos(around);
        around = (around + day.Backdrop.Turn * MathF.Tau) % MathF.Tau;
        float[] ridges = new float[RidgeCount];
        for (int ridge = 0; ridge < RidgeCount; ridge++) ridges[ridge] = RidgeHeight(ridge, around);
        return new(east, north, around, ridges);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    float RidgeHeight(int ridge, float around) {
        bool isWood = ridge == RidgeCount - 1;
        if (isWood) return 0.9f + 0.8f * NoiseAround(around, 14, 90) + 0.35f * NoiseAround(around, 190, 91);
        return day.Backdrop.Horizon switch {
            Horizon.Mountains => MountainHeight(around, ridge),
            Horizon.Plains => HillHeight(around, ridge),
            Horizon.Desert => MesaHeight(around, ridge),
            _ => TowerHeight(around, ridge),
        };
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Line PaintRow(Pixel[] pixels, Column[] columns, int y, float highest, Line line) {
        float degrees = Angle((y + 0.5f) / Height);
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var tint = Vector3.Lerp(Vector3.One, day.Backdrop.Tint, Math.Clamp(degrees / 12, 0, 1));
        if (degrees < 0) {
            float far = 34 / MathF.Tan(-degrees * MathF.PI / 180 + 0.002f);
            float clear = MathF.Exp(-far / 620);
            FillLand(far, line);
            // The lowest rows are stretched down to the ground: cars in them would become stripes.
            bool hasCars = y > 1;
            for (int x = 0; x < Width; x++) {
                var land = LandColor(far, clear, east[x] * far, north[x] * far, patch: line.First[x],
                    fine: line.Second[x], hasCars);
                pixels[y * Width + x] = CrowdPictures.ToPixel(land * tint);
            }
            return line;
        }

        FillClouds(sin, cos, line);
        var (low, top) = air.Sky;
        var open = Vector3.Lerp(low, top, 1 - MathF.Exp(-3.6f * sin));
        // Mist is thickest at the horizon, to hide where the land ends.
        float mist = 0.5f * (MathF.Exp(-degrees * 0.8f) + MathF.Exp(-degrees * 4));
        var misty = FarColor;
        var clouds = CloudsOfDay;
        for (int x = 0; x < Width; x++) {
            ref readonly var column = ref columns[x];
            var openSky = OpenSkyColor(open, new(column.East * cos, sin, column.North * cos), degrees, column.Around);
            var color = ColorWithClouds(openSky, sin, line.First[x], line.Second[x], clouds);
            if (degrees <= highest) color = AddRidges(color, degrees, column);
            pixels[y * Width + x] = CrowdPictures.ToPixel(Vector3.Lerp(color, misty, mist) * tint);
        }
        return line;
    }

    /// <summary>Adds the stars, or the sun with its glow, to the color of the sky.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 OpenSkyColor(Vector3 color, Vector3 direction, float degrees, float around) {
        if (isDark) {
            int x = (int)(around * 420);
            int y = (int)(degrees * 9);
            if (day.Backdrop.HasStars && day.Conditions == Conditions.Night && Noise.At(x, y) > 0.9965f)
                color += new Vector3(0.5f) * Noise.At(y, x);
        } else if (air.Seats.Sun != default) {
            float near = MathF.Max(0, Vector3.Dot(direction, air.Sun));
            // The side away from the sun has no glow, and needs no slow calls of Pow.
            if (near == 0) return color;
            color += air.Grass.Sun * (0.10f * MathF.Pow(near, 8) + (near > 0.9f ? 0.6f * MathF.Pow(near, 220) : 0));
        }
        return color;
    }

    /// <summary>Draws the ridges in front of the sky.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 AddRidges(Vector3 color, float degrees, in Column column) {
        float around = column.Around;
        // Ridges take on more haze the farther away they are. The last and nearest one is a row of trees.
        for (int ridge = 0; ridge < RidgeCount; ridge++) {
            bool isWood = ridge == RidgeCount - 1;
            float high = column.Ridges[ridge];
            if (degrees > high) continue;
            var thing = isWood ? TreeColor : day.Backdrop.Horizon switch {
                Horizon.Mountains => SlopeColor(around, degrees, ridge),
                Horizon.Plains => TreeColor * (1.4f + 0.8f * Noise.Soft(around * 90, degrees * 5 + ridge * 9)),
                Horizon.Desert => SandstoneColor(around, degrees, ridge),
                _ => BuildingColor(around, degrees, ridge),
            };
            var hazy = Vector3.Lerp(FarColor, thing, isWood ? 0.75f : 0.18f + 0.17f * ridge);
            // Buildings have hard edges, and everything else has soft ones.
            bool isBuilding = day.Backdrop.Horizon == Horizon.City && !isWood;
            color = Vector3.Lerp(color, hazy, isBuilding ? 1 : MathF.Min(1, (high - degrees) * 12));
        }
        return color;
    }

    /// <summary>Color that everything far away takes on.</summary>
    Vector3 FarColor => Vector3.Lerp(air.Sky.Low, air.Haze.Color, 0.6f);
    Vector3 TreeColor {
        get {
            if (isDark) return new(0.004f, 0.006f, 0.010f);
            return isSnowy ? new(0.24f, 0.26f, 0.29f) : new(0.03f, 0.05f, 0.03f);
        }
    }

    bool IsOvercast => air.Seats.Sun == default && !isDark;

    /// <summary>Clouds begin where the noise is above this value.</summary>
    float ThinnestCloud => 0.62f - 0.35f * day.Backdrop.Clouds;

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void FillClouds(float sin, float cos, Line line) {
        bool isLit = !isDark && !IsOvercast;
        float thin = ThinnestCloud;
        var sunEast = new Vector<float>(0.10f * air.Sun.X);
        var sunNorth = new Vector<float>(0.10f * air.Sun.Z);
        for (int x = 0; x < Width; x += Vector<float>.Count) {
            var right = new Vector<float>(east, x) * cos * 1.5f / (sin + 0.09f) + new Vector<float>(20);
            var ahead = new Vector<float>(north, x) * cos * 1.5f / (sin + 0.09f) + new Vector<float>(20);
            var cloud = CloudNoise(right, ahead);
            cloud.CopyTo(line.First, x);
            if (isLit && Vector.GreaterThanAny(cloud, new(thin)))
                CloudNoise(right + sunEast, ahead + sunNorth).CopyTo(line.Second, x);
        }
    }

    /// <summary>How clouds are lit, the noise at which they begin, and the noise at which they are thick.</summary>
    readonly record struct Clouding(bool IsDark, bool IsOvercast, Vector3 Light, float Thin, float Thick);

    Clouding CloudsOfDay {
        get {
            Vector3 light;
            if (isDark) light = air.Sky.Low * 1.4f;
            else if (IsOvercast) light = air.Sky.Low;
            else light = air.Grass.Sun * 0.44f + air.Grass.Other * 0.30f;
            return new(isDark, IsOvercast, light, ThinnestCloud, Thick: 0.85f - 0.35f * day.Backdrop.Clouds);
        }
    }

    /// <param name="cloud">Noise at this pixel.</param>
    /// <param name="towardSun">Noise a little nearer to the sun.</param>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    static Vector3 ColorWithClouds(Vector3 sky, float up, float cloud, float towardSun, in Clouding day) {
        float alpha;
        if (day.IsOvercast) alpha = 0.4f + 0.6f * BodyWeights.SmoothStep(0.3f, 0.7f, cloud);
        else alpha = cloud <= day.Thin ? 0 : BodyWeights.SmoothStep(day.Thin, day.Thick, cloud);
        if (alpha == 0) return sky;

        var light = day.Light;
        if (day.IsOvercast) light *= 0.75f + 0.6f * (1 - cloud);
        else if (!day.IsDark) light *= 0.78f + 2.2f * Math.Clamp(cloud - towardSun, -0.12f, 0.12f);
        return Vector3.Lerp(sky, light, alpha * MathF.Min(1, up * 7) * (day.IsDark ? 0.5f : 0.85f));
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static Vector<float> CloudNoise(Vector<float> x, Vector<float> y) =>
        0.5f * Noise.Soft(x, y) + 0.25f * Noise.Soft(x * 2.1f + new Vector<float>(7), y * 2.1f)
        + 0.14f * Noise.Soft(x * 4.3f, y * 4.3f + new Vector<float>(9)) + 0.11f * Noise.Soft(x * 9, y * 9);

    /// <summary>Noise without a seam around the horizon.</summary>
    static float NoiseAround(float around, float size, int seed) {
        var (east, north) = MathF.SinCos(around);
        return Noise.Soft(east * size + 60 + seed * 17, north * size + 60);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float MountainHeight(float around, int ridge) {
        float sharp = 1 - MathF.Abs(2 * NoiseAround(around, 4.5f + ridge, ridge) - 1);
        float rough = 1 - MathF.Abs(2 * NoiseAround(around, 13, ridge + 9) - 1);
        return (9.5f - 2.1f * ridge) * (0.25f + 0.62f * sharp * sharp + 0.20f * rough)
            + 0.5f * NoiseAround(around, 60, ridge) - 0.4f;
    }

    static float HillHeight(float around, int ridge) =>
        2.3f - 0.45f * ridge + 1.1f * NoiseAround(around, 5 + 2 * ridge, ridge + 40)
        + 0.15f * NoiseAround(around, 120, ridge);

    /// <summary>Height of flat-topped rocks with steep sides, in degrees.</summary>
    static float MesaHeight(float around, int ridge) {
        float rock = NoiseAround(around, 6 + ridge, ridge + 60);
        float step = BodyWeights.SmoothStep(0.50f, 0.56f, rock)
            + 0.45f * BodyWeights.SmoothStep(0.64f, 0.68f, rock);
        return 0.8f + 0.5f * NoiseAround(around, 12, ridge + 70) + (4.6f - 0.9f * ridge) * step
            + 0.12f * NoiseAround(around, 80, ridge);
    }

    /// <summary>Sandstone in layers, with light and shade between columns of rock.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 SandstoneColor(float around, float degrees, int ridge) {
        Vector3 stone = new(0.32f, 0.13f, 0.065f);
        if (isDark) stone = new(0.012f, 0.009f, 0.014f);
        else if (isSnowy) stone = new(0.40f, 0.38f, 0.38f);
        float layer = 0.75f + 0.5f * Noise.Soft(3 + ridge, degrees * 5 + 0.3f * Noise.Soft(around * 40, 1));
        float column = 0.7f + 0.6f * Noise.Soft(around * 130 + 20, ridge * 5);
        return stone * layer * column;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 SlopeColor(float around, float degrees, int ridge) {
        float rough = 0.6f * Noise.Soft(around * 60 + ridge * 31, degrees * 3)
            + 0.4f * Noise.Soft(around * 150 + 9, degrees * 8 + ridge * 7);
        // Sun and shade lie on the flanks.
        float lit = 0.62f + 0.75f * Noise.Soft(around * 26 + degrees * 0.9f, degrees * 0.8f + ridge * 5);
        float snow = isSnowy ? 1 : BodyWeights.SmoothStep(0, 1.1f, degrees - 3.4f - 3.4f * rough);
        var stone = isDark ? new Vector3(0.006f, 0.009f, 0.018f) : new Vector3(0.060f, 0.080f, 0.085f);
        Vector3 white;
        if (isDark) white = new(0.05f, 0.06f, 0.09f);
        else if (air.Seats.Sun == default) white = new(0.60f, 0.64f, 0.70f);
        else white = air.Grass.Sun * 0.26f + air.Grass.Other * 0.42f;
        return Vector3.Lerp(stone * (0.7f + 0.6f * rough), white, snow) * lit;
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    static float TowerHeight(float around, int row) {
        int tower = (int)(around / MathF.Tau * (90 + 24 * row));
        int part = (int)(around / MathF.Tau * 7);
        float city = Noise.At(part, 3);
        float tall = Noise.At(tower, row);
        if (tall < 0.25f) return 0.8f;
        float highest = city > 0.45f ? 8 - row : 2.6f;
        return highest * (0.3f + 0.7f * tall * tall);
    }

    /// <summary>
    /// Color of a building: floors of small windows between walls. At night some floors are lit, each in its own light.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 BuildingColor(float around, float degrees, int row) {
        int x = (int)(around / MathF.Tau * Width);
        int column = x / 3;
        float up = degrees * 8.5f;
        int floor = (int)up;
        bool isEvening = isDark || day.Conditions == Conditions.Dusk;
        bool isWindow = x % 3 != 0 && up - floor > 0.4f;

        Vector3 wall = new(0.15f, 0.17f, 0.20f);
        if (isDark) wall = new(0.010f, 0.012f, 0.022f);
        else if (isEvening) wall = new(0.10f, 0.07f, 0.09f);
        wall *= 0.7f + 0.5f * Noise.At(x / 32, row);
        if (!isWindow) return wall;
        if (!isEvening) return wall * 0.6f;
        float lit = Noise.At(column + row * 999, floor);
        if (lit < 0.72f) return wall * 0.8f;
        var lamps = Vector3.Lerp(new(0.80f, 0.55f, 0.26f), new(0.55f, 0.62f, 0.66f), Noise.At(floor, row + 5));
        return lamps * (0.3f + 2 * (lit - 0.72f));
    }

    /// <summary>Fills a row with the noise for fields and woods, at the distance that the row shows.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    void FillLand(float far, Line line) {
        Vector<float> patches = new(50);
        Vector<float> details = new(300);
        for (int x = 0; x < Width; x += Vector<float>.Count) {
            Vector<float> right = new Vector<float>(east, x) * far;
            Vector<float> ahead = new Vector<float>(north, x) * far;
            Noise.Soft(right * 0.006f + patches, ahead * 0.006f + patches).CopyTo(line.First, x);
            Noise.Soft(right * 0.05f + details, ahead * 0.05f + details).CopyTo(line.Second, x);
        }
    }

    /// <summary>
    /// Color of the land: parking lots near the stadium, then woods and fields that fade into the haze.
    /// </summary>
    /// <param name="clear">Share of the land's color that the haze leaves.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    Vector3 LandColor(float far, float clear, float x, float z, float patch, float fine, bool hasCars) {
        var ground = isSnowy
            ? new Vector3(0.60f)
            : Vector3.Lerp(new(0.035f, 0.065f, 0.025f), new(0.10f, 0.115f, 0.05f), patch) * (0.7f + 0.6f * fine);
        if (far < 420 && (x % 60 + 60) % 60 > 9) {
            int row = (int)MathF.Floor(z / 5.5f);
            int car = (int)MathF.Floor(x / 2.6f);
            float paint = Noise.At(car, row);
            ground = isSnowy ? new(0.42f) : new(0.085f);
            if (hasCars && row % 3 != 0 && paint > 0.25f) {
                ground = paint switch {
                    < 0.5f => new(0.30f),
                    < 0.62f => new(0.24f, 0.03f, 0.03f),
                    < 0.75f => new(0.03f, 0.06f, 0.18f),
                    _ => new(0.03f),
                };
            }
        }

        var light = air.Grass.Sun * 0.55f + (isDark ? air.Seats.Other * 2 : air.Grass.Other * 0.6f);
        var seen = Vector3.Lerp(FarColor, ground * light, clear);
        if (!isDark && day.Conditions != Conditions.Dusk) return seen;

        // Street lamps, each in the middle of its own cell.
        int cellX = (int)MathF.Floor(x / 30);
        int cellZ = (int)MathF.Floor(z / 30);
        if (Noise.At(cellX, cellZ) < 0.45f) return seen;
        float dx = x - cellX * 30 - 15;
        float dz = (z - cellZ * 30 - 15) * 0.35f;
        float glow = MathF.Exp(-(dx * dx + dz * dz) / 6 - far / 900);
        return seen + new Vector3(0.9f, 0.56f, 0.24f) * (isDark ? 1 : 0.4f) * glow;
    }
}
