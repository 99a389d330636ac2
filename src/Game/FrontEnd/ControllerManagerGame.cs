namespace OrvoFootball;

/// <summary>The match's selected element and its devices.</summary>
public partial class ControllerManagerGame : Component {
    public static ControllerManagerGame self { get => Door<ControllerManagerGame>.Value; private set => Door<ControllerManagerGame>.Value = value; }

    protected override void Created() => self = this;
}
