namespace OrvoFootball;

/// <summary>Names the team: its city, its name and its three letters.</summary>
public sealed partial class TeamDetailsEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.Details;
    public override Element? FirstFocus => null;
}
