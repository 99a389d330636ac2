using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>Something that goes to where it belongs as a weight on a damped spring does: it never jumps, and it does not swing.</summary>
struct Soft {
    public Vector3 Now, Speed;

    /// <param name="time">Seconds in which most of the way is done. After no time, or a long one, it is there at once.</param>
    public void Near(Vector3 goal, float seconds, float time) {
        if (seconds is <= 0 or > 0.1f) {
            (Now, Speed) = (goal, default);
            return;
        }
        float stiff = 2 / time, damping = MathF.Exp(-stiff * seconds);
        var off = Now - goal;
        var change = (Speed + off * stiff) * seconds;
        Now = goal + (off + change) * damping;
        Speed = (Speed - change * stiff) * damping;
    }
}
