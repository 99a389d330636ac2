using System.Numerics;

namespace OrvoFootball;

/// <summary>The pointer as the match sees it: a press on a panel's button belongs to the panel.</summary>
public static class InputController {
    static Input Devices => World.Current.Input;

    public static bool GetInputDown(int button) => Devices.WentDown(0, Keys.MouseLeft + button) && !World.Current.Interface.IsPointerOver;
    public static bool GetInputUp(int button) => Devices.CameUp(0, Keys.MouseLeft + button);
    public static Vector2 InputPosition() => Devices.Pointer;
}
