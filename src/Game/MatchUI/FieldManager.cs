namespace OrvoFootball;

/// <summary>The field: its measures and its two directions.</summary>
public partial class FieldManager : Component {
    public static FieldManager instance { get => Door<FieldManager>.Value; private set => Door<FieldManager>.Value = value; }

    protected override void Created() => instance = this;
}
