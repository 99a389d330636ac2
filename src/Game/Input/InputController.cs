namespace OrvoFootball;

/// <summary>The mouse as the match sees it: a click on a panel's button doesn't count here.</summary>
public sealed class InputController : Component {
    public static InputController instance {
        get => Door<InputController>.Value;
        private set => Door<InputController>.Value = value;
    }

    static Input Devices => World.Current.Input;

    protected override void Created() {
        if (Exists()) {
            Node.Destroy();
            return;
        }
        instance = this;
    }

    public static bool Exists() => instance is not null;

    public bool GetInputDown(int index) =>
        UserManager.WentDown(0, Keys.MouseLeft + index) && !World.Current.Interface.IsPointerOver;
    public bool GetInputUp(int index) => Devices.CameUp(0, Keys.MouseLeft + index);
    /// <summary>The pointer's position, in pixels of the interface.</summary>
    public Vector2 InputPosition() => Devices.Pointer;
}
