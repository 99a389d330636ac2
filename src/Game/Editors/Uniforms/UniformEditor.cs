namespace OrvoFootball;

/// <summary>Puts uniforms together from pieces, colors and number typefaces.</summary>
public sealed partial class UniformEditor : EditorWindow {
    protected override TeamSide Side => TeamSide.Uniforms;
    public override Element? FirstFocus => null;
}
