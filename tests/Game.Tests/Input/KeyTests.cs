namespace OrvoFootball.Tests;

public class KeyTests {
    /// <summary>Names of the actions that a control triggers for player one, such as "Action1".</summary>
    static string ActionsOf(World game, int device, int control) {
        game.Input.Press(device, control);
        game.Frame();
        var heard = typeof(UserManager).GetMethods()
            .Where(method => method.Name.EndsWith("WasPressed") && (bool)method.Invoke(UserManager.instance, [0])!);
        string names = string.Join(' ', heard.Select(method => method.Name.Replace("WasPressed", "")));
        game.Input.Release(device, control);
        game.Frame();
        return names;
    }

    [Fact]
    public void EachKeyAndButtonTriggersItsOwnActionInMenusAndMatches() {
        using var game = Scenes.Headless();
        game.Input.Attach(1);
        void Triggers(int device, params (int Control, string Action)[] controls) =>
            Assert.Equal(controls.Select(control => control.Action),
                controls.Select(control => ActionsOf(game, device, control.Control)));
        void OnPads() => Triggers(1,
            (Pads.South, "Action1"), (Pads.East, "Action2"), (Pads.West, "Action3"), (Pads.North, "Action4"),
            (Pads.LeftBumper, "LeftBumper"), (Pads.RightBumper, "RightBumper"),
            (Pads.LeftTrigger, "LeftTrigger"), (Pads.RightTrigger, "RightTrigger"));

        OnPads();
        Triggers(0,
            (Keys.Return, "Action1"), (Keys.Backspace, "Action2"), ('r', "Action3"), ('f', "Action4"),
            ('q', "LeftBumper"), ('e', "RightBumper"), ('1', "LeftTrigger"), ('2', "RightTrigger"),
            ('x', ""), ('c', ""));
        // In a match X shifts the defense, C changes routes and coverage, and keys for the left hand do the rest.
        game.Always.Add(new ControllerManagerGame());
        OnPads();
        Triggers(0,
            (Keys.Return, "Action1"), (Keys.Backspace, "Action2"), ('x', "Action3"), ('c', "Action4"),
            ('z', "LeftBumper"), ('v', "RightBumper"), ('f', "LeftTrigger"), ('n', "RightTrigger"),
            ('g', "Action2"), ('t', "RightStickButton"), ('h', "LeftStickButton"),
            ('r', ""), ('1', ""));
    }
}
