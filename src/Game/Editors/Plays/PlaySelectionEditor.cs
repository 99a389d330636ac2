namespace OrvoFootball;

/// <summary>Shapes what the computer calls for the team, by down and distance.</summary>
public sealed partial class PlaySelectionEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.PlayCalling;
    public override Element? FirstFocus => null;
}
