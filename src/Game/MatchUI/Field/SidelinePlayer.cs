namespace OrvoFootball;

/// <summary>A player on the sideline, each in a pose of his own.</summary>
public sealed class SidelinePlayer : Component {
    public bool sitting;
    /// <summary>The slot of the roster in whose name and number he is dressed.</summary>
    public int indexOnTeam = -1;
    public Node trans => Node;
}
