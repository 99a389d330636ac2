namespace OrvoFootball;

/// <summary>
/// A man in uniform whom a menu shows and can turn. The window draws him in the element whose <c>LiveContent</c> he is.
/// </summary>
/// <param name="uniform">Another preview's uniform, to show the same one from two sides.</param>
public sealed class PreviewMan(UniformManager? uniform = null) {
    public readonly UniformManager uniform = uniform ?? new();
    /// <summary>In degrees: at 0 he faces the camera.</summary>
    public float turn;
    /// <summary>The color of the background: his edges fade into it.</summary>
    public Color background = Theme.Night;
}
