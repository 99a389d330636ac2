namespace OrvoFootball;

/// <summary>A hint for users with a controller. All hints in the list are shown together, and those for the keyboard are hidden then.</summary>
public sealed class ContollerButtonManager {
    sealed class Statics { public List<ContollerButtonManager>? controllerButtons; }
    public static ref List<ContollerButtonManager>? controllerButtons => ref Shared<Statics>.Value.controllerButtons;

    readonly Element hint;

    /// <summary>The hint is hidden until a controller is used.</summary>
    public ContollerButtonManager(Element hint) => (this.hint = hint).IsShown = false;

    public static void AddToList(ContollerButtonManager c) => (controllerButtons ??= []).Add(c);

    /// <summary>Shows all hints in the list. If it is empty, the keyboard's hints don't change either.</summary>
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
