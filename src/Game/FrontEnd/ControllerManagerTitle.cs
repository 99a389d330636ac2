namespace OrvoFootball;

/// <summary>What the windows of the title scene ask about the player's device.</summary>
public sealed class ControllerManagerTitle : Component {
    public static ControllerManagerTitle self { get => Door<ControllerManagerTitle>.Value; private set => Door<ControllerManagerTitle>.Value = value; }

    /// <summary>Whether the player steers by controller or by keys: until he moves the mouse.</summary>
    public bool usingController => !World.Current.Interface.IsByPointer;

    protected override void Created() {
        if (self is null) self = this;
    }

    public bool ShouldWindowBlockRaycasts() => true;
}
