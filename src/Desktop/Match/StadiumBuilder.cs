namespace OrvoFootball.Desktop;

/// <summary>Makes the faces of a stadium: the seats, and all that is built.</summary>
sealed class StadiumBuilder {
    /// <summary>Yards from one seat to the next, and from one row to the next.</summary>
    const float SeatWide = 0.78f, RowDeep = 1.16f;

    readonly StadiumShape shape;
    readonly StadiumLight light;
    readonly Air air;

    internal StadiumBuilder(in MatchDay day) {
        shape = new(day.Arena);
        air = Air.Of(day.Weather);
        light = new(shape, air);
        var made = new (Vector3, Vector3)[shape.Bands.Count][,];
        Parallel.For(0, made.Length, i => made[i] = Lit(shape.Bands[i]));
        for (int i = 0; i < made.Length; i++) Add(shape.Bands[i], made[i]);
    }

    internal StadiumMesh Seats { get; } = new();
    internal StadiumMesh Built { get; } = new();

    /// <summary>The points of a band and the light there, by place and step.</summary>
    (Vector3 Place, Vector3 Light)[,] Lit(Band band) {
        var points = new (Vector3, Vector3)[StadiumShape.Places + 1, band.Steps + 1];
        for (int place = 0; place <= StadiumShape.Places; place++) {
            Vector2 from = band.From(place % StadiumShape.Places), to = band.To(place % StadiumShape.Places), along = Vector2.Normalize(to - from);
            var normal = shape.Outward(place) * -along.Y + Vector3.UnitY * along.X;
            for (int step = 0; step <= band.Steps; step++) {
                var point = shape.At(place, Vector2.Lerp(from, to, step / (float)band.Steps));
                points[place, step] = (point, band.Cover is Cover.Lit or Cover.Lamps or Cover.Boards ? new Vector3(air.Lit * (band.Cover == Cover.Lamps && air.HasLamps ? 2.4f : 1)) : light.At(point, normal));
            }
        }
        return points;
    }

    void Add(Band band, (Vector3 Place, Vector3 Light)[,] points) {
        var mesh = band.Cover == Cover.Seats ? Seats : Built;
        float along = 0;
        Span<ushort> corners = stackalloc ushort[4];
        for (int place = 0; place < StadiumShape.Places; place++) {
            var (from, to) = ((band.From(place) + band.To(place)) / 2, (band.From((place + 1) % StadiumShape.Places) + band.To((place + 1) % StadiumShape.Places)) / 2);
            float wide = Vector3.Distance(shape.At(place, from), shape.At(place + 1, to));
            // Nobody sits half in one section and half in the next.
            float next = along + (band.Cover == Cover.Seats ? MathF.Max(1, MathF.Round(wide / SeatWide)) : wide);
            if (band.Has?.Invoke(place) ?? true) {
                // Sections are moved to and fro by different things.
                byte mood = (byte)(1 + 254 * (place * 0.618034f + (band.From(place).Y > 10 ? 0.37f : 0)) % 1);
                for (int step = 0; step < band.Steps; step++) {
                    for (int i = 0; i < 4; i++) {
                        // From the field, places run to the left.
                        bool isRight = i is 1 or 2;
                        int up = step + i / 2;
                        var (point, lit) = points[isRight ? place : place + 1, up];
                        corners[i] = mesh.Add(point, Texture(band, isRight ? along : next, up, place), lit, mood);
                    }
                    mesh.Face(corners[0], corners[1], corners[2], corners[3]);
                }
            }
            along = next;
        }
    }

    static Vector2 Texture(Band band, float along, int step, int place) {
        float share = step / (float)band.Steps;
        if (band.Cover == Cover.Seats) return new(-along / CrowdPictures.Seats, share * Vector2.Distance(band.From(place), band.To(place)) / RowDeep / CrowdPictures.Rows);
        return new(-along / BandPicture.Repeat, ((int)band.Cover + 0.03f + 0.94f * share) / 8);
    }
}
