namespace OrvoFootball.Desktop;

/// <summary>
/// Light at each point of the stands, from sun, sky and lamps, without what other parts of the stadium block.
/// </summary>
sealed class StadiumLight(StadiumShape shape, Air air) {
    static readonly Vector3[] SkyDirections = [.. Enumerable.Range(0, 14).Select(i => {
        // Directions spread evenly over the sky.
        float y = 0.08f + 0.9f * (i + 0.5f) / 14;
        float wide = MathF.Sqrt(1 - y * y);
        var (sin, cos) = MathF.SinCos(i * 2.39996f);
        return new Vector3(wide * cos, y, wide * sin);
    })];

    /// <summary>
    /// Share of the sun that reaches a point, averaged over some yards around it: corners of faces are far apart, and a
    /// small shadow on one of them would look like a large patch.
    /// </summary>
    float SunlitShare(Vector3 from, Vector3 normal) {
        const float yardsBetweenSamples = 4;
        Vector3 notAlong = MathF.Abs(normal.Y) > 0.99f ? Vector3.UnitX : Vector3.UnitY;
        Vector3 along = Vector3.Normalize(Vector3.Cross(normal, notAlong));
        Vector3 up = Vector3.Cross(along, normal);
        float seen = 0;
        for (int i = 0; i < 9; i++) {
            var sample = from + along * ((i % 3 - 1) * yardsBetweenSamples)
                + up * ((i / 3 - 1) * yardsBetweenSamples * 0.6f);
            seen += shape.LightFrom(sample, air.Sun);
        }
        return seen / 9;
    }

    internal Vector3 At(Vector3 place, Vector3 normal) {
        var from = place + normal * 0.8f;
        float open = 0;
        int all = 0;
        foreach (var direction in SkyDirections) {
            if (Vector3.Dot(direction, normal) <= 0) continue;
            all++;
            open += shape.LightFrom(from, direction);
        }
        float sky = all == 0 ? 0 : open / all;
        var light = air.Seats.Other * (0.22f + 0.78f * sky);
        if (air.Seats.Sun != default) {
            float facing = 0.35f + 0.65f * MathF.Max(0, Vector3.Dot(normal, air.Sun));
            light += air.Seats.Sun * SunlitShare(from, normal) * facing;
        }
        // Faces that look down at the field get light from the grass.
        light += (air.Grass.Sun * 0.10f + air.Grass.Other * 0.24f) * MathF.Max(0, 0.6f - normal.Y) / 1.6f;
        return light + air.Grass.Other * air.Spill * (0.22f + 0.78f * MathF.Exp(-place.Y / 16)) * (0.5f + 0.5f * sky);
    }
}
