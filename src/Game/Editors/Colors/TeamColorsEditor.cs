namespace OrvoFootball;

/// <summary>Gives the team its three colors, one by one or as a scheme.</summary>
public sealed partial class TeamColorsEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.Colors;
    public override Element? FirstFocus => null;
}
