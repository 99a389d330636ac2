namespace OrvoFootball;

/// <summary>
/// The colors of a field and its stadium by day. Distances are in yards from the ball, 29 yards from the goal line.
/// </summary>
static class SampleField {
    internal const float End = GoalLine + 10;
    const float GoalLine = 29, Sideline = 26.6f, HashMarkDistance = 3.5f, WallDistance = 9;
    static readonly Vector3 LightGrass = new(96, 150, 70), DarkGrass = new(62, 112, 50);
    static readonly Vector3 White = new(232, 238, 232), Red = new(186, 34, 52);
    static readonly Vector3 Blue = new(44, 150, 226), Yellow = new(244, 196, 32);
    static readonly Vector3 Border = new(34, 66, 118), Path = new(92, 104, 118);

    /// <param name="step">Distance between two neighboring rays, measured a yard from the eye.</param>
    internal static Pixel Color(Vector3 eye, Vector3 ray, float step) {
        var ground = eye + ray * (-eye.Y / ray.Y);
        bool isGround = ray.Y < 0
            && MathF.Abs(ground.X) < Sideline + WallDistance
            && ground.Z < End + WallDistance;
        var color = isGround
            ? GroundColor(ground.X, ground.Z, step * eye.Y / (ray.Y * ray.Y))
            : StadiumColor(eye, ray);
        return new((byte)color.X, (byte)color.Y, (byte)color.Z);
    }

    /// <param name="pixelLength">Yards of the field's length that a pixel covers. Many make thin lines faint.</param>
    static Vector3 GroundColor(float x, float z, float pixelLength) {
        float aside = MathF.Abs(x);
        if (aside > Sideline || z > End) {
            float beyond = MathF.Max(aside - Sideline, z - End);
            if (beyond < 2) return White * 0.95f;
            return beyond > 7 ? Path : LightGrass;
        }

        var color = ((int)MathF.Floor((z + 100) / 5) & 1) == 0 ? LightGrass : DarkGrass;
        color *= 0.97f + 0.05f * Noise.At((int)MathF.Floor(x * 2), (int)MathF.Floor(z * 2));
        if (z > GoalLine) {
            color = Red * (((int)MathF.Floor((aside + z) / 2.2f) & 1) == 0 && aside > 17 ? 1.25f : 1);
            return Vector3.Lerp(color, White, LineCoverage(z - GoalLine, 0.16f, pixelLength));
        }

        float ofFive = z - GoalLine - MathF.Round((z - GoalLine) / 5) * 5;
        float ofOne = z - MathF.Round(z);
        color = Vector3.Lerp(color, White, LineCoverage(ofFive, 0.09f, pixelLength));
        if (MathF.Abs(aside - HashMarkDistance) < 0.35f || aside > Sideline - 0.9f)
            color = Vector3.Lerp(color, White, LineCoverage(ofOne, 0.07f, pixelLength));
        color = Vector3.Lerp(color, LightAt(x, z) * color, 0.62f);
        color = Vector3.Lerp(color, Blue, LineCoverage(z, 0.16f, pixelLength));
        return Vector3.Lerp(color, Yellow, LineCoverage(z - 7, 0.16f, pixelLength));
    }

    static float LineCoverage(float away, float half, float covered) =>
        Math.Clamp((half + covered / 2 - MathF.Abs(away)) / covered, 0, MathF.Min(1, 2 * half / covered));

    const int RearmostYard = -7;
    /// <summary>
    /// The men whose shadows can reach each yard of the field, from behind the quarterback to the safeties.
    /// </summary>
    static readonly Vector2[][] MenByYard = [.. Enumerable.Range(RearmostYard, 24).Select(yard =>
        LineUp.All.Where(m => m.Z > yard - 2 && m.Z < yard + 2).Select(m => new Vector2(m.X, m.Z)).ToArray())];

    /// <summary>How much light reaches a point, from 0 to 1. Shadows of men fall to the right and downfield.</summary>
    static float LightAt(float x, float z) {
        int yard = (int)MathF.Floor(z) - RearmostYard;
        if ((uint)yard >= (uint)MenByYard.Length) return 1;
        float light = 1;
        foreach (var man in MenByYard[yard]) {
            float dx = x - man.X;
            float dz = z - man.Y;
            if (dx is < -1 or > 3) continue;
            // Distance along the shadow, and from its middle line, in yards.
            float along = Math.Clamp(dx * 0.86f + dz * 0.5f, 0, 1.7f);
            float away = new Vector2(dx - along * 0.86f, dz - along * 0.5f).Length();
            light = MathF.Min(light, Math.Clamp((away - 0.3f) / 0.25f, 0, 1));
        }
        return light;
    }

    /// <summary>
    /// Color of the stadium where a ray hits it: a wall with boards, and two decks of spectators, on three sides.
    /// </summary>
    static Vector3 StadiumColor(Vector3 eye, Vector3 ray) {
        float nearest = float.MaxValue;
        var color = new Vector3(150, 186, 220);
        for (int side = 0; side < 3; side++) {
            // The ray's and the eye's distance from the field on this side: behind the end zone, right and left.
            var (toward, from, crowdLight) = side switch {
                0 => (ray.Z, eye.Z - End, 0.9f),
                1 => (ray.X, eye.X - Sideline, 0.72f),
                _ => (-ray.X, -eye.X - Sideline, 1),
            };
            foreach (var (near, low, far, high) in StadiumPlanes) {
                // Intersection of the ray and the slanted plane.
                float slope = (high - low) / (far - near);
                float t = (low + slope * (from - near) - eye.Y) / (ray.Y - slope * toward);
                float beyond = from + toward * t;
                if (t <= 0 || t >= nearest || beyond < near || beyond > far) continue;
                nearest = t;

                float along = side == 0 ? ray.X * t : eye.Z + ray.Z * t;
                bool isDeck = far - near >= 1;
                if (isDeck) color = CrowdColor(along, (beyond - near) * 1.13f) * crowdLight;
                else if (low < 1) color = Border;
                else if (low == 14) color = Path * 0.4f;
                else color = Red * 0.62f;
            }
        }
        return color;
    }

    /// <summary>Lower and upper edge of each wall and deck, as distance from the field and height, in yards.</summary>
    static readonly (float Near, float Low, float Far, float High)[] StadiumPlanes = [
        (WallDistance, 0, WallDistance + 0.02f, 1.35f),
        (WallDistance, 1.35f, WallDistance + 24, 14),
        (WallDistance + 24, 14, WallDistance + 24.02f, 22),
        (WallDistance + 19, 14.6f, WallDistance + 19.02f, 16.7f),
        (WallDistance + 19, 16.7f, WallDistance + 49, 39),
    ];

    static Vector3 CrowdColor(float along, float up) {
        if (MathF.Abs(((along % 17) + 17) % 17 - 8.5f) > 8) return new(116, 120, 128);
        return Noise.At((int)MathF.Floor(along / 0.7f), (int)MathF.Floor(up / 0.95f)) switch {
            < 0.46f => new(160, 38, 52),
            < 0.6f => new(180, 164, 146),
            < 0.74f => new(150, 154, 162),
            < 0.9f => new(66, 74, 96),
            _ => new(112, 82, 66),
        };
    }
}
