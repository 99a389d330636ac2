namespace OrvoFootball;

/// <summary>Chooses the team's two playbooks.</summary>
public sealed partial class PlaybookEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.Playbook;
    public override Element? FirstFocus => null;
}
