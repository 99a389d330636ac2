namespace OrvoFootball.Desktop;

/// <summary>Builds the meshes of a stadium: the seats, and everything else.</summary>
sealed partial class StadiumBuilder {
    /// <summary>Yards from one seat to the next, and from one row to the next.</summary>
    const float SeatWidth = 0.78f, RowDepth = 1.16f;

    readonly StadiumShape shape;
    readonly StadiumLight light;
    readonly Air air;

    internal StadiumBuilder(in MatchDay day) {
        shape = new(day.Arena);
        air = Air.Of(day.Conditions);
        light = new(shape, air);
        var made = new (Vector3, Vector3)[shape.Bands.Count][,];
        Parallel.For(0, made.Length, i => made[i] = PointsOf(shape.Bands[i]));
        for (int i = 0; i < made.Length; i++) AddBand(shape.Bands[i], made[i]);
        int lower = shape.Bands.ToList().FindIndex(b => b.Surface == StadiumSurface.Seats);
        AddFrontRows(shape.Bands[lower], made[lower]);
        var design = shape.Design;
        if (design.IsOpenAhead) {
            CloseDeck(StadiumShape.RightEnds, 1, 1);
            CloseDeck(StadiumShape.LeftBegins, -1, 1);
        }
        if (design.IsOpenBehind) {
            CloseDeck(StadiumShape.LeftEnds, -1, -1);
            CloseDeck(0, 1, -1);
        }
        foreach (var (foot, high) in design.Masts) AddMast(foot, high);
        if (design.Screens is { } screens) foreach (int side in (ReadOnlySpan<int>)[-1, 1]) AddScreen(side, screens);
        if (design.Roof == Roof.Closed) AddSkylight();
        AddFlashes();
    }

    internal StadiumMesh Seats { get; } = new();
    internal StadiumMesh Structure { get; } = new();
    internal GlowMesh Glows { get; } = new();

    /// <summary>
    /// Corners of a band's faces, and the light there. The first index is the point of the wall, the second the step up
    /// the band.
    /// </summary>
    (Vector3 Place, Vector3 Light)[,] PointsOf(Band band) {
        var points = new (Vector3, Vector3)[StadiumShape.WallPoints + 1, band.Steps + 1];
        for (int place = 0; place <= StadiumShape.WallPoints; place++) {
            Vector2 from = band.From(place % StadiumShape.WallPoints);
            Vector2 to = band.To(place % StadiumShape.WallPoints);
            var normal = NormalOf(band, place);
            for (int step = 0; step <= band.Steps; step++) {
                var point = shape.At(place, Vector2.Lerp(from, to, step / (float)band.Steps));
                points[place, step] = (point,
                    band.Surface is StadiumSurface.Ribbon or StadiumSurface.Lamps or StadiumSurface.Boards
                    ? new Vector3(air.BoardLight
                        * (band.Surface == StadiumSurface.Lamps && air.HasLamps ? LampBrightness : 1))
                        : light.At(point, normal));
            }
        }
        return points;
    }

    /// <summary>Direction that the band faces, toward the field.</summary>
    Vector3 NormalOf(Band band, int place) {
        var slope = Vector2.Normalize(
            band.To(place % StadiumShape.WallPoints) - band.From(place % StadiumShape.WallPoints));
        return shape.Outward(place) * -slope.Y + Vector3.UnitY * slope.X;
    }

    void AddBand(Band band, (Vector3 Place, Vector3 Light)[,] points) {
        var mesh = band.Surface == StadiumSurface.Seats ? Seats : Structure;
        // Stretches the texture a little, so that it repeats a whole number of times around the field.
        float around = Enumerable.Range(0, StadiumShape.WallPoints).Sum(place => WidthOf(band, place));
        float stretch = MathF.Max(1, MathF.Round(around / BandPicture.Repeat)) * BandPicture.Repeat / around;
        float along = 0;
        Span<ushort> corners = stackalloc ushort[4];
        for (int place = 0; place < StadiumShape.WallPoints; place++) {
            float wide = WidthOf(band, place);
            // Whole seats only: nobody sits half in one section and half in the next.
            float next = along + band.Surface switch {
                StadiumSurface.Seats => SeatsOf(wide),
                // The roof's ribs stand where two sections meet. Elsewhere they would bend.
                StadiumSurface.Roof => BandPicture.Repeat / 4,
                _ => wide * stretch,
            };
            if (band.Surface == StadiumSurface.Lamps)
                Glows.AddLamp((MiddleOf(band, place) + MiddleOf(band, place + 1)) / 2, air,
                    band.From(place).Y > 30 ? 1 : 0.8f);
            if (band.Has?.Invoke(place) ?? true) {
                // Each section has its own mood, so that they don't all get up at once.
                byte mood = MoodOf(place, band.From(place).Y > 10);
                for (int step = 0; step < band.Steps; step++) {
                    for (int i = 0; i < 4; i++) {
                        // Seen from the field, the points of the wall are numbered from right to left.
                        bool isRight = i is 1 or 2;
                        int up = step + i / 2;
                        var (point, lit) = points[isRight ? place : place + 1, up];
                        if (band.Surface == StadiumSurface.Seats)
                            mesh.Normals.Add(NormalOf(band, isRight ? place : place + 1));
                        corners[i] = mesh.Add(StadiumShape.ToField(point),
                            TextureAt(band, isRight ? along : next, up, place), lit,
                            band.Surface switch {
                                StadiumSurface.Seats => mood,
                                StadiumSurface.Ribbon => StadiumView.Ribbon,
                                _ => 0
                            });
                    }
                    mesh.Face(corners[0], corners[1], corners[2], corners[3]);
                }
            }
            along = next;
        }
    }

    static int SeatsOf(float wide) => Math.Max(1, (int)MathF.Round(wide / SeatWidth));
    static byte MoodOf(int place, bool isUpper) => (byte)(1 + 254 * ((place * 0.618034f + (isUpper ? 0.37f : 0)) % 1));

    /// <summary>Point halfway up a band.</summary>
    Vector3 MiddleOf(Band band, int place) =>
        shape.At(place, (band.From(place % StadiumShape.WallPoints) + band.To(place % StadiumShape.WallPoints)) / 2);
    float WidthOf(Band band, int place) => Vector3.Distance(MiddleOf(band, place), MiddleOf(band, place + 1));

    static Vector2 TextureAt(Band band, float along, int step, int place) {
        float share = step / (float)band.Steps;
        if (band.Surface == StadiumSurface.Seats)
            return new(-along / CrowdPictures.Seats,
                share * Vector2.Distance(band.From(place), band.To(place)) / RowDepth / CrowdPictures.Rows);
        return new(-along / BandPicture.Repeat, ((int)band.Surface + 0.03f + 0.94f * share) / BandPicture.Strips);
    }
}
