using System.Numerics;

namespace OrvoFootball.Engine;

/// <summary>
/// A value that moves to its goal like a weight on a damped spring, smoothly and without swinging back and forth.
/// </summary>
struct Soft {
    public Vector3 Now, Speed;

    /// <param name="elapsed">Seconds since the last call. At 0, or above 0.1, the value jumps to its goal.</param>
    /// <param name="settleSeconds">Seconds that it takes to cover most of the way to the goal.</param>
    public void MoveToward(Vector3 goal, float elapsed, float settleSeconds) {
        if (elapsed is <= 0 or > 0.1f) {
            Now = goal;
            Speed = default;
            return;
        }
        float stiff = 2 / settleSeconds;
        float damping = MathF.Exp(-stiff * elapsed);
        var off = Now - goal;
        var change = (Speed + off * stiff) * elapsed;
        Now = goal + (off + change) * damping;
        Speed = (Speed - change * stiff) * damping;
    }
}
