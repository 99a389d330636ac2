namespace OrvoFootball;

// The players without a team. They come anew with each season, and belong to the record.
public partial class FreeAgencyManager {
    public static TeamData freeAgents => League.GetFreeAgencyClass()!;

    /// <summary>
    /// Takes in a man whom his team has let go. Where no place is open the worst of his position leaves the game; when nobody
    /// plays it, whoever stands first.
    /// </summary>
    public static void AddPlayerToFreeAgency(PlayerData player) {
        var pool = freeAgents.MainRoster;
        int open = pool.FindNextOpenRosterIndex();
        pool.SetPlayer(open >= 0 ? open : pool.FindWorstPlayerAtPosition(player.PlayerPosition, 0, null), player);
    }

    /// <summary>The place of the best; -1 when there is nobody.</summary>
    public static int FindBestPlayerAtPosition(Position position) => freeAgents.MainRoster.FindBestPlayerAtPosition(position, null);

    /// <summary>A computer team takes him for what he asks.</summary>
    public static void SignFreeAgentForCompTeam(int freeAgentPlayerIndex, int teamIndex) {
        if (freeAgents.GetPlayer(freeAgentPlayerIndex) is not { } player) return;
        int salary = ContractCalculator.GetDesiredYearlySalary(player, false);
        SignFreeAgentForCompTeam(player, new(salary, ContractCalculator.GetDesiredYearsOnContract(player.Age, true)), Franchise.GetTeamData(teamIndex));
    }

    /// <summary>Without an open place he takes that of the man whom he makes superfluous.</summary>
    static void SignFreeAgentForCompTeam(PlayerData player, ContractTerms contract, TeamData team) {
        player.Sign(contract);
        freeAgents.MainRoster.RemovePlayerFromRoster(player.IndexOnTeam);
        var roster = team.MainRoster;
        if (roster.FindNextOpenRosterIndex() < 0) roster.RemovePlayerFromRoster(roster.FindPlayerToReplace(player.PlayerPosition, null));
        Franchise.AddNewPlayerToCompRoster(team, player);
        team.TeamDepthChart.SetBestStartersForAllPositions();
        Franchise.SetFranchiseNeedsToSave();
    }
}
