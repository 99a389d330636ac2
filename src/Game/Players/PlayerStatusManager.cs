namespace OrvoFootball;

/// <summary>
/// The ring under a man whom a user steers, or under the other side's carrier or kicker, with his name, his freshness
/// and his sprint. The window draws it.
/// </summary>
public sealed class PlayerStatusManager {
    /// <summary>Radius of the ring's outer edge, in units.</summary>
    public const float radius = 0.42f;

    public readonly Node trans = new() { Name = "Player Status", IsActive = false };
    /// <summary>The man whom the ring marks.</summary>
    public PlayerAI? player;
    public string playerNameTxt = "";
    public Color mainCircle = Color.White;
    /// <summary>Whether the ring shows the gauges for freshness and sprint.</summary>
    public bool fatigueGO, sprintGO;
    /// <summary>Lengths of the two gauges, from 0 (empty) to 0.4 (full).</summary>
    public float fatigueCircle, sprintCircle;
}
