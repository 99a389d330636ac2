namespace OrvoFootball;

/// <summary>Everything that a user can do with his controls, whatever device he has.</summary>
public enum UserAction {
    Action1, Action2, Action3, Action4, Left, Right, Up, Down, Start, Options, Menu, Back, View,
    LeftBumper, RightBumper, LeftTrigger, RightTrigger, RightStickButton, LeftStickButton,
    DPadButtonLeft, DPadButtonRight, DPadButtonUp, DPadButtonDown,
}

/// <summary>
/// The controls that trigger each action. Some keys differ between menus and matches: a match reads Space, Q, E, R, the
/// digits and the left Shift key itself, so no action may use them there.
/// </summary>
public static class UserActions {
    readonly record struct Binding(int[] MenuKeys, int[] MatchKeys, int[] Pad);

    static readonly Binding[] Bindings = BuildBindings(new() {
        [UserAction.Action1] = new([Keys.Return, Keys.KeypadEnter], [Keys.Return, Keys.KeypadEnter], [Pads.South]),
        [UserAction.Action2] = new([Keys.Backspace], [Keys.Backspace, 'g'], [Pads.East]),
        [UserAction.Action3] = new(['r'], ['x'], [Pads.West]),
        [UserAction.Action4] = new(['f'], ['c'], [Pads.North]),
        [UserAction.Left] = new([Keys.Left, 'a'], [Keys.Left, 'a'], [Pads.Left]),
        [UserAction.Right] = new([Keys.Right, 'd'], [Keys.Right, 'd'], [Pads.Right]),
        [UserAction.Up] = new([Keys.Up, 'w'], [Keys.Up, 'w'], [Pads.Up]),
        [UserAction.Down] = new([Keys.Down, 's'], [Keys.Down, 's'], [Pads.Down]),
        [UserAction.Start] = new([Keys.Tab], [Keys.Tab], [Pads.Start]),
        [UserAction.Back] = new([], [], [Pads.Back]),
        [UserAction.LeftBumper] = new(['q'], ['z'], [Pads.LeftBumper]),
        [UserAction.RightBumper] = new(['e'], ['v'], [Pads.RightBumper]),
        [UserAction.LeftTrigger] = new(['1'], ['f', 'b'], [Pads.LeftTrigger]),
        [UserAction.RightTrigger] = new(['2'], ['n'], [Pads.RightTrigger]),
        [UserAction.RightStickButton] = new([], ['m', 't'], [Pads.RightStickPress]),
        [UserAction.LeftStickButton] = new([], [',', 'h'], [Pads.LeftStickPress]),
        [UserAction.DPadButtonLeft] = new([], [], [Pads.Left]),
        [UserAction.DPadButtonRight] = new([], [], [Pads.Right]),
        [UserAction.DPadButtonUp] = new([], [], [Pads.Up]),
        [UserAction.DPadButtonDown] = new([], [], [Pads.Down]),
    });

    /// <summary>The controls of an action on a device; none if the device has no control for it.</summary>
    public static ReadOnlySpan<int> Controls(UserAction action, int device, bool inMatch) {
        ref readonly var binding = ref Bindings[(int)action];
        if (device != 0) return binding.Pad;
        return inMatch ? binding.MatchKeys : binding.MenuKeys;
    }

    static Binding[] BuildBindings(Dictionary<UserAction, Binding> table) =>
        [.. Enum.GetValues<UserAction>()
            .Select(a => table.TryGetValue(a, out var binding) ? binding : new([], [], []))];
}
