namespace OrvoFootball;

/// <summary>
/// Lets developers look at a match from anywhere. Left Alt and C turns the debug keys on, then F frees the camera.
/// </summary>
public sealed class DebugCameraMovement : Component {
    const float UsualMoveSpeed = 0.1f, UsualRotationSpeed = 0.8f;

    public bool areDebugControlsOn;
    /// <summary>How far the camera moves and turns in a frame, in units and degrees.</summary>
    public float moveSpeed = UsualMoveSpeed, rotationSpeed = UsualRotationSpeed;

    readonly (int Key, Action Do)[] heldKeys, pressedKeys;

    static CameraMovement normalCamera => CameraMovement.instance;
    static Node trans => normalCamera.trans;

    public DebugCameraMovement() {
        heldKeys = [
            (Keys.Left, MoveCameraLeft),
            (Keys.Right, MoveCameraRight),
            (Keys.Up, MoveCameraUp),
            (Keys.Down, MoveCameraDown),
            (Keys.Insert, MoveCameraForward),
            (Keys.Delete, MoveCameraBackward),
            (Keys.Home, PanCameraLeft),
            (Keys.End, PanCameraRight),
            (Keys.PageUp, TiltCameraUp),
            (Keys.PageDown, TiltCameraDown),
        ];
        float[] speeds = [1, 0.25f, 0.5f, 0.75f];
        pressedKeys = [
            ('h', ToggleCanvas),
            ('p', TogglePause),
            ('f', ToggleNormalCamera),
            .. speeds.Select((speed, i) => (Keys.Keypad0 + i, (Action)(() => SetGameSpeed(speed)))),
            .. speeds.Select((speed, i) => (Keys.Keypad0 + 4 + i, (Action)(() => SetCameraSpeed(speed)))),
        ];
    }

    protected override void Frame() {
        var input = World.Current.Input;
        if (input.IsHeld(0, Keys.LeftAlt) && input.WentDown(0, 'c')) {
            areDebugControlsOn = !areDebugControlsOn;
            if (!areDebugControlsOn) GiveCameraBack();
        }
        if (!areDebugControlsOn) return;

        if (!normalCamera.isFollowing) {
            foreach (var (key, move) in heldKeys)
                if (input.IsHeld(0, key)) move();
        }
        foreach (var (key, act) in pressedKeys) {
            if (!input.WentDown(0, key)) continue;
            act();
            return;
        }
    }

    protected override void Destroyed() => World.Current.Screen.IsShown = true;

    void GiveCameraBack() {
        World.Current.Screen.IsShown = normalCamera.isFollowing = true;
        GUIManager.instance.UnpauseGame();
    }

    /// <summary>Hides or shows everything that is drawn over the match.</summary>
    public void ToggleCanvas() => World.Current.Screen.IsShown = !World.Current.Screen.IsShown;

    public void TogglePause() {
        if (GUIManager.instance.IsGamePaused()) GUIManager.instance.UnpauseGame();
        else GUIManager.instance.PauseGame();
    }

    public void ToggleNormalCamera() => normalCamera.isFollowing = !normalCamera.isFollowing;
    public void SetGameSpeed(float speed) => PersistentData.instance.SetTimeScale(speed);

    public void SetCameraSpeed(float multiplier) {
        moveSpeed = UsualMoveSpeed * multiplier;
        rotationSpeed = UsualRotationSpeed * multiplier;
    }

    public void MoveCameraLeft() => Move(-trans.Right);
    public void MoveCameraRight() => Move(trans.Right);
    public void MoveCameraUp() => Move(Vector3.Transform(Vector3.UnitY, trans.Rotation));
    public void MoveCameraDown() => Move(-Vector3.Transform(Vector3.UnitY, trans.Rotation));
    public void MoveCameraForward() => Move(trans.Forward);
    public void MoveCameraBackward() => Move(-trans.Forward);
    public void PanCameraLeft() => Turn(0, -rotationSpeed);
    public void PanCameraRight() => Turn(0, rotationSpeed);
    public void TiltCameraUp() => Turn(rotationSpeed, 0);
    public void TiltCameraDown() => Turn(-rotationSpeed, 0);

    void Move(Vector3 direction) => trans.JumpTo(trans.Position + direction * moveSpeed);

    /// <summary>Turns the camera by these angles, in degrees.</summary>
    static void Turn(float pitch, float yaw) {
        float newYaw = float.DegreesToRadians(normalCamera.GetYRotation() + yaw);
        float newPitch = float.DegreesToRadians(Math.Clamp(normalCamera.GetXRotation() + pitch, -89, 89));
        trans.Rotation = Quaternion.CreateFromYawPitchRoll(newYaw, newPitch, 0);
    }
}
