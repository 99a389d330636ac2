namespace OrvoFootball.Desktop;

/// <summary>The three stadiums in cross-section.</summary>
sealed partial class StadiumShape {
    /// <summary>Where the decks end and begin, in yards out from the wall and up.</summary>
    readonly record struct Decks(Vector2 LowerEnd, float BoxesUpTo, Vector2 Front, float FrontUpTo, Vector2 UpperFrom, Vector2 UpperTo);

    static readonly Vector2 FirstRow = new(0.9f, 1.2f);
    static readonly Decks OfBowl = new(new(25, 13.5f), 17, new(20.5f, 16.1f), 18, new(20.7f, 18.2f), new(46, 37)),
        OfHorseshoe = new(new(26, 13.5f), 16.5f, new(23, 15.8f), 17.6f, new(23.2f, 17.2f), new(51, 39)),
        OfDome = new(new(21, 12), 16, new(17, 15.3f), 18.4f, new(17.2f, 18.6f), new(40, 36));

    Decks decks;

    List<Band> Build() {
        decks = Arena switch { Arena.Bowl => OfBowl, Arena.Horseshoe => OfHorseshoe, _ => OfDome };
        var (end, boxes, front, frontUpTo, from, _) = decks;
        List<Band> bands = [
            Band.Even(Cover.Boards, new(0, 0), new(0, 1.5f)),
            Band.Even(Cover.Concrete, new(0, 1.5f), FirstRow),
            new(Cover.Seats, _ => FirstRow, LowerEnd, 5),
            new(Cover.Boxes, _ => end, _ => new(end.X, boxes), 1, HasUpper),
            new(Cover.Concrete, _ => new(end.X, boxes), _ => front, 1, HasUpper),
            new(Cover.Lit, _ => front, _ => new(front.X, frontUpTo), 1, HasUpper),
            new(Cover.Seats, _ => from, UpperEnd, 5, HasUpper),
        ];
        if (Arena != Arena.Horseshoe) bands.Add(Band.Even(Cover.Lamps, new(front.X, frontUpTo), new(front.X, frontUpTo + 1)));
        if (Arena == Arena.Bowl) bands.AddRange([
            Band.Even(Cover.Boxes, new(46, 37), new(46, 40)),
            Band.Even(Cover.Steel, new(46, 40), new(48, 42)),
            Band.Even(Cover.Roof, new(48, 42), new(30, 45.5f), 2),
            Band.Even(Cover.Lamps, new(30, 45.5f), new(30, 46.7f)),
        ]);
        else if (Arena == Arena.Dome) bands.AddRange([
            Band.Even(Cover.Boxes, new(40, 36), new(40, 39)),
            Band.Even(Cover.Steel, new(40, 39), new(42, 42)),
            Band.Even(Cover.Roof, new(42, 42), new(6, 57), 4),
            Band.Even(Cover.Lamps, new(6, 57), new(6, 58.2f)),
            Band.Even(Cover.Roof, new(6, 58.2f), new(-25.9f, 62), 2),
        ]);
        else bands.AddRange([
            new(Cover.Concrete, UpperEnd, i => UpperEnd(i) + new Vector2(0, 1.3f), 1, HasUpper),
            new(Cover.Concrete, LowerEnd, i => LowerEnd(i) + new Vector2(0, 1.1f), 1, i => !HasUpper(i)),
            // The ground behind the open end.
            new(Cover.Concrete, i => new(LowerEnd(i).X, 0), _ => new(75, 0), 1, i => !HasUpper(i)),
        ]);
        return bands;
    }

    // The horseshoe is open ahead: there the sides end, and low stands go around.
    internal const int RightEnds = Side, LeftBegins = Side + End + 2 * Bend;

    /// <summary>The horseshoe's lamps: where each stands, and how high.</summary>
    internal static readonly (Vector3 Foot, float High)[] Masts = [
        (new(-47, 0, 84), 18), (new(47, 0, 84), 18), (new(-84, 30, -28), 18), (new(84, 30, -28), 18), (new(-76, 24, 34), 18), (new(76, 24, 34), 18),
    ];

    internal bool HasUpper(int place) => Arena != Arena.Horseshoe || place is < RightEnds or >= LeftBegins;

    Vector2 LowerEnd(int place) {
        if (Arena != Arena.Horseshoe || place is <= RightEnds or >= LeftBegins) return decks.LowerEnd;
        float open = Math.Clamp(MathF.Min(place - RightEnds, LeftBegins - place) / (Bend + 1f), 0, 1);
        return Vector2.Lerp(decks.LowerEnd, new(12, 5.4f), open * open * (3 - 2 * open));
    }

    /// <summary>The upper deck gets smaller towards the open end.</summary>
    Vector2 UpperEnd(int place) {
        if (Arena != Arena.Horseshoe) return decks.UpperTo;
        float ahead = place <= RightEnds ? place / (float)Side : place < LeftBegins ? 1 : MathF.Max(0, 1 - (place - LeftBegins) / (float)Side);
        return Vector2.Lerp(decks.UpperFrom, decks.UpperTo, 1 - 0.42f * ahead * ahead);
    }

    /// <summary>Whether a point lies within a stand or under a roof's skin.</summary>
    internal bool IsSolid(Vector3 p) {
        float o = Out(p.X, p.Z), y = p.Y;
        if (o < 0) return false;
        var (lower, upper, shrinks) = (decks.LowerEnd, decks.UpperTo, 1f);
        if (Arena == Arena.Horseshoe) {
            if (p.Z > HalfLength - corner) return o < 12 && y < o * 0.45f;
            shrinks = 1 - 0.42f * Math.Clamp((p.Z + 48) / 96, 0, 1) * Math.Clamp((p.Z + 48) / 96, 0, 1);
        }
        if (o < lower.X && y < FirstRow.Y + (o - FirstRow.X) * (lower.Y - FirstRow.Y) / (lower.X - FirstRow.X)) return true;
        float slope = (upper.Y - decks.UpperFrom.Y) / (upper.X - decks.UpperFrom.X), end = decks.UpperFrom.X + (upper.X - decks.UpperFrom.X) * shrinks;
        if (o > decks.Front.X && y > decks.Front.Y && y < decks.UpperFrom.Y + (MathF.Min(o, end) - decks.UpperFrom.X) * slope) return true;
        return o > lower.X && y < decks.Front.Y || Arena == Arena.Bowl && o is > 30 and < 50 && y is > 42 and < 46;
    }

    /// <summary>Whether nothing of the stadium stands in the way, from a point in yards.</summary>
    internal bool Sees(Vector3 from, Vector3 way) {
        for (float t = 2.5f; t < 190; t += 2.5f) {
            var p = from + way * t;
            if (p.Y > 47) return true;
            if (IsSolid(p)) return false;
        }
        return true;
    }
}
