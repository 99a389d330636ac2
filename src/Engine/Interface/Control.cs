using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>What makes an element answer to more than a press.</summary>
public abstract class Control {
    public Element Element { get; private set; } = null!;
    /// <summary>Whether the pointer stops at the element itself, or only at what lies in it.</summary>
    internal virtual bool TakesPointer => true;
    /// <summary>Where the keys go on once the pointer has left it; none where it keeps the focus.</summary>
    internal virtual Element? AfterPointer => null;
    /// <summary>Whether it has so many steps that who holds on wants to get there soon.</summary>
    internal virtual bool Hurries => false;

    /// <summary>Gives an element its control, and shows what it holds.</summary>
    internal Element On(Element element) {
        Element = element;
        element.Control = this;
        Show();
        return element;
    }

    /// <summary>What a value of the element becomes.</summary>
    internal virtual float Clamp(float value) => value;
    /// <summary>Makes the element look like its value.</summary>
    internal virtual void Show() { }
    /// <summary>Called when the player steers while the focus is here; false when the focus may move on.</summary>
    internal virtual bool Steer(Vector2 way) => false;
    /// <summary>Called when the pointer goes down here, or moves on from here while it is held.</summary>
    internal virtual void Point(Vector2 at, bool isFirst) { }
    internal virtual bool TurnWheel(float notches) => false;
    /// <summary>Scrolls by a share of the whole way, up when positive; false when there is nothing to scroll.</summary>
    internal virtual bool ScrollBy(float share) => false;
    /// <summary>Whether letters are typed while the focus is here, and steer nothing.</summary>
    internal virtual bool TakesLetters => false;
    internal virtual void Type(Input input) { }
    /// <summary>Called when the player has taken another device.</summary>
    internal virtual void DeviceChanged(bool hasPad) { }
}
