namespace Bexa;

public enum UpdateType { FixedUpdate, Update, LateUpdate }

/// <summary>
/// Calls registered methods in each step and frame, for objects that aren't components. The first to register is called
/// first. Destroying this component ends the calls.
/// </summary>
public sealed class UpdatePumpManager : SingletonBehaviour<UpdatePumpManager, Component> {
    public event Action? fixedUpdateAction, updateAction, lateUpdateAction;

    public static void Register(Action action, UpdateType updateType) => instance._Register(action, updateType);
    public static void UnRegister(Action action, UpdateType updateType) => instance._UnRegister(action, updateType);

    public void _Register(Action action, UpdateType updateType) {
        if (updateType == UpdateType.FixedUpdate) fixedUpdateAction += action;
        else if (updateType == UpdateType.Update) updateAction += action;
        else if (updateType == UpdateType.LateUpdate) lateUpdateAction += action;
    }

    public void _UnRegister(Action action, UpdateType updateType) {
        if (updateType == UpdateType.FixedUpdate) fixedUpdateAction -= action;
        else if (updateType == UpdateType.Update) updateAction -= action;
        else if (updateType == UpdateType.LateUpdate) lateUpdateAction -= action;
    }

    static void UpdateScripts(Action? actions) => actions?.Invoke();

    protected override void FixedStep() => UpdateScripts(fixedUpdateAction);
    protected override void Frame() => UpdateScripts(updateAction);
    protected override void LateFrame() => UpdateScripts(lateUpdateAction);
    protected override void Destroyed() => fixedUpdateAction = updateAction = lateUpdateAction = null;
}
