using Bexa;

namespace OrvoFootball;

/// <summary>Broadcasts presses of buttons and keys as named notifications, with the user or the key's code.</summary>
public sealed class ActionListenerManager : Component {
    enum When { WentDown, IsHeld, CameUp }

    static readonly (string Notification, When When, UserAction[] Actions)[] Notifications = [
        (NotificationIDs.startWasPressed, When.WentDown, [UserAction.Start, UserAction.Menu, UserAction.Options]),
        (NotificationIDs.action1WasPressed, When.WentDown, [UserAction.Action1]),
        (NotificationIDs.action1IsPressed, When.IsHeld, [UserAction.Action1]),
        (NotificationIDs.action2WasPressed, When.WentDown, [UserAction.Action2]),
        (NotificationIDs.action2IsPressed, When.IsHeld, [UserAction.Action2]),
        (NotificationIDs.action3WasPressed, When.WentDown, [UserAction.Action3]),
        (NotificationIDs.action3IsPressed, When.IsHeld, [UserAction.Action3]),
        (NotificationIDs.action4WasPressed, When.WentDown, [UserAction.Action4]),
        (NotificationIDs.action4IsPressed, When.IsHeld, [UserAction.Action4]),
        (NotificationIDs.backWasPressed, When.WentDown, [UserAction.Back]),
        (NotificationIDs.viewWasPressed, When.WentDown, [UserAction.View]),
        (NotificationIDs.rightBumperWasPressed, When.WentDown, [UserAction.RightBumper]),
        (NotificationIDs.rightBumperIsPressed, When.IsHeld, [UserAction.RightBumper]),
        (NotificationIDs.leftBumperWasPressed, When.WentDown, [UserAction.LeftBumper]),
        (NotificationIDs.leftBumperIsPressed, When.IsHeld, [UserAction.LeftBumper]),
        (NotificationIDs.rightTriggerWasPressed, When.WentDown, [UserAction.RightTrigger]),
        (NotificationIDs.rightTriggerIsPressed, When.IsHeld, [UserAction.RightTrigger]),
        (NotificationIDs.rightTriggerWasReleased, When.CameUp, [UserAction.RightTrigger]),
        (NotificationIDs.leftTriggerWasPressed, When.WentDown, [UserAction.LeftTrigger]),
        (NotificationIDs.leftTriggerIsPressed, When.IsHeld, [UserAction.LeftTrigger]),
        (NotificationIDs.leftTriggerWasReleased, When.CameUp, [UserAction.LeftTrigger]),
        (NotificationIDs.rightStickButtonIsPressed, When.IsHeld, [UserAction.RightStickButton]),
        (NotificationIDs.rightStickButtonWasPressed, When.WentDown, [UserAction.RightStickButton]),
        (NotificationIDs.leftStickButtonIsPressed, When.IsHeld, [UserAction.LeftStickButton]),
        (NotificationIDs.leftStickButtonWasPressed, When.WentDown, [UserAction.LeftStickButton]),
        (NotificationIDs.dPadLeftWasPressed, When.WentDown, [UserAction.DPadButtonLeft]),
        (NotificationIDs.dPadRightWasPressed, When.WentDown, [UserAction.DPadButtonRight]),
    ];

    static readonly int[] ReportedKeys = [.. Enumerable.Range('a', 26), Keys.Escape, Keys.Return, Keys.Space, Keys.LeftShift, Keys.RightShift];

    protected override void Frame() {
        if (World.Current.Input.IsQuiet) return;
        BroadcastControllerInput();
        BroadcastKeyboardInput();
        if (InputController.Exists() && InputController.instance.GetInputDown(0)) NotificationCenter.Broadcast(NotificationIDs.getMouseInputDown);
    }

    static void BroadcastControllerInput() {
        var users = UserManager.instance;
        foreach (var (notification, when, actions) in Notifications)
            foreach (var player in (ReadOnlySpan<Player>)[Player.One, Player.Two])
                foreach (var action in actions) {
                    bool applies = when == When.WentDown ? users.WentDown((int)player, action)
                        : when == When.IsHeld ? users.IsHeld((int)player, action) : users.CameUp((int)player, action);
                    if (!applies) continue;
                    NotificationCenter<Player>.Broadcast(notification, player);
                    break;
                }
    }

    static void BroadcastKeyboardInput() {
        foreach (int key in ReportedKeys) BroadcastKeyInput(key);
    }

    static void BroadcastKeyInput(int code) {
        var input = World.Current.Input;
        if (input.WentDown(0, code)) NotificationCenter<int>.Broadcast(NotificationIDs.keyDown, code);
        if (input.CameUp(0, code)) NotificationCenter<int>.Broadcast(NotificationIDs.keyUp, code);
    }
}
