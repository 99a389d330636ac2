namespace OrvoFootball;

public partial class PracticeSquadManager {
    /// <summary>False when the team is full.</summary>
    internal static bool SendToActiveRoster(PlayerData player) {
        int open = UserTeam.MainRoster.FindNextOpenRosterIndex();
        if (open < 0) return false;
        UserTeam.PracticeSquad.RemovePlayerFromRoster(player.IndexOnTeam);
        UserTeam.MainRoster.SetPlayer(open, player);
        return true;
    }
}
