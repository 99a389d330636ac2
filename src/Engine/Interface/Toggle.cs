using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// Shows which of two sides is chosen, value 0 or 1. A press flips it. A click on a side, or a step to the left or
/// right, chooses that side.
/// </summary>
public sealed class Toggle(Action flip) : Control {
    /// <summary>Room on each side of a word, including the slant of the plate.</summary>
    const float WordMargin = 10;

    readonly Element[] halves = new Element[2];

    internal override bool TakesPointer => false;

    /// <param name="holder">The element that gets the focus when the pointer is on one of the halves.</param>
    internal Element Build(Element on, Element holder, string off, string onText) {
        for (int i = 0; i < 2; i++) {
            int side = i;
            halves[i] = new(i == 0 ? off : onText) {
                Text = i == 0 ? off : onText,
                Align = Align.Middle,
                Holder = holder,
                Pressed = () => Choose(side)
            };
            on.Add(halves[i]);
        }
        on.Pressed = flip;
        return On(on);
    }

    void Choose(int side) {
        if (side != (int)Element.Value) flip();
    }

    internal override float Clamp(float value) => value > 0.5f ? 1 : 0;

    internal override void Show() {
        var size = Element.Size;
        var style = Theme.Style(size.Y < 30 ? "h16" : "h18");
        float middle = BorderBetween(size.X, NeededWidth(0, style), NeededWidth(1, style));
        for (int i = 0; i < 2; i++) {
            halves[i].Style = style;
            bool isChosen = i == (int)Element.Value;
            halves[i].At(i * middle, 0).Sized(i == 0 ? middle : size.X - middle, size.Y)
                .Colored(isChosen ? Theme.White : Theme.Soft)
                .On(isChosen ? Theme.Chosen : Theme.NotChosen);
        }
    }

    float NeededWidth(int half, TextStyle style) {
        var word = new TextBlock(halves[half].Text, style, width: 0, height: 0, Align.Start, Align.Start, wraps: false);
        return word.Size.X + 2 * WordMargin;
    }

    /// <summary>
    /// Border between the two halves. A long word gets more than half; if both are too long, both are squeezed alike.
    /// </summary>
    static float BorderBetween(float width, float first, float second) =>
        first + second > width ? width * first / (first + second) : Math.Clamp(width / 2, first, width - second);

    internal override bool Steer(Vector2 direction) {
        if (direction.X == 0) return false;
        Choose(direction.X > 0 ? 1 : 0);
        return true;
    }
}
