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
            bool covers = band.Place == Place.Right
                ? IsOnRightSide(spot, band.To)
                : band.Place == spot.Place && Shapes.Covers(band, spot.Along, spot.Across);
            if (covers) return i;
        }
        return -1;
    }

    /// <summary>Whether a spot is on the jersey's right sleeve, or on its right half down to a limit.</summary>
    /// <param name="limit">0 for none.</param>
    static bool IsOnRightSide(in Spot spot, float limit) {
        bool isAboveLimit = limit == 0 || spot.Across < limit;
        return spot.IsRight && (spot.Place == Place.Sleeve || spot.Place == Place.Chest && isAboveLimit);
    }

    public static (Spot, Spot?) Jersey(float x, float y) {
        bool isRight;
        if (x >= 236 && y >= 250) {
            isRight = x < 365;
            float alongSleeve = isRight ? x - 300 : -(x - 430);
            return (new(Place.Sleeve, alongSleeve, 400 - y, isRight), null);
        }

        // How far down a point is from the shoulders, and from the collar.
        float along, down, collar;
        if (x >= 236) {
            isRight = x < 325;
            along = x - (isRight ? 290 : 360);
            down = 186 - y;
            collar = 240 - y;
        } else if (y >= 256) {
            isRight = x > 71;
            along = x - 71;
            down = y - 300;
            collar = y - 272;
        } else {
            isRight = x > 156;
            along = x - 156;
            down = 186 - y;
            collar = 229 - y;
        }
        return (new(Place.Chest, x < 236 ? along : 200 + along, down, isRight),
            collar is >= 0 and < 40 ? new(Place.Collar, along, collar, isRight) : null);
    }

    public static (Spot, Spot?) Pants(float x, float y) {
        if (y < 200) return (new(Place.Sock, x - 64, 156 - y, false), null);
        bool isRight = x < 256;
        // No band reaches the belt.
        float across = y > 489 ? 1000 : MathF.Abs(x - (isRight ? 128 : 384));
        return (new(Place.Pants, 500 - y, across, isRight), null);
    }

    /// <summary>
    /// Bands on a team's helmet stay on the strip over its middle, because the sides belong to the logo.
    /// </summary>
    public static (Spot, Spot?) Helmet(float x, float y) =>
        (new(Place.Helmet, y, x < 64 ? MathF.Abs(x - 32) : 1000, false), null);

    /// <summary>
    /// Bands may cover the whole helmet. Beside the strip, they run around the logos, from the back to the front.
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
