// The cross-section of a stadium: all bands from the wall up to the roof, and what they hide from the sun.
using System.Runtime.CompilerServices;

namespace OrvoFootball.Desktop;

sealed partial class StadiumShape {
    static readonly Vector2 FirstRow = new(0.9f, 1.2f);

    List<Band> BuildBands() {
        var (end, boxes, front, frontUpTo, from, to) = Design.Decks;
        List<Band> bands = [
            Band.Even(StadiumSurface.Boards, new(0, 0), new(0, 1.5f)),
            Band.Even(StadiumSurface.Concrete, new(0, 1.5f), FirstRow),
            new(StadiumSurface.Seats, _ => FirstRow, LowerDeckEdge, 5),
        ];
        if (Design.HasUpperDeck) {
            bands.AddRange([
                new(StadiumSurface.Boxes, _ => end, _ => new(end.X, boxes), 1, HasUpper),
                new(StadiumSurface.Concrete, _ => new(end.X, boxes), _ => front, 1, HasUpper),
                new(StadiumSurface.Ribbon, _ => front, _ => new(front.X, frontUpTo), 1, HasUpper),
                new(StadiumSurface.Seats, _ => from, UpperDeckEdge, 5, HasUpper),
            ]);
        } else {
            // The ribbon board stands on top of the only deck.
            bands.Add(Band.Even(StadiumSurface.Ribbon, end + new Vector2(0, 1.1f), end + new Vector2(0, 3)));
        }
        if (Design.HasLampRail)
            bands.Add(Band.Even(StadiumSurface.Lamps, new(front.X, frontUpTo), new(front.X, frontUpTo + 1)));

        if (Design.Roof != Roof.None) {
            bands.AddRange([
                Band.Even(StadiumSurface.Boxes, to, new(to.X, to.Y + 3)),
                Band.Even(StadiumSurface.Steel, new(to.X, to.Y + 3), RoofOuterEdge),
                Band.Even(StadiumSurface.Roof, RoofOuterEdge, RoofInnerEdge, Design.Roof == Roof.Closed ? 4 : 2),
                Band.Even(StadiumSurface.Lamps, RoofInnerEdge, RoofInnerEdge + new Vector2(0, 1.2f)),
            ]);
            if (Design.Roof == Roof.Closed)
                bands.Add(Band.Even(StadiumSurface.Roof, new(6, 58.2f), new(-25.9f, 62), 2));
        } else {
            bands.AddRange([
                new(StadiumSurface.Concrete, UpperDeckEdge, i => UpperDeckEdge(i) + new Vector2(0, 1.3f), 1, HasUpper),
                new(StadiumSurface.Concrete, LowerDeckEdge, i => LowerDeckEdge(i) + new Vector2(0, 1.1f), 1,
                    i => !HasUpper(i)),
                // The ground behind the open end.
                new(StadiumSurface.Concrete, i => new(LowerDeckEdge(i).X, 0), _ => new(75, 0), 1, IsOpen),
            ]);
        }
        // Under the open sky, with neither masts nor roof, lamps stand on the upper rim.
        if (Design.Roof == Roof.None && Design.Masts.Length == 0)
            bands.Add(Band.Even(StadiumSurface.Lamps, new(to.X, to.Y + 1.3f), new(to.X, to.Y + 3.7f)));
        return bands;
    }

    Vector2 RoofOuterEdge => Design.Roof == Roof.Closed ? new(42, 42) : Design.Decks.UpperTo + new Vector2(2, 5);
    Vector2 RoofInnerEdge => Design.Roof switch {
        Roof.Closed => new(6, 57),
        Roof.Canopy => new(3, 54),
        _ => new(30, 45.5f)
    };

    /// <summary>
    /// Point of the roof at this distance from the wall, in yards. Its inner edge, where it doesn't reach that far in.
    /// </summary>
    internal Vector2 RoofOver(float away) {
        float share = (away - RoofInnerEdge.X) / (RoofOuterEdge.X - RoofInnerEdge.X);
        return Vector2.Lerp(RoofInnerEdge, RoofOuterEdge, Math.Clamp(share, 0, 1));
    }

    // Points of the wall, by number: the end of its right side, and the two ends of its left side.
    internal const int RightEnds = SideParts;
    internal const int LeftBegins = SideParts + EndParts + 2 * CornerParts;
    internal const int LeftEnds = LeftBegins + SideParts;

    /// <summary>
    /// How open the stadium is at a point of the wall: from 1 in the middle of an open end to 0 along the sides.
    /// </summary>
    float Openness(int place) {
        int pointsFromSide = 0;
        if (Design.IsOpenAhead && place is > RightEnds and < LeftBegins)
            pointsFromSide = Math.Min(place - RightEnds, LeftBegins - place);
        else if (Design.IsOpenBehind && place > LeftEnds)
            pointsFromSide = Math.Min(place - LeftEnds, WallPoints - place);
        return Math.Clamp(pointsFromSide / (CornerParts + 1f), 0, 1);
    }

    /// <summary>Whether there are only low stands between this point of the wall and the next.</summary>
    bool IsOpen(int place) =>
        place is >= RightEnds and < LeftBegins ? Design.IsOpenAhead : place >= LeftEnds && Design.IsOpenBehind;
    internal bool HasUpper(int place) => Design.HasUpperDeck && !IsOpen(place);

    Vector2 LowerDeckEdge(int place) {
        float open = Openness(place);
        return Vector2.Lerp(Design.Decks.LowerEnd, new(12, 5.4f), open * open * (3 - 2 * open));
    }

    /// <summary>Outer edge of the upper deck, which gets smaller toward an open end.</summary>
    Vector2 UpperDeckEdge(int place) {
        float along = 1;
        if (place <= RightEnds) along = place / (float)SideParts;
        else if (place >= LeftBegins) along = MathF.Max(0, 1 - (place - LeftBegins) / (float)SideParts);
        return Vector2.Lerp(Design.Decks.UpperFrom, Design.Decks.UpperTo, UpperDeckShare(along * 2 - 1));
    }

    /// <summary>
    /// Share of its depth that the upper deck keeps toward an open end, from -1 in the south to 1 in the north.
    /// </summary>
    float UpperDeckShare(float along) {
        float ahead = Design.IsOpenBehind ? along : (along + 1) / 2;
        return Design.IsOpenAhead ? 1 - 0.42f * ahead * ahead : 1;
    }

    /// <summary>
    /// Whether a point lies within a stand or a ring-shaped roof. The point is in yards from midfield.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal bool IsSolid(Vector3 p) {
        float away = YardsFromWall(p.X, p.Z);
        if (away < 0) return false;

        float corner = HalfLength - Design.Corner;
        bool isAtOpenEnd = p.Z > corner && Design.IsOpenAhead || p.Z < -corner && Design.IsOpenBehind;
        if (isAtOpenEnd) return away < 12 && p.Y < away * 0.45f;

        var (lower, _, front, _, from, to) = Design.Decks;
        float lowerHeight = FirstRow.Y + (away - FirstRow.X) * (lower.Y - FirstRow.Y) / (lower.X - FirstRow.X);
        if (away < lower.X && p.Y < lowerHeight) return true;
        if (!Design.HasUpperDeck) return away > lower.X && away < lower.X + 2 && p.Y < lower.Y;

        float slope = (to.Y - from.Y) / (to.X - from.X);
        float end = from.X + (to.X - from.X) * UpperDeckShare(Math.Clamp(p.Z / corner, -1, 1));
        float upperHeight = from.Y + (MathF.Min(away, end) - from.X) * slope;
        if (away > front.X && p.Y > front.Y && p.Y < upperHeight) return true;
        return away > lower.X && p.Y < front.Y || Design.Roof == Roof.Ring && IsRoof(p);
    }

    bool IsRoof(Vector3 p) {
        if (p.Y <= RoofOuterEdge.Y || p.Y >= RoofInnerEdge.Y + 0.5f) return false;
        float away = YardsFromWall(p.X, p.Z);
        return away > RoofInnerEdge.X && away < RoofOuterEdge.X + 2;
    }

    /// <summary>
    /// Share of the light that reaches a point from a direction: none behind something, half under a canopy.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    internal float LightFrom(Vector3 from, Vector3 direction) {
        float left = 1;
        for (float t = 2.5f; t < 190; t += 2.5f) {
            var p = from + direction * t;
            if (p.Y > 55) break;
            if (IsSolid(p)) return 0;
            if (Design.Roof == Roof.Canopy && IsRoof(p)) left = 0.5f;
        }
        return left;
    }
}
