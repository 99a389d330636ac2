namespace OrvoFootball.Engine;

/// <summary>
/// Keys and mouse buttons, the controls of device 0. Letters and digits are their lower-case characters: 'a' is 97.
/// </summary>
public static class Keys {
    public const int Backspace = 8, Tab = 9, Return = 13, Escape = 27, Space = 32, Delete = 127;
    public const int Keypad0 = 256, KeypadEnter = 271, Up = 273, Down = 274, Right = 275, Left = 276;
    public const int Insert = 277, Home = 278, End = 279, PageUp = 280, PageDown = 281, F1 = 282;
    public const int RightShift = 303, LeftShift = 304, RightControl = 305, LeftControl = 306;
    public const int RightAlt = 307, LeftAlt = 308;
    public const int MouseLeft = 323, MouseRight = 324, MouseMiddle = 325;

    public static bool TypesLetter(int key) => key is >= Space and not Delete and < KeypadEnter;
}
