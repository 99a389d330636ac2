using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A value between two arrows that change it.</summary>
/// <param name="inset">How far the arrows stand from the element's sides.</param>
/// <param name="isNumber">Whether the value is a number. An arrow then keeps stepping while the mouse button is held,
/// as with a held key.</param>
public sealed class Stepper(Action previous, Action next, float inset, bool hurries = false, bool isNumber = false)
    : Control {
    const float ArrowSize = 20;
    /// <summary>
    /// How far beside an arrow a click still counts for it. Clicks on the rest of the line step forward: for a user who
    /// just misses the left arrow, that is the opposite.
    /// </summary>
    const float SideMargin = 14;

    readonly Element previousArrow = new("previous") { Icon = Icon.Left, Size = new(ArrowSize), Pressed = previous };
    readonly Element nextArrow = new("next") { Icon = Icon.Right, Size = new(ArrowSize), Pressed = next };

    Color arrowColor;
    /// <summary>Whether neither arrow leads to another value.</summary>
    public bool HasOneValue { get; private set; }

    internal override bool TakesPointer => false;
    internal override bool Hurries => hurries;
    internal override bool StepsOnce => previous == next || HasTwoValues?.Invoke() == true;
    /// <summary>For a list that may have only two values, and then works like a switch.</summary>
    public Func<bool>? HasTwoValues { get; set; }

    /// <param name="holder">The element that gets the focus when the pointer is on an arrow.</param>
    internal Stepper Build(Element on, Element holder, Color color, Plate? plate = null) {
        arrowColor = color;
        foreach (var arrow in (Element[])[previousArrow, nextArrow]) {
            arrow.Holder = holder;
            arrow.Color = color;
            arrow.Plate = plate;
            arrow.RepeatsWhenHeld = isNumber;
            on.Add(arrow);
        }
        On(on);
        return this;
    }

    /// <summary>See <see cref="Element.ShowEnds"/>.</summary>
    internal void ShowEnds(bool isFirst, bool isLast) {
        HasOneValue = isFirst && isLast;
        previousArrow.Color = isFirst ? Theme.EndArrow : arrowColor;
        nextArrow.Color = isLast ? Theme.EndArrow : arrowColor;
    }

    internal override void Show() {
        var size = Element.Size;
        previousArrow.At(inset, (size.Y - ArrowSize) / 2);
        nextArrow.At(size.X - inset - ArrowSize, (size.Y - ArrowSize) / 2);
        previousArrow.PointerMargin = nextArrow.PointerMargin = new(SideMargin, (size.Y - ArrowSize) / 2);
    }

    internal override bool Steer(Vector2 direction) {
        if (direction.X == 0) return false;
        (direction.X < 0 ? previous : next)();
        return true;
    }
}
