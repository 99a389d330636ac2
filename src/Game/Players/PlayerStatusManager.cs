namespace OrvoFootball;

/// <summary>The ring under a man whom a user steers, with his name, his freshness and his sprint. The window draws it.</summary>
public sealed class PlayerStatusManager {
    public readonly Node trans = new() { Name = "Player Status", IsActive = false };
    public string playerNameTxt = "";
    /// <summary>Whether the two gauges of the ring are shown, and how full they are.</summary>
    public bool fatigueGO, sprintGO;
    public float fatigueCircle, sprintCircle;
}
