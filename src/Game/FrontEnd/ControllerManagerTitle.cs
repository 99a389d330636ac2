namespace OrvoFootball;

/// <summary>Tells the windows of the title scene which device the user navigates with.</summary>
public sealed class ControllerManagerTitle : Component {
    public static ControllerManagerTitle self {
        get => Door<ControllerManagerTitle>.Value;
        private set => Door<ControllerManagerTitle>.Value = value;
    }

    /// <summary>Whether the user navigates with a controller or keys, and has not moved the mouse since.</summary>
    public bool usingController => !World.Current.Interface.IsByPointer;

    protected override void Created() {
        if (self is null) self = this;
    }

    public bool ShouldWindowBlockRaycasts() => true;
}
