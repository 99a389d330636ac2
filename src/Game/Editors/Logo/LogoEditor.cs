namespace OrvoFootball;

/// <summary>Gives the team a mark and its colors.</summary>
public sealed partial class LogoEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.Logo;
    public override Element? FirstFocus => null;
}
