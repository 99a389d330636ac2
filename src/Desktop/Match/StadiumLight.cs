namespace OrvoFootball.Desktop;

/// <summary>How light it is at each point of the stands: what sun, sky and lamps give it past all that stands in their way.</summary>
sealed class StadiumLight(StadiumShape shape, Air air) {
    static readonly Vector3[] Ways = [.. Enumerable.Range(0, 14).Select(i => {
        // Evenly over the half of the sky that is above.
        float y = 0.08f + 0.9f * (i + 0.5f) / 14, wide = MathF.Sqrt(1 - y * y);
        var (sin, cos) = MathF.SinCos(i * 2.39996f);
        return new Vector3(wide * cos, y, wide * sin);
    })];

    internal Vector3 At(Vector3 place, Vector3 normal) {
        var from = place + normal * 0.8f;
        int open = 0, all = 0;
        foreach (var way in Ways) {
            if (Vector3.Dot(way, normal) <= 0) continue;
            all++;
            if (shape.Sees(from, way)) open++;
        }
        float sky = all == 0 ? 0 : open / (float)all;
        var light = air.Seats.Other * (0.22f + 0.78f * sky);
        if (air.Seats.Sun != default && shape.Sees(from, air.Sun)) light += air.Seats.Sun * (0.35f + 0.65f * MathF.Max(0, Vector3.Dot(normal, air.Sun)));
        // What looks down on the field is lit by it.
        light += (air.Grass.Sun * 0.10f + air.Grass.Other * 0.24f) * MathF.Max(0, 0.6f - normal.Y) / 1.6f;
        return light + air.Grass.Other * air.Spill * (0.22f + 0.78f * MathF.Exp(-place.Y / 16)) * (0.5f + 0.5f * sky);
    }
}
