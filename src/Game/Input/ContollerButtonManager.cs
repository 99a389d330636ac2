namespace OrvoFootball;

/// <summary>A hint for those who play with a controller. The listed ones are shown and hidden together, and the keyboard's the other way round.</summary>
public sealed class ContollerButtonManager {
    sealed class Statics { public List<ContollerButtonManager>? controllerButtons; }
    public static ref List<ContollerButtonManager>? controllerButtons => ref Shared<Statics>.Value.controllerButtons;

    readonly Element hint;

    /// <summary>Hidden until a controller is used.</summary>
    public ContollerButtonManager(Element hint) => (this.hint = hint).IsShown = false;

    public static void AddToList(ContollerButtonManager c) => (controllerButtons ??= []).Add(c);

    /// <summary>Without a list not even the keyboard's hints change.</summary>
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

/// <summary>A hint for those who play with the keyboard.</summary>
public sealed class KeyboardButtonManager(Element hint) {
    sealed class Statics { public List<KeyboardButtonManager>? controllerButtons; }
    public static ref List<KeyboardButtonManager>? controllerButtons => ref Shared<Statics>.Value.controllerButtons;

    readonly Element hint = hint;

    public static void AddToList(KeyboardButtonManager k) => (controllerButtons ??= []).Add(k);
    public static void EnableAll() => controllerButtons?.ForEach(k => k.hint.IsShown = true);
    public static void DisableAll() => controllerButtons?.ForEach(k => k.hint.IsShown = false);
}
