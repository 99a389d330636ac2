using Bexa;

namespace OrvoFootball;

/// <summary>Broadcasts presses of buttons and keys as named notifications, with the user or the key's code.</summary>
public sealed class ActionListenerManager : Component {
    enum When { WentDown, IsHeld, CameUp }

    static readonly (string Notification, When When, UserAction[] Actions)[] Notifications = [
        (NotificationIDs.StartWasPressed, When.WentDown, [UserAction.Start, UserAction.Menu, UserAction.Options]),
        (NotificationIDs.action1WasPressed, When.WentDown, [UserAction.Action1]),
        (NotificationIDs.Action1IsPressed, When.IsHeld, [UserAction.Action1]),
        (NotificationIDs.Action2WasPressed, When.WentDown, [UserAction.Action2]),
        (NotificationIDs.Action2IsPressed, When.IsHeld, [UserAction.Action2]),
        (NotificationIDs.Action3WasPressed, When.WentDown, [UserAction.Action3]),
        (NotificationIDs.Action3IsPressed, When.IsHeld, [UserAction.Action3]),
        (NotificationIDs.Action4WasPressed, When.WentDown, [UserAction.Action4]),
        (NotificationIDs.Action4IsPressed, When.IsHeld, [UserAction.Action4]),
        (NotificationIDs.BackWasPressed, When.WentDown, [UserAction.Back]),
        (NotificationIDs.ViewWasPressed, When.WentDown, [UserAction.View]),
        (NotificationIDs.RightBumperWasPressed, When.WentDown, [UserAction.RightBumper]),
        (NotificationIDs.RightBumperIsPressed, When.IsHeld, [UserAction.RightBumper]),
        (NotificationIDs.LeftBumperWasPressed, When.WentDown, [UserAction.LeftBumper]),
        (NotificationIDs.LeftBumperIsPressed, When.IsHeld, [UserAction.LeftBumper]),
        (NotificationIDs.RightTriggerWasPressed, When.WentDown, [UserAction.RightTrigger]),
        (NotificationIDs.RightTriggerIsPressed, When.IsHeld, [UserAction.RightTrigger]),
        (NotificationIDs.RightTriggerWasReleased, When.CameUp, [UserAction.RightTrigger]),
        (NotificationIDs.LeftTriggerWasPressed, When.WentDown, [UserAction.LeftTrigger]),
        (NotificationIDs.LeftTriggerIsPressed, When.IsHeld, [UserAction.LeftTrigger]),
        (NotificationIDs.LeftTriggerWasReleased, When.CameUp, [UserAction.LeftTrigger]),
        (NotificationIDs.RightStickButtonIsPressed, When.IsHeld, [UserAction.RightStickButton]),
        (NotificationIDs.RightStickButtonWasPressed, When.WentDown, [UserAction.RightStickButton]),
        (NotificationIDs.LeftStickButtonIsPressed, When.IsHeld, [UserAction.LeftStickButton]),
        (NotificationIDs.LeftStickButtonWasPressed, When.WentDown, [UserAction.LeftStickButton]),
        (NotificationIDs.DPadLeftWasPressed, When.WentDown, [UserAction.DPadButtonLeft]),
        (NotificationIDs.DPadRightWasPressed, When.WentDown, [UserAction.DPadButtonRight]),
    ];

    static readonly int[] ReportedKeys =
        [.. Enumerable.Range('a', 26), Keys.Escape, Keys.Return, Keys.Space, Keys.LeftShift, Keys.RightShift];

    protected override void Frame() {
        if (World.Current.Input.IsQuiet) return;
        BroadcastControllerInput();
        BroadcastKeyboardInput();
        if (InputController.Exists() && InputController.instance.GetInputDown(0))
            NotificationCenter.Broadcast(NotificationIDs.GetMouseInputDown);
    }

    static void BroadcastControllerInput() {
        foreach (var (notification, when, actions) in Notifications) {
            foreach (var player in (ReadOnlySpan<Player>)[Player.One, Player.Two])
                if (HasDoneAny(player, when, actions)) NotificationCenter<Player>.Broadcast(notification, player);
        }
    }

    static bool HasDoneAny(Player player, When when, UserAction[] actions) {
        var users = UserManager.instance;
        foreach (var action in actions) {
            bool hasDone = when switch {
                When.WentDown => users.WentDown((int)player, action),
                When.IsHeld => users.IsHeld((int)player, action),
                _ => users.CameUp((int)player, action)
            };
            if (hasDone) return true;
        }
        return false;
    }

    static void BroadcastKeyboardInput() {
        foreach (int key in ReportedKeys) BroadcastKeyInput(key);
    }

    static void BroadcastKeyInput(int code) {
        var input = World.Current.Input;
        if (UserManager.WentDown(0, code)) NotificationCenter<int>.Broadcast(NotificationIDs.keyDown, code);
        if (input.CameUp(0, code)) NotificationCenter<int>.Broadcast(NotificationIDs.keyUp, code);
    }
}
