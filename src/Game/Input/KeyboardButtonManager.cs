namespace OrvoFootball;

/// <summary>A hint for those who play with the keyboard.</summary>
public sealed class KeyboardButtonManager(Element hint) {
    sealed class Statics { public List<KeyboardButtonManager>? controllerButtons; }
    public static ref List<KeyboardButtonManager>? controllerButtons => ref Shared<Statics>.Value.controllerButtons;

    readonly Element hint = hint;

    public static void AddToList(KeyboardButtonManager k) => (controllerButtons ??= []).Add(k);
    public static void EnableAll() => controllerButtons?.ForEach(k => k.hint.IsShown = true);
    public static void DisableAll() => controllerButtons?.ForEach(k => k.hint.IsShown = false);
}
