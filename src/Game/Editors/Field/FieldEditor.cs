namespace OrvoFootball;

/// <summary>Chooses the team's field and end zones.</summary>
public sealed partial class FieldEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.Field;
    public override Element? FirstFocus => null;
}
