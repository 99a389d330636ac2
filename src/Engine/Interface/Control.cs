using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>Makes an element respond to more than a press, such as dragging or typing.</summary>
public abstract class Control {
    public Element Element { get; private set; } = null!;
    /// <summary>Whether the element itself reacts to the pointer, or only the elements in it.</summary>
    internal virtual bool TakesPointer => true;
    /// <summary>
    /// The element that gets the focus instead when the user comes back from elsewhere, or puts the mouse away. Null
    /// for this one.
    /// </summary>
    internal virtual Element? FocusOnReturn => null;
    /// <summary>Called when the user turns from the mouse to keys or a controller while this element is lit.</summary>
    internal virtual void PointerPutAway() { }
    /// <summary>Whether keys and controllers can press the element, and not only move the focus to it.</summary>
    internal virtual bool TakesPress => true;
    /// <summary>Whether a click on the element does anything.</summary>
    internal virtual bool TakesClick => TakesPress;
    /// <summary>Whether a held key speeds up after a moment, because there are many values to step through.</summary>
    internal virtual bool Hurries => false;
    /// <summary>
    /// Whether a held direction changes the value only once. A switch would go back and forth, and end where it began.
    /// </summary>
    internal virtual bool StepsOnce => false;
    /// <summary>Whether steering up and down scrolls the list around the element instead of moving the focus.</summary>
    internal virtual bool Scrolls => false;

    /// <summary>Attaches this control to an element, and shows its value.</summary>
    internal Element On(Element element) {
        Element = element;
        element.Control = this;
        Show();
        return element;
    }

    /// <summary>Limits a new value to what the element can have.</summary>
    internal virtual float Clamp(float value) => value;
    /// <summary>Makes the element show its current value.</summary>
    internal virtual void Show() { }
    /// <summary>Called when the user steers while the element has the focus. False lets the focus move on.</summary>
    internal virtual bool Steer(Vector2 direction) => false;
    /// <summary>Whether steering along this axis may do something here, besides moving the focus on.</summary>
    internal virtual bool AnswersTo(Vector2 axis) => true;
    /// <summary>
    /// Called when the mouse button goes down on the element, and whenever the mouse then moves with the button held.
    /// </summary>
    internal virtual void Point(Vector2 at, bool isFirst) { }
    /// <summary>Whether this is a list, or a column, that is longer than the part in view.</summary>
    public virtual bool HasMore => false;
    internal virtual bool TurnWheel(float notches) => false;
    /// <summary>
    /// Scrolls by a share of the hidden length, up when positive; false when there is nothing to scroll.
    /// </summary>
    internal virtual bool ScrollBy(float share) => false;
    /// <summary>Whether letter keys type into the element while it has the focus, instead of steering.</summary>
    internal virtual bool TakesLetters => false;
    internal virtual void Type(Input input) { }
    /// <summary>
    /// Called when hints may need other buttons, for example after a change from keys to a controller.
    /// </summary>
    internal virtual void DeviceChanged(bool hasPad) { }
}
