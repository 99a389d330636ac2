namespace OrvoFootball;

/// <summary>Changes the men of the team, or draws all of them anew.</summary>
public sealed partial class PlayerEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.Roster;
    public override Element? FirstFocus => null;
}
