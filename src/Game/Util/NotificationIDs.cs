/*
 * Gathers event names for senders and listeners to pass to the notification centers, so that both
 * sides use the same key. The table compares keys by exact characters, so upper and lower case
 * count. Each value has to differ from the others, or two events would share one list of
 * listeners. The constants don't say which arguments an event carries; the listeners registered at
 * the time settle that, and a sender must match them. A constant's value is compiled into the code
 * that uses it, so other assemblies need rebuilding after a change.
 */
namespace Bexa;

/// <summary>The names under which notifications are sent.</summary>
public static class NotificationIDs {
    // Sound.
    public const string musicVolumeChange = "musicVolumeChange";
    public const string sfxVolumeChange = "sfxVolumeChange";
    public const string volumeChange = "volumeChange";
    public const string musicFinished = "musicFinished";
    public const string sfxFinished = "sfxFinished";

    // Scenes and objects.
    public const string sceneToLoad = "sceneToLoad";
    /// <summary>
    /// The stages of a scene have separate keys, and the table sets no order among them; listeners
    /// hear them in the order they are broadcast.
    /// </summary>
    public const string sceneLoadBegin = "sceneLoadBegin";
    public const string sceneChanged = "sceneChanged";
    public const string sceneLoadFinish = "sceneLoadFinish";
    public const string sceneLoaded = "sceneLoaded";
    public const string sceneUnloaded = "sceneUnloaded";
    public const string sceneSetup = "sceneSetup";
    public const string claimSceneController = "claimSceneController";
    public const string activateScene = "activateScene";
    public const string objectSpawned = "objectSpawned";
    /// <summary>
    /// The value starts with a capital although the constant doesn't, as with keyDown and
    /// action1WasPressed. A literal spelled like the constant would be another event.
    /// </summary>
    public const string addInSceneTransitions = "AddInSceneTransitions";
    public const string AddOutSceneTransitions = "AddOutSceneTransitions";
    public const string AddOutLoadingTransitions = "AddOutLoadingTransitions";

    // Touch, keys and pointer.
    public const string rightSideTouched = "rightSideTouched";
    public const string leftSideTouched = "leftSideTouched";
    public const string keyDown = "KeyDown";
    public const string keyUp = "keyUp";
    public const string GetMouseInputDown = "GetMouseInputDown";
    public const string InputDown = "InputDown";
    public const string InputUp = "InputUp";

    // Controller actions.
    public const string action1WasPressed = "Action1WasPressed";
    /// <summary>
    /// WasPressed and IsPressed are separate keys, so a listener to one hears nothing of the other.
    /// </summary>
    public const string Action1IsPressed = "Action1IsPressed";
    public const string Action2WasPressed = "Action2WasPressed";
    public const string Action2IsPressed = "Action2IsPressed";
    public const string Action3WasPressed = "Action3WasPressed";
    public const string Action3IsPressed = "Action3IsPressed";
    public const string Action4WasPressed = "Action4WasPressed";
    public const string Action4IsPressed = "Action4IsPressed";
    public const string RightBumperWasPressed = "RightBumperWasPressed";
    public const string RightBumperIsPressed = "RightBumperIsPressed";
    public const string LeftBumperWasPressed = "LeftBumperWasPressed";
    public const string LeftBumperIsPressed = "LeftBumperIsPressed";
    public const string RightTriggerWasPressed = "RightTriggerWasPressed";
    public const string RightTriggerIsPressed = "RightTriggerIsPressed";
    /// <summary>
    /// Only the two triggers have a third key, for the release.
    /// </summary>
    public const string RightTriggerWasReleased = "RightTriggerWasReleased";
    public const string LeftTriggerWasPressed = "LeftTriggerWasPressed";
    public const string LeftTriggerIsPressed = "LeftTriggerIsPressed";
    public const string LeftTriggerWasReleased = "LeftTriggerWasReleased";
    public const string RightStickButtonWasPressed = "RightStickButtonWasPressed";
    public const string RightStickButtonIsPressed = "RightStickButtonIsPressed";
    public const string LeftStickButtonWasPressed = "LeftStickButtonWasPressed";
    public const string LeftStickButtonIsPressed = "LeftStickButtonIsPressed";
    public const string DPadLeftWasPressed = "DPadLeftWasPressed";
    public const string DPadLeftIsPressed = "DPadLeftIsPressed";
    public const string DPadRightWasPressed = "DPadRightWasPressed";
    public const string DPadRightIsPressed = "DPadRightIsPressed";

    // Gestures.
    public const string SwipeDown = "SwipeDown";
    public const string SwipeUp = "SwipeUp";
    public const string SwipeRight = "SwipeRight";
    public const string SwipeLeft = "SwipeLeft";
    /// <summary>
    /// Separate from SwipeRight: a broadcast of that name doesn't reach the listeners of this one.
    /// </summary>
    public const string CycleDefensePlayerRight = "CycleDefensePlayerRight";
    public const string CycleDefensePlayerLeft = "CycleDefensePlayerLeft";

    // System buttons.
    public const string StartWasPressed = "StartWasPressed";
    /// <summary>
    /// Start, Menu, Back and View are four keys, so code that treats two of them alike must listen
    /// to both.
    /// </summary>
    public const string MenuWasPressed = "MenuWasPressed";
    public const string BackWasPressed = "BackWasPressed";
    public const string ViewWasPressed = "ViewWasPressed";
}
