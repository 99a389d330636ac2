namespace OrvoFootball;

/// <summary>Two notices: a player was hurt, and a player comes back.</summary>
public sealed partial class GUI_InjuryPopup : Window {
    public void ShowInjuredPlayer(PlayerData player, bool isUserTeam) { }
    public void ShowReturningPlayer(PlayerData player, bool isUserTeam) { }
}
