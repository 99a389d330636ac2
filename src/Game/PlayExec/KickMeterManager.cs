namespace OrvoFootball;

/// <summary>With it a user kicks: a bar that fills over and over for the power, and an arrow at the ball for angle and aim.</summary>
public sealed partial class KickMeterManager : Window {
    public const float kickAngleMin = 20, kickAngleMax = 60, kickAimMin = -20, kickAimMax = 20, startAngle = 50;

    /// <summary>How steeply the ball flies off, and how far to the side, in degrees.</summary>
    public float kickAngle = startAngle, kickAim;
    /// <summary>How full the bar is, 0 to 1. It goes on from where it stood.</summary>
    float fill;

    public void Init() => kickAngle = startAngle;
    public override void HideWindow() => HideAtOnce();

    public void SetAimSpeed(int accuracy) { }
    /// <summary>Shows the wind.</summary>
    public void SetWind() { }

    /// <summary>The power of the kick, 0 to 100.</summary>
    public float GetKickPower() => fill * 100;
    /// <summary>Where the kick goes: -1 is far left, 1 far right.</summary>
    public float GetKickDirection() => -kickAim / kickAimMax;
    public float GetKickHeightAngle() => kickAngle;

    public void MoveKickArrow_UpDown(float amount) => kickAngle = Math.Clamp(kickAngle + amount, kickAngleMin, kickAngleMax);
    public void MoveKickArrow_LeftRight(float amount) => kickAim = Math.Clamp(kickAim - amount, kickAimMin, kickAimMax);
}
