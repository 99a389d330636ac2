namespace OrvoFootball;

/// <summary>
/// A player's hand on one device: 0 is keyboard and mouse, the others are controllers. It presses what he wants done, as that device has it.
/// Tests and the films of steered plays use it.
/// </summary>
public sealed class Hand(World game, int device) {
    /// <summary>How far a key's direction must be meant before the key is pressed too: each second of the eight ways has two keys.</summary>
    const float aslant = 0.38f;

    readonly Input input = game.Input;

    public bool IsPad => device > 0;

    /// <summary>Holds the stick or the keys that way, as the picture shows it: up is away from the camera. The zero way lets go.</summary>
    public void Push(Vector2 way) {
        if (way != default) way = Vector2.Normalize(way);
        if (IsPad) {
            input.SetStick(device, Pads.LeftStick, way);
            return;
        }
        Hold('w', 0, way.Y > aslant);
        Hold('s', 0, way.Y < -aslant);
        Hold('d', 0, way.X > aslant);
        Hold('a', 0, way.X < -aslant);
    }

    /// <summary>The same by a direction on the field: x is east, y north.</summary>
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
    /// <summary>To the receiver with that button, from the offense's left. Whoever holds it throws hard.</summary>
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
