namespace OrvoFootball;

/// <summary>The menus' selected element and its devices.</summary>
public partial class ControllerManagerTitle : Component {
    public static ControllerManagerTitle self { get => Door<ControllerManagerTitle>.Value; private set => Door<ControllerManagerTitle>.Value = value; }

    protected override void Created() => self = this;
}
