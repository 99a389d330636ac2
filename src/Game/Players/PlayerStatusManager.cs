namespace OrvoFootball;

/// <summary>The ring under a man whom a user steers, with his name, his freshness and his sprint. The window draws it.</summary>
public sealed class PlayerStatusManager {
    /// <summary>Of the ring's outer edge.</summary>
    public const float radius = 0.42f;

    public readonly Node trans = new() { Name = "Player Status", IsActive = false };
    /// <summary>Who stands in it.</summary>
    public PlayerAI? player;
    public string playerNameTxt = "";
    public Color mainCircle = Color.White;
    /// <summary>Whether the two gauges of the ring are shown, and how full they are.</summary>
    public bool fatigueGO, sprintGO;
    public float fatigueCircle, sprintCircle;
}
