namespace OrvoFootball;

/// <summary>A man whom a menu shows, to be turned around. The window draws him where an element holds him.</summary>
public sealed class PreviewMan {
    public readonly UniformManager uniform = new();
    /// <summary>In degrees: at 0 he faces the player.</summary>
    public float turn;
    /// <summary>The color on which he stands; his edges fade into it.</summary>
    public Color ground = Theme.Night;
}
