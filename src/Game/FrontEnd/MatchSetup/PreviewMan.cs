namespace OrvoFootball;

/// <summary>A man whom a menu shows, to be turned around. The window draws him where an element holds him.</summary>
/// <param name="uniform">Another man's, where one is seen from two sides.</param>
public sealed class PreviewMan(UniformManager? uniform = null) {
    public readonly UniformManager uniform = uniform ?? new();
    /// <summary>In degrees: at 0 he faces the player.</summary>
    public float turn;
    /// <summary>The color on which he stands; his edges fade into it.</summary>
    public Color ground = Theme.Night;
}
