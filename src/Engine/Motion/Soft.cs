using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>A value that moves to its goal like a weight on a damped spring: it never jumps, and does not swing.</summary>
struct Soft {
    public Vector3 Now, Speed;

    /// <param name="time">Seconds for most of the way. If no time has passed since the last call, or more than 0.1 s, the value is at its goal at once.</param>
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
