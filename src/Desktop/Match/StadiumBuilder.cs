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
            CloseDeck(StadiumShape.RightEnds, side: 1, end: 1);
            CloseDeck(StadiumShape.LeftBegins, side: -1, end: 1);
        }
        if (design.IsOpenBehind) {
            CloseDeck(StadiumShape.LeftEnds, side: -1, end: -1);
            CloseDeck(0, side: 1, end: -1);
        }
        foreach (var (foot, high) in design.Masts) AddMast(foot, high);
        if (design.Screens is { } screens) {
            AddScreen(-1, screens);
            AddScreen(1, screens);
        }
        if (design.Roof == Roof.Closed) AddSkylight();
        AddFlashes();
    }

    internal StadiumMesh Seats { get; } = new();
    internal StadiumMesh Structure { get; } = new();
    internal GlowMesh Glows { get; } = new();

    /// <summary>
    /// Corners of a band's faces, and the light there: first by the point of the wall, then by the step up the band.
    /// </summary>
    (Vector3 Place, Vector3 Light)[,] PointsOf(Band band) {
        var points = new (Vector3, Vector3)[StadiumShape.WallPoints + 1, band.Steps + 1];
        for (int place = 0; place <= StadiumShape.WallPoints; place++) {
            Vector2 from = band.From(place % StadiumShape.WallPoints);
            Vector2 to = band.To(place % StadiumShape.WallPoints);
            var normal = NormalOf(band, place);
            for (int step = 0; step <= band.Steps; step++) {
                var point = shape.At(place, Vector2.Lerp(from, to, step / (float)band.Steps));
                points[place, step] = (point, OwnLightOf(band.Surface) ?? light.At(point, normal));
            }
        }
        return points;
    }

    /// <summary>Light of boards and lamps; null for anything that doesn't shine.</summary>
    Vector3? OwnLightOf(StadiumSurface surface) => surface switch {
        StadiumSurface.Lamps when air.HasLamps => new(air.BoardLight * LampBrightness),
        StadiumSurface.Lamps or StadiumSurface.Ribbon or StadiumSurface.Boards => new(air.BoardLight),
        _ => null,
    };

    /// <summary>Direction that the band faces, toward the field.</summary>
    Vector3 NormalOf(Band band, int place) {
        int point = place % StadiumShape.WallPoints;
        var slope = Vector2.Normalize(band.To(point) - band.From(point));
        return shape.Outward(place) * -slope.Y + Vector3.UnitY * slope.X;
    }

    void AddBand(Band band, (Vector3 Place, Vector3 Light)[,] points) {
        // Stretches the texture a little, so that it repeats a whole number of times around the field.
        float around = Enumerable.Range(0, StadiumShape.WallPoints).Sum(place => WidthOf(band, place));
        float stretch = MathF.Max(1, MathF.Round(around / BandPicture.Repeat)) * BandPicture.Repeat / around;
        float along = 0;
        for (int place = 0; place < StadiumShape.WallPoints; place++) {
            float wide = WidthOf(band, place);
            // Whole seats only: nobody sits half in one section and half in the next.
            float next = along + band.Surface switch {
                StadiumSurface.Seats => SeatsOf(wide),
                // The roof's ribs stand where two sections meet. Elsewhere they would bend.
                StadiumSurface.Roof => BandPicture.Repeat / 4,
                _ => wide * stretch,
            };
            if (band.Surface == StadiumSurface.Lamps) {
                var middle = (MiddleOf(band, place) + MiddleOf(band, place + 1)) / 2;
                Glows.AddLamp(middle, air, band.From(place).Y > 30 ? 1 : 0.8f);
            }
            if (band.Has?.Invoke(place) ?? true) {
                for (int step = 0; step < band.Steps; step++) AddFace(band, points, place, step, along, next);
            }
            along = next;
        }
    }

    /// <param name="right">Column of the texture at the right side of the face.</param>
    void AddFace(Band band, (Vector3 Place, Vector3 Light)[,] points, int place, int step,
        float right, float left) {
        var mesh = band.Surface == StadiumSurface.Seats ? Seats : Structure;
        byte mark = band.Surface switch {
            // Each section has its own mood, so that they don't all get up at once.
            StadiumSurface.Seats => MoodOf(place, isUpper: band.From(place).Y > 10),
            StadiumSurface.Ribbon => StadiumView.Ribbon,
            _ => 0,
        };
        // Seen from the field, the points of the wall are numbered from right to left.
        ushort lowerLeft = Corner(place + 1, step, left);
        ushort lowerRight = Corner(place, step, right);
        ushort upperRight = Corner(place, step + 1, right);
        ushort upperLeft = Corner(place + 1, step + 1, left);
        mesh.Face(lowerLeft, lowerRight, upperRight, upperLeft);

        ushort Corner(int point, int up, float along) {
            if (band.Surface == StadiumSurface.Seats) mesh.Normals.Add(NormalOf(band, point));
            var (at, lit) = points[point, up];
            return mesh.Add(StadiumShape.ToField(at), TextureAt(band, along, up, place), lit, mark);
        }
    }

    static int SeatsOf(float wide) => Math.Max(1, (int)MathF.Round(wide / SeatWidth));
    static byte MoodOf(int place, bool isUpper) => (byte)(1 + 254 * ((place * 0.618034f + (isUpper ? 0.37f : 0)) % 1));

    /// <summary>Point halfway up a band.</summary>
    Vector3 MiddleOf(Band band, int place) {
        int point = place % StadiumShape.WallPoints;
        return shape.At(point, (band.From(point) + band.To(point)) / 2);
    }
    float WidthOf(Band band, int place) => Vector3.Distance(MiddleOf(band, place), MiddleOf(band, place + 1));

    static Vector2 TextureAt(Band band, float along, int step, int place) {
        float share = step / (float)band.Steps;
        if (band.Surface == StadiumSurface.Seats) {
            float up = share * Vector2.Distance(band.From(place), band.To(place));
            return new(-along / CrowdPictures.Seats, up / RowDepth / CrowdPictures.Rows);
        }
        return new(-along / BandPicture.Repeat, ((int)band.Surface + 0.03f + 0.94f * share) / BandPicture.Strips);
    }
}
