namespace OrvoFootball;

public partial class PracticeSquadManager {
    static IEnumerable<PlayerData> FindPlayersAt(Position position) =>
        UserTeam.PracticeSquad.GetPlayers().OfType<PlayerData>().Where(player => player.PlayerPosition == position);

    /// <summary>False when the team is full.</summary>
    internal static bool SendToActiveRoster(PlayerData player) {
        int open = UserTeam.MainRoster.FindNextOpenRosterIndex();
        if (open < 0) return false;
        UserTeam.PracticeSquad.RemovePlayerFromRoster(player.IndexOnTeam);
        UserTeam.MainRoster.SetPlayer(open, player);
        return true;
    }
}
