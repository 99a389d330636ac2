using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// A value between two limits. The user drags it, or changes it in steps. With whole steps it takes only whole values.
/// </summary>
/// <param name="color">Color for each value, for a gauge: it shows its knob only with the focus.</param>
public sealed class Slider(float least, float most, float step, Func<float, Color>? color = null) : Control {
    const float TrackHeight = 8, KnobWidth = 12, KnobHeight = 24;
    /// <summary>How far beyond the slider's ends the pointer can still grab it.</summary>
    const float GrabMargin = 16;

    readonly Element fill = new("fill") { Plate = new(Theme.Sky) { IsSlanted = true } };
    readonly Element knob = new("knob") {
        Plate = new(Theme.White) { IsSlanted = true },
        Size = new(KnobWidth, KnobHeight),
        ShowsOnlyWhenLit = color is not null
    };
    readonly Element track = new("track") { Plate = new(Theme.Track) { IsSlanted = true } };

    internal Slider Build(Element on) {
        foreach (var part in (Element[])[track, fill, knob]) on.Add(part);
        On(on);
        return this;
    }

    float Width => Element.Size.X;

    internal override bool Hurries => true;

    internal override float Clamp(float value) {
        value = Math.Clamp(value, least, most);
        return IsWhole ? MathF.Truncate(value) : value;
    }

    bool IsWhole => step == MathF.Round(step) && least == MathF.Round(least);

    internal override void Show() {
        float share = most > least ? (Element.Value - least) / (most - least) : 0;
        float middle = Element.Size.Y / 2;
        track.At(0, middle - TrackHeight / 2).Sized(Width, TrackHeight);
        fill.At(0, middle - TrackHeight / 2).Sized(Width * share, TrackHeight);
        if (color is not null) fill.Filled(color(Element.Value));
        knob.At(Width * share - KnobWidth / 2, middle - KnobHeight / 2);
    }

    internal override bool Steer(Vector2 direction) {
        if (direction.X == 0) return false;
        float before = Element.Value;
        // Rounded, because the errors of many small steps would add up.
        Element.Value = MathF.Round(before + direction.X * step, 3);
        if (Element.Value != before) World.Current.Interface.TellOfStep();
        return true;
    }

    bool isGrabbed;

    /// <summary>
    /// Clicks in the slider's row count too, above and below the slider, but not on the row's label or number.
    /// </summary>
    internal override void Point(Vector2 at, bool isFirst) {
        if (isFirst) isGrabbed = at.X >= -GrabMargin && at.X <= Width + GrabMargin;
        if (!isGrabbed) return;
        float value = least + Math.Clamp(at.X / Width, 0, 1) * (most - least);
        Element.Value = IsWhole ? MathF.Round(value) : value;
    }
}
