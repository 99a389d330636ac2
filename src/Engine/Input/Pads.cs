namespace OrvoFootball.Engine;

/// <summary>Buttons and sticks of controllers. Buttons are named by their position: South is A or cross.</summary>
public static class Pads {
    public const int South = 0, East = 1, West = 2, North = 3;
    public const int LeftBumper = 4, RightBumper = 5, LeftTrigger = 6, RightTrigger = 7;
    public const int Back = 8, Start = 9, LeftStickPress = 10, RightStickPress = 11;
    public const int Up = 12, Down = 13, Left = 14, Right = 15;
    /// <summary>
    /// Sticks; up is positive. The third holds how far the triggers are pulled, from 0 to 1: left in x, right in y.
    /// </summary>
    public const int LeftStick = 0, RightStick = 1, Triggers = 2;
}
