namespace OrvoFootball;

// A hit that knocks the ball loose shakes the view from behind the offense.
public sealed partial class CameraMovement {
    /// <summary>The camera's own dice, so that a shake never changes the match.</summary>
    readonly Dice shakeDice = new(1);
    public bool doShake;
    public float shakeMagn, shakeDur, shakeSmooth, shakeTime;
    Vector3 shakeSmoothV;

    public void ShakeCamera() => DoShakeCamera(0.75f, 0.2f, 0.05f);

    public void DoShakeCamera(float magnitude, float duration, float smoothing) {
        shakeMagn = magnitude;
        shakeDur = duration;
        shakeSmooth = smoothing;
        shakeTime = duration;
        doShake = duration > 0;
    }

    void Shake(float seconds) {
        var pushed = Node.Position + shakeDice.InUnitSphere() * (shakeTime / shakeDur * shakeMagn);
        // The camera moves like a spring that never overshoots, and lags by about shakeSmooth seconds.
        float stiffness = 2 / shakeSmooth;
        float x = stiffness * seconds;
        float left = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
        var way = Node.Position - pushed;
        var step = (shakeSmoothV + way * stiffness) * seconds;
        shakeSmoothV = (shakeSmoothV - step * stiffness) * left;
        Node.Position = pushed + (way + step) * left;
        shakeTime -= seconds;
        if (shakeTime < 0) doShake = false;
    }
}
