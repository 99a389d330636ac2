namespace OrvoFootball;

/// <summary>The ring under a man whom a user steers, with his name, his freshness and his sprint. The window draws it.</summary>
public sealed class PlayerStatusManager {
    /// <summary>Radius of the ring's outer edge, in units.</summary>
    public const float radius = 0.42f;

    public readonly Node trans = new() { Name = "Player Status", IsActive = false };
    /// <summary>The man whom the ring marks.</summary>
    public PlayerAI? player;
    public string playerNameTxt = "";
    public Color mainCircle = Color.White;
    /// <summary>Whether the ring shows a gauge for freshness and one for the sprint. The next line says how full they are.</summary>
    public bool fatigueGO, sprintGO;
    public float fatigueCircle, sprintCircle;
}
