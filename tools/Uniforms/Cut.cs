namespace OrvoFootball.Tools.Uniforms;

/// <summary>
/// The place on the body that a point of a picture covers: the body part, and how far along and across its bands.
/// </summary>
readonly record struct Spot(Place Place, float Along, float Across, bool IsRight);

/// <summary>
/// Maps each point of a picture to a place on the body. Points count from the lower left of 512 by 512.
/// </summary>
static class Cut {
    /// <summary>Centers of the helmet's two logos, and the direction in which each faces.</summary>
    public static readonly (int X, int Y, int Side)[] Marks = [(210, 335, 1), (390, 313, -1)];

    /// <summary>Index of the last band that covers one of the spots; -1 for none.</summary>
    public static int Band(List<Band> bands, Spot spot, Spot? other) =>
        Math.Max(LastBand(bands, spot), other is { } second ? LastBand(bands, second) : -1);

    static int LastBand(List<Band> bands, in Spot spot) {
        for (int i = bands.Count - 1; i >= 0; i--) {
            var band = bands[i];
            if (band.Place == Place.Right
                ? spot.IsRight
                    && (spot.Place == Place.Sleeve
                        || spot.Place == Place.Chest && (band.To == 0 || spot.Across < band.To))
                : band.Place == spot.Place && Shapes.Covers(band, spot.Along, spot.Across)) return i;
        }
        return -1;
    }

    public static (Spot, Spot?) Jersey(float x, float y) {
        bool isSleeve = x >= 236 && y >= 250;
        bool isFront = x < 236 && y >= 256;
        bool isRight = x < 236 ? x > (isFront ? 71 : 156) : x < (isSleeve ? 365 : 325);
        // Distance down from the shoulders, or down the arm on a sleeve.
        float down = isSleeve ? 400 - y : isFront ? y - 300 : 186 - y;
        float along = x - (isFront ? 71 : x < 236 ? 156 : isSleeve ? isRight ? 300 : 430 : isRight ? 290 : 360);
        if (isSleeve) return (new(Place.Sleeve, isRight ? along : -along, down, isRight), null);
        float collar = x >= 236 ? 240 - y : isFront ? y - 272 : 229 - y;
        return (new(Place.Chest, x < 236 ? along : 200 + along, down, isRight),
            collar is >= 0 and < 40 ? new(Place.Collar, along, collar, isRight) : null);
    }

    public static (Spot, Spot?) Pants(float x, float y) => y < 200 ? (new(Place.Sock, x - 64, 156 - y, false), null)
        : (new(Place.Pants, 500 - y, y > 489 ? 1000 : MathF.Abs(x - (x < 256 ? 128 : 384)), x < 256), null);

    /// <summary>
    /// Bands on a team's helmet stay on the strip over its middle, because the sides belong to the logo.
    /// </summary>
    public static (Spot, Spot?) Helmet(float x, float y) =>
        (new(Place.Helmet, y, x < 64 ? MathF.Abs(x - 32) : 1000, false), null);

    /// <summary>
    /// Bands may cover the whole helmet. Beside the strip, they run around the logos, from the back over the top to the
    /// front.
    /// </summary>
    public static (Spot, Spot?) WholeHelmet(float x, float y) {
        if (x < 64) return Helmet(x, y);
        var (middleX, middleY, side) = Marks[x < 300 ? 0 : 1];
        var (sin, cos) = MathF.SinCos(20 * side * MathF.PI / 180);
        float right = x - middleX;
        float down = middleY - y;
        float ahead = side * (cos * right + sin * down);
        float up = sin * right - cos * down;
        float angle = MathF.Atan2(up, ahead) * 180 / MathF.PI;
        while (angle < 10 - 120) angle += 360;
        return (new(Place.Helmet, 120 + angle, 102 - MathF.Sqrt(ahead * ahead + up * up), false), null);
    }
}
