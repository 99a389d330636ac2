namespace OrvoFootball;

/// <summary>From where a player's career was opened, and where it leads back.</summary>
public enum FranchiseWindow { RetiredPlayersWindow, PlayerContractsWindow, PlayerStatsWindow }

/// <summary>What one player did, season by season.</summary>
public sealed partial class CareerStatsManager : MenuWindow {
    public override Element? FirstFocus => null;

    public void Init() { }
    public void ShowWindow(PlayerData player, TeamData team, FranchiseWindow source) => ShowWindow();
    public override void ReturnToPreviousMenu() => HideWindow();
}
