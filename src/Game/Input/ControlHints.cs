namespace OrvoFootball;

/// <summary>
/// The button and the key that screens show for each action in a match. They come from the controls themselves, except
/// for digits, which the screens choose.
/// </summary>
public static class ControlHints {
    public static Hint Of(UserAction action) => new(ButtonName(action), KeyName(action));

    /// <summary>A hint for an action that has a button on a controller, but a digit on the keyboard.</summary>
    public static Hint Of(UserAction action, int digit) => new(ButtonName(action), $"{digit}");

    static string ButtonName(UserAction action) {
        if (UserActions.Controls(action, device: 1, inMatch: true) is not [var button, ..]) return "";
        return button switch {
            Pads.South => "A",
            Pads.East => "B",
            Pads.West => "X",
            Pads.North => "Y",
            Pads.LeftBumper => "LB",
            Pads.RightBumper => "RB",
            Pads.LeftTrigger => "LT",
            Pads.RightTrigger => "RT",
            Pads.LeftStickPress => "LS",
            Pads.RightStickPress => "RS",
            Pads.Start => "MENU",
            _ => "VIEW",
        };
    }

    /// <summary>The name of the action's key; the shortest name if it has several keys.</summary>
    static string KeyName(UserAction action) {
        string best = "";
        foreach (int key in UserActions.Controls(action, device: 0, inMatch: true)) {
            string name = NameOf(key);
            if (best == "" || name.Length < best.Length) best = name;
        }
        return best;
    }

    static string NameOf(int key) => key switch {
        Keys.Return or Keys.KeypadEnter => "ENTER",
        Keys.Backspace => "BACKSPACE",
        Keys.Tab => "TAB",
        Keys.Space => "SPACE",
        Keys.LeftShift or Keys.RightShift => "SHIFT",
        > Keys.Space and < Keys.Delete => $"{char.ToUpperInvariant((char)key)}",
        _ => "?",
    };
}
