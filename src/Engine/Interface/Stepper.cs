using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A value between two arrows.</summary>
public sealed class Stepper(Action previous, Action next) : Control {
    internal override bool TakesPointer => false;

    internal override bool Steer(Vector2 way) {
        if (way.X == 0) return false;
        (way.X < 0 ? previous : next)();
        return true;
    }
}
