namespace OrvoFootball;

// The line-up for a formation, with stand-ins for empty roster spots.
public partial class PlayManager {
    /// <summary>Turns a side's eleven men into the players of a formation, in their uniforms.</summary>
    static void PutOnField(Side side, FormationPositions formation) {
        int[] slots = FindLineUp(side.Team, formation);
        var config = side.Uniform ?? new UniformConfig();
        var uniformOf = side.IsUser ? UniformAssetType.USER : UniformAssetType.COMP;
        for (int i = 0; i < side.Men.Count; i++)
            side.Team.MainRoster.TransferAttributes(slots[i], side.Men[i], side.Jersey!, config, uniformOf);
    }

    /// <summary>
    /// The roster slots of the players in a formation. A formation without a line-up of its own uses that of the single
    /// back or the 4-3, and stand-ins replace players who are missing.
    /// </summary>
    static int[] FindLineUp(TeamData team, FormationPositions formation) {
        var chart = team.TeamDepthChart;
        var plays = Plays.self;
        FormationPositions usual = formation is FormationPositionsDef ? plays.fourThreeForm : plays.singleBack_Slot;
        int[] slots = chart.GetPlayersInFormation(formation) ?? chart.GetPlayersInFormation(usual)!;
        if (Array.TrueForAll(slots, slot => team.GetPlayer(slot) is not null)) return slots;
        slots = [.. slots];
        for (int i = 0; i < slots.Length; i++)
            if (team.GetPlayer(slots[i]) is null) slots[i] = FindStandIn(team, slots, formation.positions[i]);
        return slots;
    }

    /// <summary>The best healthy player who is not in the line-up, of this position if there is one.</summary>
    static int FindStandIn(TeamData team, int[] lineUp, Position position) {
        var standIn = team.MainRoster.GetPlayers()
            .OfType<PlayerData>()
            .Where(player => !lineUp.Contains(player.IndexOnTeam))
            .MaxBy(player => (player.CurrentInjury is null, player.PlayerPosition == position, player.GetOverall()))!;
        World.Current.Log.Warning(
            $"{team.GetAbbreviation()} has an empty place in its line-up: {standIn.LastName} stands in as {position}.");
        return standIn.IndexOnTeam;
    }
}
