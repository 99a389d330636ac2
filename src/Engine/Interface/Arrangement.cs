using System.Numerics;

namespace OrvoFootball.Engine;

public enum Flow { Row, Column, Grid }

/// <summary>How an element places its children. An element without a set size becomes as large as they need.</summary>
public sealed record Arrangement(Flow Flow, float Gap = 0, int Columns = 1) {
    /// <summary>Room to the left and right of the children (X), and above and below them (Y).</summary>
    public Vector2 Padding { get; init; }
    public Align Along { get; init; }
    public Align Across { get; init; } = Flow == Flow.Row ? Align.Middle : Align.Start;

    /// <summary>Places the children, and returns the size that they need or have been given.</summary>
    internal Vector2 Place(Element parent, bool hasAutoWidth, bool hasAutoHeight) {
        var shown = new List<Element>(parent.Children.Count);
        foreach (var child in parent.Children) if (child is { IsShown: true, IsLoose: false }) shown.Add(child);
        var room = parent.Size - 2 * Padding;
        return Flow == Flow.Grid
            ? PlaceGrid(shown, room.X, hasAutoWidth, hasAutoHeight ? null : parent.Size.Y)
            : PlaceLine(shown, room, Flow == Flow.Row, hasAutoWidth, hasAutoHeight);
    }

    Vector2 PlaceLine(List<Element> shown, Vector2 room, bool isRow, bool hasAutoWidth, bool hasAutoHeight) {
        float Long(Vector2 v) => isRow ? v.X : v.Y;
        float Short(Vector2 v) => isRow ? v.Y : v.X;
        Vector2 Both(float along, float across) => isRow ? new(along, across) : new(across, along);
        bool hasAutoLength = isRow ? hasAutoWidth : hasAutoHeight;
        bool hasAutoBreadth = isRow ? hasAutoHeight : hasAutoWidth;

        float gaps = Gap * Math.Max(0, shown.Count - 1);
        float taken = gaps;
        float shares = 0;
        float widest = 0;
        foreach (var child in shown) {
            shares += child.ShareOfRoom;
            if (child.ShareOfRoom == 0 || hasAutoLength) taken += Long(child.Size);
            widest = Math.Max(widest, Short(child.Size));
        }
        float length = hasAutoLength ? taken : Long(room);
        float breadth = hasAutoBreadth ? widest : Short(room);
        float left = length - taken;
        float at = shares > 0 && !hasAutoLength ? 0 : left * AlignShare(Along);
        foreach (var child in shown) {
            bool grows = child.ShareOfRoom > 0 && !hasAutoLength;
            if (grows || Across == Align.Stretch) {
                float childLength = grows ? Math.Max(0, left * child.ShareOfRoom / shares) : Long(child.Size);
                float childBreadth = Across == Align.Stretch ? breadth : Short(child.Size);
                child.Size = Both(childLength, childBreadth);
            }
            child.Position = Padding + Both(at, (breadth - Short(child.Size)) * AlignShare(Across));
            at += Long(child.Size) + Gap;
        }
        return Both(length, breadth) + 2 * Padding;
    }

    /// <summary>All columns are equally wide; a row is as high as its highest child.</summary>
    Vector2 PlaceGrid(List<Element> shown, float width, bool hasAutoWidth, float? height) {
        float cell = (width - Gap * (Columns - 1)) / Columns;
        if (hasAutoWidth) cell = shown.Count == 0 ? 0 : shown.Max(c => c.Size.X);
        float y = Padding.Y;
        for (int row = 0; row < shown.Count; row += Columns) {
            float high = 0;
            for (int i = row; i < Math.Min(row + Columns, shown.Count); i++) {
                shown[i].Size = new(cell, shown[i].Size.Y);
                shown[i].Position = new(Padding.X + (i - row) * (cell + Gap), y);
                high = Math.Max(high, shown[i].Size.Y);
            }
            y += high + Gap;
        }
        float neededWidth = cell * Columns + Gap * (Columns - 1) + 2 * Padding.X;
        return new(neededWidth, height ?? Math.Max(Padding.Y, y - Gap) + Padding.Y);
    }

    static float AlignShare(Align align) => align switch { Align.Middle => 0.5f, Align.End => 1, _ => 0 };
}
