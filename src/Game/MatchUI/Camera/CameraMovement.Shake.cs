namespace OrvoFootball;

// A hard hit shakes the picture, whatever the mode.
public sealed partial class CameraMovement {
    public bool doShake;
    public float shakeMagn, shakeDur, shakeSmooth, shakeTime;

    public void ShakeCamera() => DoShakeCamera(0.75f, 0.2f, 0.05f);
    public void DoShakeCamera(float magnitude, float duration, float smoothing) { }
}
