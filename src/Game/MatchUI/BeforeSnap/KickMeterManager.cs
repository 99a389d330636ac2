namespace OrvoFootball;

/// <summary>
/// Controls for a kick. A bar that fills over and over sets the power; an arrow behind the ball shows angle and aim.
/// </summary>
public sealed partial class KickMeterManager : Window {
    public const float kickAngleMin = 20, kickAngleMax = 60, kickAimMin = -20, kickAimMax = 20, StartAngle = 50;
    /// <summary>Share of the bar that is filled in each step.</summary>
    const float FillPerStep = 0.02f;

    /// <summary>How steeply the ball will rise, and how far to the left it will go, in degrees.</summary>
    public float kickAngle = StartAngle, kickAim;
    /// <summary>The arrow behind the ball, which points where it will fly. It is hidden for an onside kick.</summary>
    public readonly Node kickArrow_Trans = new() { Name = "Kick Arrow", IsActive = false };
    /// <summary>How full the bar is, 0 to 1. For the next kick it continues from here.</summary>
    float filledShare;

    protected override float FadeSeconds => 0.15f;

    public void Init() => kickAngle = StartAngle;

    public override void ShowWindow() {
        ShowLogo(PersistentData.GetOffensiveTeamData());
        SetWind();
        kickAngle = StartAngle;
        kickAim = 0;
        kickArrow_Trans.IsActive = Game.IsNotOnsidesKick;
        PlaceArrow();
        keys.IsShown = Game.IsKickoff;
        aimKeys.IsShown = Game.IsNotOnsidesKick;
        keys.Wide(aimKeys.IsShown ? KeysWidth : KeysWidthWithoutAim);
        keys.At(KickingUserIndex == 0 ? 24 : Theme.Screen.X - 24 - keys.Size.X, Theme.Screen.Y - 24 - keys.Size.Y);
        base.ShowWindow();
        World.Current.Interface.RefreshHints(keys);
    }

    static int KickingUserIndex => (int)Sides.Offense.Player;

    public override void HideWindow() {
        kickArrow_Trans.IsActive = false;
        HideAtOnce();
    }

    protected override void FixedStep() {
        if (!IsVisible()) return;
        var users = UserManager.instance;
        int user = KickingUserIndex;
        MoveKickArrow_UpDown(users.LeftStickY(user));
        MoveKickArrow_LeftRight(users.LeftStickX(user));
        if (filledShare >= 1) filledShare = 0;
        filledShare = MathF.Min(1, filledShare + FillPerStep);
    }

    /// <summary>Puts the arrow some yards behind the line, between the camera and the ball.</summary>
    void PlaceArrow() {
        var match = MatchManager.instance;
        Vector3 offset = default;
        if (Game.IsFG) offset = new(0.11f, 0.15f, -3);
        else if (Game.IsPunt || Game.IsKickoff) offset = new(0, 0.15f, -5);
        int ahead = Game.OffensiveFieldDirection;
        float x = match.ballHashPosition + offset.X * ahead;
        float z = match.ballOn + offset.Z * ahead;
        kickArrow_Trans.Position = new(x, offset.Y, z);

        float yaw = float.DegreesToRadians(CameraMovement.instance.GetYRotation());
        float pitch = float.DegreesToRadians(90 - kickAngle);
        float roll = float.DegreesToRadians(kickAim);
        kickArrow_Trans.Rotation = Quaternion.CreateFromYawPitchRoll(yaw, pitch, roll);
    }

    /// <summary>The power of the kick, 0 to 100.</summary>
    public float GetKickPower() => filledShare * 100;
    /// <summary>Direction of the kick: -1 is far left, 1 far right.</summary>
    public float GetKickDirection() => -kickAim / kickAimMax;
    public float GetKickHeightAngle() => kickAngle;

    public void MoveKickArrow_UpDown(float amount) {
        kickAngle = Math.Clamp(kickAngle + amount, kickAngleMin, kickAngleMax);
        PlaceArrow();
    }

    public void MoveKickArrow_LeftRight(float amount) {
        kickAim = Math.Clamp(kickAim - amount, kickAimMin, kickAimMax);
        PlaceArrow();
    }
}
