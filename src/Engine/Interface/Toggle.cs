using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>Shows which of two is chosen, value 0 or 1. What flips it is told by who made it.</summary>
public sealed class Toggle(Action flip) : Control {
    readonly Element[] halves = new Element[2];

    internal override bool TakesPointer => false;

    internal Toggle Build(Element on, string off, string onText) {
        for (int i = 0; i < 2; i++) {
            halves[i] = new(i == 0 ? off : onText) { Text = i == 0 ? off : onText, Align = Align.Middle };
            on.Add(halves[i]);
        }
        On(on);
        return this;
    }

    internal override float Clamp(float value) => value > 0.5f ? 1 : 0;

    internal override void Show() {
        var size = Element.Size with { X = Element.Size.X / 2 };
        var style = Theme.Style(size.Y < 30 ? "h16" : "h18");
        for (int i = 0; i < 2; i++) {
            halves[i].Style = style;
            bool isChosen = i == (int)Element.Value;
            halves[i].At(i * size.X, 0).Sized(size.X, size.Y).Colored(isChosen ? Theme.White : Theme.Soft).On(isChosen ? Theme.Chosen : Theme.NotChosen);
        }
    }

    internal override bool Steer(Vector2 way) {
        if (way.X == 0) return false;
        flip();
        return true;
    }
}
