using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A value that moves to its goal like a weight on a damped spring: it never jumps, and does not swing.</summary>
struct Soft {
    public Vector3 Now, Speed;

    /// <param name="elapsed">Seconds since the last call. If it is 0, or more than 0.1 s, the value is at its goal at once.</param>
    /// <param name="settleSeconds">How many seconds most of the way takes.</param>
    public void Near(Vector3 goal, float elapsed, float settleSeconds) {
        if (elapsed is <= 0 or > 0.1f) {
            (Now, Speed) = (goal, default);
            return;
        }
        float stiff = 2 / settleSeconds, damping = MathF.Exp(-stiff * elapsed);
        var off = Now - goal;
        var change = (Speed + off * stiff) * elapsed;
        Now = goal + (off + change) * damping;
        Speed = (Speed - change * stiff) * damping;
    }
}
