namespace OrvoFootball;

/// <summary>What the window tells of the match so far.</summary>
public sealed partial class GUI_PauseWindow {
    public void SetDriveStats() { }
    public void SetBoxScore() { }
    public void ShowDriveStats() { }
    public void HideDriveStats() { }
    public void ShowGameMVP() { }
    public void HideGameMVP() { }
    public void SetOffensiveMVP(TeamData teamData, PlayerStats playerStats, PlayerData playerData) { }
    public void SetDefensiveMVP(TeamData teamData, PlayerStats playerStats, PlayerData playerData) { }
}
