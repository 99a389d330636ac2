namespace OrvoFootball;

/// <summary>
/// A user's hand on one device: 0 is keyboard and mouse, the others are controllers. Each method presses what that
/// device uses for the action. Tests use it, and so do films of steered plays.
/// </summary>
public sealed class Hand(World game, int device) {
    /// <summary>
    /// Threshold for holding a key: W is held if more than this share of the direction, from 0 to 1, points up. A
    /// diagonal holds two keys.
    /// </summary>
    const float LeastAlongAxis = 0.38f;

    readonly Input input = game.Input;

    public bool IsPad => device > 0;

    /// <summary>
    /// Holds the stick or the keys in this direction on the screen, where up is away from the camera. Zero lets go.
    /// </summary>
    public void Push(Vector2 direction) {
        if (direction != default) direction = Vector2.Normalize(direction);
        if (IsPad) {
            input.SetStick(device, Pads.LeftStick, direction);
            return;
        }
        Hold('w', 0, direction.Y > LeastAlongAxis);
        Hold('s', 0, direction.Y < -LeastAlongAxis);
        Hold('d', 0, direction.X > LeastAlongAxis);
        Hold('a', 0, direction.X < -LeastAlongAxis);
    }

    /// <summary>Holds the stick or the keys in this direction on the field, where x is east and y is north.</summary>
    public void PushTo(Vector2 onField) => Push(onField * CameraMovement.instance.GetCameraDirection());
    public void PushTo(Vector3 from, Vector3 to) => PushTo(new Vector2(to.X - from.X, to.Z - from.Z));
    public void LetGo() => Push(default);

    public void Hold(int key, int button, bool isDown) {
        int control = IsPad ? button : key;
        if (isDown == input.IsHeld(device, control)) return;
        if (isDown) input.Press(device, control);
        else input.Release(device, control);
    }

    public void Tap(int key, int button) {
        int control = IsPad ? button : key;
        input.Press(device, control);
        input.Release(device, control);
    }

    public void Snap() => Tap(Keys.Space, Pads.South);
    public void Sprint(bool isOn = true) => Hold(Keys.LeftShift, Pads.RightTrigger, isOn);
    public void TakeClosestMan() => Tap(Keys.Return, Pads.South);

    static readonly int[] receivers = [Pads.South, Pads.West, Pads.North, Pads.East, Pads.RightBumper];
    /// <summary>Throws softly to the receiver with this button, counted from 0 at the offense's left.</summary>
    public void Throw(int receiver) => Tap('1' + receiver, receivers[receiver]);
    public void HoldThrow(int receiver, bool isDown) => Hold('1' + receiver, receivers[receiver], isDown);
    public void ThrowAway() => Tap('t', Pads.RightStickPress);

    public void JukeLeft() => Tap('q', Pads.LeftBumper);
    public void JukeRight() => Tap('e', Pads.RightBumper);
    public void Spin() => Tap('r', Pads.East);
    public void Slide() => Tap('f', Pads.LeftTrigger);
    public void Dive() {
        if (IsPad) Tap(0, Pads.West);
        else input.TurnWheel(1);
    }

    public void DiveAtCarrier() => Tap('r', Pads.North);
    public void Finesse() => Tap('q', Pads.West);
    public void Power() => Tap('e', Pads.East);
}
