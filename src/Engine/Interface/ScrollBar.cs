using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A bar that shows which part of a long list or text is in view. The user can drag it.</summary>
sealed class ScrollBar : Control {
    /// <summary>
    /// The bar's width, the room beside it that also reacts to clicks, and the least length of its thumb.
    /// </summary>
    const float TrackWidth = 4, ClickMargin = 8, LeastThumbHeight = 24;

    readonly Element track = new("track") { Plate = new(Theme.Well) }, thumb = new("thumb") { Plate = new(Theme.Sky) };
    readonly Action<float> dragged;

    /// <param name="dragged">Called with the new position: 0 is the top, 1 the bottom.</param>
    internal ScrollBar(Element on, float x, float y, float height, Action<float> dragged) {
        this.dragged = dragged;
        var bar = new Element("bar") { IsPointerOnly = true, IsLoose = true }.At(x - ClickMargin, y)
            .Sized(TrackWidth + 2 * ClickMargin, height);
        bar.Add(track.At(ClickMargin, 0).Sized(TrackWidth, height));
        bar.Add(thumb.At(ClickMargin, 0).Sized(TrackWidth, height));
        on.Add(bar);
        On(bar);
    }

    /// <param name="share">The visible share of the whole.</param>
    /// <param name="position">0 is the top, 1 the bottom.</param>
    internal void Show(float share, float position) {
        Element.IsShown = share < 1;
        float height = Math.Max(LeastThumbHeight, Element.Size.Y * share);
        thumb.At(ClickMargin, (Element.Size.Y - height) * position).Sized(TrackWidth, height);
    }

    internal override void Point(Vector2 at, bool isFirst) =>
        dragged(Math.Clamp((at.Y - thumb.Size.Y / 2) / (Element.Size.Y - thumb.Size.Y), 0, 1));
}
