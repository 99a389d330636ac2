namespace OrvoFootball;

public enum PopupWindow { DRIVE, QB, OFF, DEF }

/// <summary>Between two plays: the drive in figures, or the man whom the last play was about.</summary>
public sealed partial class PopupStatsManager : Window {
    public PopupWindow popWindowChoice;
    public TeamData? teamData;
    public PlayerData? playerData;
    public PlayerStats? playerStats;

    public void Init() { }

    public override void ShowWindow() { }
    public override void HideWindow() => HideAtOnce();

    /// <summary>Chooses what there is to tell of the last play, and writes it.</summary>
    public void SetupPopupStatsWindow() { }
    public PopupWindow DetermineWhichWindowToShow() => PopupWindow.DRIVE;
    public void UpdateDriveStats() { }
    public void UpdateQBStats(int playerIndex) { }
    public void UpdateOffensivePlayerStats(int playerIndex) { }
    public void UpdateDefensivePlayerStats(int playerIndex) { }
}
