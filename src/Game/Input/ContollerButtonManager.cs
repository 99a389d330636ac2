namespace OrvoFootball;

/// <summary>
/// A hint for users with a controller. All such hints appear together, and replace those for the keyboard.
/// </summary>
public sealed class ContollerButtonManager {
    sealed class Statics { public List<ContollerButtonManager>? controllerButtons; }
    public static ref List<ContollerButtonManager>? controllerButtons => ref Shared<Statics>.Value.controllerButtons;

    readonly Element hint;

    /// <summary>The hint is hidden until a controller is used.</summary>
    public ContollerButtonManager(Element hint) => (this.hint = hint).IsShown = false;

    public static void AddToList(ContollerButtonManager c) => (controllerButtons ??= []).Add(c);

    /// <summary>
    /// Shows the controller's hints and hides the keyboard's, unless there are none for the controller.
    /// </summary>
    public static void EnableAll() {
        if (controllerButtons is null) return;
        controllerButtons.ForEach(c => c.hint.IsShown = true);
        KeyboardButtonManager.DisableAll();
    }

    public static void DisableAll() {
        if (controllerButtons is null) return;
        controllerButtons.ForEach(c => c.hint.IsShown = false);
        KeyboardButtonManager.EnableAll();
    }
}
